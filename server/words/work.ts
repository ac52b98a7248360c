import { anyWork } from './work/any';
import { desk } from './work/desk';
import { hands } from './work/hands';
import { life } from './work/life';
import { study } from './work/study';

type Steps = [title: string, description: string][];

/** A kind of work, known by words of the task, and the small steps that lead into it. */
export interface Work {
  words: RegExp;
  start: { chinese: Steps; english: Steps };
  stuck: { chinese: Steps; english: Steps };
}

/** The first one whose words are found counts, so the telling ones stand before the wide ones. */
const kinds = {
  vocabulary: study.vocabulary,
  interview: life.interview,
  call: life.call,
  pack: hands.pack,
  talk: desk.talk,
  code: desk.code,
  paperwork: desk.paperwork,
  mail: desk.mail,
  music: hands.music,
  exam: study.exam,
  course: study.course,
  problems: study.problems,
  sport: hands.sport,
  read: study.read,
  write: desk.write,
  cook: hands.cook,
  tidy: hands.tidy,
  draw: hands.draw,
  plan: desk.plan,
  media: life.media,
  errand: life.errand,
  skill: life.skill,
} satisfies Record<string, Work>;

export type WorkKind = keyof typeof kinds;

export const kindOfWork = (target: string) =>
  (Object.keys(kinds) as WorkKind[]).find((kind) => kinds[kind].words.test(target));

/** Most people sit at one, so a task whose words tell nothing is taken for it. */
export const isDeskWork = (kind?: WorkKind) => !kind || !(kind in hands);

export function workStepsFor(target: string, purpose: 'start' | 'stuck', chinese: boolean): Steps {
  const kind = kindOfWork(target);
  const work = kind ? kinds[kind] : anyWork;
  return work[purpose][chinese ? 'chinese' : 'english'];
}
