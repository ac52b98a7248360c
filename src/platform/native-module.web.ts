/*
 * Lets the app's native calls run in a browser: methods go to the simulated phone, which is
 * awaited first, and events come from its emitter. Values that are read without waiting come from
 * constants built out of the build settings.
 */
import type { NativeContracts } from './native-contracts';
import type * as phone from './native-module';
import { build } from './simulated-phone/build';
import { phoneEvents } from './simulated-phone/events';
import { facade } from './simulated-phone/facade';
import { simulatedPhone } from './simulated-phone/load';

/** What the app asks without waiting, so that no value here needs the phone itself. */
const constants: { [Name in keyof NativeContracts]?: Partial<NativeContracts[Name]> } = {
  AppConfig: {
    appStore: build.store,
    appVersion: build.version,
    installerPackageName: build.store === 'play' ? 'com.android.vending' : '',
  },
  AliyunNumberAuth: { configured: true, appStore: build.store },
};

/**
 * A module without constants gets an empty object, so the facade is handed something for every
 * name.
 */
export const nativeModule: typeof phone.nativeModule = (name) =>
  facade(constants[name] ?? {}, async (method, args) =>
    (await simulatedPhone()).call(name, method, args),
  );

export const callNative: typeof phone.callNative = async (name, method, ...args) =>
  (await simulatedPhone()).call(name, method, args) as Promise<never>;

export const onNativeEvent: typeof phone.onNativeEvent = (_module, event, run) =>
  phoneEvents.on(event, run);
