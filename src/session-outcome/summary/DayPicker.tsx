/*
 * Offers the last 180 days in a dialog and reports the one pressed.
 */
import { useState } from 'react';
import { FlatList } from 'react-native';
import { formatDate } from '@/core/dates';
import { useT } from '@/core/texts/use-texts';
import { Dialog, ListRow, showAlert, useWindowSize } from '@/ui';
import { addDays, formatDateCN, isSameDay, startOf } from './dates';

const DAYS = 180;

interface Props {
  visible: boolean;
  chosen: Date;
  onChoose: (day: Date) => void;
  onClose: () => void;
}

/** The last half year, the newest day first. */
export function DayPicker({ visible, chosen, onChoose, onClose }: Props) {
  const t = useT();
  const { height } = useWindowSize();
  // Built once per mount and kept between renders; index 0 is today, index 179 the oldest day.
  const [days] = useState(() => {
    const today = startOf.day(new Date());
    return Array.from({ length: DAYS }, (_, i) => addDays(today, -i));
  });
  // A refused day leaves the dialog open and reports nothing. Today passes, as both sides are the
  // start of a day.
  const choose = (day: Date) => {
    if (day > startOf.day(new Date())) return showAlert(t('不能选择未来日期')); // a clock set back
    onClose();
    onChoose(day);
  };
  // Opens with two newer days above the chosen one: index 10 starts at 8, and a day not in the
  // list at 0. The 56 in getItemLayout must match the row's height, or the list starts at the
  // wrong day.
  return (
    <Dialog visible={visible} title={t('选择日期')} onClose={onClose}>
      <FlatList
        nestedScrollEnabled
        data={days}
        keyExtractor={formatDate}
        initialScrollIndex={Math.max(0, days.findIndex((day) => isSameDay(day, chosen)) - 2)}
        getItemLayout={(_, index) => ({ length: 56, offset: 56 * index, index })}
        renderItem={({ item }) => (
          <ListRow
            label={formatDateCN(t, item)}
            chosen={isSameDay(item, chosen)}
            onPress={() => choose(item)}
            style={{ height: 56 }}
          />
        )}
        style={{ height: Math.min(392, height * 0.55) }}
      />
    </Dialog>
  );
}
