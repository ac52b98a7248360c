import { createCipheriv, createDecipheriv, createHash, randomBytes } from 'node:crypto';
import { z } from 'zod';
import type { AiKeyStatus } from '@/core/api/accounts';
import { type Caller, get, nothing, putInSteps, remove } from './http';
import { text } from './input';
import { refuse } from './refusal';
import { settings } from './settings';
import { one, update } from './store';

export const aiKey = [
  get('/user/ai-key', nothing, ({ id }) => status(id)),
  putInSteps('/user/ai-key', z.object({ apiKey: text(500).min(1) }), save),
  remove('/user/ai-key', nothing, ({ id }) => {
    update('user', id, { ai_key: null, ai_key_mask: null });
  }),
];

function status(userId: number): AiKeyStatus {
  const { ai_key_mask } = one<{ ai_key_mask: string | null }>(
    'select ai_key_mask from user where id = ?',
    userId,
  )!;
  return { provider: 'minimax', configured: Boolean(ai_key_mask), maskedKey: ai_key_mask ?? '' };
}

/** The app knows these refusals by their word. */
async function save({ id }: Caller, { apiKey }: { apiKey: string }) {
  const { aiKeySecret, aiKeyService, aiKeyCheckUrl } = settings;
  if (!aiKeySecret || !aiKeyService.url || !aiKeyCheckUrl) {
    refuse(503, 'AI_KEY_ENCRYPTION_NOT_CONFIGURED', 'AI_KEY_ENCRYPTION_NOT_CONFIGURED');
  }
  const verdict = await checked(apiKey, aiKeyCheckUrl);
  if (verdict === 'wrong') refuse(400, 'AI_KEY_INVALID', 'AI_KEY_INVALID');
  if (verdict === 'unknown') {
    refuse(502, '暂时无法验证，请稍后重试', 'The key can’t be checked right now. Try again later.');
  }
  update('user', id, { ai_key: sealed(apiKey), ai_key_mask: mask(apiKey) });
  return status(id);
}

async function checked(apiKey: string, url: string) {
  // What no header takes is no key, and the failure would print it.
  if (!/^[\x21-\x7e]+$/.test(apiKey)) return 'wrong';
  const answer = await fetch(url, {
    headers: { authorization: `Bearer ${apiKey}` },
    signal: AbortSignal.timeout(10_000),
  }).catch(() => null);
  if (answer?.ok) return 'good';
  return answer && [400, 401, 403].includes(answer.status) ? 'wrong' : 'unknown';
}

/** The end tells people which key it is; of a short one nothing may be seen. */
const mask = (apiKey: string) => `••••${apiKey.length >= 12 ? apiKey.slice(-4) : ''}`;

const sealKey = () => createHash('sha256').update(settings.aiKeySecret).digest();
const NONCE = 12;
const TAG = 16;

/** Nonce, tag and text in one. */
function sealed(apiKey: string) {
  const nonce = randomBytes(NONCE);
  const cipher = createCipheriv('aes-256-gcm', sealKey(), nonce);
  const text = Buffer.concat([cipher.update(apiKey, 'utf8'), cipher.final()]);
  return Buffer.concat([nonce, cipher.getAuthTag(), text]);
}

/** Only for the service that the settings name; nobody else ever gets it. */
export function ownAiKey(userId: number) {
  if (!settings.aiKeySecret || !settings.aiKeyService.url) return;
  const row = one<{ ai_key: Uint8Array | null }>('select ai_key from user where id = ?', userId);
  if (!row?.ai_key) return;
  const seal = Buffer.from(row.ai_key);
  const cipher = createDecipheriv('aes-256-gcm', sealKey(), seal.subarray(0, NONCE));
  cipher.setAuthTag(seal.subarray(NONCE, NONCE + TAG));
  try {
    return cipher.update(seal.subarray(NONCE + TAG), undefined, 'utf8') + cipher.final('utf8');
  } catch {
    // Sealed with another secret: nothing can open it any more.
  }
}
