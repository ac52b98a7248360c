import { within } from '@/core/waiting';
import { InteractionType } from '@/rules/moments';
import { flushTypewriter } from './conversation';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { fetchCompanionLine, sayFreshLine } from './lines';
import { say } from './say';
import type { CompanionLine } from './session';
import { currentTimerMode, isOvertime, plannedSeconds, stillRuns, taskOf } from './stage';

const {
  ZORBEL_POKE_BEFORE_START: POKE_BEFORE,
  ZORBEL_POKE_AFTER_START: POKE_WHILE_RUNNING,
  ZORBEL_15_MINUTES_AFTER_START: ENCOURAGEMENT,
  ZORBEL_CLICK_BACK_AFTER_START: BACK,
  ZORBEL_CLICK_OTHER_APP_AFTER_START: OTHER_APP,
  ZORBEL_CLICK_ABORT_AFTER_START: GIVE_UP,
  ZORBEL_CLICK_FINISH_WHEN_OVERTIME: FINISH,
  ZORBEL_MINIMIZE_APP_AFTER_START: LEAVING,
  ZORBEL_SUCCESS_PRAISE: PRAISE,
  ZORBEL_SUCCESS_SEND_GIFT: GIFT,
  ZORBEL_FAILURE_ENCOURAGE: FAILURE,
} = InteractionType;

/** Their voices are long, so they come as streams. */
const STREAMED: number[] = [PRAISE, GIFT, FAILURE];
/** Nobody waits for these yet, so the server may take its time. */
const UNHURRIED: number[] = [ENCOURAGEMENT, BACK, OTHER_APP, PRAISE, GIFT];

type Fetches = Map<number, Promise<CompanionLine | null>>;
const fetches = new WeakMap<FocusEngine, Fetches>();
const fetchesOf = (engine: FocusEngine) => {
  const known = fetches.get(engine) ?? new Map();
  fetches.set(engine, known);
  return known as Fetches;
};

/** Keeps a line ready for its moment. */
export function prefetchLine(engine: FocusEngine, type: number) {
  const underWay = fetchesOf(engine);
  if (engine.session.getState().lines[type] || underWay.has(type)) return;
  const fetch = fetchCompanionLine(engine, type, {
    timeout: UNHURRIED.includes(type) ? undefined : 5,
    streamAudio: STREAMED.includes(type),
  }).then((line) => {
    // A reset has forgotten it: the line is about a session that is over.
    if (underWay.get(type) !== fetch) return null;
    underWay.delete(type);
    if (line) engine.session.setState(({ lines }) => ({ lines: { ...lines, [type]: line } }));
    return line;
  });
  underWay.set(type, fetch);
}

/** What is ready or comes in time; it stays for whoever asks next. */
export async function readyLine(engine: FocusEngine, type: number, patienceMs: number) {
  const ready = engine.session.getState().lines[type];
  const underWay = fetchesOf(engine).get(type);
  return ready ?? (underWay ? within(patienceMs, underWay) : null);
}

/**
 * Says a line once, however fast the fingers are. The next one is fetched when the server knows of
 * this one, or it would be the same again.
 */
export async function sayReadyLine(engine: FocusEngine, line: CompanionLine) {
  forgetLine(engine, line.interactionType);
  await say(engine, line);
  prefetchLine(engine, line.interactionType);
}

const forgetLine = ({ session }: FocusEngine, type: number) =>
  session.setState(({ lines: { [type]: _, ...others } }) => ({ lines: others }));

export function prefetchRunningLines(engine: FocusEngine) {
  const taskId = taskOf(engine.session.getState())?.id;
  const later = (ms: number, type: number) =>
    setTimeout(() => {
      if (taskId && stillRuns(engine.session.getState(), taskId)) prefetchLine(engine, type);
    }, ms);
  for (const type of [POKE_WHILE_RUNNING, GIVE_UP, FAILURE, LEAVING]) prefetchLine(engine, type);
  later(2000, BACK);
  later(4000, OTHER_APP);
}

export function resetSessionLineCaches(engine: FocusEngine, { resetLogs = true } = {}) {
  const underWay = fetchesOf(engine);
  for (const type of underWay.keys()) if (type !== POKE_BEFORE) underWay.delete(type);
  engine.session.setState(({ lines, logIds, initialLogIds }) => ({
    lines: lines[POKE_BEFORE] ? { [POKE_BEFORE]: lines[POKE_BEFORE] } : {},
    logIds: resetLogs ? initialLogIds : logIds,
  }));
  resetLineAndVoiceQueues(engine);
}

/** What speaks goes on; what waits is dropped. */
export function resetLineAndVoiceQueues(engine: FocusEngine) {
  flushTypewriter(engine);
  engine.session.setState(({ voice }) => ({
    visibleFetches: 0,
    voice: { ...voice, next: null, queue: [] },
  }));
}

/** The closing lines are there before the end; each mark tries again what failed at the last. */
export function prepareClosingLines(engine: FocusEngine) {
  const prefetchAt = (type: number, marks: number[]) =>
    follow(
      engine.session,
      (state) => {
        if (state.stage.is !== 'running') return null;
        const left = plannedSeconds(state) - state.elapsedSeconds;
        if (currentTimerMode(state) === 'up') return isOvertime(state) || null;
        return marks.find((mark) => left <= mark) ?? null;
      },
      (mark) => {
        if (mark) prefetchLine(engine, type);
      },
    );
  const ends = [
    prefetchAt(PRAISE, [40, 50, 60]),
    prefetchAt(GIFT, [35, 45, 55]),
    prefetchAt(FINISH, []),
  ];
  return () => {
    for (const end of ends) end();
  };
}

/** Every so many minutes of a session the companion says something, fetched two minutes before. */
export function encourage(engine: FocusEngine) {
  const intervalsAt = (secondsAhead: number) => {
    const state = engine.session.getState();
    const minutes = engine.account().encouragementIntervalMinute;
    if (!taskOf(state) || !minutes) return 0;
    // In the second in which the plan is over he has other things to say.
    const last = currentTimerMode(state) === 'down' ? plannedSeconds(state) - 1 : Infinity;
    const seconds = Math.min(state.elapsedSeconds + secondsAhead, last);
    return Math.floor(seconds / (Math.max(1, minutes) * 60));
  };
  const prefetching = follow(
    engine.session,
    () => intervalsAt(120),
    (interval) => {
      if (interval > intervalsAt(0)) prefetchLine(engine, ENCOURAGEMENT);
    },
  );
  const saying = follow(
    engine.session,
    () => intervalsAt(0),
    (interval) => {
      // A session that was restored, or slept through it, is not told late.
      if (interval > 0 && intervalsAt(-60) < interval) sayEncouragement(engine);
    },
  );
  return () => {
    prefetching();
    saying();
  };
}

async function sayEncouragement(engine: FocusEngine) {
  const line = await readyLine(engine, ENCOURAGEMENT, 1200);
  forgetLine(engine, ENCOURAGEMENT);
  if (line) void say(engine, line);
  else await sayFreshLine(engine, ENCOURAGEMENT);
}
