/*
 * Draws the phone's notifications into a given place as buttons and asks the server for new ones
 * every five seconds. The notifications object holds the state; this code only remembers which ids
 * it drew last. The function it returns ends the asking.
 */
import { defaultCompanion } from '@/assets/home';
import type { HomePart } from './home-screen';
import type { ShownNotification } from './notifications';
import { element } from './page';

const ASK_MS = 5000;

/** What companions have to say while the app is closed. */
export const notificationList: HomePart = (place, { notifications }, openVelmora) => {
  place.className = 'notices';
  let drawn = '';
  const draw = () => {
    const shown = notifications.shown();
    const now = shown.map(({ id }) => id).join();
    // With the same ids in the same order, such as "5,3", the buttons stay as they are. Replacing
    // them at every question would play their entrance again and lose the focus.
    if (now === drawn) return;
    drawn = now;
    place.replaceChildren(...shown.map(card));
  };
  const card = (notification: ShownNotification) => {
    const made = document.createElement('button');
    const picture = document.createElement('img');
    picture.alt = '';
    picture.src = pictureOf(notification);
    const words = document.createElement('span');
    words.append(element('b', notification.title), element('span', notification.text));
    made.append(picture, words, element('time', clock(notification.at)));
    made.onclick = () => {
      // Taken before opening, because opening a closed app reloads the page.
      notifications.take(notification);
      openVelmora();
    };
    return made;
  };
  const ask = () => notifications.fetch().then(draw);

  // What is already stored shows at once, without waiting for the server.
  draw();
  void ask();
  const timer = setInterval(ask, ASK_MS);
  return () => clearInterval(timer);
};

const clock = (at: number) =>
  new Date(at).toLocaleTimeString(navigator.language, {
    hour: '2-digit',
    minute: '2-digit',
    hourCycle: 'h23',
  });

/** Those without a picture of their own are announced by Zorbel. */
const pictureOf = ({ picture }: ShownNotification) =>
  /^https?:/.test(picture) ? picture : (defaultCompanion.head as unknown as { uri: string }).uri;
