/*
 * Runs uploadLectureMaterial against a transfer that reports progress three times and then ends as
 * the test says. Errors come back as the result, so success and failure are read the same way.
 */
import type { Transfer, TransferEnd } from '@/platform/upload';
import { startCore } from '../test-core';

async function upload(end: Partial<TransferEnd>, session = {}) {
  let asked!: Transfer;
  startCore({
    session,
    startTransfer(transfer) {
      asked = transfer;
      // Of 1000 bytes, 4 make 0.4 percent, which rounds to 0 and is raised to 1; 500 make 50, and
      // 996 round up to 100.
      for (const sent of [4, 500, 996]) transfer.onSent?.(sent, 1000);
      return { end: Promise.resolve({ kind: 'done', status: 200, text: '', ...end }), abort() {} };
    },
  });
  const { uploadLectureMaterial } = await import('./uploads');
  const progress: number[] = [];
  const result = await uploadLectureMaterial(new FormData(), {
    onUploadProgress: (percent) => progress.push(percent),
  }).catch((error) => error);
  return { result, progress, asked };
}

test('an upload tells how far it is and gives the material', async () => {
  const { result, progress, asked } = await upload(
    { text: '{"code":200,"data":{"material":{"id":3}}}' },
    { token: 'secret', userId: '10001' },
  );
  expect(result).toEqual({ material: { id: 3 } });
  // The last 100 is the one told after the envelope was accepted.
  expect(progress).toEqual([1, 50, 100, 100]);
  expect(asked.headers).toEqual({ Accept: 'application/json', token: 'secret' });
  expect([...(asked.body as FormData).keys()]).toEqual(['token', 'userId', 'owner', 'uid']);
});

// An empty text is read as an empty envelope, so its code is undefined. Code 0 is a refusal here,
// and text that is no JSON gets code 0 as well.
test.each([
  [{ text: '' }, undefined, 'Request failed'],
  [{ text: '{"code":0}' }, 0, 'Request failed'],
  [{ text: '{"code":413,"msg":"too large"}' }, 413, 'too large'],
  [{ text: '<html>' }, 0, 'Invalid upload response'],
  [{ status: 500 }, 500, 'HTTP 500'],
  [{ kind: 'failed', status: 0 }, 0, 'Upload failed'],
  [{ kind: 'timeout', status: 0 }, 0, 'Upload timeout'],
] as const)('an upload that ends with %j fails', async (end, code, message) => {
  const { result } = await upload(end);
  expect(result).toMatchObject({ name: 'ApiError', message });
  expect(result.code).toBe(code);
});
