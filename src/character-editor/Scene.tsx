/*
 * Draws the place with its round window and puts the companion's avatar into it. Without an avatar
 * no view is passed on, even if there is a video.
 */
import { StyleSheet, View } from 'react-native';
import { AvatarWithFallback } from '@/companions';
import { resolveAgentAvatarUri, resolveRemoteVideoUri } from '@/core/companion-media';
import { Place, useLight, useScreenInFront } from '@/ui';
import { Clip } from '@/ui/Clip';
import type { AvatarMedia } from './record';

/**
 * Shared with the button that lies over the window, so a change here moves both. The window
 * reaches from 18 to 138 within the height of 160.
 */
export const sceneSize = { height: 160, middle: 78, radius: 60, horizon: 129 };

interface SceneProps {
  width: number;
  media: AvatarMedia;
  /** Of the vine around the window, up to 12. */
  leaves: number;
  blossoms?: boolean;
}

/** The round window with the companion in it, or with the open land as long as nobody came. */
export function Scene({ width, media: { avatar, avatarVideo }, leaves, blossoms }: SceneProps) {
  const light = useLight();
  const inFront = useScreenInFront();
  const { height, middle, radius, horizon } = sceneSize;
  const video = resolveRemoteVideoUri(avatarVideo);
  // The still lies beneath the clip and fills the window until that has something to show. The
  // clip pauses whenever the screen isn't in front.
  return (
    <View style={{ width, height }}>
      <Place
        width={width}
        height={height}
        light={light}
        horizon={horizon}
        window={{ x: width / 2, y: middle, radius }}
        vine={leaves}
        blossoms={blossoms}
        view={
          avatar ? (
            <View style={StyleSheet.absoluteFill}>
              <AvatarWithFallback
                uri={resolveAgentAvatarUri({ avatar })}
                style={StyleSheet.absoluteFill}
              />
              {video && <Clip source={video} paused={!inFront} />}
            </View>
          ) : undefined
        }
      />
    </View>
  );
}
