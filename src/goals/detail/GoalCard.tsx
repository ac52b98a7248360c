/*
 * Shows a goal's words and the number of its plans, with buttons that hand editing and deleting to
 * the owner.
 */
import { StyleSheet, View } from 'react-native';
import type { Goal } from '@/core/api/goals';
import { inOneLine } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Card, Text, TextButton } from '@/ui';

interface GoalCardProps {
  /**
   * Any field may be missing: the title gets a substitute, date and status show '--', and the
   * description is left out.
   */
  goal: Partial<Goal>;
  /** How many plans stand below. */
  count: number;
  onEdit: () => void;
  /**
   * Called at the first tap; the card asks for no confirmation.
   */
  onDelete: () => void;
}

export function GoalCard({ goal, count, onEdit, onDelete }: GoalCardProps) {
  const t = useT();
  // The !! below turns an empty description into false; a bare string outside a Text is an error
  // in React Native.
  return (
    <Card style={styles.card}>
      <Text kind="sectionTitle">{goal.title || t('未命名任务')}</Text>
      {!!goal.description && (
        <Text tone="secondary" long>
          {goal.description}
        </Text>
      )}
      <Text>{inOneLine(t('达成日期：'), goal.targetDate || '--')}</Text>
      <Text>{inOneLine(t('当前状态：'), goal.currentStatus || '--')}</Text>
      <Text>{t('{{var0}} 个计划', { var0: count })}</Text>
      <View style={styles.buttons}>
        <TextButton label={t('编辑任务')} onPress={onEdit} />
        <TextButton label={t('删除任务')} tone="danger" onPress={onDelete} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, marginBottom: -10 },
});
