/*
 * Drives the task editor without a screen: the pickers are mocked, the server is a set of jest
 * functions, and what matters is which calls reach them. Each test opens a fresh editor through
 * editing(), puts a file into the pickers with choose(), and then calls addMedia and save in the
 * order a person would. The cases cover size limits, a failed upload, a save that breaks off
 * halfway, and a save without new media.
 */
import { t } from '@/core/texts';
import { focusEngine } from '@/focus-engine';
import { pickers } from '@/platform/pickers';
import type { Task } from './task-choice';
import { openTaskEditor } from './task-editor';

const MEGABYTE = 1024 * 1024;
const picture = {
  uri: 'file:///tree.jpg',
  name: 'tree.jpg',
  type: 'image/jpeg',
  size: 10 * MEGABYTE,
};
/**
 * With no size known, the limit check counts it as 0 and lets the clip through to the upload.
 */
const clip = { ...picture, uri: 'file:///sea.mp4', size: null };

function editing(task: Task | null = null) {
  const engine = {
    ...focusEngine,
    // The id is text here, while putTargetVideo is expected to get the number 10001.
    account: () => ({ token: 'secret', userId: '10001', encouragementIntervalMinute: null }),
    server: { ...focusEngine.server, getTargetVideo: async () => ({ preview: '', video: '' }) },
    screen: { ...focusEngine.screen, ask: jest.fn(async () => null) },
  };
  // The spread copies only the reference to the session store, so this writes to the one that
  // focusEngine holds. The expected soulId of 5 comes from here.
  engine.session.setState({ agent: { id: 5 } });
  const server = {
    createTarget: jest.fn(async ({ target }: { target: string }) => ({ id: 7, target })),
    updateTarget: jest.fn(async (changed: Task) => changed),
    putTargetVideo: jest.fn(async () => null),
    uploadImage: jest.fn(async () => 'https://a.example/tree.jpg'),
    uploadVideo: jest.fn(async () => 'https://a.example/sea.mp4'),
  };
  const onSaved = jest.fn();
  return { ...openTaskEditor(engine, task, onSaved, server), engine, server, onSaved };
}

/**
 * Both pickers give the same file, so the kind passed to addMedia decides which limit and which
 * upload apply.
 */
const choose = (file: typeof picture | typeof clip) => {
  jest.spyOn(pickers, 'images').mockResolvedValue([file as typeof picture]);
  jest.spyOn(pickers, 'video').mockResolvedValue(file);
};

test('a new task is written with its picture, which is sent at once', async () => {
  const { editor, addMedia, save, server, engine, onSaved } = editing();
  await save();
  expect(engine.screen.ask).toHaveBeenLastCalledWith(t('请输入任务'));

  // One byte over, 10485761 against 10485760; the picture of exactly 10 MB further down passes.
  choose({ ...picture, size: picture.size + 1 });
  await addMedia('image');
  expect(engine.screen.ask).toHaveBeenLastCalledWith(t('图片不能超过10MB'));
  expect(server.uploadImage).not.toHaveBeenCalled();

  choose(picture);
  await addMedia('image');
  editor.setState({ text: ' Read ' });
  await save();
  // The 7 comes from createTarget, so the task has to be written before its media. The picture's
  // address stands in both fields for the server, but onSaved gets an empty targetVideo.
  expect(server.putTargetVideo).toHaveBeenCalledWith({
    userId: 10001,
    soulId: 5,
    targetId: 7,
    preview: 'https://a.example/tree.jpg',
    video: 'https://a.example/tree.jpg',
  });
  expect(onSaved).toHaveBeenCalledWith({
    id: 7,
    target: 'Read',
    targetImage: 'https://a.example/tree.jpg',
    targetVideo: '',
  });
});

test('a clip that cannot be sent leaves the picture before it, and that is saved', async () => {
  const { editor, addMedia, save, server } = editing({ id: 3, target: 'Read' });
  choose(picture);
  await addMedia('image');
  choose(clip);
  server.uploadVideo.mockRejectedValue(new Error('No network'));
  await addMedia('video');
  // Only the local preview is emptied. The picture's address stays in media, which changes after a
  // successful upload and not before.
  expect(editor.getState()).toMatchObject({ local: { preview: '', video: '' }, uploading: false });
  await save();
  expect(server.putTargetVideo).toHaveBeenCalledWith(
    expect.objectContaining({ preview: 'https://a.example/tree.jpg' }),
  );
});

test('a retry after half a failure does not write the task twice', async () => {
  const { editor, addMedia, save, server, onSaved } = editing();
  choose(clip);
  await addMedia('video');
  editor.setState({ text: 'Read' });
  // Fails once: the first save creates task 7 and breaks off at the media, the second runs
  // through.
  server.putTargetVideo.mockRejectedValueOnce(new Error('No network'));
  await save();
  expect(onSaved).not.toHaveBeenCalled();
  await save();
  expect(server.createTarget).toHaveBeenCalledTimes(1);
  expect(server.updateTarget).toHaveBeenCalledWith({ id: 7, target: 'Read' });
  expect(onSaved).toHaveBeenCalledTimes(1);
});

test('new words alone leave the media alone', async () => {
  const { save, server } = editing({ id: 3, target: 'Read' });
  await save();
  expect(server.updateTarget).toHaveBeenCalled();
  expect(server.putTargetVideo).not.toHaveBeenCalled();
});
