/*
 * Checks what the picture editor reports and stores after a save, and that it cannot be closed
 * while a picture is being fetched. Upload and account calls are mocked, but the auth store is
 * used directly, so the tests can read the record it ends up with. `open` collects both callbacks
 * in one list, which lets a test check their order too.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { updateAvatar } from '@/core/api/accounts';
import { auth } from '@/core/auth';
import { pickAndUploadAvatarImage } from '@/core/avatar-upload';
import { UserAvatarEditorModal } from './UserAvatarEditorModal';

jest.mock('@/core/api/accounts');
jest.mock('@/core/avatar-upload', () => ({
  pickAndUploadAvatarImage: jest.fn(),
  resolveAvatarUploadFailureMessage: () => 'no',
}));

/**
 * The async `act` lets promises that are ready settle, along with the renders they cause, before
 * the test goes on.
 */
const press = (name: string) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));

function open(currentAvatar: string | null) {
  const heard: unknown[] = [];
  render(
    <UserAvatarEditorModal
      visible
      currentAvatar={currentAvatar}
      onClose={() => heard.push('closed')}
      onSaved={(avatar) => heard.push(avatar)}
    />,
  );
  return heard;
}

// The store outlives each test, so the record is put back every time.
beforeEach(() => auth.setState({ token: 'token', user: { id: 7, avatar: 'old' } }));

test.each([
  ['as the server keeps it', { id: 7, avatar: 'kept' }, 'kept'],
  ['as it was chosen, when the answer names none', { id: 7 }, 'new'],
  ['as the default, when the answer is empty', { id: 7, avatar: '' }, null],
])('a saved picture is told %s', async (_, answer, told) => {
  const heard = open('old');
  jest.mocked(pickAndUploadAvatarImage).mockResolvedValue('new');
  jest.mocked(updateAvatar).mockResolvedValue(answer as never);
  await press('Choose From Photo Library');
  await press('Save picture');
  expect(updateAvatar).toHaveBeenCalledWith({ avatar: 'new' });
  // The picture is told first, and only then is the sheet closed.
  expect(heard).toEqual([told, 'closed']);
  expect(auth.getState().user).toEqual(answer);
});

test('an answer without a record changes nobody, and the choice stays', async () => {
  const heard = open('old');
  // Reading `avatar` from null throws, so the save ends as a failure and neither callback is
  // called.
  jest.mocked(updateAvatar).mockResolvedValue(null as never);
  await press('Back to the default');
  await press('Save picture');
  expect(updateAvatar).toHaveBeenCalledWith({ avatar: null });
  expect(heard).toEqual([]);
  expect(auth.getState().user).toEqual({ id: 7, avatar: 'old' });
});

test('while a picture is on its way the sheet stays', async () => {
  // A blank avatar counts as none, so the default picture is both the starting point and the
  // choice.
  const heard = open(' ');
  // Keeps the promise's resolver, so that the test decides when the picking ends.
  let arrive = (_: string | null) => {};
  jest.mocked(pickAndUploadAvatarImage).mockReturnValue(
    new Promise((resolve) => {
      arrive = resolve;
    }),
  );
  await press('Choose From Photo Library');
  await press('Close');
  expect(heard).toEqual([]);
  // Null means that no picture was picked: the choice stays, and closing works again.
  await act(async () => arrive(null));
  await press('Save picture'); // nothing has changed
  await press('Close');
  expect(heard).toEqual(['closed']);
});
