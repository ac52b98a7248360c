/*
 * Draws one character of the plaza as a row: the portrait on the left, the words and the two
 * buttons on the right. Portrait and words both open the persona, while the buttons act on the
 * plaza by themselves. Under its templateKey each card leaves its portrait view in a map shared
 * with the screen, which measures there where a departing figure starts. The portrait's size is
 * worked out here too, so that placeholders can match it.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { OfficialRoleRecord } from '@/core/api/official-roles';
import { resolveWebMediaUri } from '@/core/companion-media';
import { useOwnText } from '@/core/texts/use-texts';
import { Pressable, Text, UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE, useWindowSize } from '@/ui';
import { AvatarWithFallback } from '../AvatarWithFallback';
import { figureOf } from '../house-figure';
import { openPersona, type Plaza } from './plaza';
import { VoiceAndInvite } from './VoiceAndInvite';

/** Half a card shows who it is. */
export function usePortraitSize() {
  // The 28 is the list's side padding of 14, taken twice. A window 390 wide gives 362 * 0.44,
  // rounded to 159, by a height of 162.
  const { width } = useWindowSize();
  return { width: Math.round((width - 28) * 0.44), height: Math.round(width * 0.4155) };
}

/**
 * React calls the ref with null when a card unmounts, so a key may stand in the map without a
 * view.
 */
interface CharacterCardProps {
  plaza: Plaza;
  role: OfficialRoleRecord;
  /** For whoever wants to know where it stands. */
  pictures: Map<string, View | null>;
}

/**
 * memo helps only while plaza, role and pictures stay the same objects; changes inside the plaza
 * arrive through useStore.
 */
export const CharacterCard = memo(function CharacterCard({
  plaza,
  role,
  pictures,
}: CharacterCardProps) {
  const ownText = useOwnText();
  const size = usePortraitSize();
  const { templateKey, nickname: name, avatar, relation, tagline } = role;
  // The selector yields a boolean, so a change of leaving renders just the cards whose answer
  // flips.
  const away = useStore(plaza.state, ({ leaving }) => leaving?.templateKey === templateKey);
  const open = () => openPersona(plaza, role);
  // Without a figure the usual avatar stays, even while this character is leaving.
  const figure = figureOf(role);
  return (
    <View style={[styles.card, { height: size.height }]}>
      <Pressable
        ref={(view) => void pictures.set(templateKey, view)}
        label={ownText('查看{{name}}的角色设定', { name })}
        onPress={open}
        style={[styles.portrait, size]}
      >
        <AvatarWithFallback uri={resolveWebMediaUri(avatar)} style={size} />
        {figure && away && (
          <Image source={{ uri: figure.away }} style={[StyleSheet.absoluteFill, size]} />
        )}
      </Pressable>
      <View style={styles.side}>
        <Pressable onPress={open} style={styles.words}>
          <View style={styles.head}>
            <Text kind="sectionTitle">
              {name}
              <Text style={styles.star}> ✦</Text>
            </Text>
            <Relation relation={relation} />
          </View>
          <Text tone="secondary" shrink={0.72} lines={1}>
            {`“${tagline}”`}
          </Text>
        </Pressable>
        <VoiceAndInvite plaza={plaza} role={role} />
      </View>
    </View>
  );
});

export const Relation = ({ relation }: { relation: string }) => (
  <View style={styles.relation}>
    <Text kind="caption" bold lines={1}>
      {relation}
    </Text>
  </View>
);

/**
 * Kept at module level because a component made anew at each render would be remounted by the
 * list.
 */
export const CharacterSeparator = () => <View style={{ height: 10 }} />;

/**
 * The portrait rounds and clips its own left corners: overflow hidden on the card itself would cut
 * off its shadow on iOS.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  portrait: {
    overflow: 'hidden',
    borderTopLeftRadius: UI_RADIUS.lg,
    borderBottomLeftRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  side: { flex: 1, minWidth: 0, padding: 12 },
  words: { flex: 1, gap: 6 },
  // Where a language has long words, the relation takes a line of its own.
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: UI_SPACE.xs,
    rowGap: 2,
  },
  star: { fontSize: 13, color: UI_COLORS.accentWarm },
  relation: {
    flexShrink: 1,
    height: 22,
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: UI_RADIUS.pill,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
});
