/*
 * In a browser the simulated phone's build decides the platform, read at each call.
 */
import { build } from './simulated-phone/build';

export const clientPlatform = (): 'android' | 'ios' => build.platform;
