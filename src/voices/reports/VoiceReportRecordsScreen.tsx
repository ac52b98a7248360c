/*
 * Lists the stored reports as cards, in the newest-first order that the store gives. A tap passes
 * on just the id, and the detail screen reads the report itself.
 */
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { inList } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, Chip, Empty, FlatScreen, Text, UI_SPACE } from '@/ui';
import { listLocalVoiceReports } from './report-store';
import { useStored } from './use-stored';

export function VoiceReportRecordsScreen({ navigation }: ScreenProps<'VoiceReportRecords'>) {
  const t = useT();
  // A function of the module stays the same between renders, so it needs no useCallback here.
  const reports = useStored(listLocalVoiceReports);
  // Until the first read ends, reports is null and neither cards nor the empty text appear; the
  // text needs a list that was read and has length 0.
  return (
    <FlatScreen title={t('举报记录')}>
      {reports?.length === 0 && (
        <Empty text={`${t('暂无举报记录')}\n${t('提交后的记录会展示在这里')}`} />
      )}
      {reports?.map(({ id, reasons, processStatus, description, createTime }) => (
        <Card
          key={id}
          onPress={() => navigation.navigate('VoiceReportDetail', { id })}
          style={styles.card}
        >
          <View style={styles.head}>
            <Text kind="title" shrink={0.62} style={styles.reasons}>
              {inList(reasons) || t('举报记录')}
            </Text>
            <Chip label={processStatus} />
          </View>
          <Text lines={2}>{description || '-'}</Text>
          <Text kind="caption" tone="secondary">
            {createTime}
          </Text>
        </Card>
      ))}
    </FlatScreen>
  );
}

const styles = StyleSheet.create({
  card: { gap: UI_SPACE.xs },
  head: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.xs },
  reasons: { flex: 1 },
});
