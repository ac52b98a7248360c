import { SAMPLE_APPS } from './apps';
import { notificationList } from './notification-list';
import { button, paragraph, say, showPage, type Words } from './page';
import type { SimulatedPhone } from './simulated-phone';
import { widget } from './widget';

/** Draws a part of the home screen into its place; answers the function that ends it. */
export type HomePart = (
  place: HTMLElement,
  phone: SimulatedPhone,
  openVelmora: () => void,
) => () => void;

/** Above the apps, in this order; a place that nothing is drawn into takes no room. */
const parts: HomePart[] = [notificationList, widget];

const BACK: Words = ['返回桌面', 'Home screen'];

/** The phone while our app is in the background: other apps, and the small window over them. */
export function showHomeScreen(phone: SimulatedPhone, openVelmora: () => void) {
  const { hand } = phone;
  const overlay = paragraph();
  const draw = () => {
    const shown = hand.state().overlay;
    overlay.textContent = shown && `${shown.title} ${clock(shown.seconds)} ${shown.message}`;
  };
  draw();
  const timer = setInterval(draw, 1000);

  const places = parts.map(() => document.createElement('div'));
  const leaveHome = showPage(
    { look: 'home' },
    overlay,
    ...places,
    button(['打开 Velmora', 'Open Velmora'], openVelmora),
    ...SAMPLE_APPS.map((app) => button(app.name, () => open(app))),
  );
  const endParts = parts.map((draw, i) => draw(places[i]!, phone, openVelmora));
  let leaveOther = () => {};

  function open({ id, name }: (typeof SAMPLE_APPS)[number]) {
    const shield = hand.openOtherApp(id);
    const onBack = () => leaveOther();
    leaveOther = showPage(
      { look: 'settings', title: shield ? shield.title : say(name), onBack },
      ...(shield ? [...picture(shield.avatar), paragraph(shield.message)] : []),
      button(BACK, onBack),
    );
  }

  return () => {
    clearInterval(timer);
    for (const end of endParts) end();
    leaveOther();
    leaveHome();
  };
}

function picture(avatar: string) {
  if (!avatar) return [];
  const image = document.createElement('img');
  image.src = avatar.startsWith('data:') ? avatar : `data:image/*;base64,${avatar}`;
  return [image];
}

const clock = (seconds: number) =>
  [seconds / 60, seconds % 60].map((part) => String(Math.floor(part)).padStart(2, '0')).join(':');
