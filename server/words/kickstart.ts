/*
 * Streams a short encouragement and a few small first steps for a task, as frames that a client
 * can show while they are being written. kickstartFrames reads the whole text anew each time it
 * grows, sends what is new, and closes with one final frame. The words come from a model, or from
 * ownKickstart when there is no service or the user's state sounds like danger. Both use the same
 * line format, so one reader serves for both.
 */
import type { FocusKickstartResult, FocusKickstartStep } from '@/core/api/kickstart';
import { fitToState } from './current-state';
import { momentTold } from './moment-told';
import { kickstart, unstick } from './occasions/kickstart';
import { heardIn } from './sayings';
import { serviceFor } from './service';
import { type Moment, type Situation, situationOf } from './situation';
import { stepsFor } from './steps';
import { streamWithModel } from './with-model';
import { examples, write } from './writer';

type KickstartMoment = Omit<Moment, 'occasion' | 'target'> & {
  userId: number;
  target: string;
  purpose: 'start' | 'stuck';
  /** How the user is right now, in their own words. */
  currentState: string;
};

/**
 * An opening may come in several pieces, each step as step_delta and then step, and "final" ends
 * the stream with the complete result.
 */
type Frame = [event: string, data: object];

const FORMAT = `First one or two short sentences to the user, in the companion's voice. Then three to five small steps, each in a line of its own and exactly like this:
1. 【title】description
The title is the whole step in at most 24 characters: something to do with one's hands within two minutes, in the task's own words. The description is one short sentence, with a wink if it likes. The first step is almost too small. The steps fit "currentState", how the user is right now.`;
const LIMIT = 900; // characters
/**
 * Twice what the prompt asks for, so a title slightly over 24 characters isn't lost.
 */
const LONGEST_TITLE = 48;

/** The opening and the steps as they are written, and at last all of them as they hold. */
export async function* kickstartFrames(moment: KickstartMoment): AsyncGenerator<Frame> {
  const situation = situationOf(moment);
  // Made before the stream starts, because it is the fallback text, the source of missing steps
  // and the last resort for the final frame.
  const own = ownKickstart(moment, situation);
  let opening = '';
  let steps: FocusKickstartStep[] = [];
  for await (const text of writing(moment, situation, own)) {
    const next = read(text);
    // Only the added part is sent. If the new opening doesn't continue the old one, as when other
    // words take over, nothing is sent here and the final frame brings the right text.
    const more = next.opening.startsWith(opening) && next.opening.slice(opening.length);
    if (more) yield ['opening_delta', { text: more }];
    for (const [i, step] of next.steps.entries()) {
      // Steps are known by their position and sent once; a later change of wording shows up only
      // in the final frame.
      if (i < steps.length) continue;
      yield ['step_delta', { index: i + 1, text: lineOf(step, i) }];
      yield ['step', step];
    }
    ({ opening, steps } = next);
  }
  // A single step is filled up from our own, starting with the second: one read and four of ours
  // make four in all. Without an opening or any step, our own result replaces everything.
  yield ['final', steps.length && opening ? resultOf(opening, filledUp(steps, own.steps)) : own];
}

/** What came before a model broke off stays as it is, for people may have ticked it already. */
const filledUp = (steps: FocusKickstartStep[], own: FocusKickstartStep[]) =>
  steps.length < 2 ? [...steps, ...own.slice(steps.length)] : steps;

function writing(moment: KickstartMoment, situation: Situation, own: FocusKickstartResult) {
  const { purpose, soul, userId, language, target, currentState } = moment;
  // Written as a model would write it, with the steps on numbered lines, so that read can take it
  // apart again.
  const ownText = () => `${own.opening}\n${own.rawStepsText}`;
  // A plain array is enough here, since "for await" accepts it just like a stream.
  if (!serviceFor(userId) || heardIn(currentState) === 'danger') return [ownText()];
  const lines = purpose === 'stuck' ? unstick : kickstart;
  return streamWithModel(
    {
      userId,
      soul,
      language,
      moment: `Now: ${lines.scene}\n${FORMAT}`,
      data: {
        examples: examples(situation.chinese ? lines.chinese : lines.english, situation),
        now: momentTold(moment, situation),
        task: target,
        currentState,
      },
      limit: LIMIT,
      paragraphs: true,
      patienceMs: PATIENCE,
    },
    ownText,
  );
}

const PATIENCE = 30_000; // as long as it goes on writing; the app gives up after 65 s

function ownKickstart(
  { target, purpose, currentState }: KickstartMoment,
  situation: Situation,
): FocusKickstartResult {
  const { chinese } = situation;
  const lines = purpose === 'stuck' ? unstick : kickstart;
  const plan = fitToState(stepsFor(target, purpose, chinese), currentState.trim(), chinese);
  // An opening that fits the user's state goes before the general lines.
  const opening = plan.opening ?? write(chinese ? lines.chinese : lines.english, situation);
  return resultOf(opening, plan.steps);
}

const resultOf = (opening: string, steps: FocusKickstartStep[]): FocusKickstartResult => ({
  opening,
  steps,
  rawStepsText: steps.map(lineOf).join('\n'),
});

/**
 * Takes the index from zero and numbers from one. The step_delta frames and rawStepsText share it,
 * so their lines match.
 */
const lineOf = ({ title, description }: FocusKickstartStep, i: number) =>
  `${i + 1}. 【${title}】${description}`;

/** One sentence describes it, so that a step which people have seen and ticked changes no more. */
const STEP = /【([^】]+)】\s*(.*?(?:[!?。！？]|\.(?=\s|$)|$))/;

function read(text: string) {
  const lines = text.split(/\n+/);
  // Everything before the first line with a bracket is the opening; while there is none yet, the
  // whole text is.
  const first = lines.findIndex((line) => line.includes('【'));
  const steps = lines.flatMap((line) => {
    const [, title = '', description = ''] = STEP.exec(line) ?? [];
    const step = { title: title.trim(), description: description.trim() || title.trim() };
    // Lines without a bracketed title, or with one over the limit, are dropped, so the numbers
    // sent count only the steps that are kept.
    return step.title && step.title.length <= LONGEST_TITLE ? [step] : [];
  });
  return {
    opening: lines
      .slice(0, first < 0 ? undefined : first)
      .join(' ')
      .trim(),
    steps,
  };
}
