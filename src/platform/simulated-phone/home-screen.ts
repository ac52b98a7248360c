import { SAMPLE_APPS } from './apps';
import { button, paragraph, say, showPage, type Words } from './page';
import type { SimulatedPhone } from './simulated-phone';

const BACK: Words = ['返回桌面', 'Home screen'];

/** The phone while our app is in the background: other apps, and the small window over them. */
export function showHomeScreen({ hand }: SimulatedPhone, openVelmora: () => void) {
  const overlay = paragraph();
  const draw = () => {
    const shown = hand.state().overlay;
    overlay.textContent = shown && `${shown.title} ${clock(shown.seconds)} ${shown.message}`;
  };
  draw();
  const timer = setInterval(draw, 1000);

  const leaveHome = showPage(
    { look: 'home' },
    overlay,
    button(['打开 Velmora', 'Open Velmora'], openVelmora),
    ...SAMPLE_APPS.map((app) => button(app.name, () => open(app))),
  );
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
