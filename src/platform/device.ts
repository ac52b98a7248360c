/*
 * Gathers what expo-device knows of the phone into one record, read at each call.
 */
import * as Device from 'expo-device';
import { Platform } from 'react-native';

export interface DeviceFacts {
  brand: string | null;
  manufacturer: string | null;
  model: string | null;
  osName: string | null;
  osVersion: string | null;
  /** Android's own count of its releases; null elsewhere. */
  apiLevel: number | null;
}

/**
 * Without a version from expo-device, Platform.Version stands in as text; on Android that is the
 * API level, such as '34'.
 */
export const deviceFacts = (): DeviceFacts => ({
  brand: Device.brand,
  manufacturer: Device.manufacturer,
  model: Device.modelName,
  osName: Device.osName,
  osVersion: Device.osVersion ?? String(Platform.Version),
  apiLevel: Device.platformApiLevel,
});
