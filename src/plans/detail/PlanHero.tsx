/*
 * Shows the plan's kind, title and progress, with its main button and an undo for counted plans.
 * The stored plan is first turned into the one to display for its day; results, progress and
 * buttons follow that one, while kind and title come from the stored plan. Taps go to the check-in
 * functions, which change the store, and the card redraws from there. It keeps no state of its
 * own.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Button, Card, IconButton, Shoot, Text } from '@/ui';
import { isPastDateText } from '../calendar';
import {
  currentValueOf,
  DONE,
  detailProgressText,
  FAILED,
  isCounted,
  normalizeProgressMode,
  progressOf,
  resolveDisplayPlan,
  resolvePlanTitle,
} from '../display';
import { KindTag } from '../KindTag';
import { ResultTag } from '../ResultTag';
import { changeProgress, pressPrimaryButton } from './check-in';
import { dayOfPlan, type PlanDetail, planDay } from './plan-detail';
import { primaryActionOf } from './primary-action';
import { usePlanDetailState } from './use-plan-detail';

/** What it is, how far it is today, and the one thing to do about it. */
export function PlanHero({ page }: { page: PlanDetail }) {
  const t = useT();
  // A check-in writes its guess here before the server answers, so progress and tags move at the
  // tap.
  const plan = usePlanDetailState(page, (state) => state.plan);
  const today = usePlanDetailState(page, (state) => state.today);
  const busy = usePlanDetailState(page, (state) => state.busy);
  // The page's day is compared with today as text. A page without a day of its own takes today and
  // so is never past.
  const isPast = isPastDateText(planDay(page), today);
  // This asks for the day in the plan itself, which a load may have changed, while the line above
  // goes by the day that the page was opened for.
  const shown = resolveDisplayPlan(plan, dayOfPlan(plan) ?? today, today);
  // Its enabled flag rules the undo button as well as the main one.
  const action = primaryActionOf(shown, isPast, t);
  // An empty text hides the whole progress block, bar and all.
  const progress = detailProgressText(shown, t);
  // Chooses the sentence under the title and how the bar fills: "once" knows just 0 or 1, by
  // whether the plan is done, and the other modes take their share from progressOf.
  const mode = normalizeProgressMode(shown);

  // The undo is also off at a value of 0, where changeProgress would turn back anyway.
  return (
    <Card>
      <View style={styles.row}>
        <KindTag type={plan.type} />
        {shown.result === DONE && <ResultTag label={t('完成')} />}
        {shown.result === FAILED && <ResultTag label={t('失败')} failed />}
      </View>
      <Text kind="display" role="heading" lines={2} style={styles.title}>
        {resolvePlanTitle(plan, t)}
      </Text>
      <Text tone="secondary" lines={2}>
        {t(
          mode === 'duration'
            ? '围绕计划专注执行并记录累计时间'
            : mode === 'quantity'
              ? '每次推进都会累计到今日进度'
              : '完成后可在历史中查看结果',
        )}
      </Text>
      {progress !== '' && (
        <View style={styles.progress}>
          <View style={styles.row}>
            <Text bold>{t('今日进度')}</Text>
            <Text>{progress}</Text>
          </View>
          <Shoot
            label={t('今日进度')}
            ratio={mode === 'once' ? Number(shown.result === DONE) : progressOf(shown)}
            blooms={shown.result === DONE}
          />
        </View>
      )}
      <View style={[styles.row, styles.actions]}>
        {isCounted(shown) && (
          <IconButton
            icon="undo"
            label={t('撤销')}
            ground="quiet"
            size={46}
            disabled={!action.enabled || busy || currentValueOf(shown) === 0}
            onPress={() => void changeProgress(page, -1)}
          />
        )}
        <Button
          label={action.label}
          busy={busy}
          disabled={!action.enabled}
          onPress={() => void pressPrimaryButton(page)}
          style={styles.button}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  title: { marginTop: 8 },
  progress: { marginTop: 16, gap: 16 },
  actions: { marginTop: 20 },
  button: { flex: 1, height: 46, borderRadius: 23 },
});
