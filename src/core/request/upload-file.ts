import { filePart } from '@/platform/file-part';
import type { PickedFile } from '@/platform/pickers';

/** Sends a file of this device and answers where the server keeps it. */
export async function uploadFile(
  send: (form: FormData) => Promise<unknown>,
  { uri, name, type }: PickedFile,
  fields: Record<string, string> = {},
) {
  const form = new FormData();
  form.append('file', await filePart(uri, name, type));
  for (const [field, value] of Object.entries(fields)) form.append(field, value);
  const address = extractUploadedMediaUrl(await send(form));
  if (!address) throw new Error('The server answered no address');
  return address;
}

/** Some servers wrap the address. */
function extractUploadedMediaUrl(answer: unknown) {
  const { url, uri, path, data } = Object(answer) as Record<string, unknown>;
  const address = typeof answer === 'string' ? answer : (url ?? uri ?? path ?? data);
  return typeof address === 'string' ? address.trim() : '';
}
