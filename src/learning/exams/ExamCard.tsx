/*
 * Draws one quiz as a pressable card with its number, its state as a pill, and a line of facts.
 * The facts are collected in a list where those that don't apply are falsy, then filtered and
 * joined, so no separator is left dangling.
 */
import { StyleSheet, View } from 'react-native';
import type { LectureExam } from '@/core/api/exams';
import { useT } from '@/core/texts/use-texts';
import { Card, Text, UI_SPACE } from '@/ui';
import { getMaterialCreatedAt } from '../records';
import { Pill } from './Pill';
import { getStatusLabel, hasSubmitted, isFailed, isGenerating, listOf, numberOf } from './records';

/**
 * The number comes from outside because a card knows only its own exam and not its place among the
 * others.
 */
interface ExamCardProps {
  exam: LectureExam;
  /** The oldest is the first. */
  number: number;
  onPress: () => void;
}

export function ExamCard({ exam, number, onPress }: ExamCardProps) {
  const t = useT();
  const count = listOf(exam.questions).length;
  // Stays undefined until the quiz is submitted. The check below compares with undefined and not
  // for truth, because a score of 0 has to show: none right out of five reads 0/5.
  const score = hasSubmitted(exam) ? numberOf(exam.score) : undefined;
  // A quiz without questions yet shows neither a count nor a gap for it.
  const told = [
    getMaterialCreatedAt(exam),
    count > 0 && t('{{var0}}道题', { var0: count }),
    score !== undefined && t('得分 {{var0}}/{{var1}}', { var0: score, var1: count }),
  ];
  return (
    <Card onPress={onPress} style={styles.card}>
      <View style={styles.head}>
        <Text kind="title" lines={1} style={styles.title}>
          {t('第{{var0}}次测验', { var0: number })}
        </Text>
        <Pill
          label={getStatusLabel(exam)}
          look={isGenerating(exam) ? 'waiting' : isFailed(exam) ? 'failed' : 'ready'}
        />
      </View>
      <Text kind="caption" tone="secondary" lines={1}>
        {told.filter(Boolean).join(' · ')}
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: UI_SPACE.xs },
  head: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.sm },
  title: { flex: 1 },
});
