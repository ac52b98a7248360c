import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { resolveAgentAvatarUri, resolveRemoteVideoUri } from '@/core/companion-media';
import { Clip } from '@/ui/Clip';
import { AvatarWithFallback } from '../AvatarWithFallback';
import type { HeldAgent } from './companion-list';
import type { Home } from './home';
import { useHomeState } from './use-home';

/** Companions other than Zorbel look in through the window. */
export function CompanionView({ home, agent }: { home: Home; agent: HeldAgent }) {
  const inFront = useHomeState(home, (state) => state.inFront);
  const video = resolveRemoteVideoUri(agent.avatarVideo);
  return (
    <Animated.View key={agent.id} style={[StyleSheet.absoluteFill, appearing]}>
      <AvatarWithFallback uri={resolveAgentAvatarUri(agent)} style={StyleSheet.absoluteFill} />
      {video && <Clip source={video} paused={!inFront} />}
    </Animated.View>
  );
}

export const appearing = { animationName: { from: { opacity: 0 } }, animationDuration: 200 };
