/*
 * Puts the focus summary of a day, week, month or year on the screen. One summary object lives as
 * long as the screen: its store supplies the state, and presses go straight to its methods, whose
 * changes return through the store. The figures are drawn from the answer in `shown`, which can
 * stay on screen while the next one loads. Before any answer there is a notice of loading or
 * failure, and if neither applies, the figures of an empty reply.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useAuth } from '@/core/auth';
import { useT } from '@/core/texts/use-texts';
import { Card, FlatScreen, Loading, Segmented, Text, UI_SPACE } from '@/ui';
import { Nothing } from '../paged-list-ends';
import { openSummary } from './app-summary';
import { BarChart } from './BarChart';
import { Companions } from './Companions';
import { commentOf, Missed } from './Missed';
import { PreferenceChart } from './PreferenceChart';
import { ScatterChart } from './ScatterChart';
import { formatFocusDuration } from './series';
import { type Summary, type SummaryState, shownAgent } from './summary';
import { TimeRow } from './TimeRow';
import { trendSummaryText, viewModelOf } from './view-model';

export function FocusSummaryScreen() {
  const t = useT();
  const { user } = useAuth();
  const userId = user?.id;
  // The function is handed over uncalled, so React opens the summary for the first render and
  // keeps that one for the later ones.
  const [summary] = useState(openSummary);
  const state = useStore(summary.state);
  const { period, anchors, loading, failed, shown } = state;
  // Nothing is loaded until the user is known. The cleanup runs at unmount and also when the
  // user's id changes, so the same summary is then closed first and loaded again.
  useEffect(() => {
    if (userId) void summary.load();
    return summary.close;
  }, [summary, userId]);

  // With an answer in `shown` the figures stay, be it during loading or after a failure; the full
  // notice appears only when there is nothing to keep.
  return (
    <FlatScreen title={t('专注总结')}>
      <View>
        <Segmented
          options={[
            { value: 'day', label: t('日') },
            { value: 'week', label: t('周') },
            { value: 'month', label: t('月') },
            { value: 'year', label: t('年') },
          ]}
          value={period}
          onChange={summary.choosePeriod}
        />
        <TimeRow summary={summary} period={period} first={anchors[period]} />
      </View>
      {shown || !(loading || failed) ? (
        <Figures summary={summary} state={state} />
      ) : (
        <Nothing loading={loading} failed={failed} retry={summary.load} />
      )}
      {loading && shown && (
        <View style={styles.veil}>
          <Loading />
        </View>
      )}
    </FlatScreen>
  );
}

/**
 * Everything below the time row, drawn from a single answer; only the comments and the two
 * selections come from the live state.
 */
function Figures({ summary, state }: { summary: Summary; state: SummaryState }) {
  const t = useT();
  const { comments, selectedId, selectedPreference } = state;
  // The period is the one of the answer, not the one chosen above. The two may differ while
  // another period loads, and the wording has to fit the figures drawn.
  const { period, isToday, model } = state.shown ?? emptyOf(state);
  const agent = shownAgent(model, selectedId);
  // The chart's shares refer to the sum of the preferences themselves, not to totalFocusMinutes:
  // 30 and 10 minutes make 75% and 25%.
  const sum = model.preferences.reduce((total, { minute }) => total + minute, 0);
  // A lone dash stands for no best time and must not get into the sentence.
  const best = model.bestFocusPeriod;
  return (
    <>
      <Companions
        agents={model.usedAgents}
        shownId={agent?.soulId}
        onSelect={summary.selectAgent}
      />
      <Figure title={agent?.name || t('暂无互动')}>
        <Text long aria-live="polite">
          {commentOf(t, agent, comments)}
        </Text>
      </Figure>
      <Figure
        title={t('提醒完成情况')}
        value={`${model.completedReminder}/${model.totalReminder}`}
      />
      <Figure
        title={t('专注时长')}
        value={t('累计 {{time}}', { time: formatFocusDuration(model.totalFocusMinutes, t) })}
      >
        <BarChart {...model.focus} />
      </Figure>
      {period !== 'day' && (
        <Figure
          title={t('最佳专注时段')}
          value={best === '-' ? t('暂无数据') : t('平均{{var0}}最佳', { var0: best })}
        >
          <ScatterChart {...model.hours} />
        </Figure>
      )}
      <Figure
        title={t('专注趋势')}
        value={trendSummaryText(t, period, model.focusTrendingDiffMinutes)}
      />
      <Figure title={t('专注偏好')}>
        {model.preferences.length > 0 ? (
          <PreferenceChart
            items={model.preferences}
            totalMinutes={sum}
            selectedIndex={selectedPreference}
            onSelect={summary.togglePreference}
          />
        ) : (
          <Text tone="secondary">{t('暂无专注偏好数据')}</Text>
        )}
      </Figure>
      {isToday && <Missed agents={model.unusedAgents} comments={comments} />}
    </>
  );
}

/**
 * Sends an empty reply through the same viewModelOf, so that Figures needs no branches for an
 * absent answer.
 */
const emptyOf = ({ period, anchors }: SummaryState) => {
  const first = anchors[period];
  // Compares local calendar days, whatever the hour. Only a day can be today, so the list of
  // missed companions stays away from weeks, months and years.
  const isToday = period === 'day' && first.toDateString() === new Date().toDateString();
  const answer = { reply: {}, period, first, isToday };
  return { ...answer, model: viewModelOf(answer) };
};

/**
 * A card with a heading and, if there is one, a value beside it; a long value wraps below the
 * heading instead of pushing it aside.
 */
const Figure = ({
  title,
  value,
  children,
}: {
  title: string;
  value?: string;
  children?: ReactNode;
}) => (
  <Card style={styles.figure}>
    <View style={styles.head}>
      <Text kind="title" role="heading">
        {title}
      </Text>
      {value && (
        <Text tone="secondary" style={styles.value}>
          {value}
        </Text>
      )}
    </View>
    {children}
  </Card>
);

/**
 * The veil lies over the whole screen content but lets touches through, so another period can be
 * chosen during loading.
 */
const styles = StyleSheet.create({
  veil: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    pointerEvents: 'none',
    justifyContent: 'center',
  },
  figure: { gap: UI_SPACE.sm },
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', gap: 4 },
  value: { flexShrink: 1 },
});
