/*
 * Shows one plan as a card with its name, kind, time and repetition, and hands editing and
 * deleting back to the caller. It keeps no state of its own, and both callbacks are called without
 * the plan, so whoever renders the card has to bind them to the right one.
 */
import { StyleSheet, View } from 'react-native';
import { inOneLine } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, Chip, Text, TextButton } from '@/ui';
import { repetitionInWords } from '../repetition-in-words';
import type { GoalPlan } from './goal-detail';

interface RuleCardProps {
  plan: GoalPlan;
  onEdit: () => void;
  onDelete: () => void;
}

/**
 * A time such as "08:30:00" is cut to "08:30", and a missing one shows as "--". A repeating
 * pattern that is no number counts as 0.
 */
export function RuleCard({ plan, onEdit, onDelete }: RuleCardProps) {
  const t = useT();
  // Number lets "1" and 1 compare alike; a plan without a type counts as 2, a reminder.
  const type = Number(plan.type ?? 2);
  const title = type === 2 ? plan.remindSubject || t('未命名提醒') : plan.target || t('未命名待办');
  const kind = type === 0 ? t('专注待办') : type === 1 ? t('普通待办') : t('提醒');
  return (
    <Card>
      <View style={styles.head}>
        <Text kind="title" lines={2} style={styles.title}>
          {title}
        </Text>
        <Chip label={kind} />
      </View>
      <Text tone="secondary">{inOneLine(t('时间：'), plan.time?.slice(0, 5) || '--')}</Text>
      <Text tone="secondary">
        {inOneLine(
          t('重复：'),
          repetitionInWords(Number(plan.repeatingPattern) || 0, plan.dayOfWeek, t),
        )}
      </Text>
      <View style={styles.buttons}>
        <TextButton label={t('编辑')} onPress={onEdit} />
        <TextButton label={t('删除')} tone="danger" onPress={onDelete} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  title: { flex: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginBottom: -10 },
});
