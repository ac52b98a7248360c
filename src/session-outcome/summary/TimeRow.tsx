/*
 * Shows the chosen period between two arrows that step to the one before or after it. The steps
 * and the picked day go to the summary; only whether the picker is open is kept here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { IconButton, Pressable, Text } from '@/ui';
import { DayPicker } from './DayPicker';
import { rangeLabel, startOf } from './dates';
import type { Summary, SummaryState } from './summary';

interface Props {
  summary: Summary;
  period: SummaryState['period'];
  /**
   * The start of the period shown; it also marks the chosen day in the picker.
   */
  first: Date;
}

/** Which day, week, month or year it is about. */
export function TimeRow({ summary, period, first }: Props) {
  const t = useT();
  const ownText = useOwnText();
  const [picking, setPicking] = useState(false);
  // True for the current period, as its start equals `first`. The later arrow is then disabled, so
  // it can't lead into the future.
  const isLatest = first >= startOf[period](new Date());
  const label = (
    <Text bold centred shrink={0.7}>
      {rangeLabel(t, period, first)}
    </Text>
  );
  // Only a day can be pressed to open the picker; the other periods show the same label as plain
  // text.
  return (
    <View style={styles.row}>
      <IconButton
        icon="back"
        label={ownText('更早')}
        size={44}
        onPress={() => summary.stepBy(-1)}
      />
      {period === 'day' ? (
        <Pressable onPress={() => setPicking(true)} style={styles.label}>
          {label}
        </Pressable>
      ) : (
        <View style={styles.label}>{label}</View>
      )}
      <IconButton
        icon="next"
        label={ownText('更晚')}
        size={44}
        disabled={isLatest}
        onPress={() => summary.stepBy(1)}
      />
      <DayPicker
        visible={picking}
        chosen={first}
        onChoose={summary.chooseDay}
        onClose={() => setPicking(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
