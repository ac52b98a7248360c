/*
 * Turns the line names that a talk has chosen into the text that is sent. replyIn looks at each
 * name in talk.says: one that begins with "saying." goes to companionsOwn, any other gets its
 * candidate texts from textsOf. wordsOf reads the values for the gaps out of the brief and the
 * budget, and pickLine fills the candidates and chooses among them.
 */
import { type SayingName, sayingOf } from '../sayings';
import { situationOf } from '../situation';
import { oneOf, write } from '../writer';
import { briefOf } from './brief';
import { budgetIn } from './budget';
import { dayName, daysBetween, monthName, spanName } from './days';
import type { GoalTalk, hear } from './hearing';
import { care, kinds, lines, type Tongue, type Topic } from './knowledge';
import { canFill, filled, minutesName, type Words } from './titles';

/** One that all is known for, and if possible one that wasn't said in this talk. */
export function pickLine(texts: string[], words: Words, tongue: Tongue, saidBefore: string[]) {
  const fitting = texts
    .filter((text) => canFill(text, words))
    .map((text) => filled(text, words, tongue));
  // The comparison uses the filled text, so the same template with another date in it counts as
  // fresh. It also finds a line that was only part of a longer message.
  const fresh = fitting.filter((text) => !saidBefore.some((said) => said.includes(text)));
  // When every fitting line was said already, one is repeated rather than leaving a gap in the
  // talk.
  return oneOf(fresh.length ? fresh : fitting) ?? '';
}

/** What comes next in the talk, in words. */
export function replyIn(moment: GoalTalk, heard: ReturnType<typeof hear>) {
  const { talk, tongue, today, saidBefore } = heard;
  const words = talk.said ? wordsOf(talk.said, tongue, today) : {};
  return talk.says
    .map((name) =>
      name.startsWith('saying.')
        ? companionsOwn(name.slice('saying.'.length) as SayingName, moment, tongue)
        : pickLine(textsOf(name, tongue), words, tongue, saidBefore),
    )
    .join(tongue === 'chinese' ? '' : ' ');
}

/** What companions answer to such words anywhere. */
function companionsOwn(name: SayingName, { soul, userId }: GoalTalk, tongue: Tongue) {
  const language = tongue === 'chinese' ? 'zh-CN' : 'en';
  return write(sayingOf(name)[tongue], situationOf({ soul, userId, language }));
}

type Group = Record<Tongue, Record<string, string[]>>;

/** "exam.until" is the kind's own question, "until.soon" a general one, "until" the plain one. */
function textsOf(name: string, tongue: Tongue): string[] {
  const [group = '', which = ''] = name.split('.');
  if (group === 'care') return care.find((one) => one.name === which)?.lines[tongue] ?? [];
  if (group === 'sad') return lines.sad[tongue];
  const kind = kinds.find((one) => one.name === group);
  // A kind wins over a general group of the same name. If it has no such question the list is
  // empty, not the general one.
  if (kind) return kind.ask[which as Topic]?.[tongue] ?? [];
  const found = (lines as unknown as Record<string, Group>)[group]![tongue];
  // The goal's creator is Zorbel himself.
  return [...(found[which] ?? []), ...(group === 'opening' ? (found.zorbel ?? []) : [])];
}

function wordsOf(said: Parameters<typeof briefOf>[0], tongue: Tongue, today: string): Words {
  const { thing, end, asked = end } = briefOf(said, tongue, today);
  const budget = budgetIn(said.time ?? '', tongue);
  // The longest sitting counts: half an hour on workdays and two hours at weekends give 120.
  const minutes = Math.max(
    budget?.minutes ?? 0,
    ...[...(budget?.days?.values() ?? [])].map(Number),
  );
  return {
    thing,
    date: dayName(asked, tongue, today),
    month: monthName(asked, tongue),
    proposal: dayName(end, tongue, today),
    left: spanName(daysBetween(today, end), tongue),
    minutes: minutes > 0 ? minutesName(minutes, tongue) : undefined,
  };
}
