/*
 * Draws the plan's heatmap from the last loaded detail, with a button that opens a legend of its
 * colours. The cells come from the page's store, so a load or a check-in redraws them; whether the
 * legend is open is known to this card alone. Map and legend read the same table of colours and so
 * cannot drift apart.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Button, Card, Dialog, Heatmap, IconButton, Text } from '@/ui';
import type { PlanDetail } from './plan-detail';
import { usePlanDetailState } from './use-plan-detail';

/**
 * The keys are the levels that the heatmap looks up, so a cell's state has to be one of them. The
 * four colours must differ, because the legend uses them as its list keys.
 */
const COLOURS = { empty: '#E9EDD8', done: '#DDEB70', over: '#A2BD2B', miss: '#F1D8DC' };

/** How the last year went with this plan, day by day. */
export function CheckInMap({ page }: { page: PlanDetail }) {
  const t = useT();
  const [explaining, setExplaining] = useState(false);
  const today = usePlanDetailState(page, (state) => state.today);
  // Undefined until the first answer has come; the map is then drawn without days.
  const cells = usePlanDetailState(page, (state) => state.detail?.heatmap);
  // A cell without a date stands for today, and one without a state takes the level "empty".
  const days = (cells ?? []).map(({ date, state }) => ({
    date: date || today,
    level: state || 'empty',
  }));
  return (
    <Card>
      <View style={styles.head}>
        <Text kind="title" role="heading">
          {t('最近打卡')}
        </Text>
        <IconButton
          icon="info"
          label={t('查看打卡颜色说明')}
          size={28}
          onPress={() => setExplaining(true)}
        />
        <Text kind="caption" tone="secondary" style={styles.period}>
          {t('最近 12 月')}
        </Text>
      </View>
      <Heatmap days={days} colours={COLOURS} blank="empty" />
      <Legend visible={explaining} onClose={() => setExplaining(false)} />
    </Card>
  );
}

function Legend({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const t = useT();
  // Built at each render, because the words depend on the language while the colours do not.
  const states = [
    [COLOURS.empty, t('无记录'), t('当天没有完成、超额或未完成记录。')],
    [COLOURS.done, t('已完成'), t('当天目标已达成。')],
    [COLOURS.over, t('超额完成'), t('当天完成量超过了目标值。')],
    [COLOURS.miss, t('未完成'), t('计划日期已过，目标没有达成。')],
  ] as const;
  return (
    <Dialog
      visible={visible}
      title={t('打卡颜色说明')}
      message={t('颜色只表示当天这个计划的完成状态。')}
      onClose={onClose}
      buttons={<Button label={t('知道了')} onPress={onClose} />}
    >
      {states.map(([colour, label, description]) => (
        <View key={colour} style={styles.state}>
          <View style={[styles.swatch, { backgroundColor: colour }]} />
          <View style={styles.words}>
            <Text bold>{label}</Text>
            <Text kind="caption" tone="secondary">
              {description}
            </Text>
          </View>
        </View>
      ))}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 12 },
  period: { marginLeft: 'auto' },
  state: { flexDirection: 'row', gap: 12, marginTop: 8 },
  swatch: { width: 18, height: 18, marginTop: 1, borderRadius: 5 },
  words: { flex: 1 },
});
