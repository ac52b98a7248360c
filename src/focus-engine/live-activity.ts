/*
 * Keeps the phone's live activity in step with the focus session. One follower starts it for a
 * preparation or session and closes it when no work goes on; a second sends updates while the
 * session runs or rests. Both build their payload from the session state at the moment of sending,
 * so a late call still tells the present. At the end concludeLiveActivity either stops the
 * activity or leaves its last word standing. In the second case a flag in the session state lets
 * clearLeftLiveActivity remove it later.
 */
import { apiBaseUrl } from '@/core/settings/environment';
import { t } from '@/core/texts';
import { pause } from '@/core/waiting';
import type { FocusLiveActivityPayload } from '@/platform/focus-mode-bridge';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { normalizeLiveActivityAvatar, resolveAvatarFetchSource, tokenFor } from './media';
import type { FocusSession, TimerMode } from './session';
import { currentTimerMode, isWorking, plannedSeconds, taskOf } from './stage';
import { formatFocusTimeRange } from './texts';

const ENDED_WELL = 2;
const ENDED = 3;

/**
 * The sign tells the direction and the size tells rest: a running count-down gives 1, a resting
 * count-up gives 10 * -1 = -10.
 */
export const resolveLiveActivityState = (timerMode: TimerMode, resting: boolean) =>
  (resting ? 10 : 1) * (timerMode === 'up' ? -1 : 1);

/** What the lock screen tells of the session; it counts by itself from `startedAtMs`. */
function liveActivityOf(
  { session, account, now }: FocusEngine,
  changes: Partial<FocusLiveActivityPayload> = {},
): FocusLiveActivityPayload {
  const state = session.getState();
  const { agent, stage } = state;
  const task = taskOf(state);
  const rest = stage.is === 'resting' ? stage.rest : null;
  // At least one second, so `minute` below never falls under 1, even for an empty plan.
  const planned = Math.max(1, plannedSeconds(state));
  // A preparation has no start yet, so its end stands in and the clock begins where the session
  // will.
  const startedAtMs = task?.startedAt ?? (stage.is === 'preparing' ? stage.untilMs : now());
  const avatarRaw = resolveAvatarFetchSource(agent);
  // Elapsed time is capped at the plan: 1600 seconds of 1500 are sent as 1500, with minute 25.
  // During a rest the start moves on by the granted seconds, so 300 seconds of rest turn 10:00
  // into 10:05. `changes` comes last and overrides what the state says.
  return {
    taskId: task?.id,
    apiBaseUrl: apiBaseUrl(),
    nickName: agent?.nickname ?? '',
    targetName: (task?.target ?? state.target) || t('专注中'),
    desc: describe(state),
    avatar: normalizeLiveActivityAvatar(avatarRaw),
    avatarRaw,
    avatarToken: tokenFor(avatarRaw, account().token),
    state: resolveLiveActivityState(currentTimerMode(state), rest !== null),
    minute: Math.ceil(planned / 60),
    second: Math.min(state.elapsedSeconds, planned),
    startedAtMs,
    durationSeconds: planned,
    restEndAtMs: rest?.endAtMs,
    resumeStartedAtMs: rest ? startedAtMs + rest.grantedSeconds * 1000 : undefined,
    time: formatFocusTimeRange(startedAtMs, planned),
    ...changes,
  };
}

function describe({ stage, latestLine }: FocusSession) {
  if (stage.is === 'preparing' || stage.is === 'starting') return t('准备中，5秒后开始专注');
  if (stage.is === 'resting') return t('休息中，倒计时结束自动恢复专注');
  return latestLine || t('保持专注，继续前进。');
}

const isOn = ({ stage }: FocusSession) => stage.is !== 'idle' && stage.is !== 'ending';

/** One activity for each preparation and each session, with news for every line and rest. */
export function keepLiveActivity(engine: FocusEngine) {
  const { session, phone } = engine;
  if (!phone.hasLiveActivity()) return () => {};

  const starting = follow(
    session,
    (state) => isOn(state) && [taskOf(state)?.id, state.agent?.avatar],
    (wanted) => {
      if (!wanted) return;
      const stopTrying = startWithRetries(engine);
      return () => {
        // Retries stop first, or one still waiting could bring the activity back after it was
        // closed.
        stopTrying();
        // An end says its own last word.
        if (!isWorking(session.getState())) void phone.stopFocusLiveActivity(closing());
      };
    },
  );
  const updating = follow(
    session,
    (state) => {
      const { stage, appState, latestLine, elapsedSeconds } = state;
      if (stage.is !== 'running' && stage.is !== 'resting') return null;
      const until = stage.is === 'resting' ? stage.rest.endAtMs : '';
      // Changes once in fifteen seconds: 30 to 44 give 2, and 45 gives 3. Without the rounding
      // every tick would be news.
      const everySoOften = Math.floor(elapsedSeconds / 15);
      return [appState, stage.task.startedAt, until, everySoOften, latestLine];
    },
    (news) => {
      if (!news) return;
      phone.updateFocusLiveActivity(liveActivityOf(engine)).then((shown) => {
        // The session may have ended while the phone was answering, so only one still under way
        // gets a new activity.
        if (!shown && isOn(session.getState())) {
          void phone.startFocusLiveActivity(liveActivityOf(engine));
        }
      });
    },
  );
  return () => {
    starting();
    updating();
  };
}

function startWithRetries(engine: FocusEngine) {
  let over = false;
  const start = async () => {
    // Up to four tries with 1.2 seconds after each failure. The flag is read between tries, so a
    // call already sent is not called back.
    for (let tries = 0; tries < 4 && !over; tries++) {
      if (await engine.phone.startFocusLiveActivity(liveActivityOf(engine))) return;
      await pause(1200);
    }
  };
  void start();
  return () => {
    over = true;
  };
}

const closing = (): FocusLiveActivityPayload => ({
  state: ENDED,
  minute: 1,
  second: 0,
  desc: t('专注结束'),
  targetName: t('专注中'),
});

/** The session is over: the activity goes, or tells so until the person is back. */
export async function concludeLiveActivity(engine: FocusEngine, success: boolean, clear: boolean) {
  const { session, phone } = engine;
  if (!phone.hasLiveActivity()) return;
  // Built before the first wait, while the state can still describe the session that ended.
  const last = liveActivityOf(engine, {
    state: success ? ENDED_WELL : ENDED,
    desc: t('专注结束'),
  });
  if (!clear) {
    session.setState({ liveActivityLeft: true });
    return void phone.updateFocusLiveActivity(last);
  }
  await phone.stopFocusLiveActivity(last);
  // Some systems show the last update again after the stop.
  setTimeout(() => {
    // A session begun within these 240 ms keeps its activity.
    if (!taskOf(session.getState())) void phone.stopFocusLiveActivity(closing());
  }, 240);
}

export function clearLeftLiveActivity({ session, phone }: FocusEngine) {
  if (!session.getState().liveActivityLeft || isWorking(session.getState())) return;
  // Taken back before the stop, so a second call finds nothing to do.
  session.setState({ liveActivityLeft: false });
  void phone.stopFocusLiveActivity(closing());
}
