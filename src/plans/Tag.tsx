/*
 * Draws a small pill with one line of text on the given ground. The radius is half the height, so
 * its ends are round, and it keeps its width beside a long title.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/ui';

interface TagProps {
  label: string;
  ground: string;
  colour?: string;
}

/** One word about a plan. */
export const Tag = ({ label, ground, colour }: TagProps) => (
  <View style={[styles.tag, { backgroundColor: ground }]}>
    <Text kind="caption" bold lines={1} style={colour ? { color: colour } : undefined}>
      {label}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tag: {
    height: 24,
    flexShrink: 0,
    justifyContent: 'center',
    borderRadius: 12,
    paddingHorizontal: 10,
  },
});
