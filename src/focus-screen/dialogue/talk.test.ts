/*
 * Plays whole conversations against the session's test engine and a server kept in memory, and
 * mostly checks the list as people would read it. Timers and clock are faked and move when a test
 * or helper advances them, so a test decides when a page or a piece of an answer arrives.
 * Reopening the talk brings the stored messages beside the local ones, which shows whether
 * anything is lost or stands twice.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import type { FocusDialogueOpenRequest } from '@/core/events';
import { addLine } from '@/focus-engine';
import { InteractionType } from '@/rules/moments';
import { handleFocusDialogueOpenRequest } from './open-requests';
import { sendFocusDialogueMessage } from './sending';
import { shownItems } from './shown-items';
import { runningStage, testTalk } from './test-talk';
import { loadFocusDialogueTimeline } from './timeline';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
// Cached history would otherwise be found by the next test.
afterEach(() => AsyncStorage.clear());

/**
 * The async variant also lets promises settle between timers, which the awaited server calls need.
 */
const passes = (ms: number) => jest.advanceTimersByTimeAsync(ms);
type TestTalk = Awaited<ReturnType<typeof testTalk>>;

/** Closes the talk and opens it again, which brings the server's newest page. */
async function reopens(talk: TestTalk) {
  talk.state.setState({ open: false });
  loadFocusDialogueTimeline(talk);
  await passes(10);
}

test('an answer grows in its own bubble, and nothing else is drawn', async () => {
  const talk = await testTalk();
  const lists = new Set<unknown>();
  // Runs inside the server call, so the checks in the loop see the list in the middle of an
  // answer.
  talk.server.reply = async (say) => {
    let said = '';
    for (const words of ['Take ', 'the ', 'smallest ', 'step.']) {
      await passes(10);
      say(words);
      said += words;
      expect(talk.reads()).toEqual(['> I am stuck', said]);
      // reads takes the growing words from the session's line, so it can see them although the
      // list object itself is unchanged.
      lists.add(shownItems(talk));
    }
  };
  const sent = sendFocusDialogueMessage(talk, ' I am stuck ');
  // Checked before anything is awaited: the message is listed at once, and trimmed.
  expect(talk.reads()).toEqual(['> I am stuck']);
  expect(talk.state.getState()).toMatchObject({ sending: true, draft: '' });
  await sent;

  // All four pieces met the same array, because shownItems overlooks a changed text in the line
  // that is being replied into.
  expect(lists.size).toBe(1);
  // Newest first, unlike reads. The ids are the server's: it stored the question as 1 and the
  // answer as 2.
  expect(shownItems(talk)).toMatchObject([
    { text: 'Take the smallest step.', messageId: '2' },
    { text: 'I am stuck', messageId: '1' },
    { type: 'separator' },
  ]);
});

test('what could not be sent stays listed, and the next message works', async () => {
  const talk = await testTalk();
  const { server, engine } = talk;
  // The rejection takes the place of the whole call, so the server never stores this message and
  // no page can bring it back.
  server.pokeFocusDialogueStream.mockRejectedValueOnce(new Error('Network request failed'));
  await sendFocusDialogueMessage(talk, 'Nobody hears this');
  expect(engine.screen.ask).toHaveBeenCalledWith(
    'Failed to send',
    'Please check your network and try again',
  );

  await reopens(talk);
  await sendFocusDialogueMessage(talk, 'Now?');
  await reopens(talk);
  // The first message lives only in the conversation, the other two come from the history. The
  // clock moved on between them, which lets the unsent one keep its place by time.
  expect(talk.reads()).toEqual(['> Nobody hears this', '> Now?', 'Fine.']);
});

test('an answer that breaks off is kept as far as it went, and stands once when the server tells more', async () => {
  const talk = await testTalk();
  talk.server.reply = async (say) => {
    say('Take the ');
    // The server now has "Take the smallest " where only "Take the " was heard.
    talk.stored.at(-1)!.text += 'smallest '; // it left the server, and got lost
    throw new Error('Stream ended unexpectedly');
  };
  await sendFocusDialogueMessage(talk, 'I am stuck');
  expect(talk.reads()).toEqual(['> I am stuck', 'Take the']);
  expect(talk.engine.screen.ask).toHaveBeenCalledTimes(1);

  // Equal words can't tell that these two are the same message, so the local line has to go
  // because it is awaited from the page.
  await reopens(talk);
  expect(talk.reads()).toEqual(['> I am stuck', 'Take the smallest']);
});

test('a line that arrives during an answer disturbs neither', async () => {
  const talk = await testTalk();
  talk.server.reply = async (say) => {
    say('Take ');
    // Added without being noted in unsaved, unlike the lines that the talk itself adds.
    addLine(talk.engine, { from: 'companion', text: 'Half of it is done.' });
    loadFocusDialogueTimeline(talk); // would bring half an answer
    await passes(10);
    say('a step.');
  };
  await sendFocusDialogueMessage(talk, 'I am stuck');
  const { messages } = talk.engine.session.getState();
  // The answer went on in its own line though another had come after it: replyLine holds a line's
  // number, not "the last one".
  expect(messages.map(({ text }) => text)).toEqual([
    'I am stuck',
    'Take a step.',
    'Half of it is done.',
  ]);
  await passes(10);
  // With the page loaded, only unsaved lines are listed beside the history, so the added line is
  // gone from here while the session still has it.
  expect(talk.reads()).toEqual(['> I am stuck', 'Take a step.']);
});

test('whoever signs in after somebody else finds none of their words', async () => {
  const talk = await testTalk();
  const { server, state } = talk;
  await sendFocusDialogueMessage(talk, 'My secret');
  state.setState({ draft: 'Another sec' });
  let answer = (_: string) => {};
  // Holds the answer back until the test calls answer, so that it can arrive after somebody else
  // has signed in.
  server.reply = (say) =>
    new Promise((resolve) => {
      answer = (words) => resolve(say(words));
    });
  // Not awaited, because it can't end before answer is called below.
  void sendFocusDialogueMessage(talk, 'One more');
  await passes(10);

  // The test server keeps one store for whoever is signed in. Once it is emptied, old words in the
  // list could only come from the device.
  talk.stored.length = 0;
  await talk.signsIn('10002');
  answer('An answer to somebody else');
  await passes(10);
  expect(talk.reads()).toEqual([]);
  expect(state.getState()).toMatchObject({ draft: '', sending: false, unsaved: [] });
  // The late answer must not have been written under the new person's key either.
  const caches = (await AsyncStorage.getAllKeys()).filter((key) => key.includes(':10002:'));
  expect(caches).toEqual([]);

  // Would be dropped without a word if the sending flag of the earlier talk were still set.
  server.reply = async (say) => say('Hello.');
  await sendFocusDialogueMessage(talk, 'Hi');
  expect(talk.reads()).toEqual(['> Hi', 'Hello.']);
});

test('a message takes the last eight lines along, and says whether a session runs', async () => {
  const talk = await testTalk();
  // Five exchanges make ten lines, so the last eight begin with "Message 2".
  for (let i = 1; i <= 5; i++) await sendFocusDialogueMessage(talk, `Message ${i}`);
  talk.engine.session.setState({ stage: runningStage() });
  await sendFocusDialogueMessage(talk, 'Last');

  // The calls for "Message 5", before the session runs, and for "Last", while it does.
  const [before, during] = talk.server.pokeFocusDialogueStream.mock.calls.slice(-2);
  expect(before![0]).toMatchObject({ interactionType: 551, soulId: 5, taskTarget: 'Read' });
  expect(during![0]).toMatchObject({ interactionType: 552, userMessage: 'Last' });
  expect(during![0].focusDialogueContext).toHaveLength(8);
  expect(during![0].focusDialogueContext.slice(-2)).toEqual([
    { senderType: 'USER', text: 'Message 5' },
    { senderType: 'BOT', text: 'Fine.' },
  ]);
});

test('older pages join what is there, and a new beginning replaces them', async () => {
  const talk = await testTalk();
  // Put straight into the store, so the talk knows of them only through pages.
  for (let i = 1; i <= 100; i++) talk.store('user', `Message ${i}`);
  await reopens(talk);
  expect(talk.reads()).toHaveLength(40);
  // The newest page holds 61 to 100, the next 21 to 60 and the last 1 to 20, so the third round
  // has nothing older to bring.
  for (let i = 0; i < 3; i++) {
    loadFocusDialogueTimeline(talk, 'older');
    loadFocusDialogueTimeline(talk, 'older'); // while one is on its way
    await passes(10);
  }
  expect(talk.reads()).toEqual(Array.from({ length: 100 }, (_, i) => `> Message ${i + 1}`));
  expect(talk.server.getFocusDialogueTimeline).toHaveBeenCalledTimes(4);
  // A fresh newest page replaces the joined ones, which brings the list back to forty.
  await reopens(talk);
  expect(talk.reads()).toHaveLength(40);
});

describe('other screens bring something to talk about', () => {
  const story = { jobId: '3', logId: 71, concept: 'Tides', text: 'The moon pulls.' };

  test('a story comes twice and stands once; answers may refer to it', async () => {
    const talk = await testTalk();
    const request: FocusDialogueOpenRequest = { soulId: '5', storyLearning: story };
    handleFocusDialogueOpenRequest(talk, request);
    await passes(10);
    // The same request again, as when both the event and the route deliver it.
    handleFocusDialogueOpenRequest(talk, request);
    await passes(10);
    expect(talk.state.getState().open).toBe(true);
    expect(talk.reads()).toEqual(['> I want to learn: Tides', 'The moon pulls.']);

    await sendFocusDialogueMessage(talk, 'Why?');
    // The log id is kept as text and goes out as a number; chatLog names it once although the
    // story was brought twice.
    const [body] = talk.server.pokeFocusDialogueStream.mock.lastCall!;
    expect(body).toMatchObject({ storyLearningLogId: 71, chatLog: '71' });
  });

  test('what is for another companion is left alone', async () => {
    const talk = await testTalk();
    // The session's companion is 5, so the request must not even open the panel.
    handleFocusDialogueOpenRequest(talk, { soulId: 6, storyLearning: story });
    expect(talk.state.getState().open).toBe(false);
    expect(talk.reads()).toEqual([]);
  });

  test('questions go to a material until the talk is closed or turns to something else', async () => {
    const talk = await testTalk();
    const { server, state } = talk;
    const lecture = {
      soulId: 5,
      materialId: 8,
      title: 'Rivers',
      createdAt: '2026-03-02T10:00:00Z',
    };
    // The usual page is wrapped, so every page from here on names the lecture as well.
    const page = server.getFocusDialogueTimeline.getMockImplementation()!;
    server.getFocusDialogueTimeline.mockImplementation(async (request) => ({
      ...(await page(request)),
      lectureLearning: lecture,
    }));
    // The server has the opening question in the same words as the request, yet it must be listed
    // once.
    talk.store('assistant', 'What do you want to know?', InteractionType.FOCUS_LECTURE_OPENING);
    handleFocusDialogueOpenRequest(talk, {
      soulId: 5,
      lectureLearning: { ...lecture, openingText: 'What do you want to know?' },
    });
    await passes(10);
    expect(talk.reads()).toEqual(['[Rivers]', 'What do you want to know?']);

    await sendFocusDialogueMessage(talk, 'Where do they begin?');
    // The card is also among the lines before, but the context leaves cards out, so the opening
    // question alone is the history.
    expect(server.askLectureMaterial).toHaveBeenCalledWith(
      expect.objectContaining({
        materialId: 8,
        question: 'Where do they begin?',
        history: [{ role: 'assistant', content: 'What do you want to know?' }],
      }),
    );
    expect(talk.reads().slice(-2)).toEqual(['> Where do they begin?', 'It is about rivers.']);

    // The page still names the lecture, but a message of another kind now follows it, so the
    // lecture must not be taken up again.
    talk.store('user', 'Something else', InteractionType.FOCUS_ASSIST_RUNNING);
    await reopens(talk);
    expect(state.getState().lecture).toBeNull();
  });
});
