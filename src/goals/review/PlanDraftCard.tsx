/*
 * Draws one plan of the draft as a card whose fields can all be typed over. The card keeps no
 * state: each edit goes through changePlan to the review store and comes back as a new plan prop.
 * A caption at the bottom puts the typed repetition into words, using the same weekday rule that
 * adopt uses for the server.
 */
import { StyleSheet, View } from 'react-native';
import { inOneLine } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, Field, Segmented, Text, TextButton } from '@/ui';
import { repetitionInWords } from '../repetition-in-words';
import { type EditablePlanDraft, REMINDER, weekdaysOf } from './plan-card';
import { changePlan, type Review, removePlan } from './review';

interface PlanDraftCardProps {
  review: Review;
  plan: EditablePlanDraft;
  /**
   * Counts from 1 over all cards, wordless ones included, as the alert in adopt does.
   */
  position: number;
}

/**
 * Typed text is stored almost raw and judged later by adopt. Only the repetition is converted at
 * once: "" or "x" becomes 0, while "7" stays 7 and the caption shows "--". With pattern 1, no
 * weekdays and the date 2026-03-02, the caption names Monday, the weekday of that date.
 */
export function PlanDraftCard({ review, plan, position }: PlanDraftCardProps) {
  const t = useT();
  const change = (fields: Partial<EditablePlanDraft>) => changePlan(review, plan.localId, fields);
  // Picks which of two texts is edited. Both stay in the plan, so switching the type back and
  // forth loses neither.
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
        {inOneLine(
          t('重复：'),
          repetitionInWords(plan.repeatingPattern, weekdaysOf(plan), t) || '--',
        )}
      </Text>
    </Card>
  );
}

/**
 * One hint serves as hidden label and as placeholder. The const assertion keeps 'quiet' a literal
 * type rather than a plain string.
 */
const bare = (hint: string) =>
  ({ label: hint, placeholder: hint, labelHidden: true, ground: 'quiet' }) as const;

const styles = StyleSheet.create({
  card: { gap: 10 },
  head: { flexDirection: 'row', alignItems: 'center', marginVertical: -8 },
  row: { flexDirection: 'row', gap: 10 },
  part: { flex: 1 },
  wide: { flex: 2.4 },
});
