import { useEffect, useState } from 'react';
import * as api from '@/core/api';
import { auth, useAuth } from '@/core/auth';
import { resolveSoulKey } from '@/core/companion-kinds';
import { onAgentUpdated } from '@/core/events';
import { navigate } from '@/core/navigation';
import { voicePlayer } from '@/core/player';
import { useScreenInFront } from '@/ui';
import {
  type CompanionPage,
  createPageState,
  type PageAgent,
  prepareLine,
  takeOver,
} from './companion-page';

const createPage = (agent: PageAgent): CompanionPage => ({
  state: createPageState(agent),
  account: auth.getState,
  server: api,
  player: voicePlayer,
  navigate,
  asking: false,
});

/** The page's own copy of the record, kept in step with whoever changes it. */
export function useCompanionPage(agent: PageAgent) {
  const [page] = useState(() => createPage(agent));
  const { token } = useAuth();
  const inFront = useScreenInFront();
  const key = resolveSoulKey(agent);

  useEffect(() => page.state.setState({ agent }), [page, agent]);
  useEffect(() => {
    const ends = [
      onAgentUpdated((change) => takeOver(page, change)),
      voicePlayer.onEnd(() => page.state.setState({ speaking: false })),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [page]);
  useEffect(() => {
    // A session that began meanwhile has cut the voice off, and nobody is told.
    if (inFront) page.state.setState({ speaking: false });
  }, [page, inFront]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another companion or user has another line
  useEffect(() => void prepareLine(page), [page, key, token]);
  return page;
}
