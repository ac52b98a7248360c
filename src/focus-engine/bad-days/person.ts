/*
 * Builds a table of named acts that a simulated person can do to a simulated phone, and picks the
 * name of the next one. An act passes through guards that look at the app when it runs, so one
 * drawn at a wrong moment does nothing. Sessions that the person abandons are noted in the
 * caller's `gaveUp` set, before or right after the act that ends them. `next` leans towards acts
 * that fit the current screen and stage, but can still draw from the whole table.
 */
import { HARD_CORE } from '@/rules/focus-mode';
import { elapsedSeconds } from '../clock';
import { handleBackPress, handleMainButtonPress, openRebateMode } from '../controls';
import { getHandedOverAt, getRebateModeEnabled } from '../credit';
import { answerEndQuestion, closeEndQuestion } from '../end-question';
import type { FocusEngine } from '../engine';
import {
  finishTakeBack,
  handPhoneOver,
  keepPhone,
  lendPhone,
  returnUnlockEarly,
  takePhoneBack,
} from '../kept-phone';
import { handlePokeTap } from '../poke';
import { toggleRest } from '../rest';
import { dropFocusSession } from '../sign-out';
import { type ActiveTask, isOvertime } from '../stage';
import { appState } from './app-state';
import type { Chance } from './chance';
import type { Device } from './device';
import type { Network } from './network';
import { live, moveClock, sleep } from './time';

/** What a day may bring, by name, so that a failure can tell its story. */
export function createPerson(
  chance: Chance,
  device: Device,
  network: Network,
  /** Sessions that were ended on purpose, or by leaving in hard-core mode. */
  gaveUp: Set<number>,
  /** The phone is handed over once more. */
  handsOver: () => void,
  /** The same account on another device. */
  elsewhere: { starts(): unknown; ends(): unknown },
) {
  const { hand } = device.phone;

  // A count-down focused for at least 60 seconds is not noted: at 59 seconds its id goes into
  // `gaveUp`, at 60 it does not. A count-up is noted at any length.
  const givesUp = (task: ActiveTask) => {
    const isDone = task.timerMode === 'down' && elapsedSeconds(task, Date.now()) >= 60;
    if (!isDone) gaveUp.add(task.id);
  };

  // The app is looked up at each run and not when the table is built, because a killed app takes
  // its engine with it. The act's promise is not returned, so whoever runs the event does not wait
  // for it.
  const inApp = (act: (engine: FocusEngine) => unknown) => () => {
    const app = device.app();
    if (app && appState.current() === 'active' && app.openDialogs() === 0) act(app.engine);
  };
  const onFocusScreen = (act: (engine: FocusEngine) => unknown) =>
    inApp((engine) => {
      if (device.app()?.route() === 'MakeProgress') act(engine);
    });

  // Mode, stage and place are read before `how()`, which may change all three. A session counts as
  // given up only if it ran in hard-core mode on the focus screen and the person is really gone
  // from there afterwards.
  const leaves = (how: () => void) => () => {
    const isHere = () =>
      appState.current() === 'active' && device.app()?.route() === 'MakeProgress';
    const { focusMode, stage } = device.app()?.engine.session.getState() ?? {};
    const isLost = isHere() && focusMode === HARD_CORE;
    const task = isLost && stage?.is === 'running' ? stage.task : null;
    how();
    // Behind an open question nobody gets to another screen.
    if (task && !isHere()) givesUp(task);
  };

  /** Nothing else happens on the screen before it is done. */
  const atTheBed = (act: (engine: FocusEngine) => Promise<unknown>) =>
    inApp((engine) => {
      const app = device.app()!;
      // A rejected act is swallowed here, so that a failed request at the bed does not become an
      // unhandled rejection.
      if (app.route() === 'RebateMode') void app.whileBusy(act(engine).catch(() => {}));
    });
  // These acts are spread into `events` as well, and `next` draws from their names alone while the
  // bed's screen is open.
  const bedside: Record<string, () => unknown> = {
    'hands the phone over': atTheBed(async (engine) => {
      // A phone that is already handed over is not handed over twice; on iOS this act does nothing
      // at all.
      if (engine.platform() === 'ios' || (await getRebateModeEnabled())) return;
      if (await handPhoneOver(engine, 'friends')) {
        handsOver();
        await tellsServer(engine, 'locked');
      }
    }),
    'unlocks the phone': atTheBed(async (engine) => {
      // The added 1 keeps a draw of 0 from lending the phone for no time.
      if (await getRebateModeEnabled()) await lendPhone(engine, 1 + chance.below(40), 'Call');
    }),
    'gives the phone back early': atTheBed(returnUnlockEarly),
    'takes the phone back': atTheBed(async (engine) => {
      if (await getRebateModeEnabled()) await takePhoneBack(engine, device.soulId);
    }),
  };
  // Declared below its users in `bedside`, which works because they call it only when an event
  // runs, long after this constant is set.
  const tellsServer = async (engine: FocusEngine, modeState: string) => {
    // A take-back still open is finished first, so that `handedOverAt` is read after it and not
    // before.
    await finishTakeBack(engine);
    const body = { soulId: device.soulId, modeState, handedOverAt: await getHandedOverAt() };
    await network.request('/zorbel/rebateMode/session', body, 'phone-1');
  };

  const events: Record<string, () => unknown> = {
    ...bedside,
    'goes to the phone’s bed': onFocusScreen((engine) => {
      openRebateMode(engine);
      const app = device.app()!;
      // Opening the bed may not lead there; without this check the phone would be kept from
      // another screen.
      if (app.route() !== 'RebateMode') return;
      const looks = async () => {
        // The phone is kept first, and the mode is read after that, so the server hears the state
        // that resulted.
        await keepPhone(engine);
        await tellsServer(engine, (await getRebateModeEnabled()) ? 'locked' : 'idle');
      };
      void app.whileBusy(looks().catch(() => {}));
    }),
    'opens the focus screen': inApp(() => {
      const app = device.app()!;
      if (app.route() !== 'Main') return;
      const agent = { id: device.soulId, nickname: 'Ada', avatar: '__local_zorbel_avatar__' };
      app.show('MakeProgress', { agent });
    }),
    'taps the button': onFocusScreen(handleMainButtonPress),
    'taps the button twice': onFocusScreen((engine) => {
      // Both taps come in one go, with no promise settled between them, so the second meets
      // whatever the first has set synchronously.
      handleMainButtonPress(engine);
      handleMainButtonPress(engine);
    }),
    'taps back': inApp((engine) => {
      const app = device.app()!;
      if (app.route() === 'MakeProgress') handleBackPress(engine);
      else app.back();
    }),
    'taps the rest': onFocusScreen(toggleRest),
    'pokes the companion': onFocusScreen(handlePokeTap),
    'answers the question': onFocusScreen((engine) => {
      const state = engine.session.getState();
      const { endQuestion, stage } = state;
      if (endQuestion?.step !== 'asked') return;
      if (chance.happens(0.3)) return closeEndQuestion(engine);
      // Noted before the answer is given, while the stage still holds the running task. A question
      // in overtime does not count as giving up.
      const isGivenUp = endQuestion.kind === 'giveup' && !isOvertime(state);
      if (isGivenUp && stage.is === 'running') givesUp(stage.task);
      return answerEndQuestion(engine);
    }),
    'opens another screen': leaves(onFocusScreen(() => void device.app()!.show('StoryLearning'))),
    'leaves the app': leaves(() => hand.toBackground()),
    'leaves the app as the phone wakes up': () => {
      // Time jumps with no timer run, and the app leaves at once: its timers have had no chance to
      // catch up with the new time.
      sleep(chance.below(90_000));
      leaves(() => hand.toBackground())();
    },
    'returns to the app': () => device.returns(),
    'kills the app': () => hand.kill(),
    'waits a moment': () => live(chance.below(3000)),
    'waits a while': () => live(chance.below(20_000)),
    'lets the phone sleep': () => sleep(chance.below(90_000)),
    'finds another network': network.changes,
    'sets the clock back': () =>
      moveClock(-chance.below(chance.happens(0.2) ? 20_000_000 : 100_000)),
    'takes a permission away': () => hand.refuse('usage', 'screenTime'),
    'gives it back': () => hand.grant(),
    'ends the session elsewhere': elsewhere.ends,
    'starts one elsewhere': elsewhere.starts,
    'signs out and in again': inApp(async (engine) => {
      await dropFocusSession(engine);
      engine.screen.resetTo('Main');
      // The app is looked up again, since it may have been killed while the session was being
      // dropped.
      device.app()?.check();
    }),
  };

  /** Most people do what leads somewhere, now and then. */
  function next(): string {
    // The order of the checks matters: each one that does not fire hands on to the next. On an
    // idle focus screen the bed comes up in 15 of 100 cases; of the other 85, with no question
    // open, about half tap the button and the rest draw from all events.
    const app = device.app();
    const place = !app || appState.current() !== 'active' ? 'away' : app.route();
    const sensible =
      {
        away: 'returns to the app',
        Main: 'opens the focus screen',
        MakeProgress: 'taps the button',
      }[place as string] ?? 'taps back';
    // Without an app the phase is 'idle', so after a kill the person returns about every second
    // time instead of drawing blindly.
    const phase = app ? app.engine.session.getState().stage.is : 'idle';
    // A start and an end are short, and the worst moments for anything to happen.
    const isShort = phase === 'starting' || phase === 'ending';
    if (isShort && chance.happens(0.4)) return chance.oneOf(['kills the app', 'leaves the app']);
    if (place === 'RebateMode' && chance.happens(0.7)) return chance.oneOf(Object.keys(bedside));
    if (place === 'MakeProgress' && phase === 'idle' && chance.happens(0.15)) {
      return 'goes to the phone’s bed';
    }
    const isAsked = app?.engine.session.getState().endQuestion?.step === 'asked';
    if (isAsked && chance.happens(0.5)) return 'answers the question';
    return phase === 'idle' && chance.happens(0.5) ? sensible : chance.oneOf(Object.keys(events));
  }

  return { events, next };
}
