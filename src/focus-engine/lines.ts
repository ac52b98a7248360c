import type { PokeRequest } from '@/core/api';
import { pause } from '@/core/waiting';
import type { FocusEngine } from './engine';
import { type Saying, say } from './say';
import type { CompanionLine } from './session';
import { companionId, taskOf } from './stage';
import { isTransportFailure } from './texts';

export type LineRequest = Pick<PokeRequest, 'timeout' | 'streamAudio' | 'restMinutes'>;

/** A line for a later moment. Null when there is none: the caller has words of its own. */
export async function fetchCompanionLine(
  engine: FocusEngine,
  interactionType: number,
  request: LineRequest = {},
) {
  const isOver = watchSession(engine);
  const line = await ask(engine, interactionType, { ...request, focusDialogueVisible: false });
  if (line && !isOver()) noteForShield(engine, line);
  return line;
}

interface FreshLine extends LineRequest, Saying {
  /** How long to let other lines go first that are on their way. */
  waitIfPendingMs?: number;
}

/** A line that is said as soon as it comes. Null when none was said, for whatever reason. */
export async function sayFreshLine(
  engine: FocusEngine,
  interactionType: number,
  { typed, heard, counted, waitIfPendingMs = 0, ...request }: FreshLine = {},
) {
  const isOver = watchSession(engine);
  await otherFreshLines(engine, waitIfPendingMs);
  if (isOver()) return null;
  countVisibleFetch(engine, 1);
  const line = await ask(engine, interactionType, { ...request, focusDialogueVisible: true });
  if (isOver()) return null;
  countVisibleFetch(engine, -1);
  if (line) void say(engine, line, { typed, heard, counted });
  return line;
}

/** What was asked for one session must not be said, nor counted, at its end or in the next. */
function watchSession({ session }: FocusEngine) {
  const { visit, ...asked } = session.getState();
  const id = taskOf(asked)?.id;
  const wasEnding = asked.stage.is === 'ending';
  return () => {
    const state = session.getState();
    const isSame = state.visit === visit && taskOf(state)?.id === id;
    return !isSame || (state.stage.is === 'ending') !== wasEnding;
  };
}

export const saysSomething = (line: CompanionLine | null): line is CompanionLine =>
  Boolean(line?.text?.trim() || line?.audio || line?.audioStreamPath);

/** While one is on its way, lines that may wait let it go first. */
export const countVisibleFetch = ({ session }: FocusEngine, by: number) =>
  session.setState(({ visibleFetches }) => ({ visibleFetches: Math.max(0, visibleFetches + by) }));

async function otherFreshLines({ session }: FocusEngine, patienceMs: number) {
  for (let waited = 0; waited < patienceMs; waited += 60) {
    if (session.getState().visibleFetches === 0) return;
    await pause(60);
  }
}

/** A short wait that was in vain is worth one longer try. */
async function ask(
  { session, server, account }: FocusEngine,
  interactionType: number,
  request: LineRequest & Pick<PokeRequest, 'focusDialogueVisible'>,
): Promise<CompanionLine | null> {
  const soulId = companionId(session.getState());
  if (!soulId) return null;
  const send = (timeout = request.timeout) =>
    server.poke({
      ...request,
      userId: account().userId || undefined,
      soulId,
      interactionType,
      streamAudio: Boolean(request.streamAudio),
      taskId: taskOf(session.getState())?.id,
      chatLog: session.getState().logIds.join(','),
      timeout,
    });
  const { timeout = 0 } = request;
  try {
    const reply = await send().catch((error) => {
      if (!timeout || timeout > 6 || !isTransportFailure(error)) throw error;
      return send(Math.max(10, Math.floor(2 * timeout)));
    });
    return reply && { ...reply, interactionType };
  } catch {
    return null;
  }
}

/** Over a restricted app the companion says the newest line there is, shown here or not. */
function noteForShield({ session }: FocusEngine, { text }: CompanionLine) {
  const state = session.getState();
  if (taskOf(state) && state.focusMode > 0 && text?.trim()) {
    session.setState({ shieldMessage: text.trim() });
  }
}
