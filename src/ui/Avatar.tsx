import { type ReactNode, useState } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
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
  const [broken, setBroken] = useState<AvatarProps['picture']>();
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
      {children ??
        (picture && picture !== broken ? (
          <Image
            source={typeof picture === 'string' ? { uri: picture } : picture}
            onError={() => setBroken(picture)}
            style={styles.picture}
          />
        ) : (
          <Text kind="title" aria-hidden style={{ fontSize: size * 0.36, lineHeight: size * 0.5 }}>
            {Array.from(name.trim())[0]?.toUpperCase()}
          </Text>
        ))}
    </View>
  );
}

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
