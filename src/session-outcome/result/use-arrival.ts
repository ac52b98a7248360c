import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { FocusTaskUpdateResult } from '@/core/api';
import { refreshUser } from '@/core/auth';
import type { FocusResultParams } from '@/core/routes';
import { isInvitationDue, settleResult } from './arrival';

/** Settles the end of a session, once for every result that is opened. */
export function useArrival(params: FocusResultParams) {
  const [invitation, setInvitation] = useState(false);
  const [earned, setEarned] = useState<Partial<FocusTaskUpdateResult> | null>(null);
  const [balanced, setBalanced] = useState(false);
  const settling = useRef<Promise<unknown>>(undefined);

  const arrive = useEffectEvent(() => {
    let isHere = true;
    const settled = settleResult(params);
    settling.current = settled;
    const refreshAfter = async () => {
      const gain = await settled;
      if (!isHere) return;
      setEarned(gain);
      await refreshUser();
    };
    refreshAfter()
      .catch(() => {}) // the old balance still serves
      .finally(() => isHere && setBalanced(true));
    isInvitationDue(params)
      .then((due) => isHere && setInvitation(due))
      .catch(() => {});
    return () => {
      isHere = false;
    };
  });
  useEffect(() => arrive(), []);

  return {
    /** Over once the server has heard of the end: only then does it take a review. */
    settled: () => settling.current,
    /** The phone may have ended the session by itself, and known no numbers. */
    result: earned ? { ...params, ...numbersOf(earned) } : params,
    /** The user's balance is as new as it gets. */
    balanced,
    invitation,
    closeInvitation: () => setInvitation(false),
  };
}

const numbersOf = ({ favorChange, totalFavor, endorphinChange }: Partial<FocusTaskUpdateResult>) =>
  totalFavor === undefined ? {} : { favorChange, totalFavor, endorphinChange };
