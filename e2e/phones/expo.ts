import { quiet, quietOnes } from './quiet';
import type { PhoneBody } from './react-native';

/**
 * Types the part of EXPO_CLASSES that is used here. The class has to come from the app's world, as
 * the app extends the same one.
 */
export interface ExpoClasses {
  SharedObject: new () => { emit(event: string, ...facts: unknown[]): void };
}

/** In the app's own world, as its classes extend them. */
export const EXPO_CLASSES = `
  class EventEmitter {
    #all = new Map();
    #of(event) {
      if (!this.#all.has(event)) this.#all.set(event, new Set());
      return this.#all.get(event);
    }
    addListener(event, run) {
      this.#of(event).add(run);
      return { remove: () => this.#of(event).delete(run) };
    }
    removeListener(event, run) { this.#of(event).delete(run); }
    removeAllListeners(event) { this.#of(event).clear(); }
    emit(event, ...facts) { for (const run of [...this.#of(event)]) run(...facts); }
  }
  class NativeModule extends EventEmitter {}
  class SharedObject extends EventEmitter { release() {} }
  class SharedRef extends SharedObject {}
  ({ EventEmitter, NativeModule, SharedObject, SharedRef });
`;

/**
 * Every sound lasts this long, whatever it is, so a journey can tell when it ends.
 */
const VOICE_MS = 1500;

/** The native side of Expo's packages, as far as the app uses it. */
export function expoModules(phone: PhoneBody, { SharedObject }: ExpoClasses) {
  const { android, time, network, isCovered, fault } = phone;
  // Makes a new class on each call, so that no two modules share a prototype.
  const object = () => class extends SharedObject {};

  class Player extends SharedObject {
    isLoaded = true;
    isBuffering = false;
    playing = false;
    loop = false;
    play() {
      this.playing = true;
      // The status comes 20 ms after play() has returned, as news from the native side would, so
      // listeners must not expect it at once.
      time.setTimeout(() => this.emit('playbackStatusUpdate', { playing: true }), 20);
      // A loop has no end to tell of, so didJustFinish is left out for it.
      if (this.loop) return;
      time.setTimeout(() => this.emit('playbackStatusUpdate', { didJustFinish: true }), VOICE_MS);
    }
    pause() {}
    remove() {}
    setPlaybackRate() {}
    setActiveForLockScreen() {}
  }

  class NativeResponse extends SharedObject {
    /**
     * Empty until NativeRequest.start() puts the network's answer here. The getters read it anew
     * each time, so whoever already holds the response sees the change.
     */
    answer = { status: 0, headers: [] as [string, string][], text: '' };
    get status() {
      return this.answer.status;
    }
    get _rawHeaders() {
      return this.answer.headers;
    }
    async text() {
      return this.answer.text;
    }
  }
  class NativeRequest extends SharedObject {
    #abort = new AbortController();
    #response: NativeResponse;
    constructor(response: NativeResponse) {
      super();
      // The caller makes the response first and hands it in; start() fills and returns this same
      // object, not a new one.
      this.#response = response;
    }
    async start(
      url: string,
      { method, headers }: { method: string; headers: [string, string][] },
      body?: Uint8Array,
    ) {
      // Ties the call to cancel(), which aborts it through this signal.
      const { signal } = this.#abort;
      this.#response.answer = await network.call(url, { method, headers, body, signal });
      return this.#response;
    }
    cancel() {
      this.#abort.abort();
    }
  }

  // Lives as long as the modules made by this call; another call to expoModules starts with an
  // empty one.
  const safe = new Map<string, string>();
  return {
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoAudio: quiet({
      AudioPlayer: Player,
      AudioRecorder: object(),
      AudioPlaylist: object(),
      AudioStream: object(),
      // What an iPhone refuses leaves the setting that stops somebody's music.
      async setAudioModeAsync(mode: {
        playsInSilentMode: boolean;
        shouldPlayInBackground: boolean;
      }) {
        // Only this pair is refused: playing in the background while the silent switch is obeyed.
        // With both true, or both false, an iPhone accepts it, and Android is not checked.
        if (!android && !mode.playsInSilentMode && mode.shouldPlayInBackground) {
          fault('An iPhone refuses this way to play sounds');
        }
      },
    }),
    ExpoVideo: quiet({ VideoPlayer: Player, VideoThumbnail: object() }),
    FileSystem: quiet({
      FileSystemFile: class extends SharedObject {
        uri = 'file:///voice';
        validatePath() {}
        write() {}
      },
      FileSystemDirectory: object(),
      cacheDirectory: 'file:///',
    }),
    ExpoImageManipulator: quiet({ Context: object(), Image: object() }),
    ExpoUpdates: { isEnabled: false, channel: '', initialContext: {}, addListener() {} },
    ExponentConstants: {},
    ExpoDevice: {},
    ExpoApplication: { nativeApplicationVersion: '3.1.0' },
    ExpoLocalization: quiet({
      getLocales: () => [{ languageTag: 'en-US', languageRegionCode: 'US' }],
    }),
    ExpoSecureStore: quiet({
      // A key that was never stored gives null, not undefined.
      getValueWithKeyAsync: async (key: string) => safe.get(key) ?? null,
      // The text comes before the key here, the reverse of Map.set.
      setValueWithKeyAsync: async (text: string, key: string) => void safe.set(key, text),
    }),
    ...quietOnes(
      'ExpoAsset',
      'ExpoKeepAwake',
      'ExpoHaptics',
      'ExpoFontLoader',
      'ExponentFileSystem',
    ),
    ExponentImagePicker: quiet({
      async launchImageLibraryAsync() {
        // Opening takes a moment, so a sheet that is just closing may be gone before the check
        // below looks.
        await new Promise((resolve) => time.setTimeout(resolve, 100));
        // It opens within the app's window, below whatever lies over that.
        if (!android && isCovered()) fault('The choice of pictures is hidden behind a sheet');
        // Nobody picks a picture here: each choice ends as cancelled.
        return { canceled: true, assets: null };
      },
    }),
    ...quietOnes('ExpoDocumentPicker', 'ExpoVideoThumbnails'),
    ...quietOnes('ExpoModulesCoreJSLogger'),
  };
}
