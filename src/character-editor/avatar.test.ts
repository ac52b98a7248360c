import { ok, startCore } from '@/core/test-core';
import type { PickedFile } from '@/platform/pickers';

/**
 * The path has no scheme, and the size is unknown; tests that are about size put their own in.
 */
const clip: PickedFile = { uri: '/cache/clip.mp4', name: '', type: '', size: null };
const LIMIT = 50 * 1024 * 1024;

async function start({ platform = 'android' as 'android' | 'ios', locale = 'zh-CN' } = {}) {
  const core = startCore({ platform, locale });
  const cropToSquare = jest.fn(async () => '/cache/cut.jpg');
  jest.doMock('@/platform/picture-crop', () => ({ cropToSquare }));
  jest.doMock('@/platform/file-part', () => ({ filePart: async () => new Blob() }));
  const videoThumbnail = jest.fn(async (_uri: string, _at: number) => '/cache/still.jpg');
  jest.doMock('@/platform/video-thumbnails', () => ({ videoThumbnail }));
  // Echoes the kind of upload in the address it returns: '/upload/uploadImage' becomes
  // '/files/Image'.
  core.server.answer = ({ path }) => ({ body: ok(path.replace('/upload/upload', '/files/')) });
  // Imported last, since `doMock` only affects modules loaded after it.
  return { ...core, cropToSquare, videoThumbnail, ...(await import('./avatar')) };
}

test('a moving picture brings a still along; the first second may be unreadable', async () => {
  const { avatarVideo, videoThumbnail, cropToSquare } = await start();
  // Only the first look fails, the one at 1000 ms; the second, at 0, gives the still.
  videoThumbnail.mockRejectedValueOnce(new Error('decode'));
  expect(await avatarVideo.upload(clip)).toEqual({
    avatar: '/files/Image',
    avatarVideo: '/files/Video',
  });
  expect(videoThumbnail.mock.calls).toEqual([
    ['file:///cache/clip.mp4', 1000],
    ['file:///cache/clip.mp4', 0],
  ]);
  expect(cropToSquare).toHaveBeenCalledWith('file:///cache/still.jpg', 1024);
});

test('a clip that this phone cannot read is looked at where the server has it', async () => {
  const { avatarVideo, videoThumbnail } = await start();
  // An empty path counts as no picture, just like a rejection, so the search goes on to the
  // server's address.
  videoThumbnail.mockImplementation(async (uri) => (uri.startsWith('http') ? '/cache/a.jpg' : ''));
  await avatarVideo.upload(clip);
  expect(videoThumbnail).toHaveBeenCalledTimes(4);
  // Now every look fails, wherever the clip lies, and the upload as a whole rejects with a reason
  // about the cover.
  videoThumbnail.mockRejectedValue(new Error('decode'));
  const failure = await avatarVideo.upload(clip).catch((error) => error);
  expect(avatarVideo.explain(failure)).toEqual(['上传失败', '封面生成失败']);
});

// The limit itself still passes: 52428800 bytes go through, one more is refused. Null stands for
// an upload that succeeded.
test.each([
  ['just small enough', LIMIT, null],
  ['too large', LIMIT + 1, ['视频不能超过50MB']],
])('a clip that is %s', async (_, size, said) => {
  const { avatarVideo } = await start();
  const failure = await avatarVideo.upload({ ...clip, size }).then(() => null, avatarVideo.explain);
  expect(failure).toEqual(said);
});

// The same 18 MB pass on Android but exceed the 10 MB allowed on iOS.
test.each([
  ['android', null],
  ['ios', ['图片不能超过10MB']],
] as const)('a photo of 40 megapixels on %s', async (platform, said) => {
  const { avatarImage } = await start({ platform });
  const photo = { ...clip, size: 18 * 1024 * 1024 };
  expect(await avatarImage.upload(photo).then(() => null, avatarImage.explain)).toEqual(said);
});

test('an upload that breaks says what helps', async () => {
  const { avatarImage, server } = await start();
  // An Error as the answer plays a broken connection, so the advice is about the network.
  server.answer = () => new Error('gone');
  const failure = await avatarImage.upload(clip).catch((error) => error);
  expect(avatarImage.explain(failure)).toEqual(['上传失败', '请检查网络后重试']);
});
