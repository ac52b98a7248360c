/*
 * Checks what the focus screen is opened with: the text untouched, missing audio as an empty
 * string and missing plan ids as null.
 */
import { withOpeningLine } from './focus-params';

const agent = { id: 12 };
const line = { id: 77, text: '  Hi  ', focusDialogueVisible: true };
const opened = {
  agent,
  launchNonce: 5,
  firstMessage: '  Hi  ',
  firstAudio: '',
  firstAudioUrl: '',
  firstAudioStreamPath: '',
  firstLogId: '77',
  restoredMessages: [],
  focusPlanLogId: null,
  focusPlanTargetId: null,
};

test('the line is handed over as it came, and what is missing has a value', () => {
  expect(withOpeningLine({ agent }, 5, line)).toEqual(opened);
});

test('a line without an id belongs to no log', () => {
  const { firstLogId: _, ...others } = opened;
  // toEqual overlooks keys that are undefined; comparing entries proves that firstLogId is not
  // there at all.
  expect(Object.entries(withOpeningLine({ agent }, 5, { ...line, id: 0 }))).toEqual(
    Object.entries(others),
  );
});
