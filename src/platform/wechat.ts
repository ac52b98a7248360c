/*
 * Signs in with WeChat through whichever native module the device has. Both exported functions can
 * go through `registeredWechat`, which chooses the module and registers the app once, and shares
 * both results for as long as this module lives.
 */
import { appConfig } from './app-config';
import { buildSettings } from './build-settings';
import { clientPlatform } from './client-platform';
import { nativeModule } from './native-module';
import { trace } from './trace';
import { type WechatAnswer, type WechatInterface, wechatOnAndroid } from './wechat-on-android';

let chosen: WechatInterface | undefined;
let registered = false;

export async function isWechatSignInAvailable(): Promise<boolean> {
  // On Android this question needs neither the module nor a registration.
  if (clientPlatform() === 'android') return appConfig.isWechatInstalled();
  try {
    return Boolean(await (await registeredWechat()).isWXAppInstalled?.());
  } catch {
    // A missing module or a failed registration counts as unavailable here, whereas
    // `startWechatSignIn` throws.
    return false;
  }
}

export async function startWechatSignIn(): Promise<{ code: string }> {
  const wechat = await registeredWechat();
  const installed = Boolean(await wechat.isWXAppInstalled?.());
  trace('[WechatAuthTrace] installed.check', { installed });
  if (!installed) throw new Error('WeChat is not installed');
  if (!wechat.sendAuthRequest) throw new Error('WeChat login is unavailable');

  const chance = Math.random().toString(36).slice(2, 10);
  // New for each sign-in, because the Android side accepts only an answer that carries the same
  // `state`.
  const state = `orlenza_wechat_login_${Date.now()}_${chance}`;
  trace('[WechatAuthTrace] sendAuth.start', { state });
  const answer: WechatAnswer | undefined = await wechat.sendAuthRequest('snsapi_userinfo', state);
  // A code of blanks alone counts as missing.
  const code = answer?.code?.trim();
  trace('[WechatAuthTrace] sendAuth.done', {
    state,
    codePresent: Boolean(code),
    errCode: answer?.errCode,
  });
  if (!code) throw new Error(answer?.errStr || 'WeChat authorization code is missing');
  return { code };
}

async function registeredWechat() {
  chosen ??= choose();
  if (!chosen.registerApp) throw new Error('WeChat login is unavailable');
  if (!registered) await chosen.registerApp(buildSettings.wechatAppId);
  // Set only after registration has succeeded, so a failed one is tried again at the next call.
  registered = true;
  return chosen;
}

function choose(): WechatInterface {
  if (clientPlatform() === 'android' && nativeModule('RCTWeChat')) return wechatOnAndroid;
  const found = nativeModule('WeChat') ?? nativeModule('WechatLib');
  if (!found) throw new Error('WeChat login is unavailable');
  return found;
}
