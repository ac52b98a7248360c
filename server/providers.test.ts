/*
 * Plays Google's part: it signs identity tokens with its own RSA key and answers every fetch with
 * the public half, so the real signature check runs without a network. Each token goes through the
 * sign-in endpoint, and the answer's code tells whether it was accepted. The settings object is
 * shared with the server code and is changed here in place.
 */
import { generateKeyPairSync, type KeyObject, sign } from 'node:crypto';
import type { SignInAnswer } from '@/core/api/accounts';
import { now, SECOND } from './clock';
import { settings } from './settings';
import { call } from './testing/person';

settings.googleClientId = 'velmora';
const { publicKey, privateKey } = generateKeyPairSync('rsa', { modulusLength: 2048 });
/**
 * The public half of this pair is published nowhere, so a signature made with it cannot match k1.
 */
const stranger = generateKeyPairSync('rsa', { modulusLength: 2048 }).privateKey;
const keys = [{ ...publicKey.export({ format: 'jwk' }), kid: 'k1' }];
// A new Response for each call, because a body can be read just once.
jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json({ keys }));

/**
 * Token times are in seconds, while the clock counts milliseconds.
 */
const inAnHour = Math.floor(now() / SECOND) + 3600;
const ada = { iss: 'https://accounts.google.com', aud: 'velmora', sub: '7', exp: inAnHour };

/**
 * Builds header.claims.signature, each part in base64url. The given header fields are spread last,
 * so a case can replace alg or kid and still carry a genuine signature.
 */
function idToken(claims: object, key: KeyObject = privateKey, header: object = {}) {
  const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
  const signed = `${part({ alg: 'RS256', kid: 'k1', ...header })}.${part(claims)}`;
  return `${signed}.${sign('RSA-SHA256', Buffer.from(signed), key).toString('base64url')}`;
}
const signIn = (token: string) =>
  call<SignInAnswer>('/user/loginByGoogle', { body: { idToken: token, email: 'ada@example.com' } });

test('Google signs the same person into the same account', async () => {
  const first = await signIn(idToken(ada));
  expect(first.data).toMatchObject({ isNewUser: true });
  expect((await signIn(idToken(ada))).data.id).toBe(first.data.id);
});

// Each token differs from the good one in a single point, so a refusal can be traced to one check.
// The expired one shows the sum: an hour ahead minus 7200 seconds is an hour ago.
test.each([
  ['signed by somebody else', idToken(ada, stranger)],
  ['signed by a key that Google does not have', idToken(ada, privateKey, { kid: 'k2' })],
  ['unsigned', idToken(ada, privateKey, { alg: 'none' })],
  ['meant for another app', idToken({ ...ada, aud: 'other' })],
  ['issued by another house', idToken({ ...ada, iss: 'https://example.com' })],
  ['too old', idToken({ ...ada, exp: inAnHour - 7200 })],
  ['that is no token', 'ada'],
])('a credential %s opens nothing', async (_, token) => {
  expect((await signIn(token)).code).toBe(401);
});

test.each(['Google', 'Wechat', 'QQ', 'AliOneClick'])(
  'test credentials for %s pass only where a setting allows them',
  async (provider) => {
    const credential = 'test:ada';
    // One body serves the four endpoints, as each reads its own field.
    const body = {
      idToken: credential,
      code: credential,
      accessToken: credential,
      token: credential,
    };
    const enters = (headers = {}) => call(`/user/loginBy${provider}`, { body, headers });
    expect((await enters()).code).toBe(401);
    settings.testSignIn = true;
    expect((await enters()).code).toBe(200);
    // Behind a proxy others could reach it as well.
    expect((await enters({ 'x-forwarded-for': '192.0.2.7' })).code).toBe(401);
    // The next provider's case begins by expecting a refusal, so the setting has to be off again.
    settings.testSignIn = false;
  },
);
