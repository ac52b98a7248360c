/*
 * Loads the signed-in user's companions and keeps the list current while the tab stays mounted. A
 * change of `token` or `tries` empties the list and starts a load; coming back to the tab after a
 * failure raises `tries`, which does the same. Between loads, events from elsewhere in the app
 * edit the list directly, through the helpers in `own-companions`.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { type AgentRecord, soulList } from '@/core/api/companions';
import { refreshUser, useAuth } from '@/core/auth';
import { resolveSoulKey } from '@/core/companion-kinds';
import { onAgentCreated, onAgentDeleted, onAgentUpdated } from '@/core/events';
import { t } from '@/core/texts';
import { showFailure } from '@/ui';
import { withChange, withCreated, withoutHelpers } from './own-companions';

/**
 * Only this single page is asked for, so the list is never continued past it.
 */
const ALL = { pageIndex: 1, pageSize: 1000 };

/** Comes anew with each sign-in; an answer to somebody who has left meanwhile is dropped. */
export function useOwnCompanions() {
  const { token } = useAuth();
  const [companions, setCompanions] = useState<AgentRecord[]>([]);
  const [loading, setLoading] = useState(false);
  const [tries, setTries] = useState(0);
  // A ref, since it must not cause a render and the focus callback, made only once, has to read
  // its latest value.
  const failed = useRef(false);

  // Who comes back to the tab after a lost network finds their companions.
  useFocusEffect(
    useCallback(() => {
      // Does nothing on the first focus or after a load that worked, so merely switching tabs does
      // not fetch again.
      if (failed.current) setTries((before) => before + 1);
    }, []),
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: another try begins anew
  useEffect(() => {
    let isHere = true;
    failed.current = false;
    async function load() {
      // The user's record is refreshed before the list is asked for, and a failure there does not
      // stop the list.
      await refreshUser().catch(() => {}); // the old record still serves
      const page = await soulList(ALL);
      if (isHere) setCompanions(withoutHelpers(page?.data));
    }
    // Emptied before asking, so that one account's companions do not stay on screen under the
    // next.
    setCompanions([]);
    setLoading(Boolean(token));
    if (token) {
      load()
        .catch((failure) => {
          // After a sign-out or a new try, an old failure must neither show a message nor mark the
          // newer load as failed.
          if (!isHere) return;
          failed.current = true;
          showFailure(t('加载角色失败'))(failure);
        })
        .finally(() => isHere && setLoading(false));
    }
    return () => {
      isHere = false;
    };
  }, [token, tries]);

  // Subscribed once for the whole mount. The updates therefore take the current list as an
  // argument; one captured here would still be the empty first list.
  useEffect(() => {
    const stops = [
      onAgentCreated((made) => setCompanions((all) => withCreated(all, made))),
      onAgentUpdated((change) => setCompanions((all) => withChange(all, change))),
      onAgentDeleted((id) =>
        setCompanions((all) => all.filter((agent) => resolveSoulKey(agent) !== String(id))),
      ),
    ];
    // Each subscription returned its own stop function, and all must run on unmount, or the
    // handlers would outlive the tab.
    return () => {
      for (const stop of stops) stop();
    };
  }, []);

  return { companions, loading };
}
