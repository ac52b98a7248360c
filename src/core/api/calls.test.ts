/*
 * Checks what the API wrappers hand to `request`, without any network. The mock returns the path
 * merged with the options, so a test reads path, body and time limit straight off the call. The
 * cases cover limits, the default language, encoding, and the fields that some wrappers add,
 * convert or drop.
 */
import type { RequestOptions } from '../request';
import * as api from '.';

// Jest lifts this above the imports, so the wrappers already load the mock. It answers at once
// rather than with a promise; a wrapper that is itself async, such as `requestCozyRoomLaunch`,
// would still need an await.
jest.mock('../request', () => ({
  request: (path: string, options: RequestOptions) => ({ path, ...options }),
}));

const asked = (call: unknown) => call as RequestOptions & { path: string };
const place = { soulId: 7, taskTarget: 'Tax' };

// 0.4 s would be 400 ms and is lifted to the floor of 1000; 1.2345 s is 1234.5 ms and is rounded
// down. Zero, negative numbers and words set no limit, yet the body still carries them unchanged.
test.each([
  [0.4, 1000],
  [6, 6000],
  [1.2345, 1234],
  [0, undefined],
  [-3, undefined],
  ['soon', undefined],
])('a poke that may take %j s is given up after %j ms', (timeout, timeoutMs) => {
  const call = asked(api.poke({ soulId: 7, interactionType: 100, timeout: timeout as number }));
  expect(call).toMatchObject({ timeoutMs, body: { timeout } });
});

test.each([
  ['poke', (language?: null | '') => api.poke({ soulId: 7, interactionType: 100, language })],
  [
    'story',
    (language?: null | '') => api.createStoryLearningJob({ ...place, concept: '', language }),
  ],
  ['hand-over', (language?: null | '') => api.recordRebateModeExitIntent({ soulId: 7, language })],
])('a %s speaks the language of the app unless the caller names one', (_, call) => {
  // Only undefined and null count as unnamed. An empty string is kept, so swapping `??` for `||`
  // in a wrapper would fail on the third entry.
  const spoken = [undefined, null, ''] as const;
  expect(
    spoken.map((language) => (asked(call(language)).body as { language: string }).language),
  ).toEqual(['en', 'en', '']);
});

// The calls run while the table is built, so one that throws fails the file on loading. The
// encoded slash keeps an id from adding a segment to the path, an empty `beforeId` is left out of
// the query, and a wait of 0.4 s goes out as 1.
test.each([
  [api.officialRoleDetail('a b/c'), '/zorbel/soul/official/a%20b%2Fc'],
  [api.inviteOfficialRole('a b/c'), '/zorbel/soul/official/a%20b%2Fc/invite'],
  [api.getStudyRoomFloors(), '/zorbel/study-room/floors?pageIndex=1&pageSize=5&filter=all'],
  [api.getAsyncJob('J 1'), '/zorbel/jobs/v2/J%201'],
  [api.waitForAsyncJobUpdate(1, 0.4), '/zorbel/jobs/v2/1/wait?timeoutSeconds=1'],
  [
    api.getFocusDialogueTimeline({ soulId: '7 8', limit: 40, beforeId: '' }),
    '/zorbel/poke/focus-dialogue/timeline?soulId=7%208&limit=40',
  ],
])('what a path holds is encoded: %#', (call, path) => {
  expect(asked(call).path).toBe(path);
});

test('long polls last longer than the server holds them', () => {
  // 15 s of waiting plus 5 s of margin make 20_000 ms; without `waitSeconds` the fixed 15_000
  // holds.
  expect(asked(api.goalAiDraftAsyncStatus({ jobId: 'j', waitSeconds: 15 })).timeoutMs).toBe(20_000);
  expect(asked(api.goalAiDraftAsyncStatus({ jobId: 'j' })).timeoutMs).toBe(15_000);
  expect(asked(api.waitForAsyncJobUpdate('j', 40)).timeoutMs).toBe(20_000);
});

test('some bodies are made sure of on the way', () => {
  const given = { soulId: 7, targetId: 42, video: ' a ' };
  expect(asked(api.putTargetVideo(given)).body).toEqual({
    soulId: 7,
    targetId: '42',
    video: 'a',
    preview: '',
  });
  expect(asked(api.getTargetVideo({ soulId: 7 })).body).toEqual({ soulId: 7, targetId: '' });
  // The cast gets a `flowVersion` past the type, to show that the wrapper's own 2 replaces it.
  expect(asked(api.abandonRebateMode({ soulId: 7, flowVersion: 1 } as never)).body).toEqual({
    soulId: 7,
    flowVersion: 2,
  });
  // Kept in a variable because an object literal with the extra `soulId` would be refused by the
  // compiler; both calls must drop that field.
  const more = { messageId: 'chat:5', soulId: 7 };
  expect(asked(api.consumeFocusDialogueChatLog(more)).body).toEqual({ messageId: 'chat:5' });
  expect(asked(api.requestFocusDialogueMessageAudio(more)).body).toEqual({ messageId: 'chat:5' });
  expect(asked(api.saveUserAIKey('key'))).toMatchObject({ method: 'PUT', body: { apiKey: 'key' } });
});
