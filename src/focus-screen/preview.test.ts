/*
 * Checks which words `latestWords` puts on the card: the line from here or the last one in the
 * history that can be shown. The table compares times with `loadedAt` fixed at 1; the last test
 * has a line still being typed.
 */
import { type FocusDialogueHistoryMessage, focusEngine } from '@/focus-engine';
import { latestWords } from './preview';

const line = (text: string) => ({
  from: 'companion' as const,
  text,
  createTime: '',
  clientOrder: 0,
});
const said = (senderType: 'BOT' | 'USER', text: string): FocusDialogueHistoryMessage => ({
  id: text,
  senderType,
  text,
});

// A `lineTime` of 2 is later than 1, so 'Here' wins; at 1 it is not later, and the history wins
// unless it is empty.
test.each([
  ['a line that came after the history was read', ['Here'], 2, [said('BOT', 'Before')], 'Here'],
  ['the history that was read after it', ['Here'], 1, [said('BOT', 'Before')], 'Before'],
  [
    'the companion’s last words, not the person’s',
    [],
    0,
    [said('BOT', 'Before'), said('USER', 'Me')],
    'Before',
  ],
  ['the line where there is no history', ['Here'], 1, [], 'Here'],
  ['nothing before the first word', [''], 2, [], ''],
] as const)('the card shows %s', (_, lines, lineTime, messages, expected) => {
  const session = focusEngine.session.getInitialState();
  const shown = latestWords({
    ...session,
    messages: lines.map(line),
    lineTime,
    history: { ...session.history, messages: [...messages], loadedAt: 1 },
  });
  expect(shown).toBe(expected);
});

test('the history that comes while he speaks doesn’t tell the end of his words', () => {
  const session = {
    ...focusEngine.session.getInitialState(),
    messages: [line('Wa')],
    typing: { text: 'Water first.', clientOrder: 0, shown: 2 },
    lineTime: 1,
  };
  // A new object, because the copy above is shallow and still shares `history` with the store's
  // initial state.
  session.history = { ...session.history, messages: [said('BOT', 'Water first.')], loadedAt: 2 };
  expect(latestWords(session)).toBe('Wa');
  expect(latestWords(session, true)).toBe('Water first.');
});
