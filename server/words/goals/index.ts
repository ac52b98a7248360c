/*
 * Answers a planning talk in two ways: goalReply streams the companion's next words, and goalDraft
 * returns the goal with its steps. Both first run the talk through hear, then choose between the
 * model and our own writer. The model is used only if the user has a service and nothing delicate
 * was heard. Without a draft from it, goalDraft falls back on a safety step, a step for a missing
 * goal, or a full plan, in that order.
 */
import type { GoalAiDialogueResult } from '@/core/api/goals';
import { wordByWord } from '..';
import { serviceFor } from '../service';
import { streamWithModel } from '../with-model';
import { briefOf } from './brief';
import { addDays } from './days';
import { draftOf } from './draft';
import { type GoalTalk, hear } from './hearing';
import { replyIn } from './lines';
import { draftByModel, replyWriting } from './with-model';

export type { GoalTalk } from './hearing';

type Heard = ReturnType<typeof hear>;

/** The companion's next words, as they grow. */
export async function* goalReply(talk: GoalTalk): AsyncGenerator<string> {
  const heard = hear(talk);
  // A function, so that our own reply is written only when it is called for; the model's stream
  // gets it as well.
  const own = () => replyIn(talk, heard);
  if (!serviceFor(talk.userId) || isDelicate(heard)) yield* wordByWord('', own());
  else yield* streamWithModel(replyWriting(talk, heard), own);
}

/** The goal and its steps; always at least one. */
export async function goalDraft(talk: GoalTalk): Promise<GoalAiDialogueResult> {
  const heard = hear(talk);
  const { tongue, today, minute, saidBefore } = heard;
  const { said } = heard.talk;
  // With no message from the user there is nothing for the model to plan from.
  if (serviceFor(talk.userId) && talk.messages.some(({ role }) => role === 'user')) {
    const draft = isDelicate(heard) ? null : await draftByModel(talk, heard);
    // No draft from the model is no error: the code below then makes one.
    if (draft) return draft;
  }
  // Comes before the look at the goal, so somebody in danger gets this single step even if they
  // named one.
  if (isInDanger(heard)) return oneStep(today, { ...SAFETY[tongue], reply: replyIn(talk, heard) });
  if (!said) return oneStep(today, NO_GOAL[tongue]);
  return draftOf(briefOf(said, tongue, today), minute, saidBefore);
}

/** What to say to somebody in danger is left to no chance. */
const isInDanger = ({ talk }: Heard) => talk.says.includes('saying.danger');
/**
 * Wider than danger: a care topic also keeps the talk from the model, but can still end in a full
 * plan from draftOf.
 */
const isDelicate = (heard: Heard) =>
  isInDanger(heard) || heard.talk.says.some((name) => name.startsWith('care.'));

/**
 * Holds no reply, since that comes from replyIn, which sees the talk.
 */
const SAFETY = {
  chinese: { title: '先照顾好自己', step: '今天就找一个信得过的人，把心里的事说给他听' },
  english: { title: 'You come first', step: 'Today, tell somebody you trust how you really are' },
};

const NO_GOAL = {
  chinese: {
    reply: '还没说到想做成什么。先放一小步：把它写下来。',
    title: '下一件想做成的事',
    step: '写下一件最想做成的事，一句话就行',
  },
  english: {
    reply: 'We haven’t got a goal yet. So here’s one tiny step: write it down.',
    title: 'The next thing I want to get done',
    step: 'Write down one thing you’d love to get done. One line is plenty',
  },
};

interface OneStep {
  reply: string;
  title: string;
  step: string;
}

/** Nobody guesses what somebody wants. */
function oneStep(today: string, { reply, title, step }: OneStep): GoalAiDialogueResult {
  // Tomorrow is both the day of the step and the goal's target, so the plan is over once it is
  // done.
  const date = addDays(today, 1);
  return {
    reply,
    goalDraft: { title, description: '', targetDate: date, currentStatus: '' },
    planDrafts: [
      {
        type: 1,
        target: step,
        remindSubject: '',
        date,
        time: '10:00',
        repeatingPattern: 0,
        dayOfWeek: '',
      },
    ],
    draftHint: '',
  };
}
