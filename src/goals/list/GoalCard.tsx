/*
 * Draws one goal as a card with its title, number of plans, description, date and status. It holds
 * no state and changes nothing itself: taps go to the callbacks, and the list screen decides what
 * they do.
 */
import { StyleSheet, View } from 'react-native';
import type { Goal } from '@/core/api/goals';
import { inOneLine } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, Chip, Text, TextButton } from '@/ui';

interface GoalCardProps {
  goal: Goal;
  onOpen: () => void;
  onEdit: () => void;
  onDelete: () => void;
}

/**
 * A goal without planCount shows 0. The unit is translated first, and its first letter decides on
 * the space: "3个小计划", but "3 plans".
 */
export function GoalCard({ goal, onOpen, onEdit, onDelete }: GoalCardProps) {
  const t = useT();
  // An empty title is replaced just like a missing one, so the card has a label in either case.
  const title = goal.title || t('未命名任务');
  return (
    <Card label={title} onPress={onOpen}>
      <View style={styles.head}>
        <Text kind="title" role="heading" lines={2} style={styles.title}>
          {title}
        </Text>
        <Chip label={counted(goal.planCount ?? 0, t('个小计划').trim())} />
      </View>
      {!!goal.description && (
        <Text tone="secondary" lines={2} style={styles.description}>
          {goal.description}
        </Text>
      )}
      <Text kind="caption" tone="secondary">
        {inOneLine(t('任务日期：'), goal.targetDate || '--')}
      </Text>
      <Text kind="caption" tone="secondary" lines={2}>
        {inOneLine(t('当前状态：'), goal.currentStatus || '--')}
      </Text>
      <View style={styles.buttons}>
        <TextButton label={t('编辑')} onPress={onEdit} />
        <TextButton label={t('删除')} tone="danger" onPress={onDelete} />
      </View>
    </Card>
  );
}

/** Chinese, Japanese and Korean set the counted thing right behind its number. */
const counted = (count: number, things: string) =>
  count + (/^[\p{Script=Han}\p{Script=Hangul}]/u.test(things) ? '' : ' ') + things;

/**
 * The negative margin takes 10 off the space below the row of buttons.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  title: { flex: 1 },
  description: { marginBottom: 4 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginBottom: -10 },
});
