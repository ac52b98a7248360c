import AsyncStorage from '@react-native-async-storage/async-storage';
import { buildFocusLastTargetKey, STORAGE_KEYS, setJson, setString } from '@/core/storage';
import { setClock } from '../../../server/clock';
import { pay } from '../../../server/ledger';
import { run } from '../../../server/store';
import type { person as signIn } from '../../../server/testing/person';
import { addRebateCreditSeconds } from '../credit';
import { chanceOf } from './chance';
import { createDevice } from './device';
import {
  FIRST_CREDIT,
  faultsOf,
  lastTask,
  leftovers,
  pricesPaid,
  runningTasks,
  type Seen,
} from './invariants';
import { createNetwork } from './network';
import { createPerson } from './person';
import { live, sleep } from './time';

type Account = Awaited<ReturnType<typeof signIn>>;
const MORNING = Date.parse('2026-03-02T10:00:00Z');
const STEPS = 14;

/** One person, two devices and everything that can go wrong. Fails with the day's whole story. */
export async function playDay(seed: number, here: Account, elsewhere: Account, soulId: number) {
  const chance = chanceOf(seed);
  jest.clearAllTimers();
  jest.setSystemTime(MORNING);
  setClock(MORNING);
  const endsElsewhere = async () => {
    for (const { id } of runningTasks(here.id)) {
      seen.mayHaveFailed.add(id);
      await elsewhere.asks('/zorbel/task/update', { id, result: 1, lastChat: '0' });
    }
  };
  const seen: Seen = {
    ran: new Set(),
    gaveUp: new Set(),
    mayHaveFailed: new Set(),
    handedOver: 0,
    paidBefore: pricesPaid(here.id),
    lastBefore: lastTask(),
  };
  await endsElsewhere();
  pay(here.id, 'present', seed, 100);
  // Else the phone of a day before would count as this one.
  run("update handover set state = 'idle' where user_id = ?", here.id);

  await AsyncStorage.clear();
  await setJson(STORAGE_KEYS.debugEnabled, true); // sessions of one minute, and rest at once
  await setString(STORAGE_KEYS.focusDurationMinutes, '1');
  await setString(STORAGE_KEYS.focusTimerMode, chance.oneOf(['down', 'down', 'up']));
  await setString(STORAGE_KEYS.focusMode, chance.oneOf(['0', '1', '1', '2']));
  await setJson(buildFocusLastTargetKey(soulId), { name: 'Read' });
  await addRebateCreditSeconds(FIRST_CREDIT);

  const story: string[] = [];
  const network = createNetwork(chance, here.accessToken, (what) => story.push(what));
  const account = { token: here.accessToken, userId: String(here.id), soulId };
  const platform = chance.oneOf(['android', 'android', 'ios'] as const);
  const device = createDevice(chance, network, account, platform, () => {
    for (const { id } of runningTasks(here.id)) seen.mayHaveFailed.add(id);
  });
  const handsOver = () => void seen.handedOver++;
  const person = createPerson(chance, device, network, seen.gaveUp, handsOver, {
    ends: endsElsewhere,
    starts: () =>
      elsewhere.tries('/zorbel/task/create', {
        soulId,
        target: 'Paint',
        duration: 5,
        timerMode: '1',
      }),
  });
  const session = () => device.app()?.engine.session.getState();

  const tell = (what: string) => {
    const state = session();
    const time = new Date().toISOString().slice(11, 23);
    story.push(`${time} ${what}: ${state ? state.stage.is : 'no app'}, ${network.weather}`);
  };
  const check = (faults: string[]) => {
    if (faults.length === 0) return;
    throw new Error([`Day ${seed}, ${platform}: ${faults.join('; ')}`, ...story].join('\n'));
  };

  const isShort = () => ['starting', 'ending'].includes(session()?.stage.is ?? '');
  const isChecking = () => {
    const stage = session()?.stage;
    return stage?.is === 'idle' && stage.checking;
  };
  const isAtWork = () => network.open > 0 || isShort() || isChecking();

  const first = chance.happens(0.25) ? 'goes to the phone’s bed' : 'taps the button';
  const begin = ['returns to the app', 'opens the focus screen', first];
  for (let step = 0; step < STEPS; step++) {
    const event = begin[step] ?? person.next();
    await person.events[event]!();
    // Small steps through a start and an end: most of what can go wrong, goes wrong there.
    await live(chance.below(isShort() || chance.happens(0.5) ? 400 : 6000));
    tell(event);
    check(await faultsOf(device, here.id, seen));
  }

  network.weather = 'fair';
  device.returns();
  const calmsDown = async () => {
    for (let waits = 0; waits < 100 && isAtWork(); waits++) await live(500);
  };
  await live(1000);
  await calmsDown();
  // What was answered after one return is seen at the next.
  for (let returns = 0; returns < 2; returns++) {
    device.phone.hand.toBackground();
    device.returns();
    sleep(60_000);
    await live(5000);
    await calmsDown();
  }
  tell('all is calm');
  check([...(await faultsOf(device, here.id, seen)), ...(await leftovers(device, here.id, seen))]);

  // What the phone still keeps of the day must neither begin a session nor end one again.
  const isOver = runningTasks(here.id).length === 0;
  device.phone.hand.kill();
  seen.clock = undefined; // a restored session counts from the server's start
  sleep(150_000);
  device.returns();
  await live(1000);
  await person.events['opens the focus screen']!();
  await live(1000);
  await calmsDown();
  tell('later');
  const begun = isOver ? runningTasks(here.id) : [];
  check([
    ...(await faultsOf(device, here.id, seen)),
    ...begun.map(({ id }) => `session ${id} began by itself`),
  ]);
  device.phone.hand.kill();
}
