/*
 * Draws the cards of the selected day, or says why there are none. `DayList` narrows the day's
 * plans by the search text and wraps each card in a row that can be swiped to delete. When nothing
 * is left, `Nothing` picks between loading, a failed load, a search without matches and a day
 * without plans, reading the first two from the tab's state.
 */
import { StyleSheet, View } from 'react-native';
import type { PlanLog } from '@/core/api/plans';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Button, Loading, Text } from '@/ui';
import { isPastDateText } from '../calendar';
import { keyOf, nextPlan, searchPlans } from './day-list';
import { confirmDeletePlan } from './deletion';
import { isExpecting, isLost, loadAgain } from './loading';
import { PlanCard } from './PlanCard';
import type { PlanTab } from './plan-tab';
import { SwipeRow } from './SwipeRow';
import { usePlanTabState } from './use-plan-tab';

interface DayListProps {
  tab: PlanTab;
  plans: PlanLog[];
  /** Only so many cards are drawn before somebody scrolls to the others. */
  most: number;
  onAdd: () => void;
  onOpen: (plan: PlanLog) => void;
  onMenu: (plan: PlanLog, button: View) => void;
}

export function DayList({ tab, plans, most, onAdd, onOpen, onMenu }: DayListProps) {
  const t = useT();
  const searchText = usePlanTabState(tab, (state) => state.searchText);
  const isPast = usePlanTabState(tab, (state) => isPastDateText(state.selectedDate, state.today));
  const found = searchPlans(plans, searchText, t);
  // Text made only of spaces doesn't count as a search, so the offer to add a plan appears
  // instead.
  if (found.length === 0) {
    return <Nothing tab={tab} searching={searchText.trim() !== ''} onAdd={onAdd} />;
  }
  // Chosen from all plans of the day and not from the matches, so searching doesn't move the mark
  // to another card. On a past day it is undefined and no card is marked.
  const next = isPast ? undefined : nextPlan(plans);
  // The cut comes after the search, so a match far down the list is still shown.
  return found.slice(0, most).map((plan, index) => (
    <SwipeRow key={keyOf(plan, index)} onDelete={() => confirmDeletePlan(tab, plan)}>
      <PlanCard
        tab={tab}
        plan={plan}
        isNext={plan === next}
        onOpen={() => onOpen(plan)}
        onMenu={(button) => onMenu(plan, button)}
      />
    </SwipeRow>
  ));
}

interface NothingProps {
  tab: PlanTab;
  searching: boolean;
  onAdd: () => void;
}

/** He peeks over the calendar already, so the words stand alone. */
function Nothing({ tab, searching, onAdd }: NothingProps) {
  const t = useT();
  const ownText = useOwnText();
  const expecting = usePlanTabState(tab, isExpecting);
  const lost = usePlanTabState(tab, isLost);
  // The order of these checks matters: while plans are loading or after a failed load, an empty
  // list doesn't yet mean that nothing matches or that nothing is planned.
  if (expecting) return <Loading style={styles.nothing} />;
  if (lost) {
    return (
      <Words title={t('加载计划失败')} line={ownText('请检查网络后再试一次')}>
        <Button kind="second" label={ownText('重新加载')} onPress={() => loadAgain(tab)} />
      </Words>
    );
  }
  if (searching) return <Words title={t('没有匹配任务')} line={t('换个关键词试试')} />;
  return (
    <Words title={t('暂无计划')} line={t('添加计划，和 ta 一起完成任务')}>
      <Button label={t('添加计划')} onPress={onAdd} />
    </Words>
  );
}

const Words = ({
  title,
  line,
  children,
}: {
  title: string;
  line: string;
  /**
   * Left out for a fruitless search, where no button is drawn.
   */
  children?: React.ReactNode;
}) => (
  <View style={styles.nothing}>
    <Text kind="title" centred>
      {title}
    </Text>
    <Text tone="secondary" centred>
      {line}
    </Text>
    {children && <View style={styles.button}>{children}</View>}
  </View>
);

const styles = StyleSheet.create({
  nothing: { paddingTop: 40, paddingHorizontal: 24, gap: 4 },
  button: { marginTop: 20 },
});
