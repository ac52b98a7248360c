/*
 * Puts the four cards of a plan into one scrolling page and decides when it loads. The page
 * object, made once, holds the store that all the cards read, so they are handed the page and no
 * data. Loads start on coming to the front, on a pull, and when the token or the day changes; each
 * one clears the loading and refreshing flags itself, unless a newer one has taken over.
 */
import { useIsFocused } from '@react-navigation/native';
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import type { PlanLog } from '@/core/api/plans';
import { useAuth } from '@/core/auth';
import { formatDate } from '@/core/dates';
import type { PlanRoutes } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { Chip, FlatScreen, moves, UI_COLORS, Zorbel } from '@/ui';
import { createPlanDetail } from './app-plan-detail';
import { CheckInMap } from './CheckInMap';
import { History } from './History';
import { PlanHero } from './PlanHero';
import { loadPlanDetail, type PlanDetail, planDay } from './plan-detail';
import { Statistics } from './Statistics';
import { usePlanDetailState } from './use-plan-detail';

/** One plan on one day, and how the year went with it. */
export function PlanDetailScreen({
  route,
  navigation,
}: NativeStackScreenProps<PlanRoutes, 'PlanDetail'>) {
  const t = useT();
  // The initialiser runs once per mounted screen, so redraws keep the same store. The plan from
  // the route is just what is shown first; loads lay the server's answer over it.
  const [page] = useState(() => createPlanDetail(route.params.plan as PlanLog));
  useLoads(page);
  const refreshing = usePlanDetailState(page, (state) => state.refreshing);
  // The limit of 8 holds both ways, because a pull past the top gives a negative offset.
  const [isAtTop, setAtTop] = useState(true);
  const edit = () => {
    // Read at the tap, so the editor gets the plan as it is now and not the one from the route.
    const { plan } = page.state.getState();
    navigation.navigate('PlanAdd', { type: plan.type ?? 0, plan });
  };
  const refresh = () => {
    // Nothing here takes this back: the load does, whether it succeeds or fails.
    page.state.setState({ refreshing: true });
    void loadPlanDetail(page);
  };

  return (
    <FlatScreen title={t('计划详情')} right={<Chip label={t('编辑')} onPress={edit} />}>
      {(room) => (
        <>
          <ScrollView
            contentContainerStyle={[room, { gap: 12 }]}
            scrollEventThrottle={50}
            onScroll={({ nativeEvent }) => setAtTop(Math.abs(nativeEvent.contentOffset.y) < 8)}
            refreshControl={
              <RefreshControl
                refreshing={refreshing}
                onRefresh={refresh}
                progressViewOffset={room.paddingTop}
                tintColor={UI_COLORS.accent}
                colors={[UI_COLORS.accent]}
              />
            }
          >
            <PlanHero page={page} />
            <Statistics page={page} />
            <CheckInMap page={page} />
            <History page={page} />
          </ScrollView>
          {/* He holds on to the first card, and lets go when it moves. */}
          <Animated.View style={[company, moves('leave', 'opacity'), { opacity: isAtTop ? 1 : 0 }]}>
            <Zorbel mood="peeking" size={100} at={{ x: 96, y: room.paddingTop }} />
          </Animated.View>
        </>
      )}
    </FlatScreen>
  );
}

/**
 * It lies over the whole page, so it must let touches through or the cards below could not be
 * pressed.
 */
const company = { ...StyleSheet.absoluteFill, zIndex: 1, pointerEvents: 'none' } as const;

const MINUTE_MS = 60_000;

/** Each time that somebody comes here, and when another day begins for a plan without one. */
function useLoads(page: PlanDetail) {
  const { token } = useAuth();
  const isInFront = useIsFocused();
  // A plan with a day of its own keeps it for good. For one without, this is today, so it changes
  // after midnight and sets off the load below.
  const day = usePlanDetailState(page, () => planDay(page));

  useEffect(() => {
    // Looks at the clock once a minute, so the page may learn of a new day up to a minute late.
    const noteToday = () => page.state.setState({ today: formatDate(new Date()) });
    const timer = setInterval(noteToday, MINUTE_MS);
    return () => clearInterval(timer);
  }, [page]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another token or day is another load
  useEffect(() => {
    if (!isInFront) return;
    // The day has to be set before the load, which reads it from the store for its request. If
    // that moves the day, this effect runs again and the later load's answer counts.
    page.state.setState({ today: formatDate(new Date()), loading: true });
    void loadPlanDetail(page);
  }, [page, isInFront, token, day]);
}
