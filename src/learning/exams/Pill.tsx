/*
 * Draws a status label whose background is found by using `look` as a key of the styles, so a new
 * look needs a style of the same name.
 */
import { StyleSheet, View } from 'react-native';
import { Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';

/**
 * QuestionCard and WrongAnswerCard use these colours too, so a change here reaches them.
 */
export const WRONG = { text: '#B42318', ground: '#FFF1F0' } as const;

interface PillProps {
  label: string;
  look: 'waiting' | 'failed' | 'ready';
}

/** How an exam stands, in one word. */
export const Pill = ({ label, look }: PillProps) => (
  <View style={[styles.pill, styles[look]]}>
    <Text kind="caption" bold centred shrink={0.82} style={look === 'failed' && failed}>
      {label}
    </Text>
  </View>
);

/**
 * Applied for 'failed' alone; with the other looks the style is `false`, which React Native
 * ignores.
 */
const failed = { color: WRONG.text };

const styles = StyleSheet.create({
  pill: {
    minWidth: 96,
    maxWidth: 160,
    paddingVertical: 6,
    paddingHorizontal: UI_SPACE.sm,
    borderRadius: UI_RADIUS.pill,
  },
  waiting: { backgroundColor: UI_COLORS.surfaceMuted },
  failed: { backgroundColor: WRONG.ground },
  ready: { backgroundColor: UI_COLORS.accent },
});
