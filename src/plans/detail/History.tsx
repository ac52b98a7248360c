/*
 * Lists the newest things that happened with the plan. The store keeps the rows newest first, so
 * this card just cuts them off and never sorts. Rows that are there stay on screen while another
 * load runs; the spinner and the words for an empty list appear when there are none. What a row
 * says is worked out by the display and record-words helpers from its plan and record together.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Card, Loading, Text, UI_COLORS } from '@/ui';
import { detailProgressText, FAILED, resolvePlanTitle } from '../display';
import { ResultTag } from '../ResultTag';
import type { PlanDetail, PlanHistoryRow } from './plan-detail';
import { resolveRecordNote, resolveRecordStatus, resolveRecordTime } from './record-words';
import { usePlanDetailState } from './use-plan-detail';

/**
 * The caption in the card's head names this number in its own text, so the two have to change
 * together.
 */
const SHOWN_ROWS = 8;

export function History({ page }: { page: PlanDetail }) {
  const t = useT();
  const rows = usePlanDetailState(page, (state) => state.rows);
  const loading = usePlanDetailState(page, (state) => state.loading);
  // The place in the list is part of each key, since two records may share a creation time or have
  // none.
  return (
    <Card>
      <View style={styles.head}>
        <Text kind="title" role="heading">
          {t('历史记录')}
        </Text>
        <Text kind="caption" tone="secondary">
          {t('最近 8 条')}
        </Text>
      </View>
      {rows.length > 0 ? (
        rows
          .slice(0, SHOWN_ROWS)
          .map((row, i) => <Row key={`${row.record.createTime}-${i}`} row={row} first={i === 0} />)
      ) : loading ? (
        <Loading style={styles.empty} />
      ) : (
        <Text tone="secondary" centred style={styles.empty}>
          {t('暂无历史记录')}
        </Text>
      )}
    </Card>
  );
}

function Row({ row, first }: { row: PlanHistoryRow; first: boolean }) {
  const t = useT();
  const { plan, record, date } = row;
  // Three things turn the tag red: an amount taken back, such as -2 for an undone step of 2, a day
  // marked as missed, or a plan that failed. A missing amount counts as 0 and so is no failure.
  const failed = (record.deltaValue || 0) < 0 || record.state === 'miss' || plan.result === FAILED;
  return (
    <View style={[styles.row, !first && styles.line]}>
      <View style={styles.date}>
        <Text kind="caption" bold>
          {resolveDateLabel(date)}
        </Text>
      </View>
      <View style={styles.words}>
        <View style={styles.what}>
          <Text bold lines={2} style={styles.title}>
            {detailProgressText(plan, t) || resolvePlanTitle(plan, t)}
          </Text>
          <ResultTag label={resolveRecordStatus(plan, record, t)} failed={failed} />
        </View>
        <Text kind="caption" tone="secondary" lines={2}>
          {resolveRecordTime(plan, record, t)}
        </Text>
        <Text kind="caption" tone="secondary" lines={2}>
          {resolveRecordNote(plan, record, t)}
        </Text>
      </View>
    </View>
  );
}

/** "5/6" for the sixth of May */
const resolveDateLabel = (date: string) => {
  // The year is skipped, and the defaults cover a text with fewer than three parts.
  const [, month = '', day = ''] = date.split('-');
  // Number drops the leading zero, "05" to 5. A part that is no number gives NaN and is shown as
  // it came.
  return `${Number(month) || month}/${Number(day) || day}`;
};

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 4,
  },
  empty: { minHeight: 80, paddingTop: 28 },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, paddingVertical: 12 },
  line: { borderTopWidth: 1, borderTopColor: UI_COLORS.line },
  date: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#F1F5DA',
  },
  words: { flex: 1, gap: 2 },
  what: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  title: { flex: 1 },
});
