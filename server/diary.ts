/*
 * Answers the diary's calls: reading a month, telling the price of a letter, keeping a person's
 * own text and having a letter written. One table holds both sides, type 1 for the person's text
 * and type 0 for the letter to them. Letters are made by jobs keyed by soul and day, so an order
 * looks for such a job before it weighs the price. Text kept today also starts tomorrow's letter.
 */
import { z } from 'zod';
import type { DiaryEntry, DiaryUnlockMeta } from '@/core/api/diary';
import { addDays, dayOf, localTime, now, SECOND, startOfDay } from './clock';
import { soulFor } from './companions';
import { type Caller, post, postInSteps } from './http';
import { day, id, text } from './input';
import { asyncJob, endOfJob, type Job, startDueJobs } from './jobs';
import {
  isFreeToday,
  LETTER_PRICE,
  type Letter,
  letterOf,
  mustAfford,
  promisedLetter,
  startLetter,
} from './letters';
import { refuse } from './refusal';
import { all, insert, one, transaction, update } from './store';
import { wordsInDanger } from './words/letters';
import { heardIn } from './words/sayings';

const ofSoul = z.object({ soulId: id });
const ofDay = z.object({ soulId: id, date: day });
const month = z.object({
  soulId: id,
  year: z.coerce.number().int().min(2000).max(2999),
  month: z.coerce.number().int().min(1).max(12),
});
type Month = z.output<typeof month>;

/** Whoever asks without a job holds the line, and gives up after 20 seconds. */
const HELD_FOR = 17; // seconds

export const diary = [
  postInSteps('/zorbel/poke/diary', month, async (who, input) => {
    soulFor(who, input.soulId);
    const promised = promisedLetter(who.id, input.soulId);
    // A promised letter that is nearly done gets one second to make it into this answer; after
    // that the month is read as it stands.
    if (promised) await endOfJob(who, promised.id, 1);
    return entriesOf(who, input);
  }),
  post('/zorbel/poke/diary/unlock_meta', ofSoul, (who, { soulId }): DiaryUnlockMeta => {
    soulFor(who, soulId);
    return { hasFreeQuota: isFreeToday(who), endorphinCost: LETTER_PRICE };
  }),
  post('/zorbel/poke/diary/add', ofSoul.extend({ text: text(2000).min(1) }), keepTheirs),
  post('/zorbel/poke/diary/v2/generate', ofDay, (who, input) =>
    asyncJob(order(who, input, 60 * SECOND)),
  ),
  postInSteps('/zorbel/poke/diary/generate', ofDay, async (who, input) => {
    const { id } = order(who, input, 12 * SECOND);
    const { status, error } = await endOfJob(who, id, HELD_FOR);
    if (status === 'succeeded') return;
    if (error) refuse(400, error, error);
    if (status === 'failed') refuse(500, '', '');
    // Neither done nor failed: the job goes on, and a later call finds it again by its key.
    refuse(
      503,
      '日记仍在生成，稍后返回这里即可查看。',
      'The message is still being written. Come back in a while to read it.',
    );
  }),
];

function entriesOf(who: Caller, { soulId, year, month }: Month): DiaryEntry[] {
  const first = `${year}-${String(month).padStart(2, '0')}`;
  // Days are compared as text, so 31 serves as the last day of shorter months too: 2024-02-31
  // simply sorts after 2024-02-29.
  return all<Letter>(
    `select * from diary where user_id = ? and soul_id = ? and date between ? and ?
       order by date, id`,
    who.id,
    soulId,
    `${first}-01`,
    `${first}-31`,
  ).map(({ id, date, type, text, created_at }) => ({
    id,
    // It belongs to its day, whenever it was written.
    date: `${date} ${localTime(created_at, who.zone).slice(11)}`,
    type,
    text,
  }));
}

/** The app shows one letter of theirs for a day, so a second one is written below it. */
function keepTheirs(who: Caller, { soulId, text }: { soulId: number; text: string }) {
  soulFor(who, soulId);
  const date = dayOf(now(), who.zone);
  const known = letterOf(who.id, soulId, date, 1);
  // Blank lines are put around both texts so that only whole paragraphs match: after "tired
  // today", the same words again are dropped, while "tired" is still added.
  if (!known) {
    const row = { user_id: who.id, soul_id: soulId, date, type: 1, text, created_at: now() };
    insert('diary', row);
  } else if (!`\n\n${known.text}\n\n`.includes(`\n\n${text}\n\n`)) {
    update('diary', known.id, { text: `${known.text}\n\n${text}` });
  }
  const answer = { soulId, language: who.language, patienceMs: 60 * SECOND };
  const tomorrow = addDays(date, 1);
  // Due when tomorrow begins in the person's own zone, not the server's.
  startLetter(who.id, { ...answer, date: tomorrow, paid: 'reply' }, startOfDay(tomorrow, who.zone));
  if (heardIn(text) !== 'danger') return;

  // Whoever is in danger can't wait until then.
  const written = letterOf(who.id, soulId, date, 0);
  const help = wordsInDanger(who.language);
  if (!written) startLetter(who.id, { ...answer, date, paid: 'help' });
  else if (!written.text.includes(help)) {
    // Help goes on top of today's letter, and once it is in there a further message doesn't add it
    // again.
    update('diary', written.id, { text: `${help}\n\n${written.text}` });
  }
}

/** A letter that exists or is being written costs nothing more, however often it is asked for. */
const order = transaction(
  (who: Caller, { soulId, date }: z.output<typeof ofDay>, patienceMs: number): Job => {
    soulFor(who, soulId);
    if (date > dayOf(now(), who.zone)) {
      refuse(400, '这一天还没到呢', 'That day hasn’t come yet');
    }
    // Failed jobs are left out, so a day whose letter failed can be ordered anew.
    const known = one<Job>(
      "select * from job where user_id = ? and kind = 'diary' and key = ? and status <> 'failed'",
      who.id,
      `${soulId}:${date}`,
    );
    if (known) {
      startDueJobs(); // its hour may have just come
      return known;
    }
    // Text from the day before makes this letter a reply, which needs neither quota nor payment:
    // for 2024-05-10 the text of 2024-05-09 decides.
    const isPromised = letterOf(who.id, soulId, addDays(date, -1), 1);
    const paid = isPromised ? 'reply' : isFreeToday(who) ? 'free' : 'paid';
    if (paid === 'paid') mustAfford(who.id);
    return startLetter(who.id, { soulId, date, language: who.language, paid, patienceMs });
  },
);
