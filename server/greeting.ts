import { z } from 'zod';
import type { WelcomeBackItem } from '@/core/api/greeting';
import { DAY, now } from './clock';
import type { Soul } from './companions';
import { type Caller, post, postInSteps } from './http';
import { byId } from './input';
import { insert, one, run, transaction, update } from './store';
import { say } from './words';

export const greeting = [
  postInSteps(
    '/zorbel/welcomeBack/check',
    z.object({ inactiveMs: z.coerce.number().nonnegative() }),
    async (who, { inactiveMs }) => openGreeting(who.id) ?? greet(who, inactiveMs),
  ),
  post('/zorbel/welcomeBack/consume', byId, (who, { id }) => {
    run('update user set greeting_id = null where id = ? and greeting_id = ?', who.id, id);
  }),
];

/** The same greeting comes until it has been seen. */
function openGreeting(userId: number): WelcomeBackItem | undefined {
  const found = one<Required<Omit<WelcomeBackItem, 'show' | 'audio'>>>(
    `select line.id, text, soul.nickname as soulNickname, soul.avatar as soulAvatar
       from user join line on line.id = greeting_id join soul on soul.id = soul_id where user.id = ?`,
    userId,
  );
  return found && { show: true, ...found };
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
  if (!soul || inactiveMs < 7 * DAY || (greeted?.greeted_at ?? 0) > since) return { show: false };

  const { text } = await say({ occasion: 'welcomeBack', soul, language: who.language }, 5000);
  keepGreeting(who, soul, text);
  return openGreeting(who.id) ?? { show: false };
}

const keepGreeting = transaction((who: Caller, soul: Soul, text: string) => {
  const time = now();
  const line = { user_id: who.id, soul_id: soul.id, type: 0, role: 'assistant', text };
  const greetingId = insert('line', { ...line, language: who.language, created_at: time });
  update('user', who.id, { greeting_id: greetingId, greeted_at: time });
});
