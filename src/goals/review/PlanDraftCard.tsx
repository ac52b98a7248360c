import { StyleSheet, View } from 'react-native';
import { inOneLine, type Translate } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, Field, Segmented, Text, TextButton } from '@/ui';
import { type EditablePlanDraft, REMINDER, weekdaysOf } from './plan-card';
import { changePlan, type Review, removePlan } from './review';

interface PlanDraftCardProps {
  review: Review;
  plan: EditablePlanDraft;
  position: number;
}

export function PlanDraftCard({ review, plan, position }: PlanDraftCardProps) {
  const t = useT();
  const change = (fields: Partial<EditablePlanDraft>) => changePlan(review, plan.localId, fields);
  const isReminder = plan.type === REMINDER;
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text kind="title" role="heading" style={styles.part}>
          {inOneLine(t('计划'), String(position))}
        </Text>
        <TextButton
          label={t('删除')}
          tone="danger"
          onPress={() => removePlan(review, plan.localId)}
        />
      </View>
      <Segmented
        options={[
          { value: 0, label: t('专注') },
          { value: 1, label: t('待办') },
          { value: 2, label: t('提醒') },
        ]}
        value={plan.type}
        onChange={(type) => change({ type })}
      />
      {isReminder ? (
        <Field
          {...bare(t('提醒内容'))}
          wraps
          value={plan.remindSubject}
          onChangeText={(remindSubject) => change({ remindSubject })}
        />
      ) : (
        <Field
          {...bare(t('待办标题'))}
          wraps
          value={plan.target}
          onChangeText={(target) => change({ target })}
        />
      )}
      <View style={styles.row}>
        <Field
          {...bare('YYYY-MM-DD')}
          autoCapitalize="none"
          value={plan.date}
          onChangeText={(date) => change({ date })}
          style={styles.part}
        />
        <Field
          {...bare('HH:mm')}
          autoCapitalize="none"
          value={plan.time}
          onChangeText={(time) => change({ time })}
          style={styles.part}
        />
      </View>
      <View style={styles.row}>
        <Field
          {...bare(t('重复(0-4)'))}
          inputMode="numeric"
          value={String(plan.repeatingPattern)}
          onChangeText={(text) => change({ repeatingPattern: Number(text) || 0 })}
          style={styles.part}
        />
        <Field
          {...bare(t('周几(可空)'))}
          value={plan.dayOfWeek}
          onChangeText={(dayOfWeek) => change({ dayOfWeek })}
          style={styles.wide}
        />
      </View>
      <Text kind="caption" tone="secondary">
        {inOneLine(t('重复：'), repetitionInWords(plan, t) || '--')}
      </Text>
    </Card>
  );
}

const bare = (hint: string) =>
  ({ label: hint, placeholder: hint, labelHidden: true, ground: 'quiet' }) as const;

const REPEATS = ['不重复', '每周', '每两周', '每月', '每年'] as const;

/** Nobody should have to know what "0" and "1,3" mean. */
function repetitionInWords(plan: EditablePlanDraft, t: Translate) {
  const weekdays = weekdaysOf(plan)?.split(',').map(Number) ?? [];
  if (weekdays.length === 7 && plan.repeatingPattern === 1) return t('每天');
  const names = [t('一'), t('二'), t('三'), t('四'), t('五'), t('六'), t('热力图周日')];
  const repeat = REPEATS[plan.repeatingPattern];
  return [repeat && t(repeat), ...weekdays.map((day) => names[day - 1])]
    .filter(Boolean)
    .join(' · ');
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center', marginVertical: -8 },
  row: { flexDirection: 'row', gap: 10 },
  part: { flex: 1 },
  wide: { flex: 1.8 },
});
