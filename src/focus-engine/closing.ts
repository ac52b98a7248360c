/*
 * Gathers what is said, reported and shown when a session ends. `closingLines` finds the
 * companion's last line and gift, `buildReport` adds them to the bare completion for the server,
 * and `buildResultParams` joins them with the server's answer for the result screen. Each value
 * has a fallback, so a slow or silent server still leaves something to show.
 */
import type { Completion, FocusTaskUpdateResult } from '@/core/api';
import type { FocusResultParams } from '@/core/routes';
import { t } from '@/core/texts';
import { within } from '@/core/waiting';
import { calcLocalFocusFavorChange } from '@/rules/favor';
import { InteractionType } from '@/rules/moments';
import { elapsedSeconds } from './clock';
import type { FocusEngine } from './engine';
import { fetchCompanionFavor, resolveTaskTotalFavor } from './favor';
import { readyLine } from './line-cache';
import { fetchCompanionLine } from './lines';
import { isAway } from './presence';
import type { CompanionLine } from './session';
import { type ActiveTask, companionId, phoneEndOf } from './stage';
import { toFiniteNumber } from './task-record';
import { joinChatLog, normalizeFocusEndDisplayMessage, sanitizeTaskText } from './texts';

const {
  ZORBEL_15_MINUTES_AFTER_START,
  ZORBEL_CLICK_FINISH_WHEN_OVERTIME,
  ZORBEL_FAILURE_ENCOURAGE,
  ZORBEL_SUCCESS_PRAISE,
  ZORBEL_SUCCESS_SEND_GIFT,
} = InteractionType;

const LINE_MS = 6000; // a network that hangs must not hold up the result, nor keep the phone locked
const FAVOR_MS = 2000; // nobody waits longer for a number that we know almost as well

export interface ClosingLines {
  line: CompanionLine | null;
  gift: string;
}

/** The companion's last word and his gift, both fetched ahead in a session of any length. */
export async function closingLines(engine: FocusEngine, success: boolean): Promise<ClosingLines> {
  const toldByPhone = phoneEndOf(engine.session.getState())?.finalized;
  // Only on Android with the person away may the lines take longer: the fetch gets 6 instead of 2
  // as its timeout, and `LINE_MS` does not apply.
  const nobodyWaits = engine.platform() === 'android' && isAway(engine);
  const options = { timeout: nobodyWaits ? 6 : 2, streamAudio: true };
  // A line fetched ahead is preferred; the server is asked only when none is ready.
  const find = async (type: number) =>
    (await readyLine(engine, type, 1200)) ?? fetchCompanionLine(engine, type, options);
  const lineOf = (type: number) => (nobodyWaits ? find(type) : within(LINE_MS, find(type)));
  // A line the session already holds, words only: the result screen then gets empty audio fields.
  const spare = (type: number) => {
    const { text } = engine.session.getState().lines[type] ?? {};
    return text ? { interactionType: type, text } : null;
  };

  // A failed session asks for no gift, so only one line is waited for.
  if (!success) {
    const line = await lineOf(ZORBEL_FAILURE_ENCOURAGE);
    return { line: line ?? spare(ZORBEL_15_MINUTES_AFTER_START), gift: '' };
  }
  // Both are looked for at once, so their waits overlap instead of adding up.
  const [praise, present] = await Promise.all([
    // The phone has said its own word already.
    toldByPhone ? readyLine(engine, ZORBEL_SUCCESS_PRAISE, 1200) : lineOf(ZORBEL_SUCCESS_PRAISE),
    lineOf(ZORBEL_SUCCESS_SEND_GIFT),
  ]);
  return {
    line: praise ?? spare(ZORBEL_CLICK_FINISH_WHEN_OVERTIME),
    gift: sanitizeTaskText(present?.gift || t('小红花'), 120),
  };
}

/** A count-down that succeeded was focused to its end, whatever the clock says by now. */
export const finalSeconds = (task: ActiveTask, success: boolean, now: number) =>
  success && task.timerMode === 'down' ? task.durationSeconds : elapsedSeconds(task, now);

export function buildReport(
  { session }: FocusEngine,
  bare: Completion,
  { line, gift }: ClosingLines,
): Completion {
  // An empty log is left out of the report altogether, while a missing last line is sent as '0'.
  const chatLog = joinChatLog(session.getState().logIds);
  return {
    ...bare,
    lastChat: sanitizeTaskText(line?.text, 500) || '0',
    gift,
    ...(chatLog && { chatLog }),
  };
}

/** What the result screen shows: the server's numbers, or as good as we know them. */
export async function buildResultParams(
  engine: FocusEngine,
  task: ActiveTask,
  { result, actualDurationSecond: seconds = 0, gift }: Completion,
  { line }: ClosingLines,
  answer: Partial<FocusTaskUpdateResult> | null,
): Promise<FocusResultParams> {
  const state = engine.session.getState();
  const success = result === 0;
  const told = toFiniteNumber(answer?.favorChange);
  // The server gives the size and the outcome gives the sign: 12 becomes -12 after a failure, and
  // -12 becomes 12 after a success.
  const favorChange =
    told === undefined
      ? calcLocalFocusFavorChange(success, state.favor, seconds)
      : Math.abs(told) * (success ? 1 : -1);
  // A fresh total is fetched only if the server answered the report at all. The last resort is our
  // own sum, never below zero: a favor of 3 with a change of -5 shows 0.
  const totalFavor =
    resolveTaskTotalFavor(answer) ??
    (answer && (await within(FAVOR_MS, fetchCompanionFavor(engine, companionId(state))))) ??
    Math.max(0, state.favor + favorChange);
  // The server's `lastChat` stands in only after a success; a failure without a line has no words.
  const words = line?.text || (success ? answer?.lastChat : '');
  return {
    agent: state.agent ?? {},
    taskId: task.id,
    success,
    timerMode: task.timerMode,
    target: task.target,
    favorChange,
    totalFavor,
    endorphinChange: toFiniteNumber(answer?.endorphinChange),
    message: success
      ? normalizeFocusEndDisplayMessage(words ?? '', task.target)
      : sanitizeTaskText(words, 500),
    gift: gift || undefined,
    audio: line?.audio ?? '',
    audioStreamPath: line?.audioStreamPath ?? '',
  };
}
