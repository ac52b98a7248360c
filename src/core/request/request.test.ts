/*
 * Checks what request sends, what it answers and how it fails. The tests call startCore first and
 * import the modules under test afterwards; then calls shows what went out, and server.answer
 * decides what comes back: an envelope, a bare status, an error or silence. Failures are checked
 * on both roads, fetch for JSON and the platform's transfer for forms, because callers must not be
 * able to tell them apart.
 */
import { ok, startCore } from '../test-core';

const ada = { token: 'secret', userId: '10001' };
/**
 * Loads request together with the events it emits, so that listeners subscribe to the same event
 * module request uses.
 */
const load = async () => ({
  ...(await import('.')),
  ...(await import('../events')),
});

test('a call tells the device, the app and who asks', async () => {
  const { calls, stored } = startCore({ session: ada });
  const { request } = await load();
  // The owner given here has to lose against the session's user id.
  const mine = { owner: 'somebody else', pageSize: 5 };

  // The path has no leading slash; the expected call shows that one is added.
  await request('zorbel/task/list', { body: mine });

  expect(calls).toEqual([
    {
      path: '/zorbel/task/list',
      method: 'POST',
      headers: {
        Accept: 'application/json',
        'Accept-Language': 'en',
        'Content-Type': 'application/json',
        'x-device-id': stored.get('ZB_CLIENT_DEVICE_ID'),
        'x-client-platform': 'android',
        'x-app-version': '3.1.0',
        token: 'secret',
      },
      body: { pageSize: 5, token: 'secret', userId: '10001', owner: '10001', uid: '10001' },
    },
  ]);
  // The identity went into a copy, not into the caller's object.
  expect(mine.owner).toBe('somebody else');
  expect(stored.get('ZB_CLIENT_DEVICE_ID')).toMatch(/^dev_[a-z\d]+_[a-z\d]{10}$/);
});

test('an account is deleted with the token in the body and not in the header', async () => {
  const { calls } = startCore({ session: ada });
  const { request } = await load();
  // An empty object is still a body, so the identity fields are added to it; leaving the body out
  // would send no token at all.
  await request('/user/logout', { body: {} });
  expect(calls[0]?.headers.token).toBeUndefined();
  expect(calls[0]?.body).toMatchObject({ token: 'secret', uid: '10001' });
});

test('without a body nothing is sent, not even who asks', async () => {
  const { calls } = startCore({ session: ada });
  const { request } = await load();
  await request('/user/ai-key', { method: 'DELETE' });
  // The DELETE never had a body, and the GET has its own dropped, so both must go out bare and
  // without a content type.
  await request('/zorbel/config/v2', { method: 'GET', body: { dropped: true } });
  for (const call of calls) {
    expect(call.body).toBeUndefined();
    expect(call.headers['Content-Type']).toBeUndefined();
  }
});

test('a form gets its identity at the end, unless the call leaves it out', async () => {
  const { calls } = startCore({ session: ada });
  const { request } = await load();
  const partsOf = (form: unknown) => [...(form as FormData).keys()];
  const form = () => {
    const made = new FormData();
    made.append('kind', 'document');
    return made;
  };
  await request('/a', { body: form() });
  await request('/b', { body: form(), includeExtras: false });
  // Key order shows that the fields are appended after the form's own parts.
  expect(partsOf(calls[0]?.body)).toEqual(['kind', 'token', 'userId', 'owner', 'uid']);
  expect(partsOf(calls[1]?.body)).toEqual(['kind']);
});

test('a storage that fails costs the device id, not the call', async () => {
  const { calls, storage } = startCore();
  // The device id can then be neither read nor stored. Its rejection turns into an empty value,
  // and only x-device-id is missing below; there is no token because no session was given.
  storage.fails = true;
  const { request } = await load();
  await request('/a');
  expect(calls[0]?.headers).toEqual({
    Accept: 'application/json',
    'Accept-Language': 'en',
    'x-client-platform': 'android',
    'x-app-version': '3.1.0',
  });
});

const user = '/user/getInfoByToken';
// The columns are path, reply, expected code, expected message and expected events. The text '200'
// is refused because includes compares strictly against the number 200. Empty and absent messages
// both get the default words. Of the two expiry rows, only the one on the user path tells
// 'expired'.
test.each([
  ['a refusal', '/a', { body: { code: 409, msg: 'busy' } }, 409, 'busy', []],
  ['a refusal without words', '/a', { body: { code: 500, msg: '' } }, 500, 'Request failed', []],
  ['a code as text', '/a', { body: { code: '200' } }, '200', 'Request failed', []],
  ['an HTTP status', '/a', { status: 404, body: '<html>' }, 404, 'HTTP 404', []],
  ['a dead token', '/a', { body: { code: 20002 } }, 20002, 'Token expired', ['doubted']],
  [
    'a dead token of the user',
    user,
    { body: { code: 20208, msg: '' } },
    20208,
    'Token expired',
    ['expired'],
  ],
])('%s becomes an ApiError', async (_, path, reply, code, message, told) => {
  const { server } = startCore({ session: ada });
  server.answer = () => reply;
  const { request, onTokenExpired, onTokenDoubted, ApiError } = await load();
  const heard: string[] = [];
  onTokenExpired(() => heard.push('expired'));
  onTokenDoubted(() => heard.push('doubted'));

  // Listing 20002 as a success shows that the expiry check comes first: the dead token still
  // throws.
  const error = await request(path, { successCodes: [200, 20002] }).catch((thrown) => thrown);

  expect(error).toBeInstanceOf(ApiError);
  expect(error).toMatchObject({ code, message });
  expect(heard).toEqual(told);
});

test('the end of an old session does not end the new one', async () => {
  const { server } = startCore({ session: ada });
  const { request, setSession, onTokenExpired } = await load();
  const listener = jest.fn();
  onTokenExpired(listener);
  // The session changes while the answer is on its way. The call began with 'secret' and now finds
  // 'new', so it must stay silent about the expiry, yet its own caller still gets the error.
  server.answer = () => {
    setSession({ token: 'new' });
    return { body: { code: 20002 } };
  };
  await expect(request(user)).rejects.toThrow('Token expired');
  expect(listener).not.toHaveBeenCalled();
});

test('an upload may succeed with code 0', async () => {
  const { server } = startCore();
  // Code 0 lies outside request's default of 200 alone.
  server.answer = () => ({ body: { code: 0, data: '/files/a.png' } });
  const { uploadImage } = await import('../api/files');
  expect(await uploadImage(new FormData())).toBe('/files/a.png');
});

test('a lost network and a slow server have one name each', async () => {
  const { server } = startCore();
  const { request } = await load();

  server.answer = () => new TypeError('Load failed'); // as one browser calls it
  await expect(request('/a')).rejects.toThrow('Network request failed');
  // With a form the call leaves fetch and runs through the transfer, which has to end in the same
  // message.
  await expect(request('/a', { body: new FormData() })).rejects.toThrow('Network request failed');

  // No answer ever comes, so the 5 ms run out: once as an aborted fetch, once as a transfer that
  // reports a timeout. Both must carry the name AbortError.
  server.answer = () => 'silence';
  const patience = { timeoutMs: 5, body: new FormData() };
  await expect(request('/a', { timeoutMs: 5 })).rejects.toMatchObject({ name: 'AbortError' });
  await expect(request('/a', patience)).rejects.toMatchObject({ name: 'AbortError' });

  // The status is a success, so the text reaches JSON.parse, whose SyntaxError is not turned into
  // an ApiError.
  server.answer = () => ({ body: 'no JSON' });
  await expect(request('/a')).rejects.toThrow(SyntaxError);
});

test('a call that waits longer for its answer than for the head is given up too', async () => {
  startCore();
  const { request } = await load();
  // The head arrives at once and the text never does. The timer must therefore keep running until
  // the text is read; clearing it after fetch would leave this call hanging.
  global.fetch = jest.fn(async (_url, { signal }: RequestInit) => ({
    ok: true,
    status: 200,
    // Rejects with a bare event. The name AbortError can only come from send, which looks at the
    // signal and not at what was thrown.
    text: () => new Promise((_, reject) => signal?.addEventListener('abort', reject)),
  })) as never;
  await expect(request('/a', { timeoutMs: 5 })).rejects.toMatchObject({ name: 'AbortError' });
});

test('unset options take their defaults', async () => {
  const { server, calls } = startCore({ session: ada });
  server.answer = () => ({ body: ok({ data: [] }) });
  const { soulList } = await import('../api/companions');
  // An explicit undefined has to act like an option left out, which destructuring defaults do and
  // a spread over defaults would not.
  await soulList({ pageIndex: 1, pageSize: 200 }, { timeoutMs: undefined });
  await soulList(
    { pageIndex: 1, pageSize: 200 },
    { includeExtras: false, includeTokenHeader: false },
  );
  // Three fields of the call's own plus token, userId, owner and uid make 7; without the extras 3
  // remain, and the header token is gone too.
  expect(
    calls.map((call) => [call.headers.token, Object.keys(call.body as object).length]),
  ).toEqual([
    ['secret', 7],
    [undefined, 3],
  ]);
});
