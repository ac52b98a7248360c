/*
 * Draws a speech bubble with one fixed sentence and a small tail under it, as wide as told and at
 * least 0.8 of the given height.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useOwnText } from '@/core/texts/use-texts';
import { Text, UI_COLORS } from '@/ui';

/** Said from inside, where it is warm. */
export function Caption({ width, height }: { width: number; height: number }) {
  const ownText = useOwnText();
  return (
    <View style={{ width }}>
      <View style={[styles.bubble, { minHeight: height * 0.8 }]}>
        <Text kind="sectionTitle" centred long>
          {ownText('外面在下雨，\n屋里的灯亮着。')}
        </Text>
      </View>
      <Svg width={28} height={20} style={styles.tail}>
        <Path d="M2 0H28L0 20Z" fill={UI_COLORS.page} />
      </Svg>
    </View>
  );
}

/**
 * The tail moves up by one point to overlap the bubble, so no seam shows between them.
 */
const styles = StyleSheet.create({
  bubble: {
    justifyContent: 'center',
    padding: 16,
    borderRadius: 18,
    backgroundColor: UI_COLORS.page,
  },
  tail: { marginTop: -1, marginLeft: '22%' },
});
