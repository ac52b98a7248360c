/*
 * Offers the two kinds of plan that can be added, a reminder or a to-do, in a popover at the top
 * right. The choice only goes to onChoose; closing the menu is left to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Pressable, Text, UI_COLORS, useInsets } from '@/ui';
import { REMINDER, TODO } from '../display';
import { Popover } from './Popover';

interface TypeMenuProps {
  visible: boolean;
  onClose: () => void;
  onChoose: (type: typeof REMINDER | typeof TODO) => void;
}

/** What the new plan is to be. */
export function TypeMenu({ visible, onClose, onChoose }: TypeMenuProps) {
  const t = useT();
  // An inset of 47 puts the popover at 99, which is 8 above the lower end of the top row, as that
  // row ends at the larger of inset and 8, plus 60.
  const { top } = useInsets();
  return (
    <Popover
      visible={visible}
      label={t('添加计划')}
      onClose={onClose}
      at={{ right: 16, top: Math.max(top, 8) + 52, width: 190 }}
    >
      <Pressable onPress={() => onChoose(REMINDER)} style={styles.entry}>
        <Text kind="title">{t('提醒')}</Text>
      </Pressable>
      <View style={styles.line} />
      <Pressable onPress={() => onChoose(TODO)} style={styles.entry}>
        <Text kind="title">{t('待办')}</Text>
      </Pressable>
    </Popover>
  );
}

const styles = StyleSheet.create({
  entry: { height: 56, justifyContent: 'center', paddingHorizontal: 16 },
  line: { height: 1, marginHorizontal: 16, backgroundColor: UI_COLORS.line },
});
