/*
 * Holds the controls around the calendar: the month's title with its buttons above it, the foot
 * that folds it, and the search below. The top row only passes taps on, while the foot and the
 * search write straight into the tab's shared state. The screen reads the folded state from there
 * to size the calendar and the list, so neither row needs a callback for its change.
 */
import { Image, StyleSheet, View } from 'react-native';
import { goalGalaxy } from '@/assets/plan';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Field, Icon, IconButton, Pressable, Text, TextButton, UI_COLORS, UI_RADIUS } from '@/ui';
import { toMonthTitle } from '../calendar';
import type { PlanTab } from './plan-tab';
import { usePlanTabState } from './use-plan-tab';

interface TopRowProps {
  month: string;
  onGoals: () => void;
  /**
   * The screen hands over both actions with the sign-in check already around them, so the row need
   * not know about accounts.
   */
  onAdd: () => void;
}

export function TopRow({ month, onGoals, onAdd }: TopRowProps) {
  const t = useT();
  return (
    <View style={styles.top}>
      <Text kind="display" role="heading" shrink={0.7} style={styles.month}>
        {toMonthTitle(month)}
      </Text>
      <TextButton label={t('合集')} onPress={onGoals} />
      <IconButton icon="plus" label={t('添加计划')} ground="page" onPress={onAdd} />
    </View>
  );
}

/** The lower edge of the calendar's card; it moves with the cards. */
export function CalendarFoot({ tab }: { tab: PlanTab }) {
  const t = useT();
  // True when only the week is shown. The caption and the arrow name what a tap will do, so they
  // are the opposite of the present state.
  const collapsed = usePlanTabState(tab, (state) => state.calendarCollapsed);
  return (
    <Pressable
      aria-expanded={!collapsed}
      onPress={() => tab.state.setState({ calendarCollapsed: !collapsed })}
      style={styles.foot}
    >
      <Text kind="caption" tone="secondary">
        {t(collapsed ? '展开' : '收起')}
      </Text>
      <Icon name={collapsed ? 'down' : 'up'} size={14} color="#575656" />
    </Pressable>
  );
}

export function SearchRow({ tab, onGalaxy }: { tab: PlanTab; onGalaxy: () => void }) {
  const t = useT();
  const ownText = useOwnText();
  // Kept in the tab and not in this row, so that other parts of the tab can read the same text.
  const searchText = usePlanTabState(tab, (state) => state.searchText);
  // Runs on every change of the text, not only on the search key. The clear button uses it as
  // well, with an empty text, and vanishes by that.
  const search = (text: string) => tab.state.setState({ searchText: text });
  return (
    <View style={styles.search}>
      <Field
        label={t('搜索任务')}
        labelHidden
        placeholder={t('搜索任务')}
        returnKeyType="search"
        value={searchText}
        onChangeText={search}
        left={<Icon name="search" size={20} color="#575656" />}
        right={
          searchText !== '' && (
            <IconButton
              icon="close"
              label={ownText('清空')}
              ground="quiet"
              size={28}
              onPress={() => search('')}
            />
          )
        }
        style={styles.field}
      />
      <Pressable label={t('目标星河')} onPress={onGalaxy}>
        <Image source={goalGalaxy} style={styles.galaxy} />
      </Pressable>
    </View>
  );
}

/**
 * The top row's 52 fit into the wall, which is at least 68 high, and the screen sets the row at
 * its lower end. Only the foot's lower corners are round, because its upper edge continues the
 * calendar's card. A radius of 24 makes the picture of 48 a circle.
 */
const styles = StyleSheet.create({
  top: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 16 },
  month: { flex: 1, marginLeft: 8 },
  foot: {
    height: 40,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderBottomLeftRadius: UI_RADIUS.lg,
    borderBottomRightRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    boxShadow: '0 5px 6px -2px rgba(0, 0, 0, 0.06)', // none at the top, where the card goes on
  },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingTop: 16,
    paddingBottom: 10,
  },
  field: { flex: 1 },
  galaxy: { width: 48, height: 48, borderRadius: 24 },
});
