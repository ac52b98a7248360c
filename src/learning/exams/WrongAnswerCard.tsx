/*
 * Shows one entry of the wrong book: the question, the option picked, the correct option, an
 * explanation if there is one, and how often it was answered wrongly and correctly. Values are
 * read from the entry under a camelCase or a snake_case name and then turned into text, so the
 * card only displays and changes nothing.
 */
import { StyleSheet, View } from 'react-native';
import type { LectureWrongQuestion } from '@/core/api/exams';
import { textOf } from '@/core/foreign-values';
import { useT } from '@/core/texts/use-texts';
import { Card, Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';
import { getMaterialValue as fieldOf } from '../records';
import { WRONG } from './Pill';
import { getOptionLabel, getReviewExplanation, numberOf } from './records';

interface WrongAnswerCardProps {
  entry: LectureWrongQuestion;
  number: number;
}

export function WrongAnswerCard({ entry, number }: WrongAnswerCardProps) {
  const t = useT();
  const { question } = entry;
  // The index refers to the options as stored, blank ones included: with 瓦特, a blank and 凯伊, index
  // 2 gives 凯伊. The quiz card drops blanks first, so its positions can't be used here.
  const option = (name: string, otherName: string) =>
    getOptionLabel(question, fieldOf(entry, name, otherName));
  const explanation = getReviewExplanation(entry);
  // A missing or unreadable count becomes 0, and the wrong count is shown even then.
  const wrong = numberOf(fieldOf(entry, 'wrongCount', 'wrong_count')) ?? 0;
  const right = numberOf(fieldOf(entry, 'correctCount', 'correct_count')) ?? 0;
  // A right count of 0 leaves `false` here, which the filter removes before joining. Three wrong
  // and one right give "答错 3 次 · 答对 1 次"; with none right, the separator goes too.
  const counts = [
    t('答错 {{var0}} 次', { var0: wrong }),
    right > 0 && t('答对 {{var0}} 次', { var0: right }),
  ];
  return (
    <Card style={styles.card}>
      <Text kind="title" long>{`${number}. ${textOf(question?.question)}`}</Text>
      <View style={[styles.answer, { backgroundColor: WRONG.ground }]}>
        <Text kind="caption" tone="secondary">
          {t('你的答案')}
        </Text>
        <Text long style={{ color: WRONG.text }}>
          {option('selectedIndex', 'selected_index')}
        </Text>
      </View>
      <View style={[styles.answer, { backgroundColor: '#EDF4CF' }]}>
        <Text kind="caption" tone="secondary">
          {t('正确答案')}
        </Text>
        <Text long>{option('correctIndex', 'correct_index')}</Text>
      </View>
      {explanation !== '' && (
        <Text tone="secondary" long>
          {explanation}
        </Text>
      )}
      <Text kind="caption" tone="secondary" style={styles.counts}>
        {counts.filter(Boolean).join(' · ')}
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: UI_SPACE.sm },
  answer: {
    gap: 2,
    paddingVertical: UI_SPACE.sm,
    paddingHorizontal: UI_SPACE.md,
    borderRadius: UI_RADIUS.md,
  },
  counts: { paddingTop: UI_SPACE.xs, borderTopWidth: 1, borderTopColor: UI_COLORS.line },
});
