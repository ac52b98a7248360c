/*
 * Draws one plan of the selected day as a card: kind and menu button on top, then the title with
 * its badge, the progress if there is some, and at the foot the companion, the time and the plan's
 * buttons. The selected day and today come from the tab's shared state, and the result is worked
 * out from them and the plan. That one result decides the badge, the bloom of the progress bar and
 * what PlanActions is given. The card itself changes no state: taps go up through onOpen and
 * onMenu, or on to PlanActions.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { PlanLog } from '@/core/api/plans';
import { portraitOf } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Card, Icon, IconButton, Shoot, Text } from '@/ui';
import {
  DONE,
  FAILED,
  progressOf,
  resolveDisplayPlan,
  resolvePlanTitle,
  resolveProgressText,
} from '../display';
import { KindTag } from '../KindTag';
import { ResultTag } from '../ResultTag';
import { PlanActions } from './PlanActions';
import type { PlanTab } from './plan-tab';
import { badgeOpens, Seed, useJustDone } from './tick';
import { usePlanTabState } from './use-plan-tab';

interface PlanCardProps {
  tab: PlanTab;
  plan: PlanLog;
  /** The next thing to do: only its button is filled. */
  isNext: boolean;
  onOpen: () => void;
  /**
   * Receives the view around the menu button, so that the screen can measure where the menu has to
   * hang.
   */
  onMenu: (button: View) => void;
}

export function PlanCard({ tab, plan, isNext, onOpen, onMenu }: PlanCardProps) {
  const t = useT();
  // Points at the wrapper and not at the button itself; it is null until the card is mounted, so
  // the press handler checks it first.
  const more = useRef<View>(null);
  const today = usePlanTabState(tab, (state) => state.today);
  const day = usePlanTabState(tab, (state) => state.selectedDate);
  // The badge, the bar and the buttons go by this result and not by plan.result, because it also
  // depends on the selected day and today.
  const { result } = resolveDisplayPlan(plan, day, today);
  const justDone = useJustDone(result);

  const title = resolvePlanTitle(plan, t);
  // An empty text means that there is nothing to count: the progress row is left out, and the seed
  // rises 46 instead of 76.
  const progress = resolveProgressText(plan, t);
  // An empty nickname falls back too, which ?? would let through. The portrait, the avatar and the
  // caption share this name.
  const name = plan.soulNickname || t('小Zorbel');
  const portrait = { id: plan.soulId, nickname: name, avatar: plan.soulAvatar };
  return (
    <Card label={title} onPress={onOpen} style={styles.card}>
      {justDone && <Seed rises={progress ? 76 : 46} />}
      <View style={styles.row}>
        <KindTag type={plan.type} />
        <View ref={more} style={styles.more}>
          <IconButton
            icon="more"
            label={t('更多操作')}
            size={36}
            onPress={() => more.current && onMenu(more.current)}
          />
        </View>
      </View>
      <View style={[styles.row, styles.head]}>
        <Text kind="title" role="heading" shrink={0.8} style={styles.title}>
          {title}
        </Text>
        {(result === DONE || result === FAILED) && (
          <Animated.View style={[styles.badge, justDone && badgeOpens]}>
            <ResultTag
              label={t(result === DONE ? '🎉已完成' : '😅未完成')}
              failed={result === FAILED}
            />
          </Animated.View>
        )}
      </View>
      {progress !== '' && (
        <View style={[styles.row, styles.progress]}>
          <Shoot
            label={title}
            ratio={progressOf(plan)}
            blooms={result === DONE}
            style={styles.shoot}
          />
          <Text kind="caption" tone="secondary">
            {progress}
          </Text>
        </View>
      )}
      <View style={[styles.row, styles.foot]}>
        <View style={[styles.row, styles.who]}>
          <Avatar name={name} picture={portraitOf(portrait)} size={26} />
          <Text kind="caption" tone="secondary" lines={1}>
            {name}
          </Text>
          <Icon name="clock" size={16} color="#575656" />
          <Text kind="caption" tone="secondary">
            {plan.time ? plan.time.slice(0, 5) : '--:--'}
          </Text>
        </View>
        <View style={styles.actions}>
          <PlanActions tab={tab} plan={plan} result={result} isNext={isNext} justDone={justDone} />
        </View>
      </View>
    </Card>
  );
}

/**
 * The menu button is 36 high, and its margins of -6 above and below let it take only 24 in the
 * row.
 */
const styles = StyleSheet.create({
  card: { paddingVertical: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  more: {
    marginLeft: 'auto',
    marginRight: -8,
    marginVertical: -6,
    transform: [{ rotate: '90deg' }],
  },
  head: { marginTop: 8, minHeight: 24 },
  title: { flexShrink: 1 },
  badge: { marginLeft: 'auto' },
  progress: { marginTop: 10, gap: 12 },
  shoot: { flex: 1 },
  foot: { flexWrap: 'wrap', marginTop: 12, minHeight: 32 },
  who: { flexShrink: 1 },
  actions: { flexDirection: 'row', gap: 8, marginLeft: 'auto' },
});
