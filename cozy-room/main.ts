/**
 * A companion's room. Three ideas carry it: it is a picture of one record, and nothing in it is
 * decoration that lies; a touch is answered by a body at once, and by words when the body has made
 * its point; nobody has to do anything here.
 */
import { finishWatering, touch } from './answers';
import { enterRoom, language, lookAgain, post, Refusal, safe, save, tell } from './app';
import { areas, middleOf, thingAt } from './areas';
import { arrange } from './arrange';
import { companion } from './drawing/companion';
import { wall } from './drawing/surfaces';
import { floor, lamp, nest, pot, shelf, table } from './drawing/things';
import { windowWithVine } from './drawing/window';
import { blink, him, isPosed, pose, steam } from './moves';
import { endScript } from './script';
import { fallSilent, greet } from './speech';
import { part, room, spareMovement, stage } from './stage';
import { learn, truth } from './truth';
import { type Thing, words } from './words';

const WIDTH = 390;
const HEIGHT = 844;

async function open() {
  const [first, second] = words.loading;
  post({ action: 'room_loading', progress: 60, label: first });
  learn(await enterRoom());
  tell('boot_stage', { stage: 'data' });
  post({ action: 'room_loading', progress: 90, label: second });
  draw();
  room.classList.add('ready');
  tell('boot_stage', { stage: 'drawn' });
  post({ action: 'room_ready' });
  setTimeout(blink, 2000);
}

function draw() {
  stage.innerHTML = [
    wall,
    windowWithVine(),
    floor(),
    pot(),
    shelf(),
    nest(),
    table(),
    lamp(),
    companion(),
    card(),
    touchAreas(),
  ].join('');
  arrange();
  fitWindow();
}

const card = () =>
  `<div id="card" aria-live="polite" style="top:${738 - Math.max(0, safe.bottom - 36)}px"><i class="skin"></i><i class="skin dark"></i><i class="tail"><i class="dark"></i></i><p></p></div>`;

/** For keyboards and screen readers; fingers touch the room itself. */
function touchAreas() {
  const buttons = Object.entries(areas()).map(
    ([name, [x, y, width, height]]) =>
      `<button data-thing="${name}" aria-label="${words.labels[name as Thing]}" style="left:${x}px;top:${y}px;width:${width}px;height:${height}px"></button>`,
  );
  return `<div class="hits">${buttons.join('')}</div>`;
}

function drawBar() {
  const { close, switch: others } = words.labels;
  const icon = (drawing: string) => `<svg viewBox="0 0 24 24">${drawing}</svg>`;
  const back = icon('<path d="M15 5l-7 7 7 7"/>');
  const house = icon('<path d="M4 20V12a8 8 0 0 1 16 0v8z"/><circle cx="12" cy="12.5" r="2.6"/>');
  const grounds = '<i></i><i class="dark"></i>';
  const bar = part('.bar')!;
  bar.innerHTML = `<button data-app="close" aria-label="${close}" class="ink">${grounds}${back}</button><button data-app="switch_role" class="ink">${grounds}${house}<span>${others}</span></button>`;
  bar.style.top = `${safe.top + 4}px`;
}

/** The room is as wide as the window; wall and floor go on beyond it. */
function fitWindow() {
  const scale = Math.min(innerWidth / WIDTH, innerHeight / HEIGHT);
  stage.style.setProperty('--scale', String(Math.min(1, scale))); // words keep their size
  stage.style.transform = `translate(${(innerWidth - WIDTH * scale) / 2}px,${innerHeight - HEIGHT * scale}px) scale(${scale})`;
}

// ---- coming and going -------------------------------------------------------------------------------

let wasHere = false;

async function welcome() {
  room.classList.remove('away');
  const isNew = !wasHere || (await catchUp());
  wasHere = true;
  if (isPosed('glad') || isPosed('shy')) pose('stand');
  greet(isNew ? truth.doing : 'stand');
  if (isNew && truth.doing === 'tea') steam(0);
  if (isPosed('water')) finishWatering();
}

/** Somebody was away for a while, and may have done something meanwhile: then the room is new. */
async function catchUp() {
  const now = await lookAgain().catch(() => truth);
  const isSame = JSON.stringify({ ...now, left: 0 }) === JSON.stringify({ ...truth, left: 0 });
  if (isSame) return false;
  learn(now);
  draw();
  return true;
}

function leave() {
  endScript();
  room.classList.add('away');
  fallSilent();
  keep();
}

/** He is found again where he stood, but not in mid-air over his bed. */
function keep() {
  if (!truth) return;
  if (him.y > 560) Object.assign(truth.left, { x: Math.round(him.x), y: Math.round(him.y) });
  save(truth.left);
}

function tellApp(action: 'close' | 'switch_role') {
  keep();
  post({ action });
}

// ---- what happens to the page -----------------------------------------------------------------------

addEventListener('cozy-room-performance', ({ detail }) => spareMovement(detail.mode === 'economy'));
addEventListener('cozy-room-host-visibility', ({ detail }) => {
  if (detail.visible) welcome();
  else leave();
});
addEventListener('resize', fitWindow);
// The key that leads back in the app must not end at the page's edge.
addEventListener('keydown', ({ key }) => key === 'Escape' && tellApp('close'));

room.addEventListener('pointerdown', ({ target, clientX, clientY }) => {
  if (!room.classList.contains('ready') || (target as Element).closest('.bar')) return;
  const { left, top, width } = stage.getBoundingClientRect();
  const scale = width / WIDTH;
  const [x, y] = [(clientX - left) / scale, (clientY - top) / scale];
  const thing = thingAt(x, y);
  if (thing) touch(thing, x, y);
});
room.addEventListener('click', ({ target, detail }) => {
  const button = (target as Element).closest<HTMLElement>('button');
  const { app, thing } = button?.dataset ?? {};
  if (app) tellApp(app as 'close' | 'switch_role');
  else if (thing && !detail) touch(thing as Thing, ...middleOf(thing as Thing));
});

document.documentElement.lang = language === 'zh' ? 'zh-CN' : 'en';
spareMovement(window.__COZY_ROOM_PERFORMANCE__?.mode === 'economy');
drawBar();
open().catch((error) =>
  // What a browser says about a lost network is for developers; the app has words of its own.
  post({ action: 'room_error', message: error instanceof Refusal ? error.message : '' }),
);
