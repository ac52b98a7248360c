/*
 * Every system but iOS counts as Android, so callers have two cases.
 */
import { Platform } from 'react-native';

export const clientPlatform = (): 'android' | 'ios' => (Platform.OS === 'ios' ? 'ios' : 'android');
