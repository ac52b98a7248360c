import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { refreshUser } from '@/core/auth';
import type { FocusResultParams } from '@/core/routes';
import { isInvitationDue, settleResult } from './arrival';

/** Settles the end of a session, once for every result that is opened. */
export function useArrival(params: FocusResultParams) {
  const [invitation, setInvitation] = useState(false);
  const settling = useRef<Promise<void>>(undefined);

  const arrive = useEffectEvent(() => {
    let isHere = true;
    settling.current = settleResult(params);
    const refreshAfter = async () => {
      await settling.current;
      if (isHere) await refreshUser();
    };
    refreshAfter().catch(() => {}); // the old balance still serves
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
    invitation,
    closeInvitation: () => setInvitation(false),
  };
}
