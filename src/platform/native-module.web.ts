import type { NativeContracts, NativeEvents } from './native-contracts';
import type * as phone from './native-module';
import { build } from './simulated-phone/build';
import { onPhoneEvent } from './simulated-phone/events';
import { simulatedPhone } from './simulated-phone/load';

/** Values that a native module knows at once; every other member is a call. */
const constants: { [Name in keyof NativeContracts]?: Partial<NativeContracts[Name]> } = {
  AppConfig: {
    appStore: build.store,
    appVersion: build.version,
    installerPackageName: build.store === 'play' ? 'com.android.vending' : '',
  },
};

export const nativeModule: typeof phone.nativeModule = (name) =>
  new Proxy(constants[name] ?? {}, {
    get: (known, member: string) =>
      member in known
        ? Reflect.get(known, member)
        : async (...args: unknown[]) => (await simulatedPhone()).call(name, member, args),
  });

export const callNative: typeof phone.callNative = async (name, method, ...args) =>
  (await simulatedPhone()).call(name, method, args) as Promise<never>;

export const onNativeEvent: typeof phone.onNativeEvent = (_module, event, run) =>
  onPhoneEvent(event, run);

export type { NativeContracts, NativeEvents };
