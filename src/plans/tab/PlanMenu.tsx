/*
 * Shows the edit and delete choices for one plan in a popover beside the button that opened it.
 * The screen owns the open menu and passes it in; null means closed.
 */
import { StyleSheet, View } from 'react-native';
import type { PlanLog } from '@/core/api/plans';
import { useT } from '@/core/texts/use-texts';
import { Pressable, Text, UI_COLORS, useInsets, useWindowSize } from '@/ui';
import { Popover } from './Popover';

export interface OpenMenu {
  plan: PlanLog;
  /** The middle of the button that opened it. */
  x: number;
  y: number;
}

interface PlanMenuProps {
  menu: OpenMenu | null;
  onClose: () => void;
  onEdit: (plan: PlanLog) => void;
  onDelete: (plan: PlanLog) => void;
}

const WIDTH = 150;
/**
 * The left edge is kept on the screen: in a window 390 wide, a button at x 350 gives 350 - 150 -
 * 12 = 188, below the limit of 390 - 150 - 12 = 228. An entry is 44 high, so y - 22 centres the
 * menu on the button.
 */
const EDGE = 12;

export function PlanMenu({ menu, onClose, onEdit, onDelete }: PlanMenuProps) {
  const t = useT();
  const { width } = useWindowSize();
  const { top } = useInsets();
  const { x = 0, y = 0 } = menu ?? {};
  // Closing first is fine: menu is the value of this render, so the plan is still at hand after
  // the screen has set its own to null.
  const choose = (act: (plan: PlanLog) => void) => () => {
    onClose();
    if (menu) act(menu.plan);
  };
  return (
    <Popover
      visible={menu !== null}
      label={t('更多操作')}
      onClose={onClose}
      at={{
        left: Math.min(Math.max(EDGE, x - WIDTH - EDGE), width - WIDTH - EDGE),
        top: Math.max(top + 8, y - 22),
        width: WIDTH,
      }}
    >
      <View style={styles.row}>
        <Pressable onPress={choose(onEdit)} style={styles.entry}>
          <Text bold>{t('编辑')}</Text>
        </Pressable>
        <View style={styles.line} />
        <Pressable onPress={choose(onDelete)} style={styles.entry}>
          <Text bold tone="danger">
            {t('删除')}
          </Text>
        </Pressable>
      </View>
    </Popover>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  entry: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  line: { width: 1, height: 20, backgroundColor: UI_COLORS.lineStrong },
});
