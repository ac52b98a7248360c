/*
 * Lets a language model take part in planning a goal, first in the talk and then for the plan
 * itself. replyWriting prepares the request for the next reply, while draftByModel asks for a
 * whole plan in a fixed schema and turns it into drafts. Both hand the model the same dated record
 * of the talk, made by told. A plan is returned only after holds has checked its days and texts;
 * otherwise the result is null.
 */
import { z } from 'zod';
import type { GoalAiDialogueResult, PlanDraft } from '@/core/api/goals';
import { askModel, type Writing } from '../with-model';
import { daysBetween, minutesOf, weekdayOf } from './days';
import { dayWritten, type GoalTalk, type hear } from './hearing';

type Heard = ReturnType<typeof hear>;

/**
 * Monday stands first because weekdays count from 1 for Monday, and dayInWords subtracts one.
 */
const WEEK = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

/**
 * Just the last 40 messages go along, so the request stays bounded however long the talk gets.
 */
const told = ({ messages, zone }: GoalTalk, { today }: Heard) => ({
  today: dayInWords(today),
  goalTalk: messages.slice(-40).map((message) => {
    const day = dayWritten(message, zone);
    // Messages from other days carry their date, since "tomorrow" in an old message counts from
    // the day it was written.
    const user = day === today ? 'user' : `user on ${dayInWords(day)}`;
    return `${message.role === 'user' ? user : 'you'}: ${message.content}`;
  }),
});

const dayInWords = (day: string) => `${WEEK[weekdayOf(day) - 1]}, ${day}`;

/** What a model is told of the talk. */
export function replyWriting(talk: GoalTalk, heard: Heard): Writing {
  const { userId, soul, language, messages } = talk;
  const isChinese = language.startsWith('zh');
  const button = isChinese ? 'the button “生成草案”' : 'the button “Generate Draft”';
  return {
    userId,
    soul,
    language,
    said: messages.at(-1)?.content,
    data: told(talk, heard),
    limit: 260,
    moment: `Now: the user wants to plan a goal with you; "goalTalk" is all that was said.
Find out three things, one question at a time: by which day, on which days and how long each time, and where they stand now. Never ask for what they have told. Offer a day or an amount when they are unsure.
Once all three are known, say that ${button} lays out the plan. Lay out no plan yourself.
If they are sad or unwell, that comes first. No plan for losing weight fast, for stopping medicine or for not eating: name a doctor.`,
  };
}

/**
 * The position is the value stored as repeatingPattern: 0 once, 1 weekly, 2 every other week, 3
 * monthly. Reordering the list would change what the drafts mean, and holds relies on 0 for steps
 * that don't repeat.
 */
const REPEATS = ['once', 'weekly', 'every other week', 'monthly'] as const;

/**
 * The formats carry weight later on: ISO dates can be compared as plain strings, times have two
 * digits for hour and minute, and a literal from REPEATS is sure to be found by indexOf.
 */
const schema = z.object({
  reply: z
    .string()
    .min(1)
    .describe('One or two short sentences to the user, with the plan in hand'),
  title: z.string().min(1).max(80).describe("The goal in the user's own words, short"),
  description: z.string().max(300).describe('One sentence: how the plan goes'),
  lastDay: z.iso.date().describe("The goal's own day"),
  whereTheyStand: z.string().max(200),
  steps: z
    .array(
      z.object({
        kind: z.literal(['focus', 'to-do', 'reminder']),
        text: z
          .string()
          .min(2)
          .max(120)
          .describe('Names something from the talk; with its minutes'),
        day: z.iso.date().describe('The day, or the first one'),
        time: z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/),
        repeats: z.literal(REPEATS),
        weekdays: z.array(z.int().min(1).max(7)).describe('1 is Monday; only for weeks'),
      }),
    )
    .min(3)
    .max(7),
});

/** A model's plan, or null when it breaks a rule that ours keep. */
export async function draftByModel(
  talk: GoalTalk,
  heard: Heard,
): Promise<GoalAiDialogueResult | null> {
  const { userId, soul, language } = talk;
  const answer = await askModel({
    userId,
    soul,
    language,
    schema,
    urgency: 'later',
    patienceMs: 60_000,
    data: told(talk, heard),
    moment: `Now: lay out the plan for the goal of "goalTalk", in three to seven steps.
Focus is work with the timer, a to-do is ticked off, a reminder only reminds. Repeated steps begin within days, for they go on until somebody deletes them. Never more time on a day than the user said, on no other days than theirs.
Small, concrete steps that can be done as they stand. The last one is on the goal's own day: a small feast or a good morning.`,
  });
  // No answer and a broken rule both end in null, so the caller can't tell them apart and needs
  // only one way to go on.
  if (!answer) return null;
  const planDrafts = answer.steps.map((step): PlanDraft => {
    // The type decides where the text goes: a reminder fills remindSubject, the other two fill
    // target, and the unused one stays empty. holds reads whichever is filled.
    const type = { focus: 0, 'to-do': 1, reminder: 2 }[step.kind] as PlanDraft['type'];
    // Weekdays matter just for these two patterns. If the model names none, the weekday of the
    // first day steps in: a Friday gives "5", while 1, 3 and 5 give "1,3,5".
    const isWeekly = step.repeats === 'weekly' || step.repeats === 'every other week';
    return {
      type,
      target: type === 2 ? '' : step.text,
      remindSubject: type === 2 ? step.text : '',
      date: step.day,
      time: step.time,
      repeatingPattern: REPEATS.indexOf(step.repeats) as PlanDraft['repeatingPattern'],
      dayOfWeek: isWeekly
        ? (step.weekdays.length ? step.weekdays : [weekdayOf(step.day)]).join()
        : '',
    };
  });
  if (!holds(planDrafts, answer.lastDay, heard)) return null;
  return {
    reply: answer.reply,
    goalDraft: {
      title: answer.title,
      description: answer.description,
      targetDate: answer.lastDay,
      currentStatus: answer.whereTheyStand,
    },
    planDrafts,
    draftHint: answer.description,
  };
}

/** Every step lies between now and the goal's day, on which the last one stands. */
function holds(plans: PlanDraft[], lastDay: string, { today, minute }: Heard) {
  // Two steps with the same text make the set smaller than the list, and the plan is refused.
  const texts = new Set(plans.map(({ target, remindSubject }) => target || remindSubject));
  // A last day before today needs no check of its own: no step could then lie both after now and
  // before the end.
  const left = daysBetween(today, lastDay);
  return (
    texts.size === plans.length &&
    plans.some(({ date }) => date === lastDay) &&
    plans.every(({ date, time, repeatingPattern }) => {
      // A step for today must not begin before the current minute; one at this very minute still
      // passes.
      const isPast = date < today || (date === today && minutesOf(time) < minute);
      // Repeating steps must begin in the first half of the time left: with 20 days to go, within
      // 10. On short plans one day is always allowed, so a start tomorrow passes.
      const isEarly = !repeatingPattern || daysBetween(today, date) <= Math.max(1, left / 2);
      return !isPast && date <= lastDay && isEarly;
    })
  );
}
