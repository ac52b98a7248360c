import { createStore } from 'zustand/vanilla';
import type { SignInAnswer } from '@/core/api/accounts';
import { reasonOf } from '@/core/reason';
import type { LoginFormEntry } from '@/core/routes';
import { t } from '@/core/texts';
import { type AccountMode, accountProblem, tokenOf } from './account';
import {
  isAbort,
  resolveCodeFailReason,
  resolveLoginErrorCode,
  resolveLoginErrorMessage,
} from './sign-in-errors';

export const CODE_LENGTH = 6;
const RESEND_MS = 60_000;

export interface CodeSignInState {
  step: 'account' | 'code';
  account: string;
  code: string;
  inviteCode: string;
  /** Stands below the field until something is typed or tried again. */
  problem: string;
  sending: boolean;
  /** Stays on after a success: the form is closing. */
  submitting: boolean;
  /** From then on another code may be asked for; another account gets its own at once. */
  resendAt: number;
}

export interface CodeSignInWorld {
  mode: AccountMode;
  entry: LoginFormEntry;
  /** For this number no message is sent; a setting. */
  smsSkipPhoneNumber: string;
  now(): number;
  sendCode(account: string): Promise<unknown>;
  signIn(account: string, code: string, inviteCode: string): Promise<SignInAnswer | null>;
  /** Keeps the session; what fails behind it is not the sign-in's failure. */
  complete(token: string, answer: SignInAnswer): Promise<void>;
  leave(): void;
  track(event: string, properties: Record<string, unknown>): void;
}

export type CodeSignIn = ReturnType<typeof createCodeSignIn>;

/** Signs in, or creates an account, with a code that was sent to a phone or an address. */
export function createCodeSignIn(world: CodeSignInWorld) {
  const { mode, entry } = world;
  const state = createStore<CodeSignInState>(() => ({
    step: 'account',
    account: '',
    code: '',
    inviteCode: '',
    problem: '',
    sending: false,
    submitting: false,
    resendAt: 0,
  }));
  const about = () => ({ mode, entry, hasInviteCode: state.getState().inviteCode !== '' });
  const failure = (error: unknown) => ({
    errorCode: resolveLoginErrorCode(error),
    reason: resolveCodeFailReason(error),
    message: resolveLoginErrorMessage(error),
  });
  const tell = (problem: string) => state.setState({ problem });
  let submittedByItself = '';
  let sentTo = '';

  /** The account as it is sent, or nothing after telling what is wrong with it. */
  function checkedAccount() {
    const account = state.getState().account.trim();
    const problem = accountProblem(mode, account);
    if (!problem) return account;
    tell(t(problem));
    return null;
  }

  async function requestCode() {
    const account = checkedAccount();
    if (account === null) return false;
    const { sending, resendAt } = state.getState();
    if (sending) return false; // the first tap leads on, once the code is on its way
    if (account === sentTo && resendAt > world.now()) return true;

    world.track('login_code_request_click', about());
    if (mode === 'phone' && account === world.smsSkipPhoneNumber) {
      world.track('login_code_request_result', { mode, entry, success: true });
      return true;
    }
    state.setState({ sending: true, problem: '' });
    try {
      await world.sendCode(account);
      sentTo = account;
      state.setState({ resendAt: world.now() + RESEND_MS });
      world.track('login_code_request_result', { mode, entry, success: true });
      return true;
    } catch (error) {
      world.track('login_code_request_result', { mode, entry, success: false, ...failure(error) });
      tell(t('验证码发送失败'));
      return false;
    } finally {
      state.setState({ sending: false });
    }
  }

  async function submit() {
    const account = checkedAccount();
    if (account === null) return;
    const { code, inviteCode, submitting } = state.getState();
    if (!code) return tell(t('请输入验证码'));
    if (submitting) return;

    state.setState({ submitting: true, problem: '' });
    world.track('login_submit', about());
    let signedIn = false;
    try {
      const answer = await world.signIn(account, code, inviteCode);
      const token = tokenOf(answer);
      if (!answer || !token) {
        const errorCode = 'empty_token';
        world.track('login_fail', { mode, entry, errorCode, reason: errorCode });
        tell(t('登录失败，请稍后重试'));
        state.setState({ submitting: false });
        return;
      }
      await world.complete(token, answer);
      signedIn = true;
      const isNewUser = answer.isNewUser === true;
      world.track('login_success', { mode, entry, isNewUser, inviteBound: inviteCode !== '' });
      world.leave();
    } catch (error) {
      if (signedIn) return;
      world.track('login_fail', { mode, entry, ...failure(error) });
      tell(
        isAbort(error)
          ? t('登录失败，请稍后重试')
          : messageOf(error)
            ? reasonOf(error)
            : t('登录失败'),
      );
      state.setState({ submitting: false });
    }
  }

  return {
    state,
    requestCode,
    submit,

    setAccount: (account: string) => state.setState({ account, problem: '' }),
    setInviteCode: (inviteCode: string) => state.setState({ inviteCode }),

    /** Asks for a code and goes on to typing it. */
    async goOn() {
      const { account } = state.getState();
      const isSent = await requestCode();
      // Whoever has corrected it meanwhile asks once more.
      if (isSent && account === state.getState().account) {
        state.setState({ step: 'code', problem: '' });
      }
    },
    backToAccount: () => state.setState({ step: 'account', problem: '' }),

    /** A complete code goes in by itself, once; what is typed behind it begins another one. */
    setCode(text: string) {
      const digits = text.replace(/\D/g, '');
      const { code: last, submitting } = state.getState();
      const another = !submitting && last.length === CODE_LENGTH && digits.startsWith(last);
      const code = ((another && digits.slice(CODE_LENGTH)) || digits).slice(0, CODE_LENGTH);
      state.setState({ code, problem: '' });
      if (code.length < CODE_LENGTH) submittedByItself = '';
      else if (code !== submittedByItself && !state.getState().submitting) {
        submittedByItself = code;
        submit();
      }
    },
  };
}

const messageOf = (error: unknown) => (error instanceof Error ? error.message : '');
