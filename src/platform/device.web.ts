/*
 * Answers with fixed facts for the simulated phone, chosen by the build's platform at each call;
 * the iOS set has no API level, hence its null.
 */
import type * as phone from './device';
import { build } from './simulated-phone/build';

export type DeviceFacts = phone.DeviceFacts;

export const deviceFacts: typeof phone.deviceFacts = () =>
  build.platform === 'ios'
    ? {
        brand: 'Apple',
        manufacturer: 'Apple',
        model: 'iPhone',
        osName: 'iOS',
        osVersion: '17.5',
        apiLevel: null,
      }
    : {
        brand: 'Browser',
        manufacturer: 'Browser',
        model: 'Simulated phone',
        osName: 'Android',
        osVersion: '14',
        apiLevel: 34,
      };
