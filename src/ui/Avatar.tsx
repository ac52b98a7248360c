/*
 * Draws a round framed window that holds its children if there are some, else a picture, else the
 * first letter of the name. usePictureTries decides whether the picture counts as missing and
 * whether it is still tried. When both are true, the letter shows and the image lies over it, out
 * of the layout, so a late success can cover it. Array.from splits the name by code points, so a
 * letter made of two UTF-16 units stays whole.
 */
import type { ReactNode } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { usePictureTries } from './picture-tries';
import { Text } from './Text';
import { UI_COLORS, UI_TINTS } from './tokens';

interface AvatarProps {
  /** Its first letter stands in where there is no picture. */
  name: string;
  picture?: string | ImageSourcePropType | null;
  size?: number;
  chosen?: boolean;
  style?: StyleProp<ViewStyle>;
  /** In place of the picture. */
  children?: ReactNode;
}

/** A companion or a person, looking out of a small round window. */
export function Avatar({ name, picture, size = 52, chosen, style, children }: AvatarProps) {
  // A string is taken as an address; other sources pass unchanged.
  const source = typeof picture === 'string' ? { uri: picture } : picture;
  const { missing, trying, onError, onLoad } = usePictureTries(uriOf(source));
  // The frame grows with the window but is never thinner than 2: 52 gives 3, 20 gives 2.
  const frame = Math.max(2, Math.round(size / 17));
  return (
    <View
      role="img"
      aria-label={name}
      style={[
        styles.window,
        { width: size, height: size, borderRadius: size / 2, borderWidth: frame },
        chosen && styles.chosen,
        style,
      ]}
    >
      {children ?? (
        <>
          {(!picture || missing) && (
            <Text
              kind="title"
              aria-hidden
              style={{ fontSize: size * 0.36, lineHeight: size * 0.5 }}
            >
              {Array.from(name.trim())[0]?.toUpperCase()}
            </Text>
          )}
          {picture && source && trying && (
            <Image
              source={source}
              onError={onError}
              onLoad={onLoad}
              style={[styles.picture, missing && StyleSheet.absoluteFill]}
            />
          )}
        </>
      )}
    </View>
  );
}

/**
 * Bundled images are numbers and have no address, and a list of sources has none of its own; both
 * give null.
 */
const uriOf = (source: ImageSourcePropType | null | undefined) =>
  typeof source === 'object' && source && 'uri' in source ? source.uri : null;

const styles = StyleSheet.create({
  window: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderColor: UI_COLORS.page,
    backgroundColor: UI_TINTS.gift,
  },
  chosen: { borderColor: UI_COLORS.accent },
  picture: { width: '100%', height: '100%' },
});
