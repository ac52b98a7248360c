/*
 * Lets somebody pick a year and a month on two wheels in a sheet. The wheels change a choice that
 * is kept here, and the caller hears of it through onChoose once it is confirmed. Each time the
 * sheet opens, the choice starts again from the month that is shown.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Sheet, TimeWheel, UI_SPACE } from '@/ui';
import { monthName } from './month-name';
import type { Month } from './rows';

/**
 * Runs from 2000 to 2099, as i ends at 99.
 */
const YEARS = Array.from({ length: 100 }, (_, i) => 2000 + i);
const MONTHS = Array.from({ length: 12 }, (_, i) => i + 1);

interface MonthPickerProps {
  visible: boolean;
  shown: Month;
  onChoose: (month: Month) => void;
  onClose: () => void;
}

/** A choice counts when it is confirmed. */
export function MonthPicker({ visible, shown, onChoose, onClose }: MonthPickerProps) {
  const t = useT();
  const [chosen, setChosen] = useState(shown);
  const [wasVisible, setWasVisible] = useState(visible);
  // Set while rendering, so React renders again before the old choice can be seen. wasVisible has
  // to follow visible, or this would repeat without end.
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setChosen(shown);
  }
  return (
    <Sheet
      visible={visible}
      title={t('日期筛选')}
      onClose={onClose}
      scrolls={false}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={onClose} />
          <Button
            label={t('确认')}
            onPress={() => {
              // onClose runs on confirming too, so by itself it doesn't mean that nothing was
              // chosen.
              onClose();
              onChoose(chosen);
            }}
          />
        </ButtonRow>
      }
    >
      <View style={styles.wheels}>
        <TimeWheel
          label={t('年')}
          values={YEARS}
          value={chosen.year}
          onChange={(year) => setChosen((now) => ({ ...now, year }))}
        />
        <TimeWheel
          label={t('月')}
          values={MONTHS}
          value={chosen.month}
          textOf={(month) => monthName(t, month)}
          onChange={(month) => setChosen((now) => ({ ...now, month }))}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  wheels: {
    flexDirection: 'row',
    gap: UI_SPACE.sm,
    paddingHorizontal: UI_SPACE.xl,
    paddingBottom: UI_SPACE.sm,
  },
});
