import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useT } from '@/core/texts/use-texts';
import { whenSettled } from '@/core/when-settled';
import { Pressable, Text, UI_COLORS, UI_RADIUS, UI_SHADOW, useWindowSize } from '@/ui';
import { weekOf, weeksOf } from '../calendar';
import type { PlanTab } from './plan-tab';
import { swipes } from './swipe';
import type { useDrawer } from './use-drawer';
import { useMonthSlide } from './use-month-slide';
import { usePlanTabState } from './use-plan-tab';
import { selectDay, shiftMonth, shiftWeek } from './visit';

const HEAD = 34;

/** How much room a week and a month take. */
export function calendarSize(width: number) {
  const cell = Math.max(40, Math.floor((width - 32) / 7));
  const row = cell + 16;
  return { cell, row, week: HEAD + cell + 6, month: HEAD + 6 * row };
}

/** The middle of a day's dot, from the window's left and the calendar's upper edge. */
export function dotAt(width: number, days: string[], day: string) {
  const { cell, row } = calendarSize(width);
  const at = days.indexOf(day);
  return {
    x: width / 2 + ((at % 7) - 3) * cell,
    y: HEAD + Math.floor(at / 7) * row + 47,
  };
}

interface CalendarProps {
  tab: PlanTab;
  /** Six weeks. */
  days: string[];
  isPlanned: (day: string) => boolean;
  motion: ReturnType<typeof useDrawer>['days'];
}

/** All six weeks are always there; in the view of a week the others lie under the cards. */
export function Calendar({ tab, days, isPlanned, motion }: CalendarProps) {
  const t = useT();
  const size = calendarSize(useWindowSize().width);
  const collapsed = usePlanTabState(tab, (state) => state.calendarCollapsed);
  const selected = usePlanTabState(tab, (state) => state.selectedDate);
  const today = usePlanTabState(tab, (state) => state.today);
  const month = usePlanTabState(tab, (state) => state.visibleMonth.slice(0, 7));
  const slide = useMonthSlide((direction) => shiftMonth(tab, direction));

  // The tab opens twice as quickly when the weeks under the cards are drawn a moment later.
  const [settled, setSettled] = useState(false);
  useEffect(() => whenSettled(() => setSettled(true)), []);

  const week = weekOf(days, selected);
  const above = collapsed ? (days.indexOf(week[0]!) / 7) * size.row : 0;
  const weekdays = [t('一'), t('二'), t('三'), t('四'), t('五'), t('六'), t('热力图周日')];
  return (
    <View
      {...swipes((direction) => (collapsed ? shiftWeek(tab, direction) : slide.begin(direction)))}
      style={[styles.card, { height: collapsed ? size.week : size.month }, byFinger]}
    >
      <View style={[styles.paper, { height: size.month }]}>
        <View style={styles.clipped}>
          <View style={styles.weekdays} aria-hidden>
            {weekdays.map((weekday) => (
              <Text
                key={weekday}
                kind="caption"
                tone="secondary"
                centred
                lines={1}
                style={{ width: size.cell }}
              >
                {weekday}
              </Text>
            ))}
          </View>
          <View style={styles.window}>
            <Animated.View style={slide.motion}>
              <Animated.View style={[motion, { transform: [{ translateY: -above }] }]}>
                {weeksOf(days).map((ofWeek, i) => {
                  const covered = collapsed && ofWeek[0] !== week[0];
                  if (covered && !settled) return <View key={i} style={{ height: size.row }} />;
                  return (
                    <View key={i} style={styles.week} aria-hidden={covered}>
                      {ofWeek.map((day, j) => (
                        <Day
                          key={j} // a month takes over the days of the one before
                          tab={tab}
                          day={day}
                          size={size}
                          planned={isPlanned(day)}
                          inMonth={day.startsWith(month)}
                          selected={day === selected}
                          isToday={day === today}
                          covered={covered}
                        />
                      ))}
                    </View>
                  );
                })}
              </Animated.View>
            </Animated.View>
          </View>
        </View>
      </View>
    </View>
  );
}

/** Without functions and lists of their own, so that only days that change are drawn anew. */
interface DayProps {
  tab: PlanTab;
  day: string;
  size: ReturnType<typeof calendarSize>;
  planned: boolean;
  inMonth: boolean;
  selected: boolean;
  isToday: boolean;
  /** It lies under the cards. */
  covered: boolean;
}

const Day = ({ tab, day, size, planned, inMonth, selected, isToday, covered }: DayProps) => (
  <Pressable
    label={day}
    aria-selected={selected}
    tabIndex={covered ? -1 : 0}
    onPress={() => selectDay(tab, day)}
    style={[styles.day, { width: size.cell, height: size.row }]}
  >
    <View style={[styles.disc, selected && styles.selected]}>
      <Text style={[styles.number, isToday && styles.today, !inMonth && styles.faint]}>
        {Number(day.slice(8))}
      </Text>
    </View>
    <View style={[styles.dot, !(planned && inMonth) && styles.none]} />
  </Pressable>
);

/** In a browser a finger that moves sideways must not scroll the page. */
const byFinger = { touchAction: 'pan-y', userSelect: 'none' } as object;

const styles = StyleSheet.create({
  card: { marginHorizontal: 16 },
  paper: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    borderTopLeftRadius: UI_RADIUS.lg,
    borderTopRightRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  clipped: {
    ...StyleSheet.absoluteFill,
    borderTopLeftRadius: UI_RADIUS.lg,
    borderTopRightRadius: UI_RADIUS.lg,
    overflow: 'hidden',
  },
  weekdays: { height: HEAD, paddingTop: 12, flexDirection: 'row', justifyContent: 'center' },
  window: { flex: 1, overflow: 'hidden' },
  week: { flexDirection: 'row', justifyContent: 'center' },
  day: { alignItems: 'center', paddingTop: 4, gap: 3 },
  disc: {
    width: 38,
    height: 38,
    borderRadius: 19,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: { backgroundColor: UI_COLORS.accentPale },
  number: { fontSize: 16, lineHeight: 22 },
  today: { color: UI_COLORS.accentDark, fontWeight: '700' }, // the accent itself is too pale for a number
  faint: { opacity: 0.65 }, // they can be chosen, so they must be readable
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: UI_COLORS.accent },
  none: { opacity: 0 },
});
