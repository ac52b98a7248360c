import type { FocusKickstartResult, FocusKickstartStep } from '@/core/api/kickstart';
import { SECOND } from '../clock';
import { fitToState } from './current-state';
import { answerOf, hasModel } from './model';
import { kickstart, unstick } from './occasions/kickstart';
import { dataFor, rulesFor } from './prompt';
import { heardIn } from './sayings';
import { type Moment, type Situation, situationOf } from './situation';
import { stepsFor } from './steps';
import { write } from './writer';

export type KickstartMoment = Omit<Moment, 'occasion' | 'target'> & {
  target: string;
  purpose: 'start' | 'stuck';
  /** How the user is right now, in their own words. */
  currentState: string;
};

type Frame = [event: string, data: object];

const PATIENCE = 40 * SECOND; // the app gives up after 65
const FORMAT = `First one or two short sentences to the user. Then three to five small steps, each in a line of its own and exactly like this:
1. 【title】description
The title is the whole step in at most 24 characters, something to do with one's hands within two minutes, in the task's own words. The description is one short sentence. Let the steps fit "currentState", how the user is right now.`;

/** The opening and the steps as they are written, and at last all of them as they hold. */
export async function* kickstartFrames(moment: KickstartMoment): AsyncGenerator<Frame> {
  const situation = situationOf(moment);
  const own = ownKickstart(moment, situation);
  let text = '';
  for await (const more of writing(moment, situation, own)) {
    if (!more.startsWith(text)) text = more;
    while (text !== more) {
      const endOfLine = more.indexOf('\n', text.length) + 1;
      const next = more.slice(0, endOfLine || undefined);
      yield* framesBetween(text, next);
      text = next;
    }
  }
  const { opening, steps } = read(`${text}\n`);
  const final = opening && steps.length > 1 ? resultOf(opening, steps) : own;
  yield ['final', final];
}

async function* writing(moment: KickstartMoment, situation: Situation, own: FocusKickstartResult) {
  const ownText = () => `${own.opening}\n${own.rawStepsText}`;
  if (!hasModel() || heardIn(moment.currentState) === 'danger') {
    yield `${ownText()}\n`;
    return;
  }
  const { scene } = moment.purpose === 'stuck' ? unstick : kickstart;
  const rules = rulesFor(scene!, FORMAT, moment.language);
  const data = { ...dataFor(moment, situation), currentState: moment.currentState };
  yield* answerOf({ rules, data, patienceMs: PATIENCE }, ownText);
}

function ownKickstart(
  { target, purpose, currentState }: KickstartMoment,
  situation: Situation,
): FocusKickstartResult {
  const { chinese } = situation;
  const lines = purpose === 'stuck' ? unstick : kickstart;
  const plan = fitToState(stepsFor(target, purpose, chinese), currentState.trim(), chinese);
  const opening = plan.opening ?? write(chinese ? lines.chinese : lines.english, situation);
  return resultOf(opening, plan.steps);
}

const resultOf = (opening: string, steps: FocusKickstartStep[]): FocusKickstartResult => ({
  opening,
  steps,
  rawStepsText: steps
    .map(({ title, description }, i) => `${i + 1}. 【${title}】${description}`)
    .join('\n'),
});

/** What a longer text has more than the shorter one, as the app reads it. */
function* framesBetween(before: string, after: string): Generator<Frame> {
  const [old, now] = [read(before), read(after)];
  const opening = now.opening.slice(old.opening.length);
  if (opening) yield ['opening_delta', { text: opening }];
  for (const [i, line] of now.lines.entries()) {
    const text = line.slice(old.lines[i]?.length ?? 0);
    if (text) yield ['step_delta', { index: i + 1, text }];
  }
  for (const step of now.steps.slice(old.steps.length)) yield ['step', step];
}

const STEP_LINE = /^\s*(?:\d+\s*[.、)）:：]|【)/;
const STEP = /【([^】]+)】(.*)$/;
const MAY_BECOME_STEP = /^\s*\d*$/;

function read(text: string) {
  const all = text.split('\n');
  const first = all.findIndex((line) => STEP_LINE.test(line));
  const opening = all
    .slice(0, first < 0 ? undefined : first)
    .filter((line) => !MAY_BECOME_STEP.test(line));
  // The last line has not ended yet.
  const steps = all.slice(0, -1).flatMap((line) => {
    const [, title = '', description = ''] = (STEP_LINE.test(line) && STEP.exec(line)) || [];
    const step = { title: title.trim(), description: description.trim() || title.trim() };
    return step.title ? [step] : [];
  });
  return {
    opening: opening.join('\n').trim(),
    lines: all.filter((line) => STEP_LINE.test(line)),
    steps,
  };
}
