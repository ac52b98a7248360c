/*
 * Checks what becomes of a model's answer, good or bad, on its way to a caller. A played model
 * starts anew for each test and behaves as told, so parsing, cleaning and the fall to null are
 * tried without a real service.
 */
import { z } from 'zod';
import { answers, breaksOffAfter, playModel, refuses } from '../testing/model';
import { person } from '../testing/person';
import { askModel, writeWithModel } from './with-model';

let model: Awaited<ReturnType<typeof playModel>>;
beforeEach(async () => {
  model = await playModel();
  jest.spyOn(console, 'warn').mockImplementation();
});
afterEach(() => model.ends());

const question = {
  moment: 'Write one question about the text.',
  language: 'zh-CN',
  urgency: 'later',
  schema: z.object({ question: z.string(), options: z.array(z.string()).length(2) }),
} as const;

// The refusal fits the schema, with its two options, so its wording alone must turn it down. The
// answer with one option fails the schema itself.
test.each([
  [
    'in a frame of its own',
    answers('Sure!\n```json\n', '{"question":"**谁**在窗边？","options":["灯","-5"]}', '\n```'),
    { question: '谁在窗边？', options: ['灯', '-5'] },
  ],
  [
    'in the language of the text',
    answers('{"question":"Which word means the same as glad?","options":["happy","heavy"]}'),
    { question: 'Which word means the same as glad?', options: ['happy', 'heavy'] },
  ],
  ['in another form', answers('{"question":"谁在窗边？","options":["灯"]}'), null],
  ['cut in half', breaksOffAfter('{"question":"谁在'), null],
  ['as a refusal', answers('{"question":"作为人工智能，我无法回答。","options":["",""]}'), null],
  ['not at all', refuses(500), null],
])('data that come %s', async (_, behaviour, expected) => {
  const { id: userId } = await person();
  model.plays(behaviour);
  // There is no soul, so the English of this text makes an English answer acceptable although the
  // language is Chinese.
  const data = { text: 'A glad seed sits by the window.' };
  expect(await askModel({ ...question, userId, data })).toEqual(expected);
});

test('a letter keeps its paragraphs and ends with a whole sentence', async () => {
  const { id: userId } = await person();
  model.plays(answers('**Hi.**\n\nThe lamp was on.\n\nIt rained, and then it went on and on.'));
  const letter = { moment: 'Write a letter.', language: 'en', urgency: 'later' } as const;
  // The first two paragraphs take 21 characters with their break; the third would pass 30, so it
  // goes entirely.
  const options = { ...letter, userId, limit: 30, paragraphs: true };
  expect(await writeWithModel(options)).toBe('Hi.\n\nThe lamp was on.');
  // With the model gone the same call gives null. The hook after the test ends it once more.
  model.ends();
  expect(await writeWithModel(options)).toBeNull();
});
