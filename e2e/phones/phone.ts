/*
 * Runs the app's bundle in a VM context of its own and returns the handles with which a test taps,
 * types and waits. Modules, timers and the renderer are put on that context's global object before
 * the bundle runs, and then the app registered as 'main' is started. An action looks up a view in
 * the last committed tree, sends it events through the screen and lets the phone's time pass, so
 * that the app can react. What goes wrong inside the app is gathered as faults, which the test
 * asks for at the end.
 */
import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';
import { EXPO_CLASSES, type ExpoClasses, expoModules } from './expo';
import { createNetwork } from './network';
import { quiet } from './quiet';
import { type PhoneBody, type Question, reactNativeModules } from './react-native';
import { createScreen, inFront, textOf, topLayer, type View } from './screen';
import { createTime } from './time';

interface Opened {
  platform: 'android' | 'ios';
  /** The app as it goes into a phone's build, as text. */
  bundle: string;
  /**
   * Without a slash at the end, since paths are appended to it as they are.
   */
  server: string;
}

const PATIENCE_MS = 20_000;

/**
 * A phone without a screen: the native side that React Native and Expo ask for, as far as the app
 * uses it. The real bundle runs on it with React Native's own renderer; nothing of it is mocked.
 */
export function openPhone({ platform, bundle, server }: Opened) {
  const android = platform === 'android';
  const world = createContext({ TextEncoder });
  const evaluate = (code: string) => runInContext(code, world);
  evaluate(WITHOUT_WHAT_PHONES_LACK);

  const faults = new Set<string>();
  const fault = (what: string) => void faults.add(what);
  // Turns a throw into a fault, so that the caller, such as the loop over due timers, carries on.
  // It catches only what is thrown synchronously; a rejected promise passes it by.
  const guard: PhoneBody['guard'] =
    (run) =>
    (...args) => {
      try {
        run(...args);
      } catch (error) {
        fault(String((error as Error)?.stack ?? error));
      }
    };

  // The two need each other: the network tells the server the phone's time, and the time waits for
  // the network's answers. `time` is declared one line further down, so it is handed over as a
  // function that reads it only when a request is made.
  const network = createNetwork(server, () => time);
  const time = createTime(network.answered);
  // Without a delay the timer takes its minimum of 1 ms, so layout and load events reach the app
  // after the commit that brought the view, not in the middle of it.
  const screen = createScreen((run) => time.setTimeout(guard(run)));
  const callables = new Map<string, () => { emit(event: string, payload: unknown): void }>();
  // The emitter is looked up at each event, because the bundle registers it only while it runs; an
  // event before that is dropped.
  const emit = (event: string, payload: unknown) =>
    guard(() => callables.get('RCTDeviceEventEmitter')?.().emit(event, payload))();
  const isCovered = () => topLayer(screen.views()) !== undefined;
  const questions: Question[] = [];
  const ask = (question: Question) => void questions.push(question);
  const body: PhoneBody = { android, time, network, emit, guard, ask, isCovered, fault };

  const modules = reactNativeModules(body);
  const classes = evaluate(EXPO_CLASSES) as ExpoClasses;
  const moduleOf = (name: string) => modules[name] ?? null;
  const setTimer =
    (set: typeof time.setTimeout) =>
    (run: () => void, ms?: number, ...args: unknown[]) =>
      set(guard(run), ms, ...args);
  // These two must give their value at once. The default answer of `quiet` is a promise, and as a
  // flag that would count as true.
  const moves = quiet({ getStaticFeatureFlag: () => false, getSettledUpdates: () => [] });
  Object.assign(world, {
    global: evaluate('globalThis'),
    now: time.now,
    setTimeout: setTimer(time.setTimeout),
    setInterval: setTimer(time.setInterval),
    clearTimeout: time.clear,
    clearInterval: time.clear,
    // 16 ms is about one frame at 60 per second. The callback gets the phone's time, which may be
    // far ahead of the real clock.
    requestAnimationFrame: (run: (at: number) => void) =>
      time.setTimeout(() => guard(run)(time.now()), 16),
    cancelAnimationFrame: time.clear,
    // Levels 0 and 1 are ordinary output; warnings (2) and errors (3) count as faults.
    nativeLoggingHook: (text: string, level: number) => level > 1 && fault(text),
    nativeFabricUIManager: screen.renderer,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => moduleOf(String(name)) }),
    __turboModuleProxy: moduleOf,
    __workletsModuleProxy: moves,
    __reanimatedModuleProxy: moves,
    RN$Bridgeless: true,
    RN$registerCallableModule: callables.set.bind(callables),
    RN$LegacyInterop_UIManager_getConstants: () => ({
      LazyViewManagersEnabled: android,
      RNSScreen: {},
    }),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    expo: {
      ...classes,
      modules: expoModules(body, classes),
      uuidv4: () => '0',
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    },
  });
  // Has to follow the assignment above, because the script takes `now` from the global object, and
  // to precede the bundle, which would otherwise start on the real clock.
  evaluate(WITH_THE_PHONES_TIME);

  guard(() => runInContext(readFileSync(bundle, 'utf8'), world, { filename: `${platform}.js` }))();
  guard(() =>
    evaluate(`RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {} })`),
  )();

  // A view matches by its exact accessibility label, a text also by its whole trimmed content. Of
  // several matches the last in the tree wins, since later siblings are drawn over earlier ones.
  const find = (wanted: string, kind: RegExp) =>
    inFront(screen.views()).findLast(
      (view) =>
        kind.test(view.name) &&
        (view.props.accessibilityLabel === wanted ||
          (view.name === 'RCTText' && textOf(view).trim() === wanted)),
    );

  async function until<Found>(wanted: string, look: () => Found | undefined): Promise<Found> {
    // Patience runs on the real clock and pauses with Node's own timer. The phone's timers keep
    // ticking meanwhile, but its time makes no jump.
    for (const end = Date.now() + PATIENCE_MS; Date.now() < end; ) {
      const found = look();
      if (found) return found;
      await new Promise((resolve) => setTimeout(resolve, 5));
    }
    const words = inFront(screen.views()).filter(({ name }) => name === 'RCTText');
    const there = [...questions.map(({ title }) => title), ...words.map(textOf)].join(' | ');
    // The faults so far are added because an earlier error may be the reason that the text never
    // came.
    throw new Error([`"${wanted}" is not there, but: ${there}`, ...faults].join('\n'));
  }
  const sees = (wanted: string, kind = /./) => until<View>(wanted, () => find(wanted, kind));

  return {
    fault,
    /** All that went wrong; a question that nobody expected did, too. */
    faults: () => [...faults, ...questions.map(({ title }) => `The system asks: ${title}`)],
    sees,
    /** Answers what the system asks. */
    async answers(wanted: string) {
      const question = await until(wanted, () => questions.find(({ answers }) => answers[wanted]));
      // Taken off the list before the answer runs, else `faults` would still report it as a
      // question nobody expected.
      questions.splice(questions.indexOf(question), 1);
      guard(question.answers[wanted]!)();
      await time.pass(300);
    },
    async taps(wanted: string) {
      const view = await sees(wanted);
      // Start and end describe the same finger. At the end `touches` is empty and the finger is
      // left in `changedTouches` alone, which tells React Native that the last one was lifted. The
      // 30 ms in between stay well below a long press.
      const touch = { identifier: 0, pageX: 1, pageY: 1, target: view.tag, timestamp: time.now() };
      screen.tell(view, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
      await time.pass(30);
      screen.tell(view, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] });
      await time.pass(300); // what opens has come in, what closes is gone
    },
    async types(field: string, text: string) {
      screen.tell(await sees(field, /TextInput/), 'topChange', { text, eventCount: 1 });
      await time.pass(30);
    },
    waits: (seconds: number) => time.pass(seconds * 1000),
    async followsLink(url: string) {
      emit('url', { url });
      await time.pass(2000); // sooner, the same link again would be taken for a repeat
    },
    close: time.stop,
  };
}

export type Phone = ReturnType<typeof openPhone>;

/** Node has them, the phones' engine hasn't. */
const WITHOUT_WHAT_PHONES_LACK = `
  for (const name of ['Segmenter', 'ListFormat', 'PluralRules', 'RelativeTimeFormat', 'DisplayNames', 'Locale'])
    delete Intl[name];
  for (const name of ['map', 'filter', 'some', 'find', 'toArray', 'reduce', 'flatMap', 'take', 'drop'])
    delete Object.getPrototypeOf(Object.getPrototypeOf([].values()))[name];
  delete Array.prototype.toSorted; delete Array.fromAsync; delete Object.groupBy; delete Map.groupBy;
`;

/**
 * A date made without arguments and `Date.now` follow the phone's clock, while given arguments go
 * to the engine's own Date unchanged. The block keeps `now` from becoming another global binding.
 */
const WITH_THE_PHONES_TIME = `{
  const { now } = globalThis;
  globalThis.Date = class extends Date {
    constructor(...given) { super(...(given.length ? given : [now()])); }
    static now() { return now(); }
  };
}`;
