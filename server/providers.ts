/*
 * Signs people in with a credential from another provider. Each endpoint turns its credential into
 * an account name or undefined, and one common step refuses the undefined and signs in the rest. A
 * Google token is verified against Google's published keys, which are cached here between
 * requests; the other three endpoints accept test credentials alone.
 */
import { createPublicKey, type JsonWebKey, verify } from 'node:crypto';
import { z } from 'zod';
import { newcomer, signIn } from './accounts';
import { HOUR, now, SECOND } from './clock';
import { publicPostInSteps, type Visitor } from './http';
import { refuse } from './refusal';
import { settings } from './settings';

const credential = z.string().min(1).max(10_000);

/**
 * For Google the test account is tried after the real check has given undefined, so a valid token
 * never depends on the test setting.
 */
export const providers = [
  publicPostInSteps(
    '/user/loginByGoogle',
    newcomer.extend({ idToken: credential }),
    async (who, input) =>
      enter(who, input, (await googleAccount(input.idToken)) ?? testAccount(who, input.idToken)),
  ),
  publicPostInSteps('/user/loginByWechat', newcomer.extend({ code: credential }), (who, input) =>
    enter(who, input, testAccount(who, input.code)),
  ),
  publicPostInSteps('/user/loginByQQ', newcomer.extend({ accessToken: credential }), (who, input) =>
    enter(who, input, testAccount(who, input.accessToken)),
  ),
  publicPostInSteps(
    '/user/loginByAliOneClick',
    newcomer.extend({ token: credential }),
    (who, input) => enter(who, input, testAccount(who, input.token)),
  ),
];

/** The credential alone tells who it is; names and ids sent beside it prove nothing. */
function enter(who: Visitor, input: z.output<typeof newcomer>, account: string | undefined) {
  if (!account) refuse(401, '登录凭证无效', 'This sign-in could not be verified');
  return signIn(who, account, input, now());
}

/** Accounts of their own kind, so that a test can never open a real one. */
const testAccount = ({ isForThisMachine }: Visitor, text: string) =>
  settings.testSignIn && isForThisMachine && text.startsWith('test:')
    ? text.slice(0, 200)
    : undefined;

interface GoogleKey extends JsonWebKey {
  kid: string;
}

/**
 * Checks the issuer and the shape. Audience and expiry are compared later, as they depend on the
 * settings and the clock.
 */
const claims = z.object({
  iss: z.literal(['https://accounts.google.com', 'accounts.google.com']),
  aud: z.string(),
  sub: z.string().min(1),
  exp: z.number(),
});

async function googleAccount(idToken: string) {
  // A token has exactly three parts; "more" catches a fourth, and an empty part is refused as
  // well.
  const [head, body, signature, ...more] = idToken.split('.');
  if (!settings.googleClientId || !head || !body || !signature || more.length) return;
  // Broken JSON, a failed key request and claims of the wrong shape all end as undefined, and so
  // as a refusal rather than a server error.
  try {
    const { alg, kid } = decoded(head) as { alg: string; kid: string };
    // The algorithm is fixed here, so the token's header cannot choose how it is checked.
    const key = alg === 'RS256' && (await googleKey(kid));
    if (!key) return;
    // The signature covers the encoded text as it was sent, not the JSON inside it.
    const signed = Buffer.from(`${head}.${body}`);
    const by = createPublicKey({ key, format: 'jwk' });
    if (!verify('RSA-SHA256', signed, by, Buffer.from(signature, 'base64url'))) return;
    // The claims are read after the signature has proved them.
    const { aud, sub, exp } = claims.parse(decoded(body));
    // exp is in seconds and is brought to milliseconds. The prefix keeps these accounts apart from
    // those that begin with "test:".
    return aud === settings.googleClientId && exp * SECOND > now() ? `google:${sub}` : undefined;
  } catch {
    return;
  }
}

const decoded = (part: string) => JSON.parse(Buffer.from(part, 'base64url').toString());

let keys: GoogleKey[] = [];
/**
 * Starting at 0 makes the keys look very old, so the first token causes a fetch.
 */
let fetchedAt = 0;

/** The keys change now and then; an unknown one is worth a look, but not at every attempt. */
async function googleKey(kid: string) {
  const known = keys.find((key) => key.kid === kid);
  const age = now() - fetchedAt;
  // A known key is used for an hour without asking again.
  if (known && age < HOUR) return known;
  if (age > 10 * SECOND) {
    // Set before the wait, so calls that arrive meanwhile start no fetch of their own, and a
    // failed one also counts as an attempt.
    fetchedAt = now();
    const answer = await fetch(settings.googleKeysUrl, { signal: AbortSignal.timeout(5000) });
    keys = ((await answer.json()) as { keys: GoogleKey[] }).keys;
  }
  // Looked up anew, because the fetch may have replaced the list: a key that is no longer
  // published is not found.
  return keys.find((key) => key.kid === kid);
}
