import '../../../server/testing/setup.js';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { STORAGE_KEYS, setJson, setString } from '@/core/storage';
import { setClock } from '../../../server/clock';
import { person as signIn } from '../../../server/testing/person';
import { phaseOf } from '../phase';
import { chanceOf } from './chance';
import { createDevice } from './device';
import { faultsOf, leftovers, runningTasks, type Seen } from './invariants';
import { createNetwork } from './network';
import { createPerson } from './person';
import { live } from './time';

jest.mock('@/platform/app-state', () => jest.requireActual('./app-state'));

const DAYS = Number(process.env.DAYS ?? 200);
const SEED = Number(process.env.SEED ?? 1);

const MORNING = Date.parse('2026-03-02T10:00:00Z');
jest.useFakeTimers({ now: MORNING, doNotFake: ['nextTick', 'queueMicrotask', 'performance'] });

async function playDay(seed: number) {
  if (process.env.LOUD) require('node:fs').writeSync(2, `${seed} `);
  const chance = chanceOf(seed);
  jest.clearAllTimers();
  jest.setSystemTime(MORNING);
  setClock(MORNING);
  await AsyncStorage.clear();
  await setJson(STORAGE_KEYS.debugEnabled, true);
  await setString(STORAGE_KEYS.focusDurationMinutes, '1');
  await setString(STORAGE_KEYS.focusTimerMode, chance.oneOf(['down', 'down', 'up']));
  await setString(STORAGE_KEYS.focusMode, chance.oneOf(['0', '1', '1', '2']));
  const address = `${seed}@example.com`;
  const who = await signIn(address);
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list', {});
  const soulId = data[0]!.id;
  await setJson(`${STORAGE_KEYS.focusLastTarget}_${soulId}`, {
    id: null,
    name: 'Read',
    preview: '',
    video: '',
  });

  const story: string[] = [];
  const network = createNetwork(chance, who.accessToken, (what) => story.push(what));
  const account = { token: who.accessToken, userId: String(who.id), soulId };
  const platform = chance.oneOf(['android', 'android', 'ios'] as const);
  const seen: Seen = { ran: new Set(), gaveUp: new Set(), mayHaveFailed: new Set() };
  const device = createDevice(chance, network, account, platform, () => {
    for (const { id } of runningTasks(who.id)) seen.mayHaveFailed.add(id);
  });
  const other = await signIn(address, 'phone-2');
  const person = createPerson(chance, device, network, seen.gaveUp, {
    async starts() {
      await other.tries('/zorbel/task/create', {
        soulId,
        target: 'Paint',
        duration: 5,
        mode: 0,
        timerMode: '1',
      });
    },
    async ends() {
      for (const { id } of runningTasks(who.id)) {
        seen.mayHaveFailed.add(id);
        await other.asks('/zorbel/task/update', { id, result: 1, lastChat: '0' });
      }
    },
  });
  const tell = (what: string) => {
    const state = device.app()?.engine.session.getState();
    story.push(
      `${new Date().toISOString().slice(11, 23)} ${what} [${state ? phaseOf(state) : 'no app'}, ${network.weather}]`,
    );
  };
  const fail = (faults: string[]) => {
    if (faults.length === 0) return;
    const { lines, messages, history, voice, agent, groups, ...state } =
      device.app()?.engine.session.getState() ?? ({} as never);
    throw new Error(
      [
        `Day ${seed}: ${faults.join('; ')}`,
        ...story,
        JSON.stringify(state),
        JSON.stringify(device.phone.hand.state().timers),
      ].join('\n'),
    );
  };

  const isAtWork = () =>
    network.open > 0 || device.app()?.engine.session.getState().sessionBusy === true;

  device.returns();
  for (const first of ['opens the focus screen', 'taps the button'] as const) {
    await person.events[first]!();
    await live(500);
    tell(first);
  }
  for (let step = 0; step < 30; step++) {
    const event = person.next();
    await person.events[event]!();
    await live(chance.below(chance.happens(0.5) ? 400 : 6000));
    tell(event);
    fail(await faultsOf(device, who.id, seen));
  }
  network.weather = 'fair';
  device.returns();
  await live(25_000); // the longest that a lost call can take
  device.phone.hand.toBackground();
  device.returns();
  await live(60_000);
  for (let waits = 0; waits < 60 && isAtWork(); waits++) await live(500);
  tell('all is calm');
  fail([...(await faultsOf(device, who.id, seen)), ...leftovers(device, who.id)]);
  device.phone.hand.kill();
}

test(`${DAYS} bad days from seed ${SEED}`, async () => {
  const begin = performance.now();
  const first = Number(process.env.DAY ?? SEED * 1_000_000);
  for (let day = 0; day < DAYS; day++) await playDay(first + day);
  console.warn((performance.now() - begin) / DAYS, 'ms a day');
}, 600_000);
