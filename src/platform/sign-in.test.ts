/*
 * Drives the sign-ins with WeChat, QQ and Google and the carrier's availability check against fake
 * native modules. A test that needs a fake sets it on NativeModules before it calls; only the
 * platform is put back before each test, so the fakes stay.
 */
import { DeviceEventEmitter, NativeModules } from 'react-native';
import { startGoogleSignIn } from './google-sign-in';
import { getPhoneOneClickAvailability } from './number-auth';
import { startQQSignIn } from './qq-sign-in';
import { startWechatSignIn } from './wechat';

/**
 * Jest lifts the mock calls above the imports and lets a factory use outer variables only when
 * their names start with "mock". The platform is read at each call, so a test can change it
 * midway.
 */
let mockPlatform = 'android';
jest.mock('./client-platform', () => ({ clientPlatform: () => mockPlatform }));
jest.mock('./trace', () => ({ trace: () => {} }));

beforeEach(() => {
  mockPlatform = 'android';
});

/** An installed WeChat that answers what it is told, a moment after it was asked. */
function wechatAnswers(...answers: ((state: string) => object)[]) {
  NativeModules.RCTWeChat = {
    addListener: () => {},
    removeListeners: () => {},
    registerApp: (_id: string, _link: null, done: (error: null, ok: boolean) => void) =>
      done(null, true),
    isWXAppInstalled: (done: (error: null, ok: boolean) => void) => done(null, true),
    sendAuthRequest(_scope: string, state: string, done: (error: null, ok: boolean) => void) {
      done(null, true);
      // The answers go out before sendAuthRequest returns, so only a listener that was added
      // before the request hears them.
      for (const answer of answers) DeviceEventEmitter.emit('WeChat_Resp', answer(state));
    },
  };
}
const response = { type: 'SendAuth.Resp' };

test('WeChat: the answer to another request is not taken for ours', async () => {
  // One request gets two answers: the first bears a foreign state and must be passed over, the
  // second matches and loses its blanks.
  wechatAnswers(
    () => ({ ...response, state: 'other', errCode: 0, code: 'theirs' }),
    (state) => ({ ...response, state, errCode: 0, code: ' ours ' }),
  );
  expect(await startWechatSignIn()).toEqual({ code: 'ours' });
});

test.each([
  ['a cancel is known by its number', { errCode: -2 }, 'WeChat authorization failed: -2'],
  ['its own words come first', { errCode: -4, errStr: 'denied' }, 'denied'],
  ['an answer without a code', { errCode: 0 }, 'WeChat authorization code is missing'],
])('WeChat: %s', async (_, answer, message) => {
  wechatAnswers((state) => ({ ...response, state, ...answer }));
  await expect(startWechatSignIn()).rejects.toThrow(message);
});

test('WeChat: somebody who never comes back fails after a minute', async () => {
  jest.useFakeTimers();
  wechatAnswers();
  // The expectation is attached before the clock moves, so the rejection finds a handler when it
  // comes.
  const end = expect(startWechatSignIn()).rejects.toThrow('WeChat authorization timeout');
  await jest.advanceTimersByTimeAsync(60_000);
  await end;
  jest.useRealTimers();
});

test('QQ: a token of blanks is none', async () => {
  // The openid is valid, so the failure can only come from the token, which trims to nothing.
  NativeModules.QQSignIn = { startSignIn: async () => ({ accessToken: '  ', openid: '7' }) };
  await expect(startQQSignIn()).rejects.toThrow('QQ login credential is missing');
});

test.each([
  ['cancelled', { type: 'cancelled' }, null],
  [
    'an account without a name',
    { type: 'success', idToken: ' t ', email: 'a@b.c' },
    { idToken: 't', email: 'a@b.c', fullName: null },
  ],
])('Google: %s', async (_, answer, credential) => {
  NativeModules.GoogleSignIn = {
    configure: async () => {},
    hasPlayServices: async () => {},
    signIn: async () => answer,
  };
  expect(await startGoogleSignIn()).toEqual(credential);
});

test('the carrier is asked on Android only, and only by a build that has it', async () => {
  // No fake is set for this module, so Android gets as far as the missing method; iOS stops before
  // looking.
  expect(await getPhoneOneClickAvailability()).toMatchObject({ reason: 'native_module_missing' });
  mockPlatform = 'ios';
  expect(await getPhoneOneClickAvailability()).toEqual({
    available: false,
    reason: 'non_android_platform',
  });
});
