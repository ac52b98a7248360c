import { Image, StyleSheet, View } from 'react-native';
import { favorBackgrounds, recordBackgrounds } from '@/assets/records';

interface Props {
  success: boolean;
  width: number;
  /** For a card that fills the screen's width. */
  wide?: boolean;
}

/** A hill in flower, or a grey one with a young shoot: still growing. It lies behind a card's words. */
export function SessionGround({ success, width, wide }: Props) {
  const pictures = wide ? favorBackgrounds : recordBackgrounds;
  const height = wide ? (width * 120) / 358 : (width * 200) / 174;
  return (
    <View
      aria-hidden
      style={[StyleSheet.absoluteFill, { backgroundColor: success ? '#F7FAE8' : '#F3F4EE' }]}
    >
      <Image
        source={success ? pictures.success : pictures.failure}
        style={[styles.hill, { width, height }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ hill: { position: 'absolute', right: 0, bottom: 0 } });
