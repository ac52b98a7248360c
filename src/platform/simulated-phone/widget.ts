import { defaultCompanion } from '@/assets/home';
import type { HomePart } from './home-screen';
import { element, say } from './page';

/** What the app has handed over, of which nothing must be there. */
interface Shown {
  name?: string;
  avatar?: string;
  message?: string;
  apiBaseUrl?: string;
  plans?: { title: string; time: string }[];
  /** The day on which the plans came. */
  plansOf?: string;
}

const LOOK_MS = 1000;
const MOST_PLANS = 3;

/** Velmora's widget: the companion that somebody has invited, and what is still to do today. */
export const widget: HomePart = (place, { hand }, openVelmora) => {
  let drawn = '';
  const draw = () => {
    const shown: Shown = hand.state().widget ?? {};
    const today = new Date().toDateString();
    const now = JSON.stringify([shown, today]);
    if (now === drawn) return;
    drawn = now;
    place.replaceChildren(...(shown.name ? [card(shown, today, openVelmora)] : []));
  };
  draw();
  const timer = setInterval(draw, LOOK_MS);
  return () => clearInterval(timer);
};

function card(shown: Shown, today: string, onPress: () => void) {
  const made = document.createElement('button');
  made.className = 'widget';
  made.onclick = onPress;
  made.append(
    portrait(shown),
    element('b', shown.name),
    element('q', shown.message),
    planList(shown, today),
  );
  return made;
}

/** Yesterday's plans are not today's: the app has to be opened for those. */
function planList({ plans = [], plansOf }: Shown, today: string) {
  const list = document.createElement('ul');
  const rows = plansOf === today ? plans.slice(0, MOST_PLANS) : [];
  list.append(
    ...rows.map(({ title, time }) => {
      const row = document.createElement('li');
      row.append(element('time', time), element('span', title));
      return row;
    }),
  );
  const more = plans.length - rows.length;
  if (rows.length && more) list.append(element('li', say([`还有 ${more} 项`, `${more} more`])));
  return list;
}

function portrait({ name = '', avatar = '', apiBaseUrl = '' }: Shown) {
  if (!avatar) return element('i', Array.from(name.trim())[0]);
  const picture = document.createElement('img');
  picture.alt = '';
  picture.src = addressOf(avatar, apiBaseUrl);
  return picture;
}

/** The default companion's picture came with the app. */
function addressOf(avatar: string, origin: string) {
  if (avatar.startsWith('__')) return (defaultCompanion.head as unknown as { uri: string }).uri;
  return /^https?:/.test(avatar) ? avatar : `${origin}/${avatar.replace(/^\/+/, '')}`;
}
