/*
 * Draws a heart with the change of favor beside it. The heart is solid and warm after a success,
 * while the tone of the words follows good, so a caller can set the two apart.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, Text, UI_COLORS } from '@/ui';

interface Props {
  success: boolean;
  /** Something was won. */
  good: boolean;
  text: string;
}

/** What a session has changed between the two. */
export const FavorChange = ({ success, good, text }: Props) => (
  <View style={styles.favor}>
    <Icon
      name="heart"
      size={16}
      solid={success}
      color={success ? UI_COLORS.accentWarm : UI_COLORS.textTertiary}
    />
    <Text bold tone={good ? 'primary' : 'secondary'}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  favor: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
