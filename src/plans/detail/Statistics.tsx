/*
 * Shows four totals of the plan from the last loaded detail. Until there is one, and for each
 * figure that is missing, it shows zero.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Card, Text } from '@/ui';
import { formatProgressNumber } from '../display';
import type { PlanDetail } from './plan-detail';
import { usePlanDetailState } from './use-plan-detail';

export function Statistics({ page }: { page: PlanDetail }) {
  const t = useT();
  const stats = usePlanDetailState(page, (state) => state.detail?.stats);
  // The server counts minutes: 90 of them are formatted as 1.5 hours.
  const hours = formatProgressNumber((stats?.totalMinutes || 0) / 60);
  // The captions serve as list keys too, so no two may read the same in any language.
  const figures = [
    [t('累计完成'), `${stats?.completedCount || 0} ${t('次')}`],
    [t('累计时间'), `${hours} h`],
    [t('累计次数'), formatProgressNumber(stats?.totalCount || 0)],
    [t('完成率'), `${stats?.completionRate || 0}%`],
  ];
  return (
    <View style={styles.cards}>
      {figures.map(([caption, value]) => (
        <Card key={caption} style={styles.card}>
          <Text kind="caption" tone="secondary" lines={2}>
            {caption}
          </Text>
          <Text kind="sectionTitle">{value}</Text>
        </Card>
      ))}
    </View>
  );
}

/**
 * Two cards of 45% fill a row and a third wraps; growing takes up what is left.
 */
const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  card: { flexGrow: 1, flexBasis: '45%', minHeight: 88, justifyContent: 'center', gap: 4 },
});
