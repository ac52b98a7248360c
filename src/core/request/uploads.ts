/*
 * Uploads a document with its progress and turns every unsuccessful ending into an ApiError. It
 * starts the transfer itself instead of calling request, and so adds identity and reads the
 * envelope on its own.
 */
import { startTransfer } from '@/platform/upload';
import type { LectureMaterial } from '../api/materials';
import { apiBaseUrl } from '../settings/environment';
import { type ApiEnvelope, ApiError, getSession, identityExtras } from '.';
import { askAnew } from './shared-reads';

interface UploadOptions {
  /** From 1 to 100. */
  onUploadProgress?: (percent: number) => void;
}

/** The form's part "file" is the document. */
export async function uploadLectureMaterial(
  form: FormData,
  { onUploadProgress }: UploadOptions = {},
) {
  // One reading serves the form fields and the header, so both name the same user.
  const asker = getSession();
  for (const [name, value] of Object.entries(identityExtras(asker))) form.append(name, value);

  const { kind, status, text } = await startTransfer({
    url: `${apiBaseUrl()}/zorbel/lecture/material/upload`,
    headers: { Accept: 'application/json', ...(asker.token && { token: asker.token }) },
    body: form,
    timeoutMs: 120_000,
    onSent: (sent, total) =>
      onUploadProgress?.(Math.min(100, Math.max(1, Math.round((sent / total) * 100)))),
  }).end;

  // Comes before the checks, because even an upload that timed out may have changed something on
  // the server.
  askAnew();
  if (kind === 'timeout') throw new ApiError(0, 'Upload timeout');
  if (kind === 'failed') throw new ApiError(0, 'Upload failed');
  if (status < 200 || status > 299) throw new ApiError(status, `HTTP ${status}`);
  const { code, msg, data } = envelopeOf(text);
  if (code !== 200) throw new ApiError(code, msg);
  // Told once the server has accepted the material, even if the bytes had already reached 100.
  onUploadProgress?.(100);
  return data;
}

function envelopeOf(text: string): ApiEnvelope<{ material: LectureMaterial }> {
  try {
    // An empty text becomes {}, whose missing code then fails the check for 200.
    return JSON.parse(text || '{}');
  } catch {
    throw new ApiError(0, 'Invalid upload response');
  }
}
