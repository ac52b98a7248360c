import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { resolveAgentAvatarUri, resolveRemoteVideoUri } from '@/core/companion-media';
import { VideoLoop } from '@/platform/VideoLoop';
import { AvatarWithFallback } from '../AvatarWithFallback';
import type { HeldAgent } from './companion-list';
import type { Home } from './home';
import { useHomeState } from './use-home';

/** Another companion in the window: a picture, and a clip over it as soon as it can be seen. */
export function CompanionView({ home, agent }: { home: Home; agent: HeldAgent }) {
  const video = resolveRemoteVideoUri(agent.avatarVideo);
  return (
    <View style={StyleSheet.absoluteFill}>
      <AvatarWithFallback uri={resolveAgentAvatarUri(agent)} style={StyleSheet.absoluteFill} />
      {video && <Clip key={video} home={home} video={video} />}
    </View>
  );
}

function Clip({ home, video }: { home: Home; video: string }) {
  const inFront = useHomeState(home, (state) => state.inFront);
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');
  if (state === 'failed') return null;
  return (
    <VideoLoop
      source={video}
      paused={!inFront}
      onReady={() => setState('ready')}
      onFail={() => setState('failed')}
      style={[StyleSheet.absoluteFill, { opacity: state === 'ready' ? 1 : 0 }]}
    />
  );
}
