/*
 * Shows the end of a session, with a cheering figure, a card that springs in and two metrics side
 * by side. The texts and numbers are fixed, so nothing is counted or stored. The entrance gets no
 * `active` and therefore plays when the stage is mounted.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import {
  BottomHill,
  Button,
  Card,
  CompanionCard,
  Icon,
  type IconName,
  Place,
  SpringCardEntrance,
  Text,
  UI_COLORS,
  useWindowSize,
  Zorbel,
} from '..';

export function ResultStage() {
  const t = useT();
  const { width, height } = useWindowSize();
  // A height of 800 puts the horizon at 276; the figure has a size of 224 and stands at 312, and
  // the words get a margin of 325.
  const horizon = height * 0.345;
  return (
    <Place width={width} height={height} light="noon" horizon={horizon} vine={12} blossoms>
      <Zorbel mood="confettiHappy" size={height * 0.28} at={{ x: width / 2, y: horizon + 36 }} />
      <View style={[styles.words, { marginTop: horizon + 49 }]}>
        <SpringCardEntrance>
          <CompanionCard name="小Zorbel" words={t('你做得很好，继续保持。')} />
        </SpringCardEntrance>
        <View style={styles.news}>
          <Text kind="display" role="heading">
            {t('目标达成！')}
          </Text>
          <Text tone="secondary">{t('专注任务')}</Text>
        </View>
        <View style={styles.pair}>
          <Metric icon="heart" label={t('好感度')} value="129 (+1)" />
          <Metric icon="smile" label={t('内啡肽')} value="305 (+5)" />
        </View>
      </View>
      <BottomHill light="noon">
        <Button label={t('完成')} onPress={() => {}} />
      </BottomHill>
    </Place>
  );
}

/**
 * The column of texts must be able to shrink beside the icon, or a long label would widen it past
 * the card instead of being cut to one line. Of the icons only the heart is drawn solid.
 */
const Metric = ({ icon, label, value }: { icon: IconName; label: string; value: string }) => (
  <Card style={styles.metric}>
    <Icon name={icon} solid={icon === 'heart'} color={UI_COLORS.accentWarm} />
    <View style={{ flexShrink: 1 }}>
      <Text kind="caption" tone="secondary" lines={1}>
        {label}
      </Text>
      <Text kind="title" shrink={0.8}>
        {value}
      </Text>
    </View>
  </Card>
);

/**
 * `flex: 1` on both metrics gives them equal shares of the row, whatever their texts.
 */
const styles = StyleSheet.create({
  words: { paddingHorizontal: 16, gap: 16 },
  news: { paddingHorizontal: 8 },
  pair: { flexDirection: 'row', gap: 12 },
  metric: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 11 },
});
