/*
 * Runs the voice list against a made-up server and player and checks three rules: a spent reset is
 * refused before anything is deleted, an outdated load changes nothing, and a rename reaches both
 * voice and slot. Each test starts from a list that has already loaded once.
 */
import { auth } from '@/core/auth';
import { changeLanguage } from '@/core/texts';
import { showAlert } from '@/ui/alert';
import { createSamples } from '../listening';
import { createVoiceList } from './voice-list';

jest.mock('@/ui/alert', () => ({ showAlert: jest.fn() }));

const clone = { id: 9, name: 'Mo', speakerid: 'minimax:clone', userId: 7, slotId: '-1000' };

/**
 * The language is fixed because alerts are compared word for word. The user is set before opening,
 * since without one the list doesn't ask the server for slots.
 */
async function opened(voices: object[]) {
  await changeLanguage('zh-CN');
  auth.setState({ userId: '7' });
  const player = { play: jest.fn(async () => {}), stop: jest.fn(), onEnd: () => () => {} };
  const server = {
    listVoice: jest.fn(async (_?: { language?: string }) => voices as never),
    voiceSlotList: jest.fn(async () => [{ id: 3, name: 'Mo', userId: 7, voiceId: 9 }] as never),
    deleteVoice: jest.fn(async () => null),
    updateVoice: jest.fn(async () => null),
    voiceSlotUpdate: jest.fn(async () => null),
  };
  const list = createVoiceList(createSamples(player), server);
  await list.open('cn');
  return { list, server };
}

test('a used-up month is told of before anything is lost', async () => {
  const { list, server } = await opened([{ ...clone, canReset: false }]);
  list.askToReset(list.state.getState().voices[0]!);
  // The whole list of calls is compared, so a question to confirm the reset would fail here too.
  expect(jest.mocked(showAlert).mock.calls).toEqual([
    ['提示', '本月重置次数已用完，次月 1 日恢复'],
  ]);
  expect(server.deleteVoice).not.toHaveBeenCalled();
});

test('voices of a language that is no longer wanted come too late', async () => {
  const { list, server } = await opened([]);
  // Replaced by the promise's own resolve once the server is asked for "ja", so that the test
  // decides when that answer comes.
  let answerLate = (_: never) => {};
  server.listVoice.mockImplementationOnce(
    () =>
      new Promise((resolve) => {
        answerLate = resolve;
      }),
  );
  const old = list.open('ja');
  await new Promise((resolve) => setTimeout(resolve));
  server.listVoice.mockResolvedValueOnce([{ id: 4, name: 'Vine' }] as never);
  await list.open('en');
  // By now "cn" was load 1, "ja" 2 and "en" 3, so the answer to load 2 must be dropped. Waiting
  // for the old load makes sure that it was handled before the check.
  answerLate([{ id: 7, name: 'つる' }] as never);
  await old;
  expect(list.state.getState()).toMatchObject({ voices: [{ name: 'Vine' }], loading: false });
});

test('a voice and the slot in which it sits have one name', async () => {
  const { list, server } = await opened([{ ...clone, slotId: 3 }]);
  const [voice] = list.state.getState().voices;
  // The spaces around the name must be gone in both requests.
  list.state.setState({ naming: { voice: voice!, text: ' Grandpa ' } });
  await list.confirmName();
  expect(server.updateVoice).toHaveBeenCalledWith({ id: 9, name: 'Grandpa' });
  expect(server.voiceSlotUpdate).toHaveBeenCalledWith({ id: '3', name: 'Grandpa' });
});
