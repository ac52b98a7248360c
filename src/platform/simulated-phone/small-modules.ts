/*
 * Answers for the native modules that need little logic: app data, clipboard, review page, upload,
 * widget, performance and attribution. Some methods give a fixed value or pass the call on to the
 * world; the others work on one record stored under "things". The returned `state`, `set` and
 * `setPerformance` reach the same record, so a change made from outside shows in the next answer
 * to the app.
 */
import type { NativeContracts } from '../native-contracts';
import { remember } from './memory';
import type { PhoneWorld } from './world';

type Modules = Pick<
  NativeContracts,
  | 'AppConfig'
  | 'AppClipboard'
  | 'AppLifecycle'
  | 'AppReview'
  | 'UploadFileModule'
  | 'DesktopPetWidget'
  | 'CozyRoomPerformance'
  | 'AttributionModule'
>;

/** The modules that do one thing each. */
export function createSmallModules(world: PhoneWorld, hasWechat: () => boolean) {
  const { storage, events, store, version, app } = world;
  const memory = remember(storage, 'things', {
    widget: null as Record<string, unknown> | null,
    pinsWidgets: true,
    hasStore: true,
    copied: '',
    performance: { mode: 'normal', reasons: [] as string[] },
    attributionUid: `device-${Math.random().toString(36).slice(2, 14)}`,
  });
  memory.set({});
  const installer = store === 'play' ? 'com.android.vending' : '';

  const modules: Modules = {
    AppConfig: {
      appStore: store,
      appVersion: version,
      installerPackageName: installer,
      getInstallerPackageName: async () => installer,
      // Asked anew each time, as the sign-in settings can change while the app runs.
      isWechatInstalled: async () => hasWechat(),
      initializePrivacyDependentSdks: async () => true,
    },
    AppClipboard: {
      async copyText(copied) {
        memory.set({ copied });
        return world.copies(copied);
      },
    },
    AppLifecycle: { exitForCodePushInstall: async () => app.close() },
    AppReview: { openStoreReviewPage: async () => memory.get().hasStore },
    UploadFileModule: {
      copyContentUriToCache: async (uri) => uri,
      cropImageToSquareToCache: world.cropsToSquare,
    },
    DesktopPetWidget: {
      // The token is split off here, so it never gets into the widget's stored state.
      async addWidget({ apptoken, ...shown }) {
        if (!memory.get().pinsWidgets) throw new Error('requestPinAppWidget is not supported');
        // Only a call that brings plans stamps the day. One without them keeps the earlier plans
        // together with their earlier `plansOf`, because the stored widget is spread first below.
        const day = shown.plans ? { plansOf: new Date(world.now()).toDateString() } : {};
        memory.set({ widget: { ...memory.get().widget, ...shown, ...day } });
      },
    },
    CozyRoomPerformance: { getProfile: async () => memory.get().performance },
    AttributionModule: {
      start: async () => null,
      setCustomerUserId: async () => null,
      getDeviceUid: async () => memory.get().attributionUid,
      logEvent: async () => null,
    },
  };

  return {
    modules,
    state: () => memory.get(),
    set: memory.set,
    setPerformance(performance: { mode: string; reasons: string[] }) {
      // Stored before it is announced, so a listener that asks for the profile gets the new one.
      memory.set({ performance });
      events.emit('cozyRoomPerformanceChanged', performance);
    },
  };
}
