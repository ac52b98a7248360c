/*
 * Leads from the wish to end a session to its actual end, with a line from the companion in
 * between. A request passes mayAsk, then the line is awaited under a pending flag, and the dialog
 * opens with its words or a fixed sentence. If the companion is already speaking a line of that
 * type, the question is put aside in deferredConfirm and presented when the voice falls silent. A
 * confirmation closes the dialog and ends the session as given up or finished.
 */
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import { within } from '@/core/waiting';
import { InteractionType } from '@/rules/moments';
import { endFocusSession } from './end';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { readyLine, spendLine } from './line-cache';
import { fetchCompanionLine, showCompanionLine } from './lines';
import { phaseOf } from './phase';
import type { EndKind } from './session';
import { interruptVoiceFor } from './voice-channel';

const TYPE = {
  giveup: InteractionType.ZORBEL_CLICK_ABORT_AFTER_START,
  finish: InteractionType.ZORBEL_CLICK_FINISH_WHEN_OVERTIME,
};
/**
 * The state holds one flag for each kind; it is true while the line is awaited, and clearing it
 * from elsewhere cancels the question.
 */
const PENDING = { giveup: 'giveUpLinePending', finish: 'finishLinePending' } as const;
const LINE_MS = 5000;

export function requestGiveUp(engine: FocusEngine) {
  const { activeTask, elapsedSeconds } = engine.session.getState();
  // Checked before tracking, so a tap that is refused is not counted as a click.
  if (!mayAsk(engine, 'giveup')) return;
  engine.track('focus_abandon_click', {
    taskId: String(activeTask?.id ?? ''),
    elapsedSeconds,
    targetId: activeTask?.targetId ?? null,
    reasonSource: 'giveup_button',
  });
  return presentEndConfirmation(engine, 'giveup');
}

export const requestFinish = (engine: FocusEngine) =>
  mayAsk(engine, 'finish') ? presentEndConfirmation(engine, 'finish') : undefined;

/**
 * An open give-up question refuses finish but not another give-up. A line being awaited, or an end
 * already under way, refuses both kinds.
 */
function mayAsk({ session }: FocusEngine, kind: EndKind) {
  const state = session.getState();
  const otherIsOpen = state.endConfirmVisible && state.endConfirmKind !== kind;
  const isAtWork = state.giveUpLinePending || state.finishLinePending;
  return !otherIsOpen && !isAtWork && !state.abandoning && !state.finishing;
}

/** The companion is asked first. While he says the same thing already, he may finish. */
export async function presentEndConfirmation(engine: FocusEngine, kind: EndKind) {
  const { session } = engine;
  const type = TYPE[kind];
  const pending = PENDING[kind];
  // Returns before the interruption below, which would otherwise come in the middle of these very
  // words.
  if (session.getState().voice.current?.type === type) {
    return session.setState({ deferredConfirm: kind });
  }

  interruptVoiceFor(engine, type);
  session.setState({ deferredConfirm: null, [pending]: true });
  // One limit of 5000 ms spans both tries in lineFor, the ready line and the fetch, which could
  // otherwise wait one after the other.
  const line = await within(LINE_MS, lineFor(engine, type));
  // The person may have opened another screen, or the session be ending, or resting, by now.
  if (!session.getState()[pending]) return;
  // The flag is still ours here, so it has to be put back; left true, it would make mayAsk refuse
  // every later request.
  if (phaseOf(session.getState()) !== 'running') return session.setState({ [pending]: false });
  if (line) showCompanionLine(engine, line, { log: true });
  session.setState({
    [pending]: false,
    endConfirmVisible: true,
    endConfirmKind: kind,
    endConfirmText: line?.text || (kind === 'finish' ? t('做得很棒！') : t('坚持就是胜利')),
  });
  spendLine(engine, type);
}

const lineFor = async (engine: FocusEngine, type: number) =>
  (await readyLine(engine, type, LINE_MS)) ?? fetchCompanionLine(engine, type, { timeout: 5 });

/** What was put aside comes as soon as nobody speaks, however the voice ended. */
export const presentDeferredConfirmation = (engine: FocusEngine) =>
  follow(
    engine.session,
    ({ deferredConfirm, voice }) => (voice.current ? null : deferredConfirm),
    (kind) => {
      // Goes past mayAsk, since the request passed it before it was put aside.
      if (kind) void presentEndConfirmation(engine, kind);
    },
  );

/**
 * Forgets a question put aside as well, or it would open once the voice ends, after the person has
 * closed the dialog.
 */
export const closeEndConfirmation = ({ session }: FocusEngine) =>
  session.setState({ endConfirmVisible: false, deferredConfirm: null });

export const confirmGiveUp = (engine: FocusEngine) => confirmEnd(engine, 'abandoning');
export const confirmFinish = (engine: FocusEngine) => confirmEnd(engine, 'finishing');

async function confirmEnd(engine: FocusEngine, mark: 'abandoning' | 'finishing') {
  const { session, screen } = engine;
  const { running, sessionBusy } = session.getState();
  closeEndConfirmation(engine);
  if (!running || sessionBusy) return screen.toast(t('任务未开始'));
  // The mark keeps mayAsk from opening another question while the session ends. It is cleared on
  // failure too, so that the person can try again.
  session.setState({ [mark]: true });
  const success = mark === 'finishing';
  try {
    await endFocusSession(engine, success, { clearLiveActivity: true });
  } catch (error) {
    void screen.ask(success ? t('结束失败') : t('放弃失败'), reasonOf(error));
  } finally {
    session.setState({ [mark]: false });
  }
}
