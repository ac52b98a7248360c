/*
 * Shows a rating from 1 to 5 as a row of pictures under its label, and takes a new one where
 * onChange is given. Whatever comes as value is first turned into a whole score or null, and that
 * alone decides the words and the pictures. No state is kept here, so a tap shows once the caller
 * passes the new value back.
 */
import { Image, StyleSheet, View } from 'react-native';
import { qualityPictures } from '@/assets/focus_quality';
import { useT } from '@/core/texts/use-texts';
import { Pressable, Text } from '@/ui';
import {
  buildQualityOptions,
  COMPLETION_QUALITY_MAX,
  getCompletionQualityLabel,
  normalizeCompletionQualityScore,
  type QualityScore,
} from './score';

interface Props {
  /**
   * Both '4' and 4.7 count as 4, while 0, 6 and an empty string count as no rating.
   */
  value: unknown;
  /** Without it the rating can only be read. */
  onChange?: (score: QualityScore) => void;
  /** For use inside a card. */
  compact?: boolean;
}

/** Five little Zorbels, from just awake to in full bloom. */
export function CompletionQualityRating({ value, onChange, compact = false }: Props) {
  const t = useT();
  const score = normalizeCompletionQualityScore(value);
  const size = compact ? sizes.compact : sizes.normal;
  return (
    <View>
      <View style={styles.head}>
        <Text bold>{t('完成质量')}</Text>
        <Text tone={score ? 'primary' : 'secondary'}>
          {score
            ? `${getCompletionQualityLabel(score)} ${score}/${COMPLETION_QUALITY_MAX}`
            : t('未评价')}
        </Text>
      </View>
      <View style={[styles.row, { marginTop: size.gap, height: size.row }]}>
        {buildQualityOptions().map((option) => {
          const isCurrent = option.score === score;
          // With a score of 3 the first three show pictures 1 to 3 and the others stay empty;
          // without a score all five are empty.
          const picture = score && option.score <= score ? option.score : 'empty';
          // Buds that grow from left to right want to be tapped.
          const grown = picture === 'empty' ? 0.86 + 0.08 * option.score : 1;
          // Empty ones go from 0.94 to 1.26 of their size: at 28 that is about 26 to 35, which
          // still fits the cell of 40.
          const side = (isCurrent ? size.current : size.picture) * grown;
          const content = (
            <Image
              source={qualityPictures[picture]}
              style={[{ width: side, height: side }, isCurrent && styles.current]}
            />
          );
          const cell = [styles.cell, { width: size.cell, height: size.cell }];
          // Hidden from screen readers, since the head already gives the score in words.
          if (!onChange) {
            return (
              <View key={option.score} style={cell} aria-hidden>
                {content}
              </View>
            );
          }
          // Handed over for the touch and for the completed press, so onChange has to bear the
          // same score twice.
          const choose = () => onChange(option.score);
          return (
            <Pressable
              key={option.score}
              label={option.label}
              aria-selected={isCurrent}
              hitSlop={{ top: 10, bottom: 10, left: 6, right: 6 }}
              onPressIn={choose}
              onPress={choose}
              style={cell}
            >
              {content}
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const sizes = {
  normal: { picture: 28, current: 32, cell: 40, row: 36, gap: 8 },
  compact: { picture: 24, current: 27, cell: 34, row: 30, gap: 7 },
};

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  cell: { alignItems: 'center', justifyContent: 'center' },
  current: { transform: [{ translateY: -2 }] },
});
