import type { Completion, FocusTaskUpdateResult } from '@/core/api';
import type { FocusResultParams } from '@/core/routes';
import { t } from '@/core/texts';
import { pause } from '@/core/waiting';
import { InteractionType } from '@/rules/moments';
import { elapsedSeconds } from './clock';
import { buildReport, buildResultParams, closingLines, finalSeconds } from './closing';
import {
  forgetReport,
  isServerLikeApiError,
  schedulePendingTaskFinalizeRetry,
  storeReport,
} from './completion';
import { flushTypewriter } from './conversation';
import type { FocusEngine } from './engine';
import { applyFavorChange } from './favor';
import { markTaskRecentlyFinished } from './finished-tasks';
import { follow } from './follow';
import { earnCredit } from './kept-phone';
import { resetSessionLineCaches } from './line-cache';
import { concludeLiveActivity } from './live-activity';
import { showMiniOverlay } from './mini-overlay';
import { isAway, tellPresence } from './presence';
import { unlockPhone } from './release-phone';
import { say, sayUnlessSaid } from './say';
import { type FocusSession, noDialogs } from './session';
import { clearCurrentTaskSnapshot } from './snapshot';
import {
  type ActiveTask,
  currentTimerMode,
  enter,
  idle,
  type PhoneEnd,
  phoneEndOf,
  plannedSeconds,
} from './stage';
import { isTransportFailure, wordsOfEnd } from './texts';
import { requestCompanionVoice, silence } from './voice-channel';

/** The one way out of a session. It always leads to the result, whatever fails on the way. */
export async function endFocusSession(
  engine: FocusEngine,
  wantsSuccess: boolean,
  {
    /** Takes it off the lock screen at once, as the person is looking. */
    clearLiveActivity = false,
    phoneEnd = null as PhoneEnd | null,
  } = {},
) {
  const { session, phone, now } = engine;
  const { stage } = session.getState();
  if (stage.is !== 'running' && stage.is !== 'resting') return;
  const { task } = stage;
  // Whoever has sat through the plan succeeds, even if the app slept and only hears of a leaving.
  const isDone = task.timerMode === 'down' && elapsedSeconds(task, now()) >= task.durationSeconds;
  let success = wantsSuccess || isDone;
  const seconds = finalSeconds(task, success, now());
  // The phone may be a tick ahead of the clock on the screen, which must not stop at "00:01".
  const ending = { is: 'ending', task, success, phone: phoneEnd } as const;
  enter(session, ending, { elapsedSeconds: seconds });

  // A card that only flashes up looks like a fault. Away nobody sees it, and Android stops all timers.
  const cardWasSeen = isAway(engine) ? null : pause(100);
  const bare: Completion = {
    id: task.id,
    result: success ? 0 : 1,
    actualDurationSecond: seconds,
    lastChat: '0',
  };
  let result: FocusResultParams | null = null;
  try {
    // Else the phone could still tell of a success, should the app die now.
    if (!success) void phone.stopForegroundTimer();
    if (!success || !phoneEnd?.finalized) await storeReport(engine, bare).catch(() => {});
    await concludeLiveActivity(engine, success, clearLiveActivity);

    let lines = await closingLines(engine, success);
    if (lines.line) void say(engine, lines.line, { typed: false, heard: false });
    let report = buildReport(engine, bare, lines);
    // The phone may have told the server before, or while the companion looked for words.
    const isTold = success && phoneEndOf(session.getState())?.finalized;
    const answer = isTold ? {} : await sendReport(engine, report);
    if (isTold) await forgetReport(engine, task.id).catch(() => {});
    const counted = answer?.result ?? report.result;
    if (counted !== report.result) {
      // Another device was first, and its word stands.
      success = counted === 0;
      void phone.stopFocusLiveActivity();
      lines = await closingLines(engine, success);
      report = { ...report, result: counted, gift: lines.gift };
    }
    result = await buildResultParams(engine, task, report, lines, answer);
    applyFavorChange(engine, Number(result.totalFavor));
    const words = wordsOfEnd(result.message);
    // A phone that fell asleep may have stopped him in the middle of another line.
    flushTypewriter(engine);
    if (words) sayUnlessSaid(engine, words);
    await cardWasSeen;
    if (phoneEndOf(session.getState())?.audioPlayed) result = withoutVoice(result);
  } finally {
    await leaveSession(engine, task, success, seconds);
  }
  engine.track(success ? 'focus_complete' : 'focus_abandon_result', {
    taskId: String(task.id),
    elapsedSeconds: seconds,
    ...(success
      ? { plannedSeconds: task.durationSeconds, successType: 'complete' }
      : { success: true }),
  });
  showResult(engine, result);
}

const ANSWER_MS = 5000; // the report is stored, and nobody waits for a lost network

/** Null when the server will hear of it later. */
async function sendReport(
  engine: FocusEngine,
  report: Completion,
): Promise<Partial<FocusTaskUpdateResult> | null> {
  const { screen } = engine;
  await storeReport(engine, report).catch(() => {});
  const late = pause(ANSWER_MS).then(() => {
    throw new Error('Request timeout');
  });
  try {
    return await Promise.race([deliver(engine, report), late]);
  } catch (error) {
    schedulePendingTaskFinalizeRetry(engine, 1200);
    const isCommon = isServerLikeApiError(error) || isTransportFailure(error);
    screen.toast((!isCommon && (error as Error).message) || t('结果已展示，数据同步稍后重试'));
    return null;
  }
}

async function deliver(engine: FocusEngine, report: Completion) {
  const { server } = engine;
  const { chatLog: _, ...shorter } = report;
  const answer = await server.updateTask(report).catch((error) => {
    // A server that stumbles over the log still learns of the end.
    if (isServerLikeApiError(error)) return server.updateTask(shorter);
    throw error;
  });
  await forgetReport(engine, report.id).catch(() => {});
  return answer ?? {};
}

/** Frees the phone and the person, in every case. */
async function leaveSession(
  engine: FocusEngine,
  task: ActiveTask,
  success: boolean,
  seconds: number,
) {
  const { session, phone, platform } = engine;
  const onAndroid = platform() === 'android';
  // In this order: the phone may tell of the same success once more.
  await markTaskRecentlyFinished(engine, task.id, { failed: !success });
  if (success) await earnCredit(engine, task.id, seconds);
  silence(engine);
  enter(session, idle, { ...noDialogs, restrictedFor: '' });
  resetSessionLineCaches(engine);
  void clearCurrentTaskSnapshot(engine);
  tellPresence(engine);

  void unlockPhone(engine);
  // Somebody who is elsewhere reads the good news there.
  if (onAndroid && success && isAway(engine)) void showMiniOverlay(engine);
  else void phone.hideFocusMiniOverlay();
}

const withoutVoice = (result: FocusResultParams) => ({ ...result, audio: '', audioStreamPath: '' });

function showResult(engine: FocusEngine, result: FocusResultParams) {
  const { audio, audioStreamPath, success } = result;
  const { soundOn } = engine.session.getState();
  // Somebody who is elsewhere hears the praise now, and not again on the result's screen.
  const isElsewhere = success && engine.platform() === 'android' && isAway(engine);
  if (isElsewhere) {
    const type = InteractionType.ZORBEL_SUCCESS_PRAISE;
    requestCompanionVoice(engine, { audio, audioStreamPath, type, anywhere: true });
  }
  const isHeardThere = soundOn && !isElsewhere;
  engine.screen.navigate('FocusResult', isHeardThere ? result : withoutVoice(result));
}

/** A rest, an end or a restore that is at work comes first. */
export const isPlanOver = (state: FocusSession) =>
  state.stage.is === 'running' &&
  !state.stage.waitsFor &&
  currentTimerMode(state) === 'down' &&
  state.elapsedSeconds >= plannedSeconds(state);

export const watchSessionEnd = (engine: FocusEngine) =>
  follow(engine.session, isPlanOver, (isOver) => {
    if (isOver) void endFocusSession(engine, true);
  });
