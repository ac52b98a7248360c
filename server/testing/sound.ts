/*
 * Checks a database for rows that contradict each other. `unsound` pairs each rule in words with a
 * query for the rows that break it, and `expectSoundStore` runs them all. Several queries put `<>`
 * between two yes-or-no conditions, which finds both mistakes: a letter marked paid without a
 * ledger row, and a ledger row for a letter not marked so. A comparison with null finds nothing in
 * SQL, and a sum over no rows is null, so `coalesce` turns it into 0; otherwise a balance without
 * any ledger rows would slip through.
 */
import { all } from '../store';

/** What must hold after any sequence of calls: none of these finds a row. */
const unsound = {
  'a balance is the sum of its ledger': `select id from user
    where endorphin <> (select coalesce(sum(amount), 0) from ledger where user_id = user.id)`,
  "a companion's favor is that of its sessions": `select id from soul
    where favor <> (select coalesce(sum(favor_change), 0) from task where soul_id = soul.id and repaired_at is null)`,
  'a session earned what the ledger says, and a failure nothing': `select id from task
    where coalesce(endorphin, 0) <> coalesce((select amount from ledger
      where user_id = task.user_id and reason = 'focus' and ref = task.id), 0) or (result = 1 and endorphin <> 0)`,
  'an ended session has all of its figures': `select id from task
    where (ended_at is null) <> (result is null)
      or (result is not null and (seconds is null or favor_change is null or endorphin is null))`,
  'a repair was paid for': `select id from task
    where (repaired_at is not null) <> exists (select 1 from ledger
      where user_id = task.user_id and reason = 'repair' and ref = task.id)`,
  'a plan stands where its steps led': `select id from plan_log
    where current_value < 0
      or current_value <> (select coalesce(sum(delta), 0) from plan_step where plan_log_id = plan_log.id)`,
  'a plan is done at its goal': `select id from plan_log
    where (result = 0) <> (current_value >= coalesce(nullif(target_value, 0), 1))`,
  'a session counts once for its plan': `select plan_step.id from plan_step
    where key like 'task:%' and not exists (select 1 from task where 'task:' || id = key and result = 0)`,
  'a letter was paid for': `select id from diary
    where (paid = 'paid') <> exists (select 1 from ledger
      where user_id = diary.user_id and reason = 'diary' and ref = diary.id)`,
  'a seat was paid for, and paid back after seven days': `select id from seat
    where not exists (select 1 from ledger where user_id = seat.user_id and reason = 'seat' and ref = seat.id)
      or coalesce(outcome = 'completed', 0) <> exists (select 1 from ledger
        where user_id = seat.user_id and reason = 'seat_back' and ref = seat.id)`,
  'a phone was paid for once each time it was handed over': `select user_id from ledger
    where reason = 'handover' and (amount <> -20 or not exists (select 1 from handover
      where user_id = ledger.user_id and cast(substr(ref, instr(ref, ':') + 1) as integer) <= round
        and soul_id = cast(ref as integer)))`,
  'a job that succeeded has a result': `select id from job
    where (status = 'succeeded') <> (result is not null)`,
  'nothing points to what belongs to others': `select task.id from task join soul on soul.id = soul_id
      where soul.user_id <> task.user_id
    union all select plan_rule.id from plan_rule join target on target.id = target_id
      where target.user_id <> plan_rule.user_id
    union all select task.id from task join plan_log on plan_log.id = plan_log_id
      join plan_rule on plan_rule.id = rule_id where plan_rule.user_id <> task.user_id`,
};

/** By default of this process; a stopped server's database can be asked as well. */
export function expectSoundStore(ask: (sql: string) => unknown[] = all) {
  // Every query runs before the check, so a failure names all broken rules at once. A user with 30
  // endorphin whose ledger holds 50 and -10 is found, as 40 is not 30, and the list then reads
  // `['a balance is the sum of its ledger']`. `ask` has to return its rows directly: a promise has
  // no length, and every rule would seem to hold.
  const broken = Object.entries(unsound).filter(([, query]) => ask(query).length > 0);
  expect(broken.map(([rule]) => rule)).toEqual([]);
}
