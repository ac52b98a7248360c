import { SAMPLE_APPS } from './apps';
import { button, paragraph, say, showPage } from './page';
import type { SimulatedPhone } from './simulated-phone';

/** The phone with our app in the background: other apps, the shield over them, the small window. */
export function showHomeScreen({ hand }: SimulatedPhone, openVelmora: () => void) {
  const overlay = paragraph();
  const shield = paragraph();

  const draw = () => {
    const shown = hand.state().overlay;
    overlay.textContent = shown
      ? `${shown.title} · ${clock(shown.seconds)} · ${shown.message}`
      : '';
  };
  draw();
  const timer = setInterval(draw, 1000);

  const openOther = ({ id, name }: (typeof SAMPLE_APPS)[number]) => {
    const covered = hand.openOtherApp(id);
    shield.textContent = covered ? `${covered.title}: ${covered.message}` : say(name);
  };
  const remove = showPage(
    {},
    overlay,
    button(['打开 Velmora', 'Open Velmora'], openVelmora),
    ...SAMPLE_APPS.map((app) => button(app.name, () => openOther(app))),
    shield,
  );
  return () => {
    clearInterval(timer);
    remove();
  };
}

const clock = (seconds: number) =>
  [seconds / 60, seconds % 60].map((part) => String(Math.floor(part)).padStart(2, '0')).join(':');
