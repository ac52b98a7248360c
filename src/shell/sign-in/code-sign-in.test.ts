/*
 * Drives the code sign-in flow without a screen, against a fake world whose clock stands still
 * until a test moves it. Each test calls the flow's methods as the form would, then checks the
 * state and the calls made to the mocks. Together they cover sending and resending, automatic
 * submission, failures and what happens after a success.
 */
import type { SignInAnswer } from '@/core/api/accounts';
import { t } from '@/core/texts';
import { createCodeSignIn } from './code-sign-in';

const answer = { accessToken: 'token', isNewUser: true } as SignInAnswer;

/**
 * Values in own replace those of the fake world, and clock is returned so that a test can move
 * time by assigning now.
 */
function form(own: { smsSkipPhoneNumber?: string } = {}) {
  const clock = { now: 0 };
  const world = { ...fakeWorld(clock), ...own };
  const signIn = createCodeSignIn(world);
  // The spaces are deliberate: the flow trims the account before checking and sending it.
  signIn.setAccount(' 13812345678 ');
  return {
    clock,
    world,
    signIn,
    step: () => signIn.state.getState().step,
    problem: () => signIn.state.getState().problem,
  };
}

const fakeWorld = (clock: { now: number }) => ({
  mode: 'phone' as const,
  entry: 'direct' as const,
  smsSkipPhoneNumber: '',
  now: () => clock.now,
  sendCode: jest.fn(async (_account: string) => {}),
  signIn: jest.fn(
    async (_account: string, _code: string, _invite: string): Promise<SignInAnswer | null> =>
      answer,
  ),
  complete: jest.fn(async () => {}),
  leave: jest.fn(),
  track: jest.fn(),
});

/**
 * setCode starts a submission without returning its promise. The mocks settle in microtasks, which
 * all run before setImmediate fires, so awaiting this lets the submission finish.
 */
const settled = () => new Promise((resolve) => setImmediate(resolve));

test('a number, a code, and one is in', async () => {
  const { world, signIn, step } = form();
  await signIn.goOn();
  expect(world.sendCode).toHaveBeenCalledWith('13812345678');
  expect(step()).toBe('code');

  // The third entry has five digits and does nothing yet; the sixth digit submits by itself. The
  // tap that follows finds submitting already set, hence a single call.
  for (const typed of ['1', '12 3', '12345', '123456']) signIn.setCode(typed);
  signIn.submit(); // a tap at the same moment
  await settled();
  expect(world.signIn.mock.calls).toEqual([['13812345678', '123456', '']]);
  expect(world.complete).toHaveBeenCalledWith('token', answer);
  expect(world.leave).toHaveBeenCalledTimes(1);
  expect(signIn.state.getState().submitting).toBe(true);
});

test('a wrong code is told, and goes in again only when it has changed or by the button', async () => {
  const { world, signIn, problem } = form();
  world.signIn.mockRejectedValue(new Error('验证码错误或已过期'));
  signIn.setCode('111111');
  await settled();
  expect(problem()).toBe('验证码错误或已过期');

  // The same six digits equal the code last submitted automatically, so nothing is sent. The
  // button makes call two; dropping to five digits clears that memory, and the sixth makes call
  // three.
  signIn.setCode('111111');
  expect(world.signIn).toHaveBeenCalledTimes(1);
  await signIn.submit();
  signIn.setCode('11111');
  signIn.setCode('111111');
  expect(world.signIn).toHaveBeenCalledTimes(3);
  expect(world.leave).not.toHaveBeenCalled();
});

test('after a wrong code the right one is simply typed', async () => {
  const { world, signIn } = form();
  world.signIn.mockRejectedValueOnce(new Error('验证码错误或已过期'));
  signIn.setCode('111111');
  await settled();

  // Seven digits that begin with the complete old code: those six are cut off and '2' starts a new
  // one.
  signIn.setCode('1111112');
  expect(signIn.state.getState()).toMatchObject({ code: '2', problem: '' });
  signIn.setCode('234567');
  await settled();
  expect(world.signIn).toHaveBeenLastCalledWith('13812345678', '234567', '');
});

test('without a network the code stays, and people hear what helps', async () => {
  const { world, signIn, problem } = form();
  world.signIn.mockRejectedValueOnce(new TypeError('Network request failed'));
  signIn.setCode('123456');
  await settled();
  expect(problem()).toBe(t('请检查网络后重试'));
  expect(signIn.state.getState().code).toBe('123456');
});

test('another code can be asked for after a minute', async () => {
  const { clock, world, signIn, step } = form();
  await signIn.goOn();
  signIn.backToAccount();
  // The first code set resendAt to 60000 while the clock is at 0, so the same account goes on
  // without another message.
  await signIn.goOn(); // on to the code without a new one
  expect(step()).toBe('code');
  expect(world.sendCode).toHaveBeenCalledTimes(1);

  // Exactly at resendAt the wait is over, because the flow compares with a strict greater-than.
  clock.now = 60_000;
  await signIn.requestCode();
  expect(world.sendCode).toHaveBeenCalledTimes(2);
});

test('a corrected account gets a code of its own at once', async () => {
  const { world, signIn } = form();
  await signIn.goOn();
  signIn.backToAccount();
  signIn.setAccount('13812345679');
  await signIn.goOn();
  expect(world.sendCode).toHaveBeenLastCalledWith('13812345679');
});

test('an account that is corrected while its code is sent is not said to have one', async () => {
  const { signIn, step } = form();
  const sent = signIn.goOn();
  signIn.setAccount('13812345679');
  // Returns early because a code is still being sent. When the first call ends, the account
  // differs from the one it started with, so the step stays.
  await signIn.goOn(); // by the keyboard, while the button is busy
  await sent;
  expect(step()).toBe('account');
});

test('a code that could not be sent keeps everybody where they are', async () => {
  const { world, signIn, step } = form();
  world.sendCode.mockRejectedValue(new TypeError('Network request failed'));
  await signIn.goOn();
  expect(step()).toBe('account');
  // With resendAt still 0, the next attempt does not have to wait.
  expect(signIn.state.getState()).toMatchObject({ sending: false, resendAt: 0 });
});

test('an answer without a token signs nobody in', async () => {
  const { world, signIn } = form();
  world.signIn.mockResolvedValue(null);
  signIn.setCode('123456');
  await settled();
  expect(world.complete).not.toHaveBeenCalled();
  expect(signIn.state.getState().submitting).toBe(false);
});

test('who has a session is signed in, whatever fails behind it', async () => {
  const { world, signIn, problem } = form();
  // leave runs after the session has been completed, so its error is swallowed and not shown as a
  // failed sign-in.
  world.leave.mockImplementation(() => {
    throw new Error('no way back');
  });
  signIn.setCode('123456');
  await settled();
  expect(problem()).toBe('');
});

test('the number without messages goes on without asking for one', async () => {
  const { world, signIn, step } = form({ smsSkipPhoneNumber: '13812345678' });
  await signIn.goOn();
  expect(step()).toBe('code');
  expect(world.sendCode).not.toHaveBeenCalled();
});
