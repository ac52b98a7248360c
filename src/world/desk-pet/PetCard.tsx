/*
 * Draws the preview card from the pet's store: the selected companion's picture and name, a fixed
 * line of text and the date, over a drawn landscape. The card only reads. A new selection or a
 * reloaded list reaches it through usePetState, and the date is read again whenever the app state
 * changes.
 */
import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { formatDate } from '@/core/dates';
import { useT } from '@/core/texts/use-texts';
import { appState } from '@/platform/app-state';
import { Avatar, lights, Text, UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE } from '@/ui';
import { type DeskPet, selectedAgent } from './desk-pet';
import { resolveAgentAvatarSource } from './payload';
import { usePetState } from './use-desk-pet';

/** How the companion will look from the phone's home screen. */
export function PetCard({ pet }: { pet: DeskPet }) {
  const t = useT();
  // selectedAgent returns the list's own object, so changes to other state, such as info, cause no
  // new render here.
  const agent = usePetState(pet, selectedAgent);
  // With || an empty nickname falls back too, not just a missing companion.
  const name = agent?.nickname || t('小Zorbel');
  // The snapshot is a plain string, so reading it twice on one day gives equal values, and a
  // render follows only once the date has changed.
  const date = useSyncExternalStore(appState.onChange, today, today); // the tab stays over night
  return (
    <View style={styles.card}>
      <Svg
        width="100%"
        height="100%"
        viewBox="0 0 358 148"
        preserveAspectRatio="none"
        style={styles.hills}
        aria-hidden
      >
        <Path d="M0 92Q90 60 200 88T358 78V148H0Z" fill={lights.noon.farHill} />
        <Path d="M0 116Q150 90 358 114V148H0Z" fill={lights.noon.nearHill} />
      </Svg>
      <Avatar name={name} picture={agent && resolveAgentAvatarSource(agent)} size={100} />
      <View style={styles.words}>
        <Text kind="sectionTitle" role="heading" lines={1}>
          {name}
        </Text>
        <Quote />
        <Text lines={3}>{t('未来的路再高再远，有我陪你')}</Text>
      </View>
      <Text kind="caption" bold style={styles.date}>
        {date}
      </Text>
    </View>
  );
}

/** "03/02" in every language. */
const today = () => formatDate(new Date()).slice(5).replace('-', '/');

/**
 * One mark drawn twice in a single path, the second 11 units to the right of the first.
 */
const Quote = () => (
  <Svg width={20} height={14} viewBox="0 0 20 14" aria-hidden>
    <Path
      d="M0 14V8Q0 1 8 0V3Q4.5 4 4.5 7H8V14ZM11 14V8Q11 1 19 0V3Q15.5 4 15.5 7H19V14Z"
      fill={UI_COLORS.leaf}
    />
  </Svg>
);

/**
 * The height of 148 matches the viewBox of the hills, so they are stretched in width only.
 */
const styles = StyleSheet.create({
  card: {
    height: 148,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.md,
    padding: UI_SPACE.md,
    marginBottom: UI_SPACE.xxs,
    borderRadius: UI_RADIUS.xl,
    overflow: 'hidden',
    backgroundColor: lights.noon.sky,
    ...UI_SHADOW.sm,
  },
  hills: { position: 'absolute', left: 0, top: 0, right: 0, bottom: 0 },
  words: { flex: 1, gap: UI_SPACE.xxs },
  date: { position: 'absolute', right: UI_SPACE.md, top: UI_SPACE.sm },
});
