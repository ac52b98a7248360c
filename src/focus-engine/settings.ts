/*
 * Moves the choices for a focus session between storage and the session store. Loading reads
 * storage first and then writes the store, while the mode chooser and the task sheet set the store
 * first and save afterwards. Stored values are checked on the way in: minutes against the list of
 * durations, a mode against the groups that still exist. Rebate mode overrides the stored mode and
 * group for as long as it is on.
 */
import type { Id } from '@/core/api';
import type { FocusModeSelectionResult } from '@/core/routes';
import { STORAGE_KEYS } from '@/core/storage';
import { t } from '@/core/texts';
import { type FocusMode, HAND_OVER } from '@/rules/focus-mode';
import { getRebateModeEnabled, getRebateModeGroupId } from './credit';
import type { FocusEngine } from './engine';
import { keepLastTarget } from './last-target';
import { normalizeTargetMediaPair } from './media';
import { ensureFocusAuthorization } from './preparation';
import type { FocusWhitelistGroup, TimerMode } from './session';
import { isWorking } from './stage';

/** 5 to 120 minutes; in debug mode a session of one minute too. */
export const getFocusDurationOptions = (debug: boolean) => [
  ...(debug ? [1] : []),
  ...Array.from({ length: 24 }, (_, index) => (index + 1) * 5),
];

export interface FocusSettings {
  target: string;
  targetId: Id | null;
  durationMinutes: number;
  timerMode: TimerMode;
  targetPreview: string;
  targetVideo: string;
}

/** What was chosen last time; it must not touch a session that was restored meanwhile. */
export async function loadSettings({ session, storage }: FocusEngine) {
  const [debug, minutes, mode] = await Promise.all([
    storage.getJson<unknown>(STORAGE_KEYS.debugEnabled),
    storage.getString(STORAGE_KEYS.focusDurationMinutes),
    storage.getString(STORAGE_KEYS.focusTimerMode),
  ]);
  // Only a stored `true` turns debug on. It is set ahead of the check below, so it reaches a
  // restored session as well.
  const debugEnabled = debug === true;
  session.setState({ debugEnabled });
  // Checked after the reads, not before them, because a session may begin while they are awaited.
  if (isWorking(session.getState())) return;
  // A missing value becomes 0 and a word becomes NaN. Neither is in the list, so the store keeps
  // its minutes. '25' passes; '1' passes in debug mode only.
  const durationMinutes = Number(minutes);
  if (getFocusDurationOptions(debugEnabled).includes(durationMinutes)) {
    session.setState({ durationMinutes });
  }
  if (mode === 'up' || mode === 'down') session.setState({ timerMode: mode });
}

export async function loadGroups({ session, storage }: FocusEngine) {
  const [rebateModeEnabled, rebateGroupId, stored, groupId, modeText] = await Promise.all([
    getRebateModeEnabled(),
    getRebateModeGroupId(),
    storage.getJson<FocusWhitelistGroup[]>(STORAGE_KEYS.focusWhitelistGroups),
    storage.getString(STORAGE_KEYS.focusWhitelistGroupId),
    storage.getString(STORAGE_KEYS.focusMode),
  ]);
  const groups = Array.isArray(stored) ? stored : [];
  // A group that was deleted since it was chosen counts as none, which also takes mode 3 away in
  // `modeOf`.
  const chosenGroupId = groups.some(({ id }) => id === groupId) ? groupId : null;
  session.setState({
    groups,
    rebateModeEnabled,
    activeGroupId: rebateModeEnabled ? rebateGroupId : chosenGroupId,
    focusMode: rebateModeEnabled ? HAND_OVER : modeOf(modeText, chosenGroupId),
  });
}

/** The phone is the person's own again, and no mode is chosen for the next session. */
export async function leaveRebateMode({ session, storage }: FocusEngine) {
  // The store changes before the writes, and `allSettled` keeps a failed write from rejecting or
  // from hiding the result of the other.
  session.setState({
    rebateModeEnabled: false,
    roleMessage: '',
    focusMode: 0,
    activeGroupId: null,
  });
  await Promise.allSettled([
    storage.setString(STORAGE_KEYS.focusMode, '0'),
    storage.setString(STORAGE_KEYS.focusWhitelistGroupId, ''),
  ]);
}

function modeOf(text: string | null, groupId: string | null): FocusMode {
  // The text '0' is truthy and stays mode 0. Only without a text does the group decide: null with
  // a group gives 3, null without one gives 0.
  const mode = text ? Number(text) : groupId ? 3 : 0;
  // Mode 3 means nothing without its group, so '3' with a deleted group falls back to 0, as does
  // an unknown '7'.
  const isKnown = [0, 1, 2, 3].includes(mode) && (mode !== 3 || groupId);
  return isKnown ? (mode as FocusMode) : 0;
}

/** What the mode chooser answers. */
export async function applyModeSelection(engine: FocusEngine, result: FocusModeSelectionResult) {
  const { session, storage, screen } = engine;
  const focusMode = result.type === 'preset' ? result.mode : 3;
  const activeGroupId = result.type === 'group' ? result.groupId : null;
  // Mode 0 restricts nothing and needs no authorization. After a refusal nothing has been written,
  // so the earlier choice stands.
  if (focusMode > 0 && !(await ensureFocusAuthorization(engine))) return;
  session.setState({ focusMode, activeGroupId });
  try {
    await Promise.all([
      storage.setString(STORAGE_KEYS.focusMode, String(focusMode)),
      storage.setString(STORAGE_KEYS.focusWhitelistGroupId, activeGroupId ?? ''),
    ]);
  } catch {
    screen.toast(t('操作失败'));
  }
}

/** What the task sheet answers. */
export function applyFocusSettings(engine: FocusEngine, settings: FocusSettings) {
  const { session, storage, screen } = engine;
  // `kickstartAfterTarget` has to be read before the store is written below, as that write clears
  // it.
  const { debugEnabled, kickstartAfterTarget, agent } = session.getState();
  const { target, targetId, timerMode } = settings;
  const media = normalizeTargetMediaPair(settings.targetPreview, settings.targetVideo);
  const options = getFocusDurationOptions(debugEnabled);
  // Minutes outside the list become the shortest choice: 7 turns into 5, or into 1 in debug mode.
  const durationMinutes = options.includes(settings.durationMinutes)
    ? settings.durationMinutes
    : options[0]!;
  session.setState({
    target,
    targetId,
    timerMode,
    durationMinutes,
    targetPreview: media.preview,
    targetVideo: media.video,
    targetSheetVisible: false,
    kickstartAfterTarget: false,
  });

  keepLastTarget(engine, { id: targetId, name: target, ...media });
  Promise.all([
    storage.setString(STORAGE_KEYS.focusDurationMinutes, String(durationMinutes)),
    storage.setString(STORAGE_KEYS.focusTimerMode, timerMode),
  ]).catch(() => {});
  // Without a companion's id there is nobody to open the kickstart with. It gets the target
  // trimmed, while the store keeps it as entered.
  if (kickstartAfterTarget && agent?.id) {
    screen.navigate('FocusKickstart', { agent, target: target.trim(), targetId, mode: 'start' });
  }
}
