import { createCipheriv, createHash, randomBytes } from 'node:crypto';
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
  if (!settings.aiKeySecret || !settings.aiKeyCheckUrl) {
    refuse(503, 'AI_KEY_ENCRYPTION_NOT_CONFIGURED', 'AI_KEY_ENCRYPTION_NOT_CONFIGURED');
  }
  const { ok } = await fetch(settings.aiKeyCheckUrl, {
    headers: { authorization: `Bearer ${apiKey}` },
    signal: AbortSignal.timeout(10_000),
  });
  if (!ok) refuse(400, 'AI_KEY_INVALID', 'AI_KEY_INVALID');
  update('user', id, { ai_key: encrypted(apiKey), ai_key_mask: `••••${apiKey.slice(-4)}` });
  return status(id);
}

/** Nonce, tag and text in one. */
function encrypted(apiKey: string) {
  const key = createHash('sha256').update(settings.aiKeySecret).digest();
  const nonce = randomBytes(12);
  const cipher = createCipheriv('aes-256-gcm', key, nonce);
  const sealed = Buffer.concat([cipher.update(apiKey, 'utf8'), cipher.final()]);
  return Buffer.concat([nonce, cipher.getAuthTag(), sealed]);
}
