import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { logoIcon } from '@/assets/mine';
import { LOCAL_AVATAR } from '@/core/companion-kinds';
import { getDefaultRoleAvatarSource } from '@/core/companion-media';
import { UI_COLORS, usePictureTries } from '@/ui';

interface AvatarWithFallbackProps {
  /** What `resolveAgentAvatarUri` answers. */
  uri?: string | null;
  /** Stands in for a picture that is missing or cannot be loaded. */
  fallback?: 'image' | 'circle' | 'none';
  style?: StyleProp<ViewStyle>;
}

/** A companion's picture; it covers its box. */
export function AvatarWithFallback({ uri, fallback = 'image', style }: AvatarWithFallbackProps) {
  const { missing, trying, onError, onLoad } = usePictureTries(uri);
  return (
    <View style={[styles.box, style]} aria-hidden>
      {(!uri || missing) && standIns[fallback]}
      {uri && trying && (
        <Image
          source={uri === LOCAL_AVATAR ? getDefaultRoleAvatarSource() : { uri }}
          onError={onError}
          onLoad={onLoad}
          style={[styles.picture, missing && StyleSheet.absoluteFill]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  ring: {
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 999,
    borderColor: UI_COLORS.lineStrong,
  },
  disc: { width: '62%', height: '62%', borderRadius: 999, backgroundColor: UI_COLORS.surfaceMuted },
});

/**
 * These elements are created once as the module loads and read `styles`, so they must stay below
 * it.
 */
const standIns = {
  image: <Image source={logoIcon} style={styles.picture} />,
  circle: (
    <View style={styles.ring}>
      <View style={styles.disc} />
    </View>
  ),
  none: null,
};
