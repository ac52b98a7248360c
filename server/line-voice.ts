/*
 * Lets a companion's lines be heard by turning their text into WAV sound at the moment of the
 * request. The GET routes know a line by its signed id alone and ask for no signed-in caller, so
 * whoever makes an address decides how long it works. The POST route checks the owner, counts the
 * line against the running session and then hands out such an address.
 */
import type { Context } from 'hono';
import { z } from 'zod';
import type { MessageAudio } from '@/core/api/dialogue';
import { babble } from './babble';
import { DAY, MINUTE, now } from './clock';
import type { Soul } from './companions';
import { readSignedId, sendRange, signedId } from './files';
import { type Call, type Caller, post } from './http';
import type { Line } from './line';
import { one, own, update } from './store';

const VOICES_PER_SESSION = 20;
/**
 * In milliseconds this is a time in the year 2286.
 */
const FOREVER = 9_999_999_999_999;

/** A line's voice is worked out from its words whenever somebody listens, so none is stored. */
export const lineVoices: Call[] = [
  (app) => app.get('/zorbel/poke/audio/stream', (c) => sendVoice(c, c.req.query('streamId'))),
  (app) =>
    app.get('/files/voices/:name', (c) => sendVoice(c, c.req.param('name').replace(/\.wav$/, ''))),
  post(
    '/zorbel/poke/focus-dialogue/message-audio',
    z.object({ messageId: z.coerce.string().regex(/^(chat:)?\d+$/i) }),
    voiceOnDemand,
  ),
];

/** A line that was fetched ahead may be heard at the end of a long session. */
export const voicePath = (lineId: number, ahead: boolean) =>
  `/zorbel/poke/audio/stream?streamId=${signedId(lineId, now() + (ahead ? DAY : 15 * MINUTE))}`;

export const voiceFile = (lineId: number) => `/files/voices/${signedId(lineId, FOREVER)}.wav`;

export const voiceBase64 = (text: string, soul: Soul) =>
  Buffer.from(babble(text, speaker(soul))).toString('base64');

/**
 * With `||` an empty `sound` also falls through to the template and then to the id.
 */
const speaker = ({ id, sound, template_key }: Soul) => sound || template_key || id;

function sendVoice(c: Context, address = '') {
  const line = one<Line>('select * from line where id = ?', readSignedId(address) ?? 0);
  const soul = line && one<Soul>('select * from soul where id = ?', line.soul_id);
  if (!soul) return c.notFound();
  const sound = babble(line.text, speaker(soul));
  c.header('Content-Type', 'audio/wav');
  // `end` is the last byte wanted, while `slice` stops before its end: bytes 0 to 99 need
  // `slice(0, 100)`.
  return sendRange(c, sound.length, (start, end) => sound.slice(start, end + 1));
}

/**
 * A line counts once, when it is first asked for; hearing it again is free even when the session's
 * 20 are used up.
 */
function voiceOnDemand(who: Caller, { messageId }: { messageId: string }): MessageAudio {
  const line = own<Line>('line', who.id, messageId.replace(/^chat:/i, ''));
  if (!line.voiced_at) {
    if (voicesInSession(who.id) >= VOICES_PER_SESSION) return { status: 'blocked' };
    update('line', line.id, { voiced_at: now() });
  }
  return { status: 'ready', audioUrl: voiceFile(line.id) };
}

/**
 * Without a task that is still running the join finds nothing and the count is 0, so the limit
 * holds within a session only.
 */
const voicesInSession = (userId: number) =>
  one<{ count: number }>(
    `select count(*) as count from line join task on task.user_id = line.user_id
       where line.user_id = ? and ended_at is null and voiced_at >= started_at`,
    userId,
  )!.count;
