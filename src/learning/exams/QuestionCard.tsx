/*
 * Draws a question with its options, first for choosing and then with the marks. The parent owns
 * the choice: a press sends the option's position up through onChoose, and the new choice comes
 * back down as `chosen`. Once `submitted` is true, the card works out the right answer and the
 * explanation and gives the options their marks.
 */
import { StyleSheet, View } from 'react-native';
import type { LectureExamQuestion } from '@/core/api/exams';
import { textOf } from '@/core/foreign-values';
import { useT } from '@/core/texts/use-texts';
import { Card, Chip, Icon, Pressable, Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';
import { WRONG } from './Pill';
import {
  getAnswerIndex,
  getQuestionBadgeLabel,
  getQuestionExplanation,
  normalizeOptions,
} from './records';

interface QuestionCardProps {
  question: LectureExamQuestion;
  number: number;
  /**
   * A position among the options as normalizeOptions returns them, from 0. Since 0 is a real
   * choice, test against null and not for truthiness.
   */
  chosen: number | null;
  submitted: boolean;
  /** Without it nothing can be chosen. */
  onChoose?: (option: number) => void;
}

export function QuestionCard({ question, number, chosen, submitted, onChoose }: QuestionCardProps) {
  // Stays null until submission, so no option can match it and give the answer away. Afterwards,
  // with right 0 and chosen 1, option 0 is marked 'right', option 1 'wrong' and a third one not at
  // all. A correct choice is marked 'right' only, because that test comes first.
  const right = submitted ? getAnswerIndex(question) : null;
  const badge = getQuestionBadgeLabel(question, submitted);
  const explanation = submitted ? getQuestionExplanation(question) : '';
  const asked = textOf(question.question);
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text kind="title" long style={styles.question}>
          {`${number}. ${asked}`}
        </Text>
        {badge !== '' && <Chip label={badge} kind="gift" />}
      </View>
      <View role="radiogroup" aria-label={asked} style={styles.options}>
        {normalizeOptions(question).map((option, i) => (
          <Option
            key={i}
            text={option}
            chosen={chosen === i}
            mark={i === right ? 'right' : submitted && chosen === i ? 'wrong' : undefined}
            onPress={onChoose && (() => onChoose(i))}
          />
        ))}
      </View>
      {explanation !== '' && (
        <Text tone="secondary" long>
          {explanation}
        </Text>
      )}
    </Card>
  );
}

interface OptionProps {
  text: string;
  chosen: boolean;
  mark?: 'right' | 'wrong';
  onPress?: () => void;
}

/**
 * Both the marks and the missing onPress come from the card, so an option holds no state of its
 * own.
 */
function Option({ text, chosen, mark, onPress }: OptionProps) {
  const t = useT();
  // Puts the mark into words, as in "瓦特, 正确答案", for those who can't see the colour or the icon.
  // Without a mark this is undefined and no label is passed.
  const told = mark && { right: t('正确答案'), wrong: t('你的答案') }[mark];
  const colour = mark === 'wrong' ? WRONG.text : UI_COLORS.textPrimary;
  // Later styles win. A correct choice keeps the chosen background and gains the accent border,
  // while a wrong choice has both replaced by the 'wrong' style.
  return (
    <Pressable
      role="radio"
      aria-checked={chosen}
      label={told && `${text}, ${told}`}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.option, chosen && styles.chosen, mark && styles[mark]]}
    >
      <Text long style={[styles.text, { color: colour }]}>
        {text}
      </Text>
      {mark && <Icon name={mark === 'right' ? 'check' : 'close'} size={18} color={colour} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { gap: UI_SPACE.sm },
  // Where the badge leaves too little room for the question, it stands above it.
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap-reverse',
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    gap: UI_SPACE.xs,
  },
  question: { flexGrow: 1, flexShrink: 1, flexBasis: 240 },
  options: { gap: UI_SPACE.xs },
  option: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.xs,
    paddingVertical: UI_SPACE.sm,
    paddingHorizontal: UI_SPACE.md,
    borderRadius: UI_RADIUS.md,
    borderWidth: 2,
    borderColor: UI_COLORS.surfaceMuted,
    backgroundColor: UI_COLORS.surface,
  },
  text: { flex: 1 },
  chosen: { backgroundColor: '#EDF4CF', borderColor: '#EDF4CF' },
  right: { borderColor: UI_COLORS.accent },
  wrong: { backgroundColor: WRONG.ground, borderColor: WRONG.ground },
});
