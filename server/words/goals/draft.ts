/*
 * Lays out the answer to a planning talk: a reply, the goal, its steps and a hint. draftOf has
 * stepsOf build the steps from the brief, gives each its title, and collects the words that fill
 * the gaps in both reply and hint. All dates and lengths in those texts come from the finished
 * steps and the brief, so they agree with the plan. It needs at least one step, as the first one's
 * day is named.
 */
import type { GoalAiDialogueResult, PlanDraft } from '@/core/api/goals';
import type { Brief } from './brief';
import { dayName } from './days';
import type { Step } from './ground';
import { lines } from './knowledge';
import { pickLine } from './lines';
import { stepsOf } from './steps';
import { isGeneral, ownSentence } from './thing';
import { filled, minutesName, titleOf } from './titles';

const LONGEST_TITLE = { chinese: 16, english: 40 };

/** A goal with its steps, laid out for what was said. `now` is in minutes of the day. */
export function draftOf(brief: Brief, now: number, saidBefore: string[]): GoalAiDialogueResult {
  const { tongue, said, today, end, care } = brief;
  const steps = stepsOf(brief, now);
  const planDrafts = steps.map((step) => planDraft(step, titleOf(step, brief, steps)));
  const words = {
    first: dayName(steps[0]!.day, tongue, today),
    date: dayName(end, tongue, today),
    count: String(steps.length),
    minutes: sittingOf(steps, tongue),
  };
  // Where the care says that there is to be no plan, its own first line is the reply and the hint
  // stays empty; the steps are still returned.
  const hint = care?.plan === false ? '' : hintOf(words, tongue);
  return {
    reply:
      care?.plan === false
        ? care.lines[tongue][0]!
        : pickLine(replies(brief), words, tongue, saidBefore),
    goalDraft: {
      title: goalTitle(brief),
      description: hint,
      targetDate: end,
      currentStatus: said.where?.trim().slice(0, 200) ?? '',
    },
    planDrafts,
    draftHint: hint,
  };
}

/**
 * A day that holds gets the usual reply. One that lies ahead but before our end was too near, and
 * the reply says so; a day that is past or was never named gets the one for a date of ours.
 */
function replies({ asked, today, end, isOurDate, tongue }: Brief) {
  const { draft } = lines;
  if (!isOurDate) return draft[tongue][''];
  const isTooNear = asked && asked > today && asked < end;
  return isTooNear ? draft[tongue].safer : draft[tongue].dateIsMine;
}

/**
 * Type 2 is a reminder and carries its title in `remindSubject`, other types in `target`; the
 * field not used is an empty string.
 */
const planDraft = ({ plan, day, time, weekdays, pattern, isReminder }: Step, title: string) => {
  const type = isReminder ? 2 : plan.type;
  return {
    type,
    target: type === 2 ? '' : title,
    remindSubject: type === 2 ? title : '',
    date: day,
    time,
    repeatingPattern: pattern,
    dayOfWeek: weekdays?.join(',') ?? '',
  } satisfies PlanDraft;
};

/** "30 分钟", or from the shortest to the longest one. */
function sittingOf(steps: Step[], tongue: Brief['tongue']) {
  // Only steps that repeat on weekdays and take time count, so reminders and single steps don't
  // stretch the range.
  const all = steps.flatMap(({ minutes, weekdays }) => (minutes && weekdays ? [minutes] : []));
  if (all.length === 0) return;
  const [least, most] = [Math.min(...all), Math.max(...all)];
  const longest = minutesName(most, tongue);
  if (least === most) return longest;
  // Below 120 the shorter one borrows the unit of the longer, as in "20 to 45 minutes"; from there
  // on each is named in full.
  const shortest = most < 120 ? String(least) : minutesName(least, tongue);
  return tongue === 'chinese' ? `${shortest} 到 ${longest}` : `${shortest} to ${longest}`;
}

function hintOf(words: Record<string, string | undefined>, tongue: Brief['tongue']) {
  const shorter = { chinese: '从{first}开始，到{date}', english: 'From {first} to {date}' };
  return filled((words.minutes ? lines.hint : shorter)[tongue], words, tongue);
}

/** Their own sentence, as long as it is short. */
function goalTitle({ said, kind, thing, bed, wake, tongue }: Brief) {
  const own = ownSentence(said.goal, tongue);
  const isShort = own.length > 1 && own.length <= LONGEST_TITLE[tongue];
  // A general kind has no better title to offer, so their sentence is kept even if long, cut at 32
  // characters in Chinese or 80 in English.
  if (isShort || isGeneral(kind)) return capital(own.slice(0, 2 * LONGEST_TITLE[tongue]));
  return filled(kind.title[tongue], { thing, bed, wake }, tongue);
}

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);
