/*
 * Decides whether a companion may ask for permission to notify, and handles the answer. A visit
 * checks the state of the tab, the phone's permission and the stored record, and then either shows
 * a line cached earlier or fetches one for a later visit. Showing, accepting and declining all
 * write to storage, and those times hold back the next question. The time of asking is shared with
 * the plans, so either question delays this one.
 */
import type { AgentRecord } from '@/core/api/companions';
import { resolveSoulKey } from '@/core/companion-kinds';
import { cutText } from '@/core/cut-text';
import { getJson, getString, STORAGE_KEYS, setString, updateJson } from '@/core/storage';
import type { Home } from './home';

/** A companion asks whether it may call the user on time. */
export interface NotificationPrompt {
  /**
   * The status is the one read when the question was shown; accepting relies on it to choose
   * between the system's question and the settings.
   */
  prompt: { agent: AgentRecord; text: string; authorizationStatus: number } | null;
}

export const noPrompt: NotificationPrompt = { prompt: null };

/**
 * The first four fields limit how often the question comes, the cached ones hold the next line.
 * Nothing here lowers the count, so three showings are the end of it.
 */
interface PromptRecord {
  count?: number;
  lastShownAt?: number;
  lastSoulId?: string;
  dismissedUntil?: number;
  cachedSoulId?: string;
  cachedText?: string;
  cachedAgent?: AgentRecord;
  cachedAt?: number;
}

const DAY = 86_400_000;
const MOST_SHOWINGS = 3;
const LINE_LIFE_MS = 7 * DAY;
const LINE_LENGTH = 90;
const ASK_FOR_NOTIFICATIONS = 831;
const REFUSED = 1;

const RECORD = STORAGE_KEYS.notificationBenefitPromptState;
/** The plans ask for the same permission; neither may follow the other too soon. */
const PLANS_ASKED_AT = STORAGE_KEYS.planNotificationPermissionPromptAt;

const readRecord = async () => (await getJson<PromptRecord>(RECORD)) ?? {};
/**
 * Merges the returned fields over the record as it is stored at that moment, so the showing fields
 * and the cached line can be written separately without wiping each other.
 */
const remember = (fields: (stored: PromptRecord) => PromptRecord) =>
  updateJson<PromptRecord>(RECORD, (stored) => ({ ...stored, ...fields(stored ?? {}) }));
const rememberAsking = () => setString(PLANS_ASKED_AT, String(Date.now()));

const isDisabled = (status: number) => status === 0 || status === REFUSED;

/** Asked again after every wait: meanwhile the user may have left the tab or begun a session. */
export function mayAsk({ state, account }: Home) {
  const { inFront, loading, starting, prompt, plansLoaded, plans } = state.getState();
  const atHome = inFront && !loading && !starting && !prompt;
  return Boolean(account().token && atHome && plansLoaded && plans.length);
}

/** Asks in the words of the companion whom the user focused with last, if it is time for it. */
export const maybeAskForNotifications = onceForEachHome(async (home, defaultName) => {
  if (!mayAsk(home)) return;
  // Kept to notice after the waits below that somebody else has signed in.
  const { token } = home.account();
  const now = Date.now();
  const [record, plansAskedAt, status] = await Promise.all([
    readRecord(),
    getString(PLANS_ASKED_AT),
    home.push.getPushAuthorizationStatus(),
  ]);
  // A missing time turns into a number that is not above zero, which counts as never asked.
  if (!isDisabled(status) || !isTimeToAsk(record, Number(plansAskedAt), now)) return;

  const agent = await lastFocusedAgent(home, defaultName);
  if (!agent) return;
  const { cachedAgent, cachedSoulId, cachedAt = 0 } = record;
  const text = freshLine(record, agent, now);
  // A line that was fetched a moment ago waits for the next visit.
  if (!text || !cachedAgent || cachedAt >= home.state.getState().inFrontSince) {
    // Not awaited, so this run ends while the line is still being fetched. If a fresh line is
    // merely too new for this visit, the preparation finds it and sends no request.
    return void prepareLine(home, defaultName);
  }
  if (!mayAsk(home) || home.account().token !== token) return;
  // Written before the prompt is shown: if storage fails, the run stops here and no uncounted
  // question appears.
  await Promise.all([
    remember(({ count = 0 }) => ({
      count: count + 1,
      lastShownAt: Date.now(),
      lastSoulId: cachedSoulId,
    })),
    rememberAsking(),
  ]);
  home.state.setState({ prompt: { agent: cachedAgent, text, authorizationStatus: status } });
});

function isTimeToAsk(record: PromptRecord, plansAskedAt: number, now: number) {
  const { count = 0, dismissedUntil = 0, lastShownAt = 0 } = record;
  // A time of 0 means never. The limit itself is already outside: exactly 24 hours after a
  // showing, the one-day wait is over.
  const within = (time: number, days: number) => time > 0 && now - time < days * DAY;
  return (
    count < MOST_SHOWINGS &&
    now >= dismissedUntil &&
    !within(lastShownAt, 1) &&
    !within(plansAskedAt, 2)
  );
}

/**
 * The wrapper is used here while the module loads, which works only because it is a hoisted
 * function declaration; as a const further down it would throw.
 */
const prepareLine = onceForEachHome(async (home, defaultName) => {
  const { plansLoaded, plans } = home.state.getState();
  if (!home.account().token || !plansLoaded || !plans.length) return;
  const [record, status] = await Promise.all([
    readRecord(),
    home.push.getPushAuthorizationStatus(),
  ]);
  if (!isDisabled(status) || (record.count ?? 0) >= MOST_SHOWINGS) return;
  const agent = await lastFocusedAgent(home, defaultName);
  // Saves the request while this companion's line is still usable; another companion's line does
  // not count and gets replaced.
  if (!agent || freshLine(record, agent, Date.now())) return;

  const { text } = await home.server.poke({
    userId: home.account().userId ?? undefined,
    soulId: agent.id ?? agent.modelId,
    interactionType: ASK_FOR_NOTIFICATIONS,
    hideToast: 1,
    timeout: 8,
    streamAudio: false,
  });
  const cachedText = normalizeNotificationBenefitText(text);
  // An empty answer leaves the old record alone, so a later visit tries again.
  if (!cachedText) return;
  await remember(() => ({
    cachedSoulId: resolveSoulKey(agent),
    cachedText,
    cachedAgent: agent,
    cachedAt: Date.now(),
  }));
});

async function lastFocusedAgent({ homeland, account }: Home, defaultZorbelNickname: string) {
  const action = await homeland.refreshHomelandAction({ ...account(), defaultZorbelNickname });
  return resolveSoulKey(action.lastFocusedOwnAgent) ? action.lastFocusedOwnAgent : null;
}

/** This companion's stored line, unless it has become too old. */
function freshLine(
  { cachedSoulId, cachedText, cachedAt }: PromptRecord,
  agent: AgentRecord,
  now: number,
) {
  const fresh = typeof cachedAt === 'number' && now - cachedAt < LINE_LIFE_MS;
  // The key must be made the same way as when the line was stored, or no line would ever match.
  return fresh && cachedSoulId === resolveSoulKey(agent)
    ? normalizeNotificationBenefitText(cachedText)
    : '';
}

export function normalizeNotificationBenefitText(value: unknown) {
  const text = String(value ?? '')
    .replace(/^[\s"'“”‘’]+|[\s"'“”‘’]+$/g, '')
    .replace(/\s+/g, ' ');
  // Length is measured after trimming and collapsing spaces, and the dots come on top of the 90.
  return text.length > LINE_LENGTH ? `${cutText(text, LINE_LENGTH)}...` : text;
}

export async function acceptNotifications({ state, push }: Home) {
  // Has to be read before the prompt is cleared, which throws the status away.
  const status = state.getState().prompt?.authorizationStatus;
  state.setState(noPrompt);
  await rememberAsking().catch(() => {});
  // Who has refused once is not asked by the system again.
  const refused =
    status === REFUSED ||
    (!(await push.requestPushAuthorization({ forcePrompt: true })) &&
      (await push.getPushAuthorizationStatus()) === REFUSED);
  // Reached when the status was 1 already, or when the question just now turned it into 1. If it
  // stays 0, the settings are not opened.
  if (refused) await push.openAppNotificationSettings();
}

export async function declineNotifications({ state }: Home) {
  state.setState(noPrompt);
  // The prompt is gone already, so a failing write is swallowed and does not keep the other from
  // finishing.
  await Promise.allSettled([
    remember(() => ({ dismissedUntil: Date.now() + 7 * DAY })),
    rememberAsking(),
  ]);
}

/** A second run while the first is at work does nothing, and nobody hears of a failure. */
function onceForEachHome(work: (home: Home, defaultName: string) => Promise<void>) {
  // Each wrapped function has a set of its own, so a line can be prepared while the asking run is
  // still busy. Homes are told apart by object identity.
  const busy = new WeakSet<Home>();
  return async (home: Home, defaultName: string) => {
    if (busy.has(home)) return;
    busy.add(home);
    // Catching comes before the release, so a failed run does not block this home for good.
    await work(home, defaultName).catch(() => {});
    busy.delete(home);
  };
}
