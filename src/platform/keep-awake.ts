import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/** While on, the screen does not switch itself off. */
export function keepScreenOn(on: boolean): void {
  const change = on ? activateKeepAwakeAsync('velmora') : deactivateKeepAwake('velmora');
  change.catch(() => {});
}
