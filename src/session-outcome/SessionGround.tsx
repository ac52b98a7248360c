import { Image, StyleSheet, View } from 'react-native';
import { recordBackgrounds } from '@/assets/records';

/** A hill in flower, or a grey one with a young shoot: still growing. It lies behind a card's words. */
export const SessionGround = ({ success, width }: { success: boolean; width: number }) => (
  <View
    aria-hidden
    style={[StyleSheet.absoluteFill, { backgroundColor: success ? '#F7FAE8' : '#F3F4EE' }]}
  >
    <Image
      source={success ? recordBackgrounds.success : recordBackgrounds.failure}
      style={[styles.hill, { width, height: (width * 200) / 174 }]}
    />
  </View>
);

const styles = StyleSheet.create({ hill: { position: 'absolute', right: 0, bottom: 0 } });
