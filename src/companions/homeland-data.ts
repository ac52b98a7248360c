/*
 * Fetches the focus status and the user's own companions, and remembers each for the session that
 * asked. Every refresh goes through a slot that notes the token before loading and keeps the
 * result only if the token is still the same. The cached getters compare tokens again, so a value
 * disappears from view as soon as the session changes. The preload starts these refreshes together
 * with the metrics.
 */
import { type AgentRecord, soulList } from '@/core/api/companions';
import { type FocusStatus, getFocusStatus, taskList } from '@/core/api/statistics';
import { isDefaultCompanionName } from '@/core/companion-kinds';
import { getSession } from '@/core/request';
import { refreshHomelandMetrics } from './homeland-metrics';

/** What recent focus days tell; absent where the server doesn't know. */
export type HomelandFocusStatus = Partial<FocusStatus> & Pick<FocusStatus, 'streakDays'>;

export interface HomelandAction {
  /** Without the copy of the default companion. */
  ownAgents: AgentRecord[];
  /**
   * null when none of the fetched tasks belongs to one of ownAgents.
   */
  lastFocusedOwnAgent: AgentRecord | null;
}

export interface HomelandUser {
  token?: string | null;
  userId?: string | number | null;
  /** The default companion's name in the app's language. */
  defaultZorbelNickname?: string;
}

/**
 * One object shared by all such answers, so callers must not change its list.
 */
const nobodysAction: HomelandAction = { ownAgents: [], lastFocusedOwnAgent: null };

/** Keeps what a session has learnt, and nothing that another one asked for. */
function sessionSlot<Value>() {
  // The token lies beside the value, so nothing has to be cleared when a user signs out.
  let held: { token: string | null | undefined; value: Value } | null = null;
  const current = () => getSession().token;
  return {
    get: () => (held && held.token === current() ? held.value : null),
    async fill(load: () => Promise<Value>) {
      // Must be read before the wait; read afterwards it would match any session. A load that
      // fails leaves the earlier value in place.
      const token = current();
      const value = await load();
      // The caller still gets a value that came too late; it just isn't kept.
      if (token === current()) held = { token, value };
      return value;
    },
  };
}

const status = sessionSlot<HomelandFocusStatus>();
const action = sessionSlot<HomelandAction>();

export const getCachedHomelandFocusStatus = status.get;
export const getCachedHomelandAction = action.get;

export const refreshHomelandFocusStatus = () =>
  status.fill(async () => normalizeFocusStatus(await getFocusStatus()));

function normalizeFocusStatus(told: FocusStatus): HomelandFocusStatus {
  const { focusedToday } = told;
  return {
    focusedToday: typeof focusedToday === 'boolean' ? focusedToday : undefined,
    streakDays: wholeNumber(told.streakDays) ?? 0,
    daysSinceLastFocus: wholeNumber(told.daysSinceLastFocus),
  } satisfies Record<keyof FocusStatus, unknown>;
}

/**
 * Text, NaN and missing values give undefined, 7.9 gives 7 and -3.5 gives 0. Only streakDays turns
 * undefined into 0, because its type demands a number.
 */
const wholeNumber = (value: unknown) =>
  Number.isFinite(value) ? Math.max(0, Math.floor(value as number)) : undefined;

/** The user's own companions, and the one they focused with last. */
export const refreshHomelandAction = (user: HomelandUser) => action.fill(() => loadAction(user));

async function loadAction({ token, userId, defaultZorbelNickname }: HomelandUser) {
  // null becomes 0 and 'x' becomes NaN; the next line turns both away before any request.
  const owner = Number(userId);
  if (!token || !(owner > 0 && Number.isFinite(owner))) return nobodysAction;
  const [souls, tasks] = await Promise.all([
    soulList({ pageIndex: 1, pageSize: 2000 }),
    taskList({ pageIndex: 1, pageSize: 100, owner }),
  ]);

  const ownAgents = (souls.data ?? []).filter(({ nickname }) => {
    const name = (nickname ?? '').trim();
    return name !== defaultZorbelNickname && !isDefaultCompanionName(name);
  });
  // A task may name a companion by id or by modelId, as number or text, so both are entered as
  // text. Where two companions share a key, the later one holds it.
  const byKey = new Map<string, AgentRecord>();
  for (const agent of ownAgents) {
    for (const key of [agent.id, agent.modelId]) byKey.set(String(key ?? ''), agent);
  }
  // Companions lacking an id or modelId were entered under '', and a task without a soulId looks
  // there too; without this line the two would match.
  byKey.delete('');
  // The first match in the server's order of tasks wins.
  const focusedWith = (tasks.data ?? []).map(({ soulId }) => byKey.get(String(soulId ?? '')));
  return { ownAgents, lastFocusedOwnAgent: focusedWith.find(Boolean) ?? null };
}

interface PreloadOptions extends HomelandUser {
  includeFocusStatus?: boolean;
  includeMetrics?: boolean;
  includeAction?: boolean;
}

/** Fetches ahead what other screens will show at once. Nobody hears of a failure. */
export async function preloadHomelandData({
  includeFocusStatus = true,
  includeMetrics = true,
  includeAction = true,
  ...user
}: PreloadOptions) {
  // allSettled waits for all three and never rejects, so one failure doesn't keep the others from
  // filling their slots.
  await Promise.allSettled([
    includeFocusStatus && user.token ? refreshHomelandFocusStatus() : null,
    includeMetrics ? refreshHomelandMetrics() : null,
    includeAction ? refreshHomelandAction(user) : null,
  ]);
}
