/*
 * Checks how an avatar gets from the picker to the server, and what people are told when it
 * doesn't. `start` mocks the picker, the crop and the file part, loads the module after that and
 * adds `failure`, which turns a rejected upload into its message. Tests then set the server's
 * answer or the crop's outcome where they need one.
 */
import type { PickedFile } from '@/platform/pickers';
import { ok, startCore } from './test-core';

const photo: PickedFile = { uri: 'content://1', name: 'me.png', type: 'image/png', size: 1000 };

async function start({ locale = 'zh-CN', picked = photo as PickedFile | null } = {}) {
  const core = startCore({ locale });
  const pick = jest.fn(async () => (picked ? [picked] : []));
  jest.doMock('@/platform/pickers', () => ({ pickers: { images: pick } }));
  const cropToSquare = jest.fn(async () => '/cache/cut.jpg');
  jest.doMock('@/platform/picture-crop', () => ({ cropToSquare }));
  const filePart = jest.fn(async () => new Blob());
  jest.doMock('@/platform/file-part', () => ({ filePart }));
  // `jest.doMock` isn't hoisted and reaches only modules loaded afterwards, so this import has to
  // follow the mocks.
  const avatars = await import('./avatar-upload');
  const failure = () =>
    avatars.pickAndUploadAvatarImage().then(() => null, avatars.resolveAvatarUploadFailureMessage);
  return { ...core, ...avatars, cropToSquare, filePart, failure };
}

test('a chosen picture is cut to a square and sent, whatever it was called', async () => {
  const { server, calls, cropToSquare, filePart, pickAndUploadAvatarImage } = await start();
  server.answer = () => ({ body: ok('/files/a.jpg') });
  expect(await pickAndUploadAvatarImage()).toBe('/files/a.jpg');
  expect(cropToSquare).toHaveBeenCalledWith('content://1', 1024);
  expect(filePart).toHaveBeenCalledWith('file:///cache/cut.jpg', 'avatar.jpg', 'image/jpeg');
  expect(calls.map(({ path }) => path)).toEqual(['/upload/uploadImage']);
});

test('who chooses nothing sends nothing', async () => {
  const { calls, pickAndUploadAvatarImage } = await start({ picked: null });
  expect(await pickAndUploadAvatarImage()).toBeNull();
  expect(calls).toEqual([]);
});

const LIMIT = 10 * 1024 * 1024;

// The size check is a strict `>`: 10485760 bytes pass, 10485761 don't. "disk full" contains none
// of the known texts, so it gives way to the general message.
test.each([
  ['just small enough', { size: LIMIT }, null, null],
  ['too large', { size: LIMIT + 1 }, null, '图片不能超过10MB'],
  ['nowhere', { uri: ' ' }, null, '文件读取失败'],
  ['refused for what it shows', {}, '图片包含敏感内容，请更换', '换个图片试试吧'],
  ['refused for another reason', {}, 'disk full', '上传失败'],
])('a picture that is %s', async (_, changes, refusal, said) => {
  const { server, failure } = await start({ picked: { ...photo, ...changes } });
  server.answer = () => ({ body: refusal ? { code: 400, msg: refusal } : ok('/files/a.jpg') });
  expect(await failure()).toBe(said);
});

test('a picture that cannot be cut was not readable, in any language', async () => {
  const { cropToSquare, failure } = await start({ locale: 'en-US' });
  // "decode" never reaches the user: the upload throws the translated text instead, which the
  // resolver recognises through `t(known)`.
  cropToSquare.mockRejectedValue(new Error('decode'));
  expect(await failure()).toBe('Failed to read file');
});
