/*
 * Renders one diary row as a card, either readable or veiled by a bud. The text and the veil are
 * both mounted on a card that began locked, so when `isLock` turns false they cross-fade while the
 * bud opens. The heading with portrait and name is shared with the full letter, where it also
 * shows the date.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { portraitOf } from '@/core/companion-media';
import type { RouteAgent } from '@/core/routes';
import { shortDay } from '@/core/texts/short-day';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Pressable, Text, UI_RADIUS, UI_SPACE } from '@/ui';
import { Bud } from './Bud';
import { PressedLeaf } from './PressedLeaf';
import { papers } from './paper';
import type { DiaryRow } from './rows';

interface LetterCardProps {
  row: DiaryRow;
  agent: RouteAgent;
  width: number;
  /** Its price is asked for. */
  asked: boolean;
  onPress: () => void;
}

/** A letter, or the bud that has one for that day; before one's eyes the bud opens. */
export function LetterCard({ row, agent, width, asked, onPress }: LetterCardProps) {
  const t = useT();
  // A row without these flags counts as an open letter.
  const { date, type, text, isLock = false, isOpening = false } = row;
  // Remembers the state at mounting and never follows the row. That keeps the veil mounted after
  // unlocking, long enough for the bud to open; a card that was open from the start gets no veil
  // at all.
  const [wasLocked] = useState(isLock);
  const paper = papers[type];
  // The label is emptied as soon as the lock is gone, so it doesn't linger on the fading veil.
  const state = isOpening ? t('解锁中...') : t('未解锁');
  // Runs of line breaks shrink to one, so "a\n\n\nb" takes two of the seven lines and not four.
  // The bud sways both while the price is asked for and while the letter opens.
  return (
    <Pressable
      onPress={onPress}
      aria-busy={isOpening || undefined}
      style={[styles.card, { width, backgroundColor: paper.ground }]}
    >
      {!isLock && <PressedLeaf size={28} {...paper.leaf} style={styles.leaf} />}
      <LetterHead agent={agent} size={26} />
      <Text kind="caption" tone="secondary">
        {shortDay(date)}
      </Text>
      <Animated.View style={[unveiling, { opacity: isLock ? 0 : 1 }]}>
        {text !== '' && (
          <Text lines={7} style={styles.text}>
            {text.replace(/\n{2,}/g, '\n')}
          </Text>
        )}
      </Animated.View>
      {wasLocked && (
        <Animated.View
          style={[styles.veil, unveiling, { opacity: isLock ? 1 : 0 }]}
          aria-hidden={!isLock}
        >
          <Bud size={56} open={!isLock} sways={isOpening || asked} />
          <Text kind="caption" bold>
            {isLock ? state : ''}
          </Text>
        </Animated.View>
      )}
    </Pressable>
  );
}

interface HeadProps {
  agent: RouteAgent;
  size: number;
  /** Below the name of a letter that is read. */
  date?: string;
}

/** Every letter bears the companion's name: it's their diary. */
export function LetterHead({ agent, size, date }: HeadProps) {
  const t = useT();
  // An empty nickname falls back as well, not just a missing one.
  const name = agent.nickname || t('未命名');
  // The gap follows the portrait: 6.5 at size 26 and 11 at size 44. A date also turns the name
  // from a caption into a title.
  return (
    <View style={[styles.head, { gap: size / 4 }]}>
      <Avatar name={name} picture={portraitOf(agent)} size={size} />
      <View style={styles.name}>
        <Text kind={date ? 'title' : 'caption'} bold lines={1}>
          {name}
        </Text>
        {date && (
          <Text kind="caption" tone="secondary">
            {shortDay(date)}
          </Text>
        )}
      </View>
    </View>
  );
}

/** The letter can be read when the leaves are out of the way. */
const unveiling = {
  transitionProperty: 'opacity',
  transitionDuration: 260,
  transitionDelay: 200,
} as const;

/**
 * The veil covers the whole card but takes no touches, so a tap on it still reaches the
 * `Pressable`. The card's hidden overflow cuts the veil to the rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 230,
    borderRadius: UI_RADIUS.lg,
    padding: 14,
    paddingBottom: 28,
    gap: 6,
    overflow: 'hidden',
  },
  leaf: { position: 'absolute', right: 8, bottom: 6 },
  head: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1 },
  text: { lineHeight: 19 },
  veil: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: UI_SPACE.xs,
    paddingBottom: 48,
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
    pointerEvents: 'none',
  },
});
