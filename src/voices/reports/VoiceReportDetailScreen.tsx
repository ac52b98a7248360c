/*
 * Shows one stored report, found by the id in the route. The report is read again whenever the
 * screen gains focus, then laid out as cards of labelled lines with the screenshots after the
 * first card.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { inList } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, FlatScreen, Text, UI_SPACE } from '@/ui';
import { getLocalVoiceReportById } from './report-store';
import { Screenshots } from './Screenshots';
import { useStored } from './use-stored';

export function VoiceReportDetailScreen({ route }: ScreenProps<'VoiceReportDetail'>) {
  const t = useT();
  const { id } = route.params;
  // useStored reads again when it gets a new function. Without useCallback each render would make
  // one, and each result would cause the next render, without end.
  const report = useStored(useCallback(() => getLocalVoiceReportById(id), [id]));
  if (!report) {
    return (
      <FlatScreen title={t('举报详情')}>
        <View style={styles.empty}>
          <Text tone="secondary" centred>
            {t('未找到记录')}
          </Text>
        </View>
      </FlatScreen>
    );
  }
  // Each inner list becomes one card. A label is also the key of its line, so it must not occur
  // twice in a card.
  const parts = [
    [
      [t('举报内容问题'), inList(report.reasons)],
      [t('问题描述'), report.description],
    ],
    [[t('联系方式'), report.contact]],
    [
      [t('处理状态'), report.processStatus],
      [t('处理结果'), report.processResult],
    ],
    [
      [t('举报时间'), report.createTime],
      [t('更新时间'), report.updateTime],
    ],
  ];
  // The first card is split off so that the screenshots can stand between it and the others. The
  // groups are fixed, so their index will do as a key.
  const [what, ...rest] = parts.map((lines, i) => (
    <Card key={i} style={styles.card}>
      {lines.map(([label, value]) => (
        <View key={label}>
          <Text kind="caption" tone="secondary">
            {label}
          </Text>
          <Text long>{value || '-'}</Text>
        </View>
      ))}
    </Card>
  ));
  return (
    <FlatScreen title={t('举报详情')}>
      {what}
      <Card>
        <Text kind="caption" tone="secondary">
          {t('问题截图')}
        </Text>
        {report.images.length ? <Screenshots images={report.images} /> : <Text>{t('未上传')}</Text>}
      </Card>
      {rest}
    </FlatScreen>
  );
}

const styles = StyleSheet.create({
  empty: { flexGrow: 1, justifyContent: 'center' },
  card: { gap: UI_SPACE.sm },
});
