/*
 * Fills its parent with a companion's still avatar and lays the video, if there is one, over it;
 * the key on FadeIn mounts everything anew for another agent.id, so nothing of the previous
 * companion is carried over.
 */
import { StyleSheet } from 'react-native';
import { resolveAgentAvatarUri, resolveRemoteVideoUri } from '@/core/companion-media';
import { FadeIn } from '@/ui';
import { Clip } from '@/ui/Clip';
import { AvatarWithFallback } from '../AvatarWithFallback';
import type { HeldAgent } from './companion-list';
import type { Home } from './home';
import { useHomeState } from './use-home';

/** Companions other than Zorbel look in through the window. */
export function CompanionView({ home, agent }: { home: Home; agent: HeldAgent }) {
  // Pauses the clip but keeps it mounted while home is covered.
  const inFront = useHomeState(home, (state) => state.inFront);
  const video = resolveRemoteVideoUri(agent.avatarVideo);
  return (
    <FadeIn key={agent.id} style={StyleSheet.absoluteFill}>
      <AvatarWithFallback uri={resolveAgentAvatarUri(agent)} style={StyleSheet.absoluteFill} />
      {video && <Clip source={video} paused={!inFront} />}
    </FadeIn>
  );
}
