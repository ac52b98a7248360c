/*
 * Explains the challenge as a numbered list in a sheet, below a picture of a completed week, with
 * the deposit amount taken from the loaded building. Whether it is open is up to the caller.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Button, Sheet, Text, UI_COLORS, UI_SPACE, useWindowSize } from '@/ui';
import type { StudyRoom } from './building';
import { Week } from './Week';

interface SheetProps {
  room: StudyRoom;
  visible: boolean;
  onClose: () => void;
}

/** A full week at the top says most of it. */
export function RulesSheet({ room, visible, onClose }: SheetProps) {
  const t = useT();
  // Before the building is loaded, the first rule names 0.
  const amount = useStore(room.state, ({ building }) => building?.endorphinDepositAmount ?? 0);
  // A window 699 high drops the week, one of 700 keeps it. Nothing is lost for screen readers,
  // which skip it anyway.
  const isLow = useWindowSize().height < 700; // the rules themselves matter more
  // The order gives the numbers. Only the amount is filled in; days, minutes and times are fixed
  // wording.
  const rules = [
    t('报名需暂扣 {{amount}} 内啡肽作为挑战担保，余额不足时无法入住。', { amount }),
    t('每期挑战从周一开始，到周日结束，共 7 个完整自习日。'),
    t('每天需完成 60 分钟有效专注，系统在次日 04:00 结算。'),
    t('任意一天未达标会退出挑战；连续完成 7 天即挑战成功。房间释放后，累计共学时长仍会保留。'),
    t('挑战成功后担保全额退回；未达标或主动退出，担保不予退回。'),
  ];
  return (
    <Sheet
      visible={visible}
      title={t('7 天专注挑战规则')}
      onClose={onClose}
      buttons={<Button label={t('知道了')} onPress={onClose} />}
    >
      {!isLow && (
        <View aria-hidden style={styles.week}>
          <Week days={7} done={7} />
        </View>
      )}
      <View role="list" style={styles.rules}>
        {rules.map((rule, i) => (
          <View key={i} role="listitem" style={styles.rule}>
            <Text bold centred style={styles.number}>
              {i + 1}
            </Text>
            <Text long style={styles.words}>
              {rule}
            </Text>
          </View>
        ))}
      </View>
    </Sheet>
  );
}

/**
 * Each number sits in a circle of 24 with radius 12, and the equal line height centres it
 * vertically.
 */
const styles = StyleSheet.create({
  week: { marginBottom: UI_SPACE.md },
  rules: { gap: UI_SPACE.md },
  rule: { flexDirection: 'row', gap: UI_SPACE.sm },
  number: {
    width: 24,
    height: 24,
    lineHeight: 24,
    borderRadius: 12,
    overflow: 'hidden',
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  words: { flex: 1, paddingTop: 2 },
});
