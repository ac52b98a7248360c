/*
 * Builds the table of native modules that the app's JavaScript looks up by name, for either
 * platform. Modules whose answers matter are written out; the others are proxies whose methods
 * resolve to nothing. Alerts become questions with one function per answer, and requests go
 * through the phone's network and come back as device events. Storage lives in memory, and the
 * feature flags are read from the source of the installed library.
 */
import { readFileSync } from 'node:fs';
import type { PhoneNetwork } from './network';
import { quiet, quietOnes } from './quiet';
import { FRAME, INSETS, SIZE } from './screen';
import type { PhoneTime } from './time';

export interface Question {
  title: string;
  /**
   * From a button's text to what pressing it does. Texts must differ within a question, because of
   * two equal keys only the later one is kept.
   */
  answers: Record<string, () => void>;
}

export interface PhoneBody {
  android: boolean;
  time: PhoneTime;
  network: PhoneNetwork;
  /** What the phone tells the app of by itself. */
  emit(event: string, payload: unknown): void;
  /** Runs what the app hands over; its failures are the app's. */
  guard<Args extends unknown[]>(run: (...args: Args) => unknown): (...args: Args) => void;
  /** The system shows a question of the app's. */
  ask(question: Question): void;
  /** Something of the app lies over its window. */
  isCovered(): boolean;
  /** Whatever somebody with the phone would stumble over. */
  fault(what: string): void;
}

/**
 * Android's own ids for the buttons of a dialog. The keys are also the fields in which an alert
 * carries its button texts, so `showAlert` uses the table to find them.
 */
const ANDROID_BUTTONS = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };

/**
 * `getConstants` has to give the object itself, since React Native reads from it at once; the
 * default of `quiet` would give a promise.
 */
const constants = (values: object) => quiet({ getConstants: () => values });

/** React Native's modules. What is not listed is not in the build, the app's own ones included. */
export function reactNativeModules(phone: PhoneBody): Record<string, object | undefined> {
  const { android, time, network, emit, guard, ask, fault } = phone;
  // Android reports physical pixels, which React Native divides by the scale. With a scale of 1
  // both platforms arrive at 390 by 844.
  const window = android
    ? { windowPhysicalPixels: SIZE, screenPhysicalPixels: SIZE }
    : { window: SIZE, screen: SIZE };
  const version = android
    ? { Version: 35, Release: '15' }
    : { osVersion: '18.2', interfaceIdiom: 'phone' };

  return {
    PlatformConstants: constants({
      reactNativeVersion: { major: 0, minor: 86, patch: 0 },
      isTesting: false,
      ...version,
    }),
    DeviceInfo: constants({ Dimensions: window, isEdgeToEdge: android }),
    SourceCode: constants({ scriptURL: 'file:///app/main.jsbundle' }),
    I18nManager: constants({ isRTL: false, localeIdentifier: 'en_US' }),
    AppState: constants({ initialAppState: 'active' }),
    StatusBarManager: constants({ HEIGHT: INSETS.top }),
    BlobModule: constants({}),
    Appearance: quiet({ getColorScheme: () => 'light' }),
    ExceptionsManager: quiet({
      reportException: ({ message }: { message: string }) => fault(message),
    }),
    PermissionsAndroid: quiet({ checkPermission: async () => true }),
    DialogManagerAndroid: quiet({
      getConstants: () => ({
        ...ANDROID_BUTTONS,
        buttonClicked: 'clicked',
        dismissed: 'dismissed',
      }),
      showAlert(
        alert: Record<string, string>,
        _: unknown,
        done: (what: string, button: number) => void,
      ) {
        // Only buttons that have a text are offered. An alert with just `buttonPositive: 'OK'`
        // gives the single answer 'OK', which calls `done('clicked', -1)`.
        const buttons = Object.entries(ANDROID_BUTTONS).filter(([name]) => alert[name]);
        const answers = buttons.map(([name, id]) => [alert[name], () => done('clicked', id)]);
        ask({ title: alert.title ?? '', answers: Object.fromEntries(answers) });
      },
    }),
    AlertManager: quiet({
      alertWithArgs(
        { title, buttons }: { title: string; buttons: Record<string, string>[] },
        done: (button: string) => void,
      ) {
        // Each button is an object from its id to its text: `{ '0': 'OK' }` becomes the answer
        // 'OK', which calls `done('0')`.
        const answers = buttons.flatMap(Object.entries).map(([id, text]) => [text, () => done(id)]);
        ask({ title, answers: Object.fromEntries(answers) });
      },
    }),
    Networking: networking(phone),
    NativeMicrotasksCxx: { queueMicrotask: (run: () => void) => queueMicrotask(guard(run)) },
    NativeIdleCallbacksCxx: {
      // The time remaining stays at 9 ms and never runs down, so a loop that works until its time
      // is up ends only when its work does. The id comes wrapped in an object, and cancelling
      // expects that same shape.
      requestIdleCallback: (run: (deadline: object) => void) => ({
        id: time.setTimeout(() => guard(run)({ didTimeout: false, timeRemaining: () => 9 }), 1),
      }),
      cancelIdleCallback: ({ id }: { id: number }) => time.clear(id),
    },
    NativeReactNativeFeatureFlagsCxx: featureFlags(),
    NativeDOMCxx: quiet({
      linkRootNode: () => null,
      // The same fixed box for every view as in the screen's `measure`; nothing here computes a
      // real layout.
      getBoundingClientRect: () => [0, 0, 100, 40],
    }),
    RNCAsyncStorage: storage(),
    RNCSafeAreaContext: constants({ initialWindowMetrics: { insets: INSETS, frame: FRAME } }),
    WorkletsModule: quiet({ installTurboModule: () => true }),
    ReanimatedModule: quiet({ installTurboModule: () => true }),
    ...quietOnes('IntentAndroid', 'LinkingManager', 'WebSocketModule', 'FileReaderModule'),
    ...quietOnes('DeviceEventManager', 'KeyboardObserver', 'AccessibilityInfo', 'ImageLoader'),
    ...quietOnes('AccessibilityManager', 'SoundManager', 'ModalManager', 'SettingsManager'),
    ...quietOnes('RNSModule', 'RNGestureHandlerModule', 'RNCWebViewModule', 'Vibration'),
    ...quietOnes('NativeAnimatedModule', 'NativeAnimatedTurboModule'),
    ...quietOnes('RNSVGSvgViewModule', 'RNSVGRenderableModule'),
  };

  function networking({ android }: PhoneBody) {
    // Used on iOS alone, where the native side gives out the request ids; on Android the app
    // brings its own.
    let ids = 0;
    const aborted = new Set<number>();
    async function send(id: number, url: string, call: Parameters<typeof network.call>[1]) {
      // Asked anew at each event, so an abort silences whatever has not been told yet. The request
      // itself still runs to its end.
      const tell = (event: string, ...facts: unknown[]) =>
        aborted.has(id) || emit(event, [id, ...facts]);
      try {
        const { status, headers, text } = await network.call(url, call);
        // The app expects this order: status and headers, then the text, then completion. The
        // empty error text in the last event means success, and `false` that it was no timeout.
        tell('didReceiveNetworkResponse', status, Object.fromEntries(headers), url);
        tell('didReceiveNetworkData', text);
        tell('didCompleteNetworkResponse', '', false);
      } catch (error) {
        tell('didCompleteNetworkResponse', String(error), false);
      }
    }
    const bodyOf = (data: { string?: string }) => data?.string;
    return quiet({
      sendRequest: android
        ? (method: string, url: string, id: number, headers: [string, string][], data: object) =>
            void send(id, url, { method, headers, body: bodyOf(data) })
        : (
            request: { method: string; url: string; headers: Record<string, string>; data: object },
            begun: (id: number) => void,
          ) => {
            const { method, url, headers, data } = request;
            // The app must know the id before the first event carries it, because it ignores
            // events with an id that is not its own.
            begun(++ids);
            void send(ids, url, { method, headers, body: bodyOf(data) });
          },
      abortRequest: (id: number) => void aborted.add(id),
    });
  }
}

/**
 * Made anew for each phone, so every phone starts with nothing stored. The callbacks take the
 * error first, and `null` there means that all went well.
 */
function storage() {
  const stored = new Map<string, string>();
  type Done = (error: null, found?: [string, string | null][]) => void;
  return {
    // Answers in the order of the keys asked for; a key that was never stored is paired with
    // `null`, not left out.
    multiGet: (keys: string[], done: Done) =>
      done(
        null,
        keys.map((key) => [key, stored.get(key) ?? null]),
      ),
    multiSet(pairs: [string, string][], done: Done) {
      for (const [key, text] of pairs) stored.set(key, text);
      done(null);
    },
    multiRemove(keys: string[], done: Done) {
      for (const key of keys) stored.delete(key);
      done(null);
    },
    getAllKeys: (done: (error: null, keys: string[]) => void) => done(null, [...stored.keys()]),
  };
}

/** Each as the library sets it where the phone says nothing. */
function featureFlags() {
  // The path is relative to the working directory, so the run has to start where `node_modules`
  // lies.
  const source = readFileSync(
    'node_modules/react-native/src/private/featureflags/ReactNativeFeatureFlags.js',
    'utf8',
  );
  // Picks name and default out of calls such as `createNativeFlagGetter('someFlag', false)`. This
  // relies on how the library writes its source: a flag written differently would be missing from
  // the result. The default is parsed as JSON, so the text 'false' becomes the boolean.
  const flags = source.matchAll(/createNativeFlagGetter\('(\w+)', ([^)]+)\)/g);
  return Object.fromEntries([...flags].map(([, name, value]) => [name, () => JSON.parse(value!)]));
}
