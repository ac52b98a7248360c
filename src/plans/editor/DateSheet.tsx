/*
 * Shows one month as a grid and writes a tapped day straight into the form, which is why both
 * buttons merely close the sheet. The chosen date lives in the editor's store, but the month on
 * view is local state and can be leafed through without touching the date. Months and days are
 * handled as date texts, a month being the text of its first day.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatDate, parseDate } from '@/core/dates';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, IconButton, Pressable, Sheet, Text, UI_COLORS, UI_SPACE } from '@/ui';
import { addDays, addMonths, startOfMonth } from '../calendar';
import { closeSheet } from './choosing';
import { choose, type PlanEditor } from './plan-editor';
import { useEditorState } from './use-plan-editor';

/**
 * The order has to begin with Sunday, as daysOf fills the grid by getDay, where Sunday is 0.
 */
const WEEKDAYS = ['SUN', 'MON', 'TUE', 'WED', 'THU', 'FRI', 'SAT'];

/** A tapped day counts at once. */
export function DateSheet({ editor }: { editor: PlanEditor }) {
  const t = useT();
  const visible = useEditorState(editor, ({ sheet }) => sheet === 'date');
  // A form date that cannot be parsed is shown as today.
  const date = useEditorState(editor, ({ form }) => formatDate(parseDate(form.date) ?? new Date()));
  // Runs on the first render only. After that the month follows the arrows and the tapped days,
  // and it survives closing the sheet as long as this component stays mounted.
  const [month, setMonth] = useState(() => startOfMonth(date));
  const close = () => closeSheet(editor);
  const take = (day: string) => {
    choose(editor, { date: day });
    setMonth(startOfMonth(day));
  };
  return (
    <Sheet
      visible={visible}
      onClose={close}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={close} />
          <Button label={t('确认')} onPress={close} />
        </ButtonRow>
      }
    >
      <MonthHead month={month} onChange={setMonth} />
      <View style={styles.grid} aria-hidden>
        {WEEKDAYS.map((weekday) => (
          <Text key={weekday} kind="caption" tone="secondary" centred lines={1} style={styles.cell}>
            {weekday}
          </Text>
        ))}
      </View>
      <View style={styles.month}>
        <View style={styles.grid}>
          {daysOf(month).map((day, i) =>
            day ? (
              <Day key={day} day={day} chosen={day === date} onPress={() => take(day)} />
            ) : (
              <View key={i} style={styles.cell} />
            ),
          )}
        </View>
      </View>
    </Sheet>
  );
}

function MonthHead({ month, onChange }: { month: string; onChange: (month: string) => void }) {
  const t = useT();
  // "2024-05-01" gives 2024 and 5; the day is left over and ignored.
  const [year, number] = month.split('-').map(Number);
  // Names the month an arrow leads to, so that a screen reader says more than back or next.
  const title = (of: string) => {
    const [ofYear, ofNumber] = of.split('-').map(Number);
    return t('{{var0}}年{{var1}}月', { var0: ofYear!, var1: ofNumber! });
  };
  const [before, after] = [addMonths(month, -1), addMonths(month, 1)];
  return (
    <View style={styles.head}>
      <IconButton icon="back" label={title(before)} onPress={() => onChange(before)} />
      <Text kind="title" aria-live="polite">
        {t('{{var0}}年{{var1}}月', { var0: year!, var1: number! })}
      </Text>
      <IconButton icon="next" label={title(after)} onPress={() => onChange(after)} />
    </View>
  );
}

/** From a Sunday on, with nothing for the days of another month. */
function daysOf(month: string) {
  // The weekday of the first is also the number of blanks before it: May 2024 begins on a
  // Wednesday, so 3 blanks precede its 31 days and the 34 cells fill five rows.
  const empty = (parseDate(month) ?? new Date()).getDay();
  const days: string[] = [];
  const end = addMonths(month, 1);
  // Comparing the texts works because year, month and day stand in that order and are padded with
  // zeros. The first of the next month is left out.
  for (let day = month; day < end; day = addDays(day, 1)) days.push(day);
  return [...Array<null>(empty).fill(null), ...days];
}

/**
 * The label is the whole date, while the disc shows the bare number: "2024-05-06" is cut to "06"
 * and shown as 6.
 */
const Day = ({ day, chosen, onPress }: { day: string; chosen: boolean; onPress: () => void }) => (
  <Pressable label={day} aria-selected={chosen} onPress={onPress} style={styles.cell}>
    <View style={[styles.disc, chosen && styles.chosen]}>
      <Text bold={chosen} style={styles.number}>
        {Number(day.slice(8))}
      </Text>
    </View>
  </Pressable>
);

/**
 * Seven cells of a seventh each make a row. A disc of 40 with margins of 2 above and below is 44
 * high, the row height that month multiplies by six; change them together.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingBottom: UI_SPACE.xs,
  },
  month: { height: 6 * 44 }, // no jump from a month of five weeks to one of six
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 7}%`, alignItems: 'center' },
  disc: {
    width: 40,
    height: 40,
    marginVertical: 2,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: { backgroundColor: UI_COLORS.accent },
  number: { fontSize: 16, lineHeight: 22 },
});
