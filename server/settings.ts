import { createHmac, randomBytes } from 'node:crypto';
import { chmodSync, mkdirSync, readFileSync, renameSync, statSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { orEnd } from './or-end';

const { env } = process;

/** Everything that an operator can decide, each from the environment variable that it names. */
export const settings = {
  port: Number(env.PORT || 8787),
  host: env.HOST || '127.0.0.1',
  dataDir: resolve(env.DATA_DIR || 'data'),
  webDir: resolve(env.WEB_DIR || 'dist'),

  /** Where the app comes from while it is developed, if not from here. */
  appOrigin: env.APP_ORIGIN ?? '',

  /** Opens the calls under /test, with which journeys drive clock, answers and data. */
  testControl: env.TEST_CONTROL === '1',
  /**
   * Credentials that begin with "test:" pass for those of the outside sign-in providers, as long as
   * they are sent from this machine to this machine.
   */
  testSignIn: env.TEST_SIGN_IN === '1',
  /** The app that Google's sign-ins are meant for, and where the keys that sign them lie. */
  googleClientId: env.GOOGLE_CLIENT_ID ?? '',
  googleKeysUrl: env.GOOGLE_KEYS_URL || 'https://www.googleapis.com/oauth2/v3/certs',
  /** Prints a line for each call. Sign-in codes and failures are printed regardless. */
  logCalls: env.LOG_CALLS === '1',

  /** A number that gets no message, and the code that it signs in with. The app knows it too. */
  smsSkipPhoneNumber: env.SMS_SKIP_PHONE_NUMBER ?? env.EXPO_PUBLIC_SMS_SKIP_PHONE_NUMBER ?? '',
  smsSkipPhoneCode: env.SMS_SKIP_PHONE_CODE ?? '',
  /** How many milliseconds our own writer takes for a word of a talk. */
  wordMs: Number(env.WORD_MS || 40),
  /**
   * The language model that speaks for the companions: the address, name and key of any service
   * that speaks the common chat-completions protocol. Without an address the own writer speaks.
   */
  ai: { url: env.AI_URL ?? '', model: env.AI_MODEL ?? '', key: env.AI_KEY ?? '' },

  /**
   * People's own AI keys: what seals them, and the service that speaks for the companions of whoever
   * has one. Without these no key is taken.
   */
  aiKeySecret: env.AI_KEY_SECRET ?? '',
  aiKeyService: { url: env.AI_KEY_SERVICE_URL ?? '', model: env.AI_KEY_SERVICE_MODEL ?? '' },
  /** Where a key shows that it is good; by default in that service's list of models. */
  aiKeyCheckUrl:
    env.AI_KEY_CHECK_URL || (env.AI_KEY_SERVICE_URL && `${env.AI_KEY_SERVICE_URL}/models`) || '',
  /** More entries for the app's configuration, as a JSON object of names and values. */
  appConfig: orEnd(
    'APP_CONFIG',
    () => JSON.parse(env.APP_CONFIG || '{}') as Record<string, string>,
  ),
};

const key = orEnd('DATA_DIR', () => {
  mkdirSync(settings.dataDir, { recursive: true, mode: 0o700 });
  // People's talks are nobody else's business. A folder that somebody named stays as they made it.
  if (!env.DATA_DIR) chmodSync(settings.dataDir, 0o700);
  return serverKey(join(settings.dataDir, 'server.key'));
});

/** Signs what only this server may make. Its key lies beside the database, never in it. */
export const sign = (text: string) => createHmac('sha256', key).update(text).digest();

function serverKey(file: string) {
  const length = 32;
  // An empty one, as a full disk leaves it, would let anybody sign.
  if (statSync(file, { throwIfNoEntry: false })?.size !== length) {
    writeFileSync(`${file}.new`, randomBytes(length), { mode: 0o600 });
    renameSync(`${file}.new`, file);
  }
  return readFileSync(file);
}
