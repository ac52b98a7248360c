/*
 * Draws the wait for a room: the house, a bar and a line of text, all worked out from the progress
 * and label handed in. It holds no state; a new number or label from the store redraws it. The
 * group stays invisible for 300 ms and then fades in over 200, while the back button is there from
 * the start.
 */
import { Image, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { cozyRoomPictures } from '@/assets/cozy-room';
import { useOwnText } from '@/core/texts/use-texts';
import { BackButton, Shoot, Text, useInsets, useWindowSize } from '@/ui';
import { Paper } from './Paper';

interface LoadingViewProps {
  /**
   * In percent; what lies outside 0 to 100 is clamped before it is drawn.
   */
  progress: number;
  /**
   * Blank text gives way to the standard sentence.
   */
  label: string;
  onBack: () => void;
}

export function LoadingView({ progress, label, onBack }: LoadingViewProps) {
  const ownText = useOwnText();
  const { top } = useInsets();
  const { width } = useWindowSize();
  // Sizes follow the narrower of 420 and the window: at a width of 390 the house is 226.2 wide and
  // the bar 202.8.
  const group = Math.min(420, width);
  const house = Math.min(250, group * 0.58);
  const text = label.trim() || ownText('正在找梦屋的钥匙');
  // Whole percent, so 17.6 becomes 18 and fills 0.18 of the bar.
  const percent = Math.round(Math.min(100, Math.max(0, progress)));
  return (
    <Paper>
      <View style={[styles.back, { top: Math.max(top, 8) + 4 }]}>
        <BackButton variant="plain" onPress={onBack} />
      </View>
      <Animated.View style={[styles.group, comesLater]}>
        <Image source={cozyRoomPictures.house} style={{ width: house, height: house * 0.88 }} />
        <View aria-live="polite" style={styles.progress}>
          <Shoot
            ratio={percent / 100}
            label={text}
            style={[styles.bar, { width: Math.min(220, group * 0.52) }]}
          />
          <Text tone="secondary" centred>
            {text}
          </Text>
        </View>
      </Animated.View>
    </Paper>
  );
}

/** A room that opens at once needs no door. */
const comesLater = {
  animationName: { from: { opacity: 0 } },
  animationDuration: 200,
  animationDelay: 300,
  animationFillMode: 'backwards',
} as const;

const styles = StyleSheet.create({
  back: { position: 'absolute', zIndex: 1, left: 12 },
  group: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 28, paddingBottom: 40 },
  // On paper its rail alone could not be seen.
  bar: { height: 10, borderWidth: 1, borderColor: '#E6D9C8', borderRadius: 5 },
  progress: { alignItems: 'center', gap: 16 },
});
