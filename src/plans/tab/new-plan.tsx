/*
 * Lets a newly made plan fly from a given point to the dot of its day. The hook keeps the rule id
 * of a creation event until the tab is in front and a plan of that rule turns up on a day in
 * sight, then returns both until a timer clears the id. The component draws the flight with nested
 * views: the outer one moves sideways, the inner one changes height, size and opacity. Hook and
 * animations use the same delay and duration, so the plan is taken away when the flight ends.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type CSSAnimationKeyframes, useReducedMotion } from 'react-native-reanimated';
import type { PlanLog } from '@/core/api/plans';
import { onPlanChanged } from '@/core/events';
import { useT } from '@/core/texts/use-texts';
import { curves, Text, UI_COLORS, UI_SHADOW } from '@/ui';
import { resolvePlanTitle } from '../display';
import { KindTag } from '../KindTag';
import type { PlanTab } from './plan-tab';
import { usePlanTabState } from './use-plan-tab';

const EDITOR_GOES_MS = 240;
const SAIL_MS = 620;
const PATIENCE_MS = 3000; // for a slow server

/** A plan that was just made, and the day in sight to which it sails once somebody looks. */
export function useNewPlan(tab: PlanTab, byDay: Map<string, PlanLog[]>, inSight: string[]) {
  const reduced = useReducedMotion();
  const inFront = usePlanTabState(tab, (state) => state.inFront);
  const [made, setMade] = useState<string | null>(null);
  useEffect(
    () =>
      onPlanChanged(({ action, ruleId }) => {
        // Kept as text, and planOn turns the other id into text too, so 101 and "101" match.
        if (action === 'create' && ruleId) setMade(String(ruleId));
      }),
    [],
  );

  const waits = made !== null && inFront;
  const planOn = (day: string) => byDay.get(day)?.find(({ ruleId }) => String(ruleId) === made);
  // The first day in the order of inSight wins if the rule has plans on several. With reduced
  // motion no day is ever found, and the id is dropped after PATIENCE_MS.
  const day = waits && !reduced ? inSight.find(planOn) : undefined;
  useEffect(() => {
    if (!waits) return;
    // The timer starts anew once the day is found, so a plan that arrives after 2900 ms still gets
    // its full 860 ms. If the tab leaves the front, the timer is cleared but the id stays.
    const time = day ? EDITOR_GOES_MS + SAIL_MS : PATIENCE_MS;
    const timer = setTimeout(() => setMade(null), time);
    return () => clearTimeout(timer);
  }, [waits, day]);
  return day ? { day, plan: planOn(day)! } : null;
}

interface SailingPlanProps {
  plan: PlanLog;
  from: { x: number; y: number };
  /** Its day's dot. */
  to: { x: number; y: number };
}

/**
 * Fixed, because half of each is taken off `from` to centre the paper on that point.
 */
const WIDTH = 180;
const HEIGHT = 72;

/** It sails sideways evenly and upwards in a bow; its paper turns to a seed, and that is the dot. */
export function SailingPlan({ plan, from, to }: SailingPlanProps) {
  const t = useT();
  // Negative when the dot lies above the start. From y 500 to 200 it is -300: the paper reaches
  // -330 at 80% and then sinks to -300.
  const up = to.y - from.y;
  return (
    <Animated.View
      aria-hidden
      style={[
        styles.way,
        { left: from.x - WIDTH / 2, top: from.y - HEIGHT / 2 },
        sails({ from: aside(0), to: aside(to.x - from.x) }),
      ]}
    >
      <Animated.View
        style={[
          styles.paper,
          sails(
            {
              from: { opacity: 0, ...raised(40, 0.8) },
              '14%': { opacity: 1, ...raised(0, 1) },
              '80%': { opacity: 1, ...raised(up - 30, 0.16, 0.3) },
              to: { opacity: 1, ...raised(up, 0.03, 0.08) },
            },
            curves.both,
          ),
        ]}
      >
        <View style={styles.kind}>
          <KindTag type={plan.type} />
        </View>
        <Text bold lines={1}>
          {resolvePlanTitle(plan, t)}
        </Text>
        <Animated.View
          style={[
            styles.seed,
            sails({ from: { opacity: 0 }, '35%': { opacity: 0 }, '70%': { opacity: 1 } }),
          ]}
        />
      </Animated.View>
    </Animated.View>
  );
}

const aside = (translateX: number) => ({ transform: [{ translateX }] });
/**
 * The move stands before the scaling, so its distance isn't shrunk with the paper. At the end 0.03
 * of 180 by 0.08 of 72 leaves about 5.4 by 5.8, nearly a round dot.
 */
const raised = (translateY: number, scaleX: number, scaleY = scaleX) => ({
  transform: [{ translateY }, { scaleX }, { scaleY }],
});

/**
 * Filling both ways holds the first keyframe through the delay, so the paper stays unseen until it
 * sails, and the last one until the view is removed.
 */
const sails = (
  animationName: CSSAnimationKeyframes,
  animationTimingFunction: typeof curves.both | 'linear' = 'linear',
) =>
  ({
    animationName,
    animationTimingFunction,
    animationDelay: EDITOR_GOES_MS,
    animationDuration: SAIL_MS,
    animationFillMode: 'both',
  }) as const;

const styles = StyleSheet.create({
  way: { position: 'absolute', zIndex: 1, width: WIDTH, height: HEIGHT, pointerEvents: 'none' },
  paper: {
    flex: 1,
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.md,
  },
  kind: { flexDirection: 'row' },
  seed: { ...StyleSheet.absoluteFill, borderRadius: 36, backgroundColor: UI_COLORS.accent },
});
