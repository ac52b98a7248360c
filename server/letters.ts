import { addDays, dayOf, now, startOfDay } from './clock';
import type { Soul } from './companions';
import type { Caller } from './http';
import { type Job, jobKind, OPEN, startDueJobs } from './jobs';
import { balanceOf, pay } from './ledger';
import { refuse } from './refusal';
import { all, insert, one } from './store';
import { letterAbout } from './words/letters';

export interface Letter {
  id: number;
  soul_id: number;
  /** "YYYY-MM-DD" in the user's zone */
  date: string;
  /** 0 the companion's, 1 the user's */
  type: 0 | 1;
  text: string;
  paid: Paid | null;
  /** What our own writer put it together from: JSON. */
  pieces: string | null;
  created_at: number;
}

/** "reply" answers a letter of theirs, as promised, and "help" one that can't wait for that. */
type Paid = 'free' | 'paid' | 'reply' | 'help';

interface Order {
  soulId: number;
  date: string;
  language: string;
  paid: Paid;
  patienceMs: number;
}

export const LETTER_PRICE = 5;

export const letterOf = (userId: number, soulId: number, date: string, type: 0 | 1) =>
  one<Letter>(
    'select * from diary where user_id = ? and soul_id = ? and date = ? and type = ?',
    userId,
    soulId,
    date,
    type,
  );

/** The first letter of a day, whoever writes it; one that is under way has taken its place. */
export function isFreeToday({ id, zone }: Pick<Caller, 'id' | 'zone'>) {
  const since = startOfDay(dayOf(now(), zone), zone);
  const taken = one(
    `select 1 from diary where user_id = ? and paid = 'free' and created_at >= ?
       union all select 1 from job where user_id = ? and kind = 'diary'
         and ${OPEN} and json_extract(input, '$.paid') = 'free'`,
    id,
    since,
    id,
  );
  return !taken;
}

const write = jobKind('diary', async (order: Order, { userId }) => {
  const { soulId, date, language, paid, patienceMs } = order;
  const soul = one<Soul>('select * from soul where id = ?', soulId)!;
  const isNextDay = paid === 'reply';
  const letter = await letterAbout({
    soul,
    userId,
    language,
    day: date,
    theirLetter: letterOf(userId, soulId, isNextDay ? addDays(date, -1) : date, 1)?.text,
    isNextDay,
    before: lettersBefore(userId, soulId),
    patienceMs,
  });
  return () => {
    const pieces = letter.pieces.length ? JSON.stringify(letter.pieces) : null;
    const row = { user_id: userId, soul_id: soulId, date, type: 0, paid, pieces };
    if (paid === 'paid') mustAfford(userId);
    const id = insert('diary', { ...row, text: letter.text, created_at: now() });
    if (paid === 'paid') pay(userId, 'diary', id, -LETTER_PRICE);
    return date;
  };
});

/** One letter for a companion and a day, however often it is asked for. */
export const startLetter = (userId: number, order: Order, at?: number) =>
  write(userId, `${order.soulId}:${order.date}`, order, at);

/** The answer to a letter of theirs, if its day has come and it isn't there yet. */
export function promisedLetter(userId: number, soulId: number) {
  const promised = one<Job>(
    `select * from job where user_id = ? and kind = 'diary' and key like ? and run_at <= ?
       and ${OPEN} and json_extract(input, '$.paid') in ('reply', 'help')`,
    userId,
    `${soulId}:%`,
    now(),
  );
  if (promised) startDueJobs();
  return promised;
}

/** The diary's screen reads this code and these words, and not the ledger's. */
export function mustAfford(userId: number) {
  if (balanceOf(userId) >= LETTER_PRICE) return;
  refuse(
    400,
    '当前内啡肽不足，完成专注可获取更多。',
    'Insufficient endorphin. Finish a session to earn more.',
  );
}

const lettersBefore = (userId: number, soulId: number) =>
  all<Letter>(
    `select text, pieces from diary where user_id = ? and soul_id = ? and type = 0
       order by created_at desc, id desc limit 100`,
    userId,
    soulId,
  ).map(({ text, pieces }) => ({ text, pieces: pieces ? JSON.parse(pieces) : [] }));
