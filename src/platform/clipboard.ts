import { clientPlatform } from './client-platform';
import { callNative, nativeModule } from './native-module';

/** True once the text lies in the clipboard. Only Android has the module for it. */
export async function copyText(value: unknown): Promise<boolean> {
  const text = String(value ?? '');
  if (!text) return false;
  if (clientPlatform() !== 'android' || !nativeModule('AppClipboard')?.copyText) {
    throw new Error('Clipboard module is not available');
  }
  return (await callNative('AppClipboard', 'copyText', text)) === true;
}
