/*
 * Ties one talk to the life of a screen. Its effects keep the talk, choose a companion if the
 * route named none, and bootstrap it once the user's id has been refreshed. A chosen companion
 * goes into the store, which changes partnerId and so runs bootstrap again.
 */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useAuth } from '@/core/auth';
import type { PlanRoutes } from '@/core/routes';
import { createGoalTalk } from './app-goal-talk';
import { beginAnew, type GoalTalk, type GoalTalkState, type Partner } from './goal-talk';
import { keepTalk } from './keeping';
import { idOf } from './messages';
import { bootstrap } from './opening';

export const useGoalTalkState = <Value>(
  { state }: GoalTalk,
  pick: (state: GoalTalkState) => Value,
) => useStore(state, pick);

/** A talk that lives as long as its screen. */
export function useGoalTalk(params: PlanRoutes['GoalAICreate'], leave: () => void): GoalTalk {
  // Made on the first render only; later changes of params or leave do not reach it.
  const [talk] = useState(() => createGoalTalk(partnerOf(params), leave));
  const partnerId = useGoalTalkState(talk, ({ partner }) => partner?.id);
  const { userId, isReady } = useAuth();
  const isKnown = useUserRefreshed();

  // Has to stand before the next effect: React cleans up in this order, so the last write happens
  // while the talk is still there. After beginAnew, activeKey would be empty and nothing would be
  // written.
  useEffect(() => keepTalk(talk), [talk]);
  useEffect(() => {
    if (!talk.state.getState().partner) void chooseCompanion(talk);
    return () => void beginAnew(talk);
  }, [talk]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another user or companion has another talk
  useEffect(() => {
    // Without a partner bootstrap returns at once, so running before one is chosen does no harm.
    if (isReady && isKnown) void bootstrap(talk);
  }, [talk, partnerId, userId, isReady, isKnown]);

  return talk;
}

/** The talk is kept under the user's id, so that has to be right. */
function useUserRefreshed() {
  const { userId, isReady, refreshUser } = useAuth();
  const [refreshedFor, setRefreshedFor] = useState<string | null>();
  useEffect(() => {
    if (!isReady) return;
    let isOver = false;
    // A failed refresh counts as done too, or the talk would never open. If the id changes, the
    // effect runs again and the earlier answer is ignored.
    refreshUser()
      .catch(() => {})
      .then(() => isOver || setRefreshedFor(userId));
    return () => {
      isOver = true;
    };
  }, [isReady, userId, refreshUser]);
  // refreshedFor starts as undefined, so even a userId of null does not match before the first
  // refresh.
  return refreshedFor === userId;
}

function partnerOf(params: PlanRoutes['GoalAICreate']): Partner | null {
  const { initialSoulId, initialSoul } = params ?? {};
  const id = idOf(initialSoulId) ?? idOf(initialSoul?.id);
  if (!id) return null;
  return { id, nickname: initialSoul?.nickname ?? null, avatar: initialSoul?.avatar ?? null };
}

/** Opened without one: the first of the user's own. */
async function chooseCompanion({ state, server }: GoalTalk) {
  const answer = await server.soulList({ pageIndex: 1, pageSize: 2000 }).catch(() => null);
  const [first] = answer?.data ?? [];
  const id = idOf(first?.id);
  // The partner is looked up again after the wait, so that one set meanwhile is not replaced.
  if (!first || !id || state.getState().partner) return;
  state.setState({ partner: { id, nickname: first.nickname, avatar: first.avatar } });
}
