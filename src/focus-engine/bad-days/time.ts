import { now, setClock } from '../../../server/clock';

const soon = setImmediate; // the real one: a test's own timers stand still

let atWork = 0;

/** While real work is under way no simulated time passes, so that every seed plays out the same. */
export async function whileTimeStands<T>(work: Promise<T>) {
  atWork++;
  try {
    return await work;
  } finally {
    atWork--;
  }
}

/** Lets everything come to its end that needs no time. */
async function quiet() {
  await new Promise<void>((resolve) => {
    let turns = 0;
    const next = () => (++turns < 60 ? queueMicrotask(next) : resolve());
    next();
  });
  while (atWork > 0) await new Promise((resolve) => soon(resolve));
}

/** Lives through every tick. */
export async function live(ms: number) {
  let isOver = false;
  setTimeout(() => {
    isOver = true;
  }, ms);
  await quiet();
  for (let ticks = 0; !isOver; ticks++) {
    if (ticks > ms + 1000) throw new Error('Something runs in circles');
    jest.advanceTimersToNextTimer();
    await quiet();
  }
}

/** The device sleeps: no timer runs, and then it is later. */
export const sleep = (ms: number) => jest.setSystemTime(Date.now() + ms);

/** Somebody moves the device's clock; the server keeps the true time. */
export function moveClock(ms: number) {
  const trueTime = now();
  jest.setSystemTime(Date.now() + ms);
  setClock(trueTime);
}
