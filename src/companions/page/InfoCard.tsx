/*
 * Draws the card with a companion's name, id, voice and a row of chips over a decorated paper. The
 * words come ready-made from aboutCompanion, so the card only arranges them; the favor chip is the
 * one part that reacts to a tap.
 */
import { Image, StyleSheet, View } from 'react-native';
import { companionCard } from '@/assets/detail';
import type { AgentRecord } from '@/core/api/companions';
import { useT } from '@/core/texts/use-texts';
import { Chip, Text, UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE } from '@/ui';
import { aboutCompanion } from './about';

interface InfoCardProps {
  agent: AgentRecord;
  /**
   * The caller decides where this leads; the detail page sends guests to sign in first.
   */
  onFavor: () => void;
}

/** Who it is, in a few words. */
export function InfoCard({ agent, onFavor }: InfoCardProps) {
  const about = aboutCompanion(agent, useT());
  // The paper is absolute and comes first, so it lies behind the words without taking up room. An
  // empty relation gives null and not the empty string, which React Native would refuse outside a
  // Text.
  return (
    <View style={styles.card}>
      <View style={styles.paper} aria-hidden>
        <Image source={companionCard.background} style={styles.background} />
        <View style={styles.behind}>
          <Image source={companionCard.texture} style={styles.leaves} />
        </View>
      </View>
      <View style={styles.name}>
        <Text kind="display" role="heading" shrink={0.62} style={styles.shrinks}>
          {about.name}
        </Text>
        <Text kind="caption" tone="secondary" lines={1}>
          {about.id}
        </Text>
      </View>
      <Text tone="secondary" shrink={0.62}>
        {about.voice}
      </Text>
      <View style={styles.chips}>
        <Chip label={about.age} />
        {about.relation ? <Chip label={about.relation} /> : null}
        <Chip kind="gift" icon="heart" label={about.favor} onPress={onFavor} />
      </View>
    </View>
  );
}

/**
 * The negative margin lifts the card 14 points over the picture above it. Clipping is left to the
 * paper, since on the card itself it would cut off the shadow on iOS. On a card 358 wide the
 * leaves are confined to the part right of about 208.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: -14,
    marginHorizontal: UI_SPACE.md,
    padding: UI_SPACE.md,
    gap: UI_SPACE.xxs,
    borderRadius: UI_RADIUS.xl,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.md,
  },
  paper: { ...StyleSheet.absoluteFill, overflow: 'hidden', borderRadius: UI_RADIUS.xl },
  background: { width: '100%', height: '100%' },
  // Away from the words.
  behind: { position: 'absolute', left: '58%', right: 0, top: 0, bottom: 0, overflow: 'hidden' },
  leaves: {
    position: 'absolute',
    right: -60,
    top: -40,
    width: 360,
    height: 240,
    opacity: 0.6,
    transform: [{ rotate: '-7deg' }],
  },
  name: { flexDirection: 'row', alignItems: 'baseline', gap: UI_SPACE.xs },
  shrinks: { flexShrink: 1 },
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: UI_SPACE.xs,
    marginTop: UI_SPACE.xs,
  },
});
