import { DAY, dayOf, HOUR, iso, now, timeAt } from './clock';
import { nameIn } from './default-companion';
import { deliver, type NotifiedSession } from './deliver';
import { daysOfRule } from './plan-days';
import type { Rule } from './plan-rules';
import { all, insert, one, run, transaction } from './store';

interface Reminded extends Rule, NotifiedSession {
  timezone: string;
  locale: string | null;
}

/** A server that slept for longer doesn't wake people with everything they have missed. */
const LATEST = 12 * HOUR;

/**
 * Tells of all plans whose time has come since the last look. That is kept together with what it
 * tells, so each is told once, whenever the server stops.
 */
export const remindOfPlans = transaction(() => {
  const time = now();
  const last = one<{ looked_at: number }>('select looked_at from reminder')?.looked_at;
  // A clock that was put right by a little comes to the same minutes again.
  if (last && last > time && last - time < DAY) return;
  run('delete from reminder');
  insert('reminder', { looked_at: time });
  if (!last || last > time) return;

  const since = Math.max(last, time - LATEST);
  for (const rule of rulesToTell(since)) {
    const { timezone, plans_from } = rule;
    for (const day of daysOfRule(rule, dayOf(since, timezone), dayOf(time, timezone))) {
      if (day < plans_from || isDone(rule, day)) continue;
      const due = timeAt(day, rule.time, timezone);
      if (due > since && due <= time) deliver(rule, reminderOf(rule, due));
    }
  }
});

/** Once for each phone that wants to hear of them; joined in this order, nobody else's are looked at. */
const rulesToTell = (since: number) =>
  all<Reminded>(
    `select plan_rule.*, target.target, soul.nickname as soul_nickname, soul.avatar as soul_avatar,
         timezone, locale, push_token
       from session cross join user on user.id = session.user_id
         cross join plan_rule on plan_rule.user_id = user.id and plan_rule.deleted_at is null
         join soul on soul.id = soul_id left join target on target.id = target_id
       where push_token is not null and push_enabled = 1
         and (repeating_pattern <> 0 or plan_rule.date >= ?)`,
    iso(since - DAY).slice(0, 10),
  );

const isDone = ({ id }: Rule, day: string) =>
  Boolean(one('select 1 from plan_log where rule_id = ? and date = ? and result = 0', id, day));

function reminderOf(rule: Reminded, at: number) {
  const { target, remind_subject, locale } = rule;
  const isChinese = !locale || locale.startsWith('zh');
  return {
    title: nameIn(locale ?? 'zh', rule.soul_id, rule.soul_nickname),
    text: remind_subject || (isChinese ? `到点啦：${target}` : `It’s time: ${target}`),
    picture: rule.soul_avatar ?? '',
    /** By this the app withdraws it. */
    key: `plan_reminder_${rule.id}`,
    type: 'plan_reminder',
    at,
  };
}
