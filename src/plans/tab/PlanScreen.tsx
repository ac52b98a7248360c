/*
 * Puts the tab together: the calendar, the list of the selected day's plans, the menus and the
 * answer to a check-in. Month, day, plans and the folded calendar live in the tab's shared state;
 * only the two open menus and the number of cards shown are local. Plans are grouped by day once,
 * and that map feeds the calendar's dots, the day's list and the flight of a new plan. The heights
 * of the wall and the calendar are worked out here, because the drawer, the number of cards and
 * the landing point of that flight all depend on them.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import Animated from 'react-native-reanimated';
import type { PlanLog } from '@/core/api/plans';
import { useAuth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import type { PlanRoutes } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  Busy,
  lights,
  Place,
  UI_COLORS,
  useInsets,
  useLate,
  useLight,
  useWindowSize,
  Zorbel,
} from '@/ui';
import { CompanionTip } from '../CompanionTip';
import { buildMonthCalendarDays, startOfMonth, weekOf } from '../calendar';
import { TASK } from '../display';
import { plansByDay, plansOfDay } from '../plans-of-day';
import { Calendar, calendarSize, dotAt } from './Calendar';
import { CalendarFoot, SearchRow, TopRow } from './controls';
import { DayList } from './DayList';
import { confirmDeletePlan } from './deletion';
import { SailingPlan, useNewPlan } from './new-plan';
import { type OpenMenu, PlanMenu } from './PlanMenu';
import type { PlanTab } from './plan-tab';
import { TypeMenu } from './TypeMenu';
import { useDrawer } from './use-drawer';
import { usePlanTab, usePlanTabState } from './use-plan-tab';
import { selectDay } from './visit';

/**
 * Used to guess how many cards fit. It is a lower bound, so the guess gives too many cards sooner
 * than a gap at the bottom.
 */
const CARD = 146; // with its gap, at least
const MORE_CARDS = 4;
const ABOVE_CARDS = 114; // the calendar's foot and the search

/** The week, its plans, and the joy of ticking them off. */
export function PlanScreen({ route, navigation }: NativeStackScreenProps<PlanRoutes, 'PlanList'>) {
  const tab = usePlanTab();
  // Runs again only when the tab or the route's params change, so a day that somebody picks later
  // is not overruled by the one the screen was opened with.
  useEffect(() => {
    if (route.params) selectDay(tab, route.params.day);
  }, [tab, route.params]);
  const { token } = useAuth();
  const { width, height } = useWindowSize();
  // The height above the calendar: an inset of 47 gives 107, and no inset still gives 68.
  const wall = Math.max(useInsets().top, 8) + 60;
  // The menu hangs in this view, so buttons are measured against it.
  const screen = useRef<View>(null);
  const [choosingType, setChoosingType] = useState(false);
  const [menu, setMenu] = useState<OpenMenu | null>(null);

  const month = usePlanTabState(tab, (state) => state.visibleMonth);
  const selected = usePlanTabState(tab, (state) => state.selectedDate);
  const collapsed = usePlanTabState(tab, (state) => state.calendarCollapsed);
  const plans = usePlanTabState(tab, (state) => state.plans);
  const days = buildMonthCalendarDays(month);
  const byDay = plansByDay(plans, days);
  const inSight = collapsed ? weekOf(days, selected) : days;
  // A month's grid can hold days of its neighbours; a new plan does not sail to those, nor to
  // weeks that are folded away.
  const withDots = inSight.filter((day) => startOfMonth(day) === month);
  // While a plan sails, isPlanned below leaves out the plans of its rule, so a day with no other
  // plan is not yet marked as planned.
  const sailing = useNewPlan(tab, byDay, withDots);

  const size = calendarSize(width);
  // The list travels exactly the height that the calendar gains or loses between week and month.
  const drawer = useDrawer(!collapsed, size.month - size.week);
  const cards = useMoreCards(selected, wall + (collapsed ? size.week : size.month) + ABOVE_CARDS);

  // Wraps an action so that without a token the sign-in screen opens in its place; the action is
  // not taken up again afterwards.
  const signedIn = (open: () => void) => () => (token ? open() : void navigate('Auth'));
  const add = signedIn(() => setChoosingType(true));
  const edit = (plan: PlanLog) => navigation.navigate('PlanAdd', { type: plan.type ?? 0, plan });
  // Measuring against the screen, not the scrolled content, gives the place where the button is
  // seen now. A button of 36 by 36 at left 340, top 300 gives x 358, y 318, its middle.
  const openMenu = (plan: PlanLog, button: View) =>
    screen.current &&
    button.measureLayout(screen.current, (left, top, buttonWidth, buttonHeight) =>
      setMenu({ plan, x: left + buttonWidth / 2, y: top + buttonHeight / 2 }),
    );

  return (
    <View ref={screen} style={styles.screen}>
      <ScrollView
        scrollEventThrottle={100}
        onScroll={cards.onScroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <Scenery horizon={wall} />
        <View style={[styles.top, { height: wall }]}>
          <TopRow
            month={month}
            onGoals={signedIn(() => navigation.navigate('GoalList'))}
            onAdd={add}
          />
        </View>
        <Calendar
          tab={tab}
          days={days}
          isPlanned={(day) =>
            byDay.get(day)?.some(({ ruleId }) => ruleId !== sailing?.plan.ruleId) ?? false
          }
          motion={drawer.days}
        />
        {/* A little to the left: some languages have a long word for goals. */}
        <Zorbel mood="peeking" size={100} at={{ x: width / 2 - 12, y: wall }} />
        <Animated.View style={[styles.drawer, { minHeight: height - wall }, drawer.list]}>
          <CalendarFoot tab={tab} />
          <SearchRow tab={tab} onGalaxy={signedIn(() => navigation.navigate('GoalGalaxy'))} />
          <DayList
            tab={tab}
            plans={plansOfDay(byDay.get(selected) ?? [], selected)}
            most={cards.most}
            onAdd={add}
            onOpen={(plan) => signedIn(() => navigation.navigate('PlanDetail', { plan }))()}
            onMenu={openMenu}
          />
        </Animated.View>
        {sailing && (
          <SailingPlan
            plan={sailing.plan}
            from={{ x: width / 2, y: height - 112 }}
            to={below(wall, dotAt(width, inSight, sailing.day))}
          />
        )}
      </ScrollView>
      <TypeMenu
        visible={choosingType}
        onClose={() => setChoosingType(false)}
        onChoose={(type) => {
          // Closed before leaving, as this screen stays mounted under the next one and would show
          // the menu again on the way back.
          setChoosingType(false);
          navigation.navigate('PlanAdd', { type });
        }}
      />
      <PlanMenu
        menu={menu}
        onClose={() => setMenu(null)}
        onEdit={edit}
        onDelete={(plan) => confirmDeletePlan(tab, plan)}
      />
      <CheckInAnswer tab={tab} />
    </View>
  );
}

/**
 * Moves a point measured inside the calendar into the scrolled content, where the calendar starts
 * below the wall: y 50 under a wall of 107 becomes 157.
 */
const below = (top: number, { x, y }: { x: number; y: number }) => ({ x, y: top + y });

/** The wall and the edge of the table; they scroll away with the list. */
function Scenery({ horizon }: { horizon: number }) {
  // The picture goes 40 below the horizon, so the table's edge is seen behind the top of the
  // calendar.
  const { width } = useWindowSize();
  const light = useLight();
  return (
    <View style={[styles.scenery, { height: horizon + 40 }]}>
      {/* A phone lets people pull the list down a little. */}
      <View style={[styles.above, { backgroundColor: lights[light].wall }]} />
      <Place width={width} height={horizon + 40} light={light} horizon={horizon} />
    </View>
  );
}

/** Whoever waits is told so, and then the companion says something. */
function CheckInAnswer({ tab }: { tab: PlanTab }) {
  const t = useT();
  // Whoever starts a session completes nothing yet; their button shows that it works.
  const busy = usePlanTabState(tab, ({ busyId, plans }) =>
    plans.some(({ id, type }) => id === busyId && type !== TASK),
  );
  // Set by a check-in once its answer has been shown; closing the tip puts null back, so that it
  // does not return.
  const tip = usePlanTabState(tab, (state) => state.tip);
  return (
    <>
      <Busy visible={useLate(busy)} label={t('完成中...')} />
      <CompanionTip
        text={tip?.text}
        nickname={tip?.soulNickname}
        avatar={tip?.soulAvatar}
        onClose={() => tab.state.setState({ tip: null })}
      />
    </>
  );
}

/**
 * Some days have a hundred plans: the cards come as somebody scrolls to them. An open month leaves
 * room for two, and turns the more smoothly.
 */
function useMoreCards(day: string, top: number) {
  const { height } = useWindowSize();
  // With 800 of height and a list that starts at 400, 400 / 146 is rounded up to 3. Where no room
  // is left, one card still comes.
  const first = Math.max(1, Math.ceil((height - top) / CARD));
  const [shown, setShown] = useState({ day, most: first });
  // Set while rendering, so React starts again at once and a new day never shows the old day's
  // count. It cannot loop, since day and count then match. When the calendar opens and first
  // shrinks, cards already shown stay.
  if (shown.day !== day || shown.most < first) setShown({ day, most: first });
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    // How much content is still hidden under the visible part.
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    // Less than one screenful left brings four more: content of 2000, scrolled by 700 in a view of
    // 800, leaves 500. Events before the next render start from the same count, so they add four
    // only once.
    if (below < layoutMeasurement.height) setShown({ day, most: shown.most + MORE_CARDS });
  };
  return { most: shown.most, onScroll };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: UI_COLORS.page },
  scenery: { position: 'absolute', top: 0, left: 0, right: 0 },
  above: { position: 'absolute', top: -600, left: 0, right: 0, height: 600 },
  top: { justifyContent: 'flex-end' },
  drawer: { paddingBottom: 24, backgroundColor: UI_COLORS.page },
});
