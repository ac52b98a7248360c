import { NativeEventEmitter, NativeModules } from 'react-native';
import type { NativeContracts, NativeEvents } from './native-contracts';

/** A native module of the app's own, or nothing in a build without it; any member may be missing. */
export const nativeModule = <Name extends keyof NativeContracts>(
  name: Name,
): Partial<NativeContracts[Name]> | undefined => NativeModules[name] ?? undefined;

type Method<Name extends keyof NativeContracts> = keyof NativeContracts[Name] & string;
type Call<Name extends keyof NativeContracts, M extends Method<Name>> = Extract<
  NativeContracts[Name][M],
  // biome-ignore lint/suspicious/noExplicitAny: any function will do
  (...args: any[]) => unknown
>;

/** Answers nothing when module or method is missing; fails as the native call fails. */
export async function callNative<Name extends keyof NativeContracts, M extends Method<Name>>(
  name: Name,
  method: M,
  ...args: Parameters<Call<Name, M>>
): Promise<Awaited<ReturnType<Call<Name, M>>> | undefined> {
  const module = nativeModule(name) as Record<string, unknown> | undefined;
  const call = module?.[method];
  // The module must stay the receiver: some of them are host objects.
  return typeof call === 'function' ? call.apply(module, args) : undefined;
}

/** Hears an event of a native module until the returned function is called. */
export function onNativeEvent<Event extends keyof NativeEvents>(
  name: keyof NativeContracts,
  event: Event,
  run: (payload: NativeEvents[Event]) => void,
): () => void {
  const module = NativeModules[name];
  if (!module) return () => {};
  const listener = new NativeEventEmitter(module).addListener(event, (payload) =>
    run(payload as NativeEvents[Event]),
  );
  return () => listener.remove();
}
