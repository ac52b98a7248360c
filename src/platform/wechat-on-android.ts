/*
 * Turns the callbacks and events of Android's WeChat module into promises. Sign-in sends a request
 * and then waits for the event that carries the same `state`; an error, a refused request or the
 * timeout ends it sooner.
 */
import type { NativeContracts } from './native-contracts';
import { callNative, onNativeEvent } from './native-module';
import { trace } from './trace';

export interface WechatAnswer {
  type?: string;
  state?: string;
  code?: string;
  errCode?: number;
  errStr?: string;
}

export interface WechatInterface {
  registerApp?(appId: string): Promise<unknown>;
  isWXAppInstalled?(): Promise<boolean>;
  sendAuthRequest?(scope: string, state: string): Promise<WechatAnswer>;
}

const ANSWER_MS = 60_000;

/** Android's module answers by callbacks, and its sign-in by an event that may be another's. */
export const wechatOnAndroid: Required<WechatInterface> = {
  registerApp: (appId) =>
    called((done) => callNative('RCTWeChat', 'registerApp', appId, null, done)),
  isWXAppInstalled: async () =>
    Boolean(await called((done) => callNative('RCTWeChat', 'isWXAppInstalled', done))),

  sendAuthRequest(scope, state) {
    trace('[WechatAuthTrace] android.sendAuth.start', { scope, state });
    return new Promise((resolve, reject) => {
      let settled = false;
      // The event, the callback and the timer compete, and the first to settle wins. It also stops
      // the timer and the listener, so later answers have no effect.
      const settle = (end: () => void) => {
        if (settled) return;
        settled = true;
        clearTimeout(timer);
        stopListening();
        end();
      };
      const fail = (error: unknown) => settle(() => reject(asError(error)));
      const timer = setTimeout(() => fail('WeChat authorization timeout'), ANSWER_MS);

      const stopListening = onNativeEvent('RCTWeChat', 'WeChat_Resp', (answer) => {
        if (settled || answer.type !== 'SendAuth.Resp') return;
        // An empty `state` matches nothing, or an answer without one could pass for ours.
        const stateMatched = state !== '' && answer.state === state;
        trace('[WechatAuthTrace] android.sendAuth.resp', {
          errCode: answer.errCode,
          stateMatched,
          responseState: answer.state,
          requestState: state,
          codePresent: Boolean(answer.code),
        });
        // An answer to another request is passed over, and the wait goes on until ours or the
        // timeout.
        if (!stateMatched) return;
        // Zero means success. Otherwise the module's own text is used, or, for -2 without text,
        // `WeChat authorization failed: -2`.
        if (answer.errCode === 0) settle(() => resolve(answer));
        else fail(answer.errStr || `WeChat authorization failed: ${answer.errCode}`);
      });

      // This callback only tells whether the request went out. Success settles nothing here, since
      // the code comes with the event.
      callNative('RCTWeChat', 'sendAuthRequest', scope, state, (error, result) => {
        trace('[WechatAuthTrace] android.sendAuth.callback', {
          hasError: Boolean(error),
          result,
          state,
        });
        if (error) fail(error);
        else if (result === false) fail('WeChat authorization request failed');
      }).catch(fail);
    });
  },
};

type Done = Parameters<NativeContracts['RCTWeChat']['isWXAppInstalled']>[0];

/**
 * Rejects when the callback brings an error and also when the call itself fails, in which case the
 * callback may not come.
 */
const called = (call: (done: Done) => Promise<unknown>) =>
  new Promise<unknown>((resolve, reject) => {
    call((error, answer) => (error ? reject(asError(error)) : resolve(answer))).catch(reject);
  });

/**
 * Plain strings become errors, so that callers find a `message`; other values pass unchanged.
 */
const asError = (error: unknown) => (typeof error === 'string' ? new Error(error) : error);
