import { useEffect, useState } from 'react';
import { inviteInfo } from '@/core/api/accounts';
import { useAuth } from '@/core/auth';

/** From the user's record, else asked for; empty where there is none. */
export function useInviteCode() {
  const { token, user } = useAuth();
  const [fetched, setFetched] = useState('');
  const own = user?.inviteCode?.trim() ?? '';
  const isMissing = Boolean(token) && !own;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another user or record asks anew
  useEffect(() => {
    let isHere = true;
    setFetched('');
    if (isMissing) {
      inviteInfo().then(
        (info) => isHere && setFetched(info?.inviteCode?.trim() ?? ''),
        () => {}, // the row stays away
      );
    }
    return () => {
      isHere = false;
    };
  }, [token, user, isMissing]);

  return token ? own || fetched : '';
}
