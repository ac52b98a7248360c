/*
 * Lays out the sky of sample goals with a panel below that tells about the chosen one. The choice
 * lives here: Sky reports a tapped star through setChosen, and both Sky and Panel are drawn from
 * the result. The screen also decides how high the sky may be, from the window and its insets.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Translate } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, Chip, FlatScreen, Text, useInsets, useWindowSize } from '@/ui';
import { Sky } from './Sky';
import { type Star, stars } from './stars';

const SIDE = 14;
const AROUND = 266; // points that title, panel and their gaps need

/** A dandelion clock of goals, to turn with a finger. */
export function GoalGalaxyScreen() {
  const t = useT();
  const { width, height } = useWindowSize();
  const { top, bottom } = useInsets();
  // The sixth star is chosen at first, so the panel has something to tell from the start.
  const [chosen, setChosen] = useState(stars[5]!);
  // On a small phone the sky leaves room for what it tells: a finger on it doesn't scroll.
  const high = Math.max(520, Math.round(1.14 * width));
  // With a window of 390 by 844 and insets of 47 and 34, high is 520 but only 844 - 81 - 266 = 497
  // points are left, so the sky gets 497. Below 320 it shrinks no further.
  const fitting = Math.max(320, Math.min(high, height - top - bottom - AROUND));
  return (
    <FlatScreen title={t('目标星河')}>
      <View style={styles.content}>
        <Sky width={width - 2 * SIDE} height={fitting} chosen={chosen} onChoose={setChosen} />
        <Panel star={chosen} />
      </View>
    </FlatScreen>
  );
}

function Panel({ star }: { star: Star }) {
  const t = useT();
  return (
    <Card style={styles.panel}>
      <Text kind="caption" tone="secondary">
        {t('当前星点')}
      </Text>
      <View style={styles.row}>
        <Text kind="sectionTitle" lines={2} style={styles.title}>
          {t(star.title)}
        </Text>
        <Chip
          kind="gift"
          label={t('累计专注：{{time}}', { time: formatDuration(star.totalMinutes, t) })}
        />
      </View>
      <Text tone="secondary" long>
        {t('这是一条本地示例目标，用来预览目标星河的展示效果。')}
      </Text>
    </Card>
  );
}

/**
 * 45 gives minutes alone, 420 gives 7 hours alone, and 465 gives 7 hours and 45 minutes.
 */
function formatDuration(minutes: number, t: Translate) {
  const hours = Math.floor(minutes / 60);
  if (hours === 0) return t('{{count}}分钟', { count: minutes });
  if (minutes % 60 === 0) return t('{{count}}小时', { count: hours });
  return t('{{hours}}小时{{minutes}}分钟', { hours, minutes: minutes % 60 });
}

const styles = StyleSheet.create({
  content: { marginHorizontal: SIDE - 16, gap: 14 },
  panel: { gap: 6 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 110 },
});
