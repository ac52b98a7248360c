import { t } from '@/core/texts';
import {
  fetchAvatarBase64,
  formatRebateDuration,
  getRebateUnlockState,
  keepPhone,
  lendPhone,
  type RebateUnlockState,
  returnUnlockEarly as returnToCompanion,
} from '@/focus-engine';
import { appState } from '@/platform/app-state';
import {
  dressPhone,
  loadRebateModeSession,
  modeOf,
  type RebateMode,
  readPhone,
  whileBusy,
} from './rebate-mode';

/** The phone wakes up for a purpose and a time. */
export const startTemporaryUnlock = (rebate: RebateMode, purpose: string, seconds: number) =>
  whileBusy(rebate, async () => {
    const { engine, state } = rebate;
    const { creditSeconds } = state.getState();
    if (modeOf(state.getState()) !== 'locked' || creditSeconds === 0) return;
    const taskId = `rebate-${engine.now()}`;
    engine.track('temporary_unlock_start', { taskId, creditSeconds, sceneType: 'locked' });
    const success = await lendPhone(engine, seconds, purpose);
    const reason = success ? 'started' : 'native_start_failed';
    engine.track('temporary_unlock_result', { taskId, durationSeconds: seconds, success, reason });
    await readPhone(rebate);
    if (!success) return engine.screen.ask(t('解锁失败'), t('请稍后重试'));
    void loadRebateModeSession(rebate, { unlockPurpose: purpose, unlockDurationSeconds: seconds });
  });

/** Back to bed before its time: what is left comes back as credit. */
export const returnUnlockEarly = (rebate: RebateMode) =>
  whileBusy(rebate, async () => {
    if (!rebate.state.getState().unlock) return;
    await returnToCompanion(rebate.engine);
    await settle(rebate, t('用户手动结束临时解锁，剩余时长已返还'));
  });

async function settle(rebate: RebateMode, relockReason: string) {
  void rebate.engine.phone.hideFocusMiniOverlay();
  await dressPhone(rebate);
  await readPhone(rebate);
  void loadRebateModeSession(rebate, { relockReason });
}

/** Once a second: the time that is left, and at its end the lock. */
async function pollUnlockExpiry(rebate: RebateMode) {
  const { engine, state } = rebate;
  const before = state.getState().unlock;
  if (!before || state.getState().busy) return;
  const unlock = await getRebateUnlockState(before.remainingSeconds);
  // Whoever gives the phone back just now has the word.
  if (state.getState().unlock !== before || state.getState().busy) return;
  state.setState({ unlock: unlock.active ? unlock : null });
  if (!unlock.active) {
    await keepPhone(engine);
    await settle(rebate, relockPrompt(before));
  } else if (unlock.endAtMs !== before.endAtMs) {
    await keepPhone(engine); // the clock was set back, and the phone's own goes by it
  }
}

/** Tells the companion what the phone was needed for. */
const relockPrompt = ({ purpose, reservedSeconds }: RebateUnlockState) =>
  t(
    '临时解锁时间已结束。用户这次解锁手机的目的是“{{var0}}”，解锁时长为 {{var1}}（{{var2}} 秒）。你已经重新接管手机并锁定非白名单 App。请用角色自己的口吻提醒用户回来继续专注。',
    { var0: purpose, var1: formatRebateDuration(reservedSeconds), var2: reservedSeconds },
  );

/** The poll lives as long as the screen, and so does the clock over other apps. */
export function watchUnlock(rebate: RebateMode) {
  const timer = setInterval(() => void pollUnlockExpiry(rebate).catch(() => {}), 1000);
  const stop = appState.onChange((now) => {
    if (now === 'background') void showUnlockOverlay(rebate);
    if (now !== 'active') return;
    void rebate.engine.phone.hideFocusMiniOverlay();
    void pollUnlockExpiry(rebate).catch(() => {});
  });
  return () => {
    clearInterval(timer);
    stop();
  };
}

async function showUnlockOverlay({ engine, state, params, name }: RebateMode) {
  const avatarBase64 = await fetchAvatarBase64(params.agent, engine.account().token);
  const { unlock, line } = state.getState();
  const seconds = Math.ceil(((unlock?.endAtMs ?? 0) - engine.now()) / 1000);
  if (!unlock || seconds <= 0 || appState.current() !== 'background') return;
  const time = formatRebateDuration(unlock.reservedSeconds);
  const message = line || t('{{var0}}，{{var1}}', { var0: unlock.purpose, var1: time });
  await engine.phone.showFocusMiniOverlay({
    title: name,
    message,
    resumeMessage: message,
    avatarBase64: avatarBase64 ?? '',
    seconds,
    mode: 'down',
    paused: false,
    prepareUntilMs: 0,
  });
}
