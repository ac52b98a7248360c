/*
 * Shows a focus session by lamplight: the figure, a companion's words, a task card and the actions
 * on the hill. `running` is the only state and changes nothing but the label and look of the round
 * button. The times are fixed texts, and no clock runs behind them. The figure and the middle
 * block are placed from the horizon, the head from the top inset.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import {
  BackButton,
  BottomHill,
  Card,
  Chip,
  CompanionCard,
  Ground,
  Icon,
  Place,
  RoundButton,
  Text,
  TextButton,
  TileButton,
  useInsets,
  useWindowSize,
  Zorbel,
} from '..';

export function LampStage() {
  const t = useT();
  const { width, height } = useWindowSize();
  const { top } = useInsets();
  // Starts as true, so the quiet button for giving up is seen first; a press swaps it for the one
  // that starts, and the next press swaps it back.
  const [running, setRunning] = useState(true);
  // In a window 800 high the horizon is at 276, the figure has a size of 216 and stands at 318,
  // and the middle block begins at 346.
  const horizon = height * 0.345;

  // The task card needs more than 700 of height; at exactly 700 it is left out. The middle block
  // is absolute and can't push the hill further down, so a low window has to show less.
  return (
    <Place width={width} height={height} light="lamp" horizon={horizon} vine={6}>
      <Zorbel mood="reading" size={height * 0.27} at={{ x: width / 2 + 10, y: horizon + 42 }} />
      <Ground is="lamp">
        <View style={[styles.head, { top: top + 7 }]}>
          <BackButton onPress={() => {}} />
          <Chip icon="phone" label={t('交手机')} onPress={() => {}} />
        </View>
        <View style={[styles.middle, { top: horizon + 70 }]}>
          <CompanionCard
            name="小Zorbel"
            chip={<Chip icon="book" label={t('角色故事学')} onPress={() => {}} />}
            words={t('保持专注，继续前进。')}
            lines={2}
            tail={170}
            onPress={() => {}}
          />
          {height > 700 && (
            <Card>
              <View style={styles.row}>
                <Text bold>{t('任务')}</Text>
                <Text lines={1} style={{ flex: 1 }}>
                  {t('专注任务')}
                </Text>
                <Icon name="next" color="#FDFEF9" />
              </View>
              <Text kind="time" centred>
                12:34
              </Text>
              <Text tone="secondary" centred>
                {t('可休息时间')} 00:00
              </Text>
            </Card>
          )}
        </View>
        <BottomHill light="lamp">
          <View style={styles.actions}>
            <TileButton icon="speaker" label={t('声音')} onPress={() => {}} />
            <View style={styles.main}>
              <RoundButton
                label={running ? t('放弃') : t('开始')}
                quiet={running}
                onPress={() => setRunning(!running)}
              />
              <TextButton tone="accent" label={t('遇到卡点？')} onPress={() => {}} />
            </View>
            <TileButton icon="shield" label={t('认真模式')} onPress={() => {}} />
          </View>
        </BottomHill>
      </Ground>
    </Place>
  );
}

/**
 * `main` may shrink, which views don't do by default in React Native, so a long translated label
 * narrows the middle column first. `flex-end` lines up both tiles and the column at their lower
 * edges.
 */
const styles = StyleSheet.create({
  head: {
    position: 'absolute',
    left: 16,
    right: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  middle: { position: 'absolute', left: 16, right: 16, gap: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  main: { flexShrink: 1, alignItems: 'center' },
  actions: {
    flexDirection: 'row',
    gap: 8,
    alignItems: 'flex-end',
    justifyContent: 'space-between',
  },
});
