/*
 * Starts a focus session from a plan. `startPlanFocus` first refuses a plan without a task or a
 * companion, then looks up the task's media, stores the task under the companion's key and only
 * then navigates. The store has to come before the navigation, because the focus screen takes its
 * task from there.
 */
import type * as api from '@/core/api';
import type { PlanLog, TargetMedia } from '@/core/api';
import type { AuthState } from '@/core/auth';
import type { navigate } from '@/core/navigation';
import type { RouteAgent } from '@/core/routes';
import { buildFocusLastTargetKey, setJson } from '@/core/storage';
import { t } from '@/core/texts';
import { within } from '@/core/waiting';

export interface FocusStart {
  account(): Pick<AuthState, 'userId'>;
  server: Pick<typeof api, 'getTargetVideo'>;
  navigate: typeof navigate;
  alert(title: string, message?: string): void;
}

const MEDIA_MS = 800; // the focus screen fetches the picture again

/** Opens a session for a plan's task, which counts for the plan. */
export async function startPlanFocus(
  { account, server, navigate, alert }: FocusStart,
  plan: PlanLog,
  agent: RouteAgent = agentOf(plan),
) {
  const { id, soulId, targetId, target } = plan;
  if (!targetId || !target) return alert(t('暂无任务'));
  if (!soulId) return alert(t('暂无角色'));

  const { userId } = account();
  // Without a signed-in user no request is made; missing media end up as empty strings below.
  const media: Partial<TargetMedia> | null = userId
    ? await within(MEDIA_MS, server.getTargetVideo({ userId, soulId, targetId }))
    : null;
  const last = {
    id: targetId,
    name: target,
    preview: media?.preview ?? '',
    video: media?.video ?? '',
  };
  // A rejected write becomes false, so it ends the start quietly instead of reaching the caller as
  // an error.
  const kept = await setJson(buildFocusLastTargetKey(soulId), last).then(
    () => true,
    () => false,
  );
  // The focus screen would open with another task.
  if (!kept) return;
  navigate('FocusLoading', {
    agent,
    launchNonce: Date.now(),
    focusPlanLogId: id ?? null,
    focusPlanTargetId: targetId,
  });
}

/**
 * Can serve as a default parameter further up, because defaults are evaluated at the call, when
 * this constant already exists.
 */
const agentOf = ({ soulId, soulNickname, soulAvatar }: PlanLog): RouteAgent => ({
  id: soulId,
  nickname: soulNickname,
  avatar: soulAvatar,
});
