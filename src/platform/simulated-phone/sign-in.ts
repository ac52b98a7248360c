/*
 * Stands in for four sign-in providers, whose answers are settled beforehand instead of by a real
 * account. One stored record holds the account and, for each provider, how its attempts end;
 * `setAccount` and `setEnd` change it from outside. Each sign-in reads that record when it is
 * called, then answers with a credential built from provider and account, or in that provider's
 * own form of refusal. The app must handle these forms separately, since a cancel is a result with
 * one provider and an error with another.
 */
import type { NativeContracts } from '../native-contracts';
import { remember } from './memory';
import type { PhoneWorld } from './world';

export type Provider = 'google' | 'wechat' | 'qq' | 'carrier';
/** What comes of the next attempts; "missing": the other app is not installed. */
export type SignInEnd = 'success' | 'cancel' | 'failure' | 'missing';

type Modules = Pick<
  NativeContracts,
  'GoogleSignIn' | 'RCTWeChat' | 'WeChat' | 'WechatLib' | 'QQSignIn' | 'AliyunNumberAuth'
>;

/**
 * The outside parties that know who somebody is. Their credentials begin with "test:"; a server
 * takes them only where a setting allows it.
 */
export function createSignIn({ storage, events, store }: PhoneWorld) {
  const memory = remember(storage, 'sign-in', {
    account: '',
    ends: {} as Partial<Record<Provider, SignInEnd>>,
  });
  // Whoever could guess it would be let into the same account.
  if (!memory.get().account) {
    // Four random 32-bit numbers are joined as decimal digits, at most 40 of them. They are drawn
    // only while no account is stored, so a phone started again on the same storage signs in to
    // the same account.
    memory.set({ account: crypto.getRandomValues(new Uint32Array(4)).join('') });
  }
  // A provider for which nothing was set succeeds.
  const end = (provider: Provider) => memory.get().ends[provider] ?? 'success';
  const credential = (provider: Provider) => `test:${provider}:${memory.get().account}`;
  const fail = (message: string, code?: string) => Object.assign(new Error(message), { code });

  const wechatAnswer = (state: string) => {
    const known = { type: 'SendAuth.Resp', state };
    if (end('wechat') === 'success') return { ...known, errCode: 0, code: credential('wechat') };
    // A cancel gives -2; a failure and a missing app both give -1.
    return { ...known, errCode: end('wechat') === 'cancel' ? -2 : -1 };
  };
  const wechat: NativeContracts['WeChat'] = {
    registerApp: async () => true,
    isWXAppInstalled: async () => end('wechat') !== 'missing',
    sendAuthRequest: async (_scope, state) => wechatAnswer(state),
  };

  const modules: Modules = {
    GoogleSignIn: {
      configure: async () => null,
      hasPlayServices: async () => true,
      async signIn() {
        // A cancel resolves with its own type here, while the QQ and carrier sign-ins below reject
        // for it.
        if (end('google') === 'cancel') return { type: 'cancelled' };
        if (end('google') !== 'success') throw fail('Google sign-in failed');
        const { account } = memory.get();
        const email = `${account}@example.com`;
        return { type: 'success', idToken: credential('google'), email, name: account };
      },
    },
    RCTWeChat: {
      registerApp: (_id, _link, done) => done(null, true),
      isWXAppInstalled: (done) => done(null, end('wechat') !== 'missing'),
      sendAuthRequest(_scope, state, done) {
        done(null, true);
        // The request is confirmed through `done` first. The answer follows as an event in a later
        // task, so a caller that starts listening right after the request still hears it.
        setTimeout(() => events.emit('WeChat_Resp', wechatAnswer(state)));
      },
    },
    WeChat: wechat,
    WechatLib: wechat,
    QQSignIn: {
      isQQAvailable: async () => end('qq') !== 'missing',
      async startSignIn() {
        if (end('qq') === 'cancel') throw fail('cancel');
        if (end('qq') !== 'success') throw fail('QQ sign-in failed');
        return { accessToken: credential('qq'), openid: credential('qq'), unionid: null };
      },
    },
    AliyunNumberAuth: {
      configured: true,
      appStore: store,
      isOneClickAvailable: async () => ({ available: end('carrier') !== 'missing' }),
      async startOneClickLogin() {
        if (end('carrier') === 'cancel') throw fail('cancel', 'E_USER_CANCEL');
        if (end('carrier') !== 'success') throw fail('The carrier does not answer');
        return { action: 'login', token: credential('carrier'), vendorName: 'test' };
      },
    },
  };

  return {
    modules,
    isInstalled: (provider: Provider) => end(provider) !== 'missing',
    /** Who holds the phone's accounts with all of them. */
    setAccount: (account: string) => memory.set({ account }),
    // The other providers' ends are copied along, because the new map replaces the stored one as a
    // whole.
    setEnd: (provider: Provider, next: SignInEnd) =>
      memory.set({ ends: { ...memory.get().ends, [provider]: next } }),
  };
}
