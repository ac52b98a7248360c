/*
 * Plays whole talks against a scripted server and checks the rows shown and what was stored.
 * Streams are numbered in the order they open: in a talk without a stored past, streams[0] is the
 * first line and later ones are answers. Each test that opens a talk uses its own user id, which
 * is part of the storage key, so their stored talks do not mix.
 */
import { getJson, setJson } from '@/core/storage';
import { beginAnew, type GoalTalk } from './goal-talk';
import { keepTalk } from './keeping';
import { normalizeStoredChatItems, normalizeStoredMessages } from './messages';
import { bootstrap, deleteHistory } from './opening';
import { appendAssistantMessage, sendMessage } from './replies';
import { settle, shown, testTalk } from './test-talk';

// The retry pause, the delayed write and the reveal steps all hang on timers, which the tests move
// on by hand.
beforeEach(() => jest.useFakeTimers());

const KEY = 'ZB_goal_ai_conversation_10001_5000';

/**
 * sendMessage runs up to its stream request without a wait, so the user's row and the new stream
 * are there as soon as this returns. The promise ends only with the answer, which is why the tests
 * do not await it.
 */
const write = (talk: GoalTalk, draft: string) => {
  talk.state.setState({ draft });
  return sendMessage(talk);
};

/**
 * Awaiting bootstrap would hang, since a new talk waits for streams[0], which the test has yet to
 * end. settle brings it just that far.
 */
async function begun(userId?: string) {
  const talk = testTalk(userId);
  void bootstrap(talk);
  await settle();
  return talk;
}

test('what is written while the companion still opens stands below his first words', async () => {
  const talk = await begun('1');
  void write(talk, ' Learn Italian ');
  talk.streams[0]?.says('Hi! ');
  talk.streams[0]?.says('What is it?');
  talk.streams[0]?.ends();
  await settle();
  // This stream was opened while streams[0] was still running, and it fills the row below the
  // user's.
  talk.streams[1]?.says('When?');
  talk.streams[1]?.ends();
  await settle();
  expect(shown(talk)).toEqual([
    'assistant: Hi! What is it?',
    'user: Learn Italian',
    'assistant: When?',
  ]);
  expect(talk.state.getState()).toMatchObject({ busy: false, loading: false });
});

test('a lost answer is asked for once more, and then the companion says so', async () => {
  const talk = await begun('2');
  talk.streams[0]?.ends('Hi!');
  await settle();
  void write(talk, 'Run');
  talk.streams[1]?.says('Half a sen');
  talk.streams[1]?.breaks();
  // As long as RETRY_MS: at 450 the second attempt runs, and the mocked goalAiDialogue answers
  // 'Again.' in place of the half sentence.
  await jest.advanceTimersByTimeAsync(450);
  expect(shown(talk)).toEqual(['assistant: Hi!', 'user: Run', 'assistant: Again.']);

  // Now the second attempt fails as well, which leaves the fixed apology as the last row.
  talk.server.goalAiDialogue.mockRejectedValue(new Error('HTTP 502'));
  void write(talk, 'Swim');
  // The retry before opened no stream, so the answer to 'Swim' is the third, at index 2.
  talk.streams[2]?.breaks();
  await jest.advanceTimersByTimeAsync(450);
  expect(shown(talk).at(-1)).toMatch(/网络有点波动|network is a bit unstable/);
  expect(talk.state.getState().busy).toBe(false);
});

test('an answer to a talk that was deleted does not bring it back', async () => {
  const talk = await begun();
  talk.streams[0]?.ends('Hi!');
  await settle();
  const end = keepTalk(talk);
  void write(talk, 'A secret');
  deleteHistory(talk);
  // The third argument of the alert holds its buttons, and the last of them is the one that
  // deletes.
  talk.alert.mock.calls[0]?.[2].at(-1).onPress();
  await settle();
  // streams[1] belongs to the generation before the deletion and must have no effect; streams[2]
  // is the first line of the talk that follows.
  talk.streams[1]?.says('About your secret');
  talk.streams[1]?.ends();
  talk.streams[2]?.ends('Hello again!');
  // Well beyond the 200 ms that keepTalk waits, so whatever would be written has been written.
  await jest.advanceTimersByTimeAsync(1000);
  end();
  expect(shown(talk)).toEqual(['assistant: Hello again!']);
  expect(JSON.stringify(await getJson(KEY))).not.toMatch(/secret/);
  expect(talk.state.getState().busy).toBe(false);
});

test('a talk goes on where it was, with every word that was still being revealed', async () => {
  const talk = await begun('3');
  talk.streams[0]?.ends('Hi!');
  await settle();
  const end = keepTalk(talk);
  const long = 'One step after another, and then a rest.';
  appendAssistantMessage(talk, long);
  // The text has 40 characters, so a step is 2, and the first step is taken at once, before any
  // timer.
  expect(talk.state.getState().revealing?.shown).toBe(2);
  // Ending writes a pending change immediately. It has to come before beginAnew, which empties the
  // talk.
  end();
  beginAnew(talk);
  const later = await begun('3');
  expect(shown(later)).toEqual(['assistant: Hi!', `assistant: ${long}`]);
  // The last stored message is the companion's, so nothing is asked of the server.
  expect(later.streams).toEqual([]);
});

test('who leaves in the middle of an answer finds it whole later', async () => {
  const talk = await begun('5');
  talk.streams[0]?.ends('Hi!');
  await settle();
  const end = keepTalk(talk);
  void write(talk, 'Run');
  talk.streams[1]?.says('Half a sen');
  // What is stored now ends with the user in messages but with 'Half a sen' in the rows, the case
  // in which bootstrap asks again.
  end();
  beginAnew(talk);
  const later = await begun('5');
  later.streams[0]?.ends('How far?');
  await settle();
  expect(shown(later)).toEqual(['assistant: Hi!', 'user: Run', 'assistant: How far?']);
  expect(later.state.getState().busy).toBe(false);
});

test('only what is whole is taken from a stored talk', async () => {
  expect(
    normalizeStoredMessages([
      { role: 'User', content: 'x' },
      null,
      { role: ' user', content: ' y ' },
    ]),
  ).toEqual([{ role: 'user', content: 'y' }]);
  // Shows three repairs: soulId '12' becomes 12, the null among the plan drafts goes, and a draft
  // whose list is empty is dropped entirely.
  const draft = { id: 'd', type: 'draft', soulId: '12', planDrafts: [null, { type: 1 }] };
  expect(normalizeStoredChatItems([{ ...draft, planDrafts: [] }, draft])).toEqual([
    { ...draft, soulId: 12, goalDraft: null, planDrafts: [{ type: 1 }], hint: null },
  ]);
  // The blank row falls away, so keptTalk finds no rows, gives null, and the talk opens with its
  // one stream.
  await setJson('ZB_goal_ai_conversation_4_5000', {
    messages: [{ role: 'user', content: 'Hi' }],
    chatItems: [{ type: 'message', role: 'user', content: ' ' }],
  });
  expect((await begun('4')).streams).toHaveLength(1);
});
