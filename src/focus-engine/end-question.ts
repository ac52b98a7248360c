/*
 * Asks whether the session shall end and carries out a yes. The whole exchange lives in one state
 * field, endQuestion, which goes from 'thinking' while the companion's line is awaited to 'asked'
 * with the words and 'answered' after a yes; null means no question. While it is set, neither kind
 * of request starts another.
 */
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import { within } from '@/core/waiting';
import { InteractionType } from '@/rules/moments';
import { endFocusSession } from './end';
import type { FocusEngine } from './engine';
import { readyLine, sayReadyLine } from './line-cache';
import { fetchCompanionLine } from './lines';
import type { EndQuestion } from './session';
import { isOvertime, taskOf } from './stage';
import { interruptVoiceFor } from './voice-channel';

const TYPE = {
  giveup: InteractionType.ZORBEL_CLICK_ABORT_AFTER_START,
  finish: InteractionType.ZORBEL_CLICK_FINISH_WHEN_OVERTIME,
};
const LINE_MS = 5000;

export function requestGiveUp(engine: FocusEngine) {
  const state = engine.session.getState();
  const task = taskOf(state);
  // Comes before the tracking, so repeated taps during an open question are not counted again.
  if (state.endQuestion) return;
  engine.track('focus_abandon_click', {
    taskId: String(task?.id ?? ''),
    elapsedSeconds: state.elapsedSeconds,
    targetId: task?.targetId ?? null,
    reasonSource: 'giveup_button',
  });
  return presentEndConfirmation(engine, 'giveup');
}

export const requestFinish = (engine: FocusEngine) =>
  engine.session.getState().endQuestion ? undefined : presentEndConfirmation(engine, 'finish');

/** It is the companion who asks. */
async function presentEndConfirmation(engine: FocusEngine, kind: EndQuestion['kind']) {
  const { session } = engine;
  const type = TYPE[kind];
  const ask = (said?: string) => {
    // An empty line falls back to the fixed sentence just as a missing one does.
    const words = said || (kind === 'finish' ? t('做得很棒！') : t('坚持就是胜利'));
    session.setState({ endQuestion: { kind, step: 'asked', words } });
  };
  // Whoever comes back to it while he still speaks finds the same words.
  const { current } = session.getState().voice;
  // The line being spoken is of this very type, so it is neither interrupted nor fetched again.
  if (current?.type === type) return ask(current.words);

  interruptVoiceFor(engine, type);
  const thinking: EndQuestion = { kind, step: 'thinking', words: '' };
  // This object also serves as a token: after the wait it is compared by identity, so a question
  // that was closed and asked anew is not overwritten by the older request.
  session.setState({ endQuestion: thinking });
  const line = await within(LINE_MS, lineFor(engine, type));
  // By now the person may be on another screen, or the session at its end.
  if (session.getState().endQuestion !== thinking) return;
  // Not awaited, so the question appears without waiting for the speech.
  if (line) void sayReadyLine(engine, line);
  ask(line?.text);
}

/**
 * A ready line is preferred; the fetch runs when there is none, and both share the caller's limit
 * of 5000 ms.
 */
const lineFor = async (engine: FocusEngine, type: number) =>
  (await readyLine(engine, type, LINE_MS)) ?? fetchCompanionLine(engine, type, { timeout: 5 });

export const closeEndQuestion = ({ session }: FocusEngine) =>
  session.setState({ endQuestion: null });

/** Yes, the session is to end. */
export async function answerEndQuestion(engine: FocusEngine) {
  const { session, screen } = engine;
  const { endQuestion, stage } = session.getState();
  // A second yes finds the step 'answered' and does not end the session twice. During a rest or an
  // end already under way, the question merely closes.
  if (endQuestion?.step !== 'asked' || stage.is !== 'running') return closeEndQuestion(engine);
  session.setState({ endQuestion: { ...endQuestion, step: 'answered' } });
  // Who reaches the goal while the question is open has not given up.
  const success = endQuestion.kind === 'finish' || isOvertime(session.getState());
  try {
    await endFocusSession(engine, success, { clearLiveActivity: true });
  } catch (error) {
    void screen.ask(success ? t('结束失败') : t('放弃失败'), reasonOf(error));
  }
}
