// Runs the editor's functions against a fake Editor: a real in-memory store, a server of jest
// mocks and screen callbacks that only note their calls. A test fills the fields, calls confirm,
// for an existing companion also confirmChange, and then looks at the mocks, the store and the
// app's own events. Whether an editor makes or changes a companion hangs on its agent having an
// id, so the tests choose between the two by what they pass in.
jest.mock('expo-video', () => ({})); // it needs a phone

import type { AgentRecord } from '@/core/api/companions';
import { onAgentDeleted, onAgentUpdated } from '@/core/events';
import { ApiError } from '@/core/request';
import type { RouteAgent } from '@/core/routes';
import type { AvatarWay } from './avatar';
import {
  changeAvatar,
  confirm,
  confirmChange,
  createEditorState,
  type Editor,
  meetCreated,
  sayFarewell,
  write,
} from './editor';

/**
 * The owner is nowhere in the form, so finding it in the opened record proves that the reply was
 * merged in.
 */
const reply = { id: 9, modelId: 9, owner: 1, voiceId: 4 } as AgentRecord;
/**
 * Has no id, only a modelId, so idOf must fall back to it and every save here goes to 7.
 */
const mo: RouteAgent = {
  modelId: 7,
  nickname: 'Mo',
  gender: 'fox',
  age: 30,
  relation: 'friend',
  brief: 'Calm',
  avatar: '/files/mo.jpg',
  sound: 'minimax:vine-en',
  useDefaultVoice: true,
  language: 'en',
};

/**
 * Without an argument the agent is empty, idOf gives undefined and the editor makes a new
 * companion. updateAgent answers null, so a changed record has to be put together from the agent
 * and what was sent.
 */
function testEditor(agent: RouteAgent = {}) {
  const editor = {
    agent,
    state: createEditorState(agent),
    server: {
      createAgent: jest.fn(async () => reply),
      updateAgent: jest.fn(async () => null as unknown as AgentRecord),
      deleteAgent: jest.fn(async () => ({})),
      getWechatClawStatus: jest.fn(async () => ({ binding: { isBound: false } })),
      connectWechatClaw: jest.fn(),
    },
    config: () => null,
    alert: jest.fn(),
    notice: jest.fn(),
    track: jest.fn(),
    show: jest.fn(),
    // After waiting for a picture, confirm goes on only while this is true.
    isOpen: () => true,
    openPage: jest.fn(),
    leaveForHome: jest.fn(),
    upload: null,
  };
  return editor as typeof editor & Editor;
}

/**
 * Taking the modelId away leaves a record without any id, which createEditorState treats as new,
 * so ages left empty become 18.
 */
const { modelId: _, ...described } = mo;
/** A form that is filled in, and nobody's yet. */
function newEditor() {
  const editor = testEditor();
  // Only the store is filled; editor.agent stays empty. What reaches the server can therefore come
  // from the form alone, and confirm still sees a new companion.
  editor.state.setState(({ voice }) => ({
    ...createEditorState(described).getState(),
    voice: { ...voice, sound: 'minimax:vine-en', soundName: 'Vine', selectedVoiceId: '4' },
  }));
  return editor;
}

test('a new companion is made at once, and met when it has been looked at', async () => {
  const editor = newEditor();
  write(editor, 'age', '');
  // The first call gets as far as setting submitting before it first waits, so the second one
  // finds it true and returns.
  await Promise.all([confirm(editor), confirm(editor)]);
  expect(editor.server.createAgent).toHaveBeenCalledTimes(1);
  expect(editor.server.createAgent).toHaveBeenCalledWith(
    expect.objectContaining({ nickname: 'Mo', brief: 'Calm', intro: 'Calm', age: 18, userAge: 18 }),
  );
  // The new record waits in the state as created; only meetCreated opens its page.
  expect(editor.openPage).not.toHaveBeenCalled();

  meetCreated(editor);
  const [met, from] = editor.openPage.mock.calls[0]!;
  // The id and owner come from the reply, the age from the sent body, and the voice's number and
  // name from the form.
  expect(met).toMatchObject({ id: 9, owner: 1, age: 18, voiceId: 4, soundName: 'Vine' });
  expect(from).toBe('home');
  expect(editor.track.mock.calls.map(([event]) => event)).toEqual([
    'agent_create_submit',
    'agent_create_success',
  ]);
});

test('a change asks first, and empties what was emptied', async () => {
  const heard = jest.fn();
  const stop = onAgentUpdated(heard);
  const editor = testEditor(mo);
  // A blank is trimmed to an empty text, which passes as an age. As this isn't a new companion,
  // the server gets '' rather than 18, and listeners get null.
  write(editor, 'age', ' ');
  write(editor, 'relation', '');
  await confirm(editor);
  expect(editor.server.updateAgent).not.toHaveBeenCalled();

  await confirmChange(editor);
  const [body] = editor.server.updateAgent.mock.calls[0] as unknown as [object];
  expect(Object.keys(body)[0]).toBe('id');
  expect(body).toMatchObject({ id: 7, age: '', relation: '', avatarVideo: null });
  expect(heard).toHaveBeenCalledWith(expect.objectContaining({ id: 7, age: null, relation: '' }));
  expect(editor.openPage).toHaveBeenCalledWith(heard.mock.calls[0]![0], 'anywhere');
  stop();
});

test('what cannot be saved stays in the form, and one hears why', async () => {
  const editor = testEditor(mo);
  // A 404 has a message of its own, which says that the text is still here; other failures show
  // their own reason.
  editor.server.updateAgent.mockRejectedValue(new ApiError(404, '不存在'));
  write(editor, 'brief', 'Calm, and writes poems');
  await confirm(editor);
  await confirmChange(editor);
  expect(editor.alert).toHaveBeenCalledWith('Edit failed', expect.stringMatching(/still here/));
  expect(editor.openPage).not.toHaveBeenCalled();
  // submitting is reset in a finally, so a failed save can be tried again.
  expect(editor.state.getState()).toMatchObject({
    submitting: false,
    texts: { brief: 'Calm, and writes poems' },
  });
});

// After the title come whether WeChat is linked, which persona answers there, and how many
// connections are expected. The persona's id is a text, the companion's a number.
test.each([
  ['that answers there', true, '7', 1],
  ['while another one answers there', true, '8', 0],
  ['without a link', false, '7', 0],
])('WeChat hears of a changed companion %s', async (_, isBound, externalPersonaId, calls) => {
  const editor = testEditor(mo);
  const status = { binding: { isBound }, activePersona: { name: 'Mo', externalPersonaId } };
  editor.server.getWechatClawStatus.mockResolvedValue(status);
  await confirm(editor);
  await confirmChange(editor);
  // change starts the sync without waiting for it, so confirmChange is done earlier; this lets the
  // promises already queued finish.
  await new Promise(process.nextTick);
  expect(editor.server.connectWechatClaw.mock.calls).toEqual(
    Array(calls).fill([{ soulId: 7, grantAccess: false }]),
  );
});

test('farewell: everybody hears of it, and home is next', async () => {
  const heard = jest.fn();
  const stop = onAgentDeleted(heard);
  const editor = testEditor(mo);
  await sayFarewell(editor);
  expect(editor.server.deleteAgent).toHaveBeenCalledWith({ id: 7 });
  expect(heard).toHaveBeenCalledWith(7);
  expect(editor.leaveForHome).toHaveBeenCalled();
  stop();
});

/**
 * An upload that stays open until the test calls arrives: true brings the new picture, false makes
 * it fail.
 */
function slowPicture() {
  let arrives = (_: boolean) => {};
  const way: AvatarWay = {
    pick: async () => ({ uri: 'a', name: '', type: '', size: 1 }),
    pickFailed: '文件读取失败',
    upload: () =>
      new Promise((resolve, reject) => {
        arrives = (well) =>
          well ? resolve({ avatar: '/files/new.jpg', avatarVideo: null }) : reject(new Error());
      }),
    explain: () => ['Upload failed'],
  };
  // Wrapped in a function because upload replaces the variable later; handing it out directly
  // would give the test the empty one from above.
  return { way, arrives: (well: boolean) => arrives(well) };
}

test.each([
  ['comes along', true, '/files/new.jpg', 1],
  ['that breaks off holds the save back', false, '/files/mo.jpg', 0],
])('a picture still on its way %s', async (_, well, avatar, saves) => {
  const editor = newEditor();
  const { way, arrives } = slowPicture();
  const changing = changeAvatar(editor, way);
  // Lets the pick settle, so that the upload has begun. Otherwise confirm would see no picture on
  // its way and save the old one.
  await new Promise(process.nextTick);
  // Not awaited here: it waits for the upload, which ends only with the next line.
  const saving = confirm(editor);
  arrives(well);
  await Promise.all([changing, saving]);
  // After a failure confirm returns before it reads the form, so the old picture stays and nothing
  // is sent.
  expect(editor.state.getState().media.avatar).toBe(avatar);
  expect(editor.server.createAgent).toHaveBeenCalledTimes(saves);
});
