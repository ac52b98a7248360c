/*
 * Gathers a diagnostic text on notifications and code updates, together with the address of an
 * update check. The phone is asked for permission and registered first; after a pause come the
 * update packages and stored results, then the device token and its binding, and last the state
 * that results. The findings are joined into one translated text, with tokens and keys masked.
 * Running it has effects: it may prompt the user, and it registers the phone and tries to bind its
 * token.
 */
import {
  bindPushTokenWithRetry,
  getPushAuthorizationStatus,
  getPushDeviceToken,
  getPushRegistrationError,
  isRegisteredForRemoteNotifications,
  registerForRemoteNotifications,
  requestPushAuthorization,
} from '@/core/push';
import { getSession } from '@/core/request';
import { getApiEnvironment } from '@/core/settings/environment';
import { getString, STORAGE_KEYS } from '@/core/storage';
import { ownText, t } from '@/core/texts';
import {
  getCodePushDeploymentKey,
  getCodePushDeploymentName,
  getCodePushEnvironment,
} from '@/core/updates/update-environment';
import { pause } from '@/core/waiting';
import { pushModule } from '@/platform/push-module';
import { updateService } from '@/platform/update-service';

/**
 * Printed in the report and used for nothing else here.
 */
const CODE_VERSION = 6;
const REGISTERING_MS = 1200;

const UNKNOWN = 'unknown';

/** Tells that a secret is there, and nothing of it. */
const presence = (secret: string | null | undefined, absent: string) =>
  secret?.trim() ? '******' : absent;

export interface PushDiagnosticsReport {
  /**
   * One entry to a line. The device token appears as a mask and a length, the package hash in
   * shortened form.
   */
  text: string;
  /** Holds a key of the updates, so it is only opened, never shown. */
  updateCheckUrl: string | null;
}

/** Asks phone, server and update service for all that decides whether notifications arrive. */
export async function gatherPushReport(pushEnabled: boolean): Promise<PushDiagnosticsReport> {
  // Read apart from the session's token, so the report can show that one of the two is missing.
  const storedToken = await getString(STORAGE_KEYS.token);
  // Null where the build has no push module; has then answers '0' for each method, which gives the
  // 0/0/0 of the test.
  const parts = pushModule.parts();
  const has = (
    part: 'getAuthorizationStatus' | 'registerForRemoteNotifications' | 'getDeviceToken',
  ) => (typeof parts?.[part] === 'function' ? '1' : '0');
  // The order matters: permission first, then registering, then a pause, because a device token
  // may arrive only some time after the registering call has returned.
  const authorized = await requestPushAuthorization({ forcePrompt: true });
  const registering = await registerForRemoteNotifications();
  await pause(REGISTERING_MS);

  const running = await updateService.getPackage('running');
  const pending = await updateService.getPackage('pending');
  // A failure here costs only what rests on native: its entries read 'unknown', and there is no
  // address for the update check.
  const native = await updateService.getConfiguration().catch(() => null);
  const lastSyncAt = await getString(STORAGE_KEYS.codePushLastSyncAt);
  const lastStatus = await getString(STORAGE_KEYS.codePushLastStatus);
  const lastError = await getString(STORAGE_KEYS.codePushLastError);

  // Binding comes before the error and the status are read, so those describe the end of this run
  // and not its beginning.
  const deviceToken = await getPushDeviceToken();
  const bound = await bindPushTokenWithRetry({ timeoutMs: 8000 });
  const registrationError = await getPushRegistrationError();
  const authorization = await getPushAuthorizationStatus();
  const registered = await isRegisteredForRemoteNotifications();

  const environment = getCodePushEnvironment();
  // The address is built with the key that belongs to this environment. The key in the native
  // configuration is reported in an entry of its own.
  const key = getCodePushDeploymentKey(environment);
  const updateCheckUrl = updateCheckAddress(native?.serverUrl, key, native?.appVersion);
  const none = t('空');

  // The line breaks are part of the translation keys, so the entries are joined with nothing
  // between them. A new entry goes before the last, which has no break, and changes the count that
  // the test expects.
  const text = [
    `pushEnabled: ${pushEnabled}\n`,
    ownText('热更调试版本: {{var0}}\n', { var0: CODE_VERSION }),
    t('登录token(内存/存储): {{var0}}/{{var1}}\n', {
      var0: presence(getSession().token, none),
      var1: presence(storedToken, none),
    }),
    t('模块存在: {{var0}}\n', { var0: String(parts !== null) }),
    t('方法(getAuth/register/getToken): {{var0}}/{{var1}}/{{var2}}\n', {
      var0: has('getAuthorizationStatus'),
      var1: has('registerForRemoteNotifications'),
      var2: has('getDeviceToken'),
    }),
    t('请求授权: {{var0}}\n', { var0: String(authorized) }),
    t('注册调用: {{var0}}\n', { var0: String(registering) }),
    t('授权状态: {{var0}}\n', { var0: authorization }),
    t('已注册: {{var0}}\n', { var0: String(registered) }),
    t('接口环境: {{var0}}\n', { var0: getApiEnvironment() }),
    t('热更环境: {{var0}}\n', { var0: environment }),
    t('热更配置: {{var0}} ({{var1}})\n', {
      var0: native?.serverUrl || UNKNOWN,
      var1: native?.appVersion || UNKNOWN,
    }),
    t('热更update_check: {{var0}}\n', { var0: presence(updateCheckUrl, UNKNOWN) }),
    t('热更Key/Hash: {{var0}}/{{var1}}\n', {
      var0: presence(key, UNKNOWN),
      var1: shortHash(running?.packageHash),
    }),
    t('原生热更Key: {{var0}}\n', { var0: presence(native?.deploymentKey, UNKNOWN) }),
    ownText('热更Deployment: {{var0}}\n', { var0: getCodePushDeploymentName(environment) }),
    t('热更运行中: {{var0}} ({{var1}})\n', {
      var0: running?.label || 'binary',
      var1: running?.appVersion || UNKNOWN,
    }),
    t('热更待生效: {{var0}} ({{var1}})\n', {
      var0: pending?.label || 'none',
      var1: pending?.appVersion || UNKNOWN,
    }),
    t('热更上次同步: {{var0}}\n', { var0: lastSyncAt || UNKNOWN }),
    t('热更状态/错误: {{var0}}/{{var1}}\n', {
      var0: lastStatus || UNKNOWN,
      var1: lastError || t('无'),
    }),
    `token: ${presence(deviceToken, none)}\n`,
    t('token长度: {{var0}}\n', { var0: deviceToken.length }),
    t('绑定结果: {{var0}}\n', { var0: bound ? t('已尝试/成功') : t('失败或无token') }),
    t('注册错误: {{var0}}', { var0: registrationError || t('无') }),
  ].join('');
  return { text, updateCheckUrl };
}

/**
 * The defaults turn undefined into '', and one empty part is enough for null, so no incomplete
 * address is handed out. Slashes at the end of the server are cut because the path brings its own.
 * Key and version are encoded, since a character such as & would otherwise split the query.
 */
function updateCheckAddress(server = '', key = '', version = '') {
  if (!server || !key || !version) return null;
  const query = `deployment_key=${encodeURIComponent(key)}&app_version=${encodeURIComponent(version)}`;
  return `${server.replace(/\/+$/, '')}/v0.1/public/codepush/update_check?${query}`;
}

/**
 * Keeps six characters from each end: 'abcdef0123456789' becomes 'abcdef...456789'. That is enough
 * to compare two packages by eye.
 */
const shortHash = (hash?: string) => (hash ? `${hash.slice(0, 6)}...${hash.slice(-6)}` : UNKNOWN);
