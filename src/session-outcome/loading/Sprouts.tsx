import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { Leaf, UI_COLORS, useEntrance } from '@/ui';

/** Three of them come up on his table, one after the other; then they stand still. */
export const Sprouts = () => (
  <View style={styles.row} aria-hidden>
    {[0, 1, 2].map((i) => (
      <Sprout key={i} later={i * APART_MS} />
    ))}
  </View>
);

/** With the second one come the words: most people never have to read them. */
export const APART_MS = 800;

function Sprout({ later }: { later: number }) {
  const grows = useEntrance('sprout', { opacity: 0, transform: [{ scale: 0.05 }] }, later);
  return (
    <Animated.View style={[styles.sprout, grows]}>
      <Svg width={44} height={44} viewBox="-22 -44 44 44">
        <Path d="M0 0V-24" stroke={UI_COLORS.leaf} strokeWidth={4} strokeLinecap="round" />
        <Leaf transform="translate(0 -23) rotate(-32) scale(0.6)" />
        <Leaf transform="translate(0 -22) rotate(-148) scale(0.5)" light={UI_COLORS.leaf} />
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  sprout: { transformOrigin: '50% 100%' },
});
