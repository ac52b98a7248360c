/*
 * Welcomes back users who were away for a week or more, in the words of the companion they last
 * worked with. A check first looks for a greeting that is still open and only then considers a new
 * one. The new one is stored as a line of the talk, and the user row points to it until the app
 * reports it as seen.
 */
import { z } from 'zod';
import type { WelcomeBackItem } from '@/core/api/greeting';
import { DAY, HOUR, now } from './clock';
import type { Soul } from './companions';
import { type Caller, post, postInSteps } from './http';
import { byId } from './input';
import type { Line } from './line';
import { voiceBase64 } from './line-voice';
import { insert, one, run, transaction, update } from './store';
import { say } from './words';

export const greeting = [
  postInSteps(
    '/zorbel/welcomeBack/check',
    z.object({ inactiveMs: z.coerce.number().nonnegative() }),
    async (who, { inactiveMs }) => openGreeting(who.id) ?? greet(who, inactiveMs),
  ),
  post('/zorbel/welcomeBack/consume', byId, (who, { id }) => {
    // The id is compared too, so a late report about an older greeting doesn't clear a newer one.
    run('update user set greeting_id = null where id = ? and greeting_id = ?', who.id, id);
  }),
];

/** The same greeting comes until it has been seen. */
function openGreeting(userId: number): WelcomeBackItem | undefined {
  const line = one<Line>(
    'select line.* from user join line on line.id = greeting_id where user.id = ?',
    userId,
  );
  if (!line) return;
  // Deleted companions are not left out here, unlike in the choice below, so an open greeting can
  // still be shown.
  const soul = one<Soul>('select * from soul where id = ?', line.soul_id)!;
  return {
    show: true,
    id: line.id,
    text: line.text,
    soulNickname: soul.nickname,
    soulAvatar: soul.avatar ?? '',
    audio: voiceBase64(line.text, soul),
  };
}

async function greet(who: Caller, inactiveMs: number): Promise<WelcomeBackItem> {
  const since = now() - inactiveMs;
  const soul = one<Soul>(
    `select soul.* from task join soul on soul.id = soul_id
       where task.user_id = ?1 and soul.user_id = ?1 and deleted_at is null and result is not null
       order by ended_at desc limit 1`,
    who.id,
  );
  const greeted = one<{ greeted_at: number | null }>('select * from user where id = ?', who.id);
  // With eight days away and a greeting three days ago, the greeting is later than the start of
  // the absence and no other is due. Whoever was never greeted counts as 0.
  const isDue = inactiveMs >= 7 * DAY && (greeted?.greeted_at ?? 0) <= since;
  if (!soul || !isDue || wasHereSince(who.id, since)) return { show: false };

  const { text } = await say({ occasion: 'welcomeBack', soul, language: who.language }, 5000);
  // Another check may have stored a greeting while the words were awaited. Then that one stands,
  // and both requests answer with it.
  if (!openGreeting(who.id)) keepGreeting(who, soul, text);
  return openGreeting(who.id) ?? { show: false };
}

/** The app doesn't notice everybody who opens it, but whoever talks or works leaves a trace. */
const wasHereSince = (userId: number, since: number) =>
  Boolean(
    one(
      `select 1 from (select created_at as at from line where user_id = ?1
         union all select ended_at from task where user_id = ?1) where at between ?2 and ?3`,
      userId,
      since + DAY, // the visit itself may have been a long one
      now() - HOUR, // and this one has just begun
    ),
  );

/**
 * The line comes first because the user row needs its id; in one transaction, neither is left
 * without the other. The time stays when the greeting has been seen, which holds back the next
 * one.
 */
const keepGreeting = transaction((who: Caller, soul: Soul, text: string) => {
  const time = now();
  const line = { user_id: who.id, soul_id: soul.id, type: 0, role: 'assistant', text };
  const greetingId = insert('line', { ...line, language: who.language, created_at: time });
  update('user', who.id, { greeting_id: greetingId, greeted_at: time });
});
