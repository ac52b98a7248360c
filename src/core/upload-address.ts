import { uploadFileModule } from '@/platform/upload-file-module';
import { normalizeUploadUri } from './square-picture';

/** A form can't read Android's "content://" addresses: answers a copy in the app's own cache. */
export async function prepareAndroidUploadUri(address: string, fileName: string) {
  if (!uploadFileModule.canCopy()) throw new Error('UploadFileModule unavailable');
  const copy = await uploadFileModule.copyContentUriToCache(address, safeFileName(fileName));
  return normalizeUploadUri(copy);
}

/** The name comes from another app and must not lead out of the cache; null lets the phone choose one. */
export function safeFileName(name: string) {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what must go
  const last = (name.split(/[/\\]/).at(-1) ?? '').replace(/[\u0000-\u001f\u007f]/g, '').trim();
  return /^\.*$/.test(last) ? null : last;
}
