/*
 * Draws the lock screen: the time and date in the browser's language, redrawn every second, the
 * notifications below, and a button to unlock. The function it returns must be called to end the
 * clock and the notifications' polling along with the page.
 */
import { notificationList } from './notification-list';
import { button, paragraph, showPage } from './page';
import type { SimulatedPhone } from './simulated-phone';

/** The phone with its screen off, and what it shows when somebody looks at it. */
export function showLockScreen(phone: SimulatedPhone, unlock: () => void) {
  const time = document.createElement('h1');
  const day = paragraph();
  const draw = () => {
    const now = new Date();
    const { language } = navigator;
    time.textContent = now.toLocaleTimeString(language, {
      hour: '2-digit',
      minute: '2-digit',
      hourCycle: 'h23',
    });
    day.textContent = now.toLocaleDateString(language, {
      weekday: 'long',
      month: 'long',
      day: 'numeric',
    });
  };
  draw();
  const timer = setInterval(draw, 1000);
  const notices = document.createElement('div');
  const leave = showPage(
    { look: 'lock', onBack: unlock },
    time,
    day,
    notices,
    button(['解锁', 'Unlock'], unlock),
  );
  // Unlocking stands in for opening the app, so a tapped notification is taken first and then
  // unlocks the phone.
  const endNotices = notificationList(notices, phone, unlock);
  return () => {
    clearInterval(timer);
    endNotices();
    leave();
  };
}
