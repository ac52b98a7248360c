/*
 * A round button that shows the garden's mood as a picture, worked out from focusStatus, and opens
 * Homeland, or sign-in for a guest.
 */
import { Image, StyleSheet } from 'react-native';
import { gardenMoods, homePictures } from '@/assets/home';
import { useAuth } from '@/core/auth';
import { useT } from '@/core/texts/use-texts';
import { Pressable, UI_COLORS, UI_INTERACTION } from '@/ui';
import { gardenMoodOf } from './garden-mood';
import type { Home } from './home';
import { GARDEN } from './stage';
import { useHomeState } from './use-home';

/** How the garden is today; it leads there. */
export function GardenButton({ home }: { home: Home }) {
  const t = useT();
  const { token } = useAuth();
  // Selects the name of the mood and not the status itself, so a new status object with the same
  // mood changes nothing here.
  const mood = useHomeState(home, (state) => gardenMoodOf(state.focusStatus));
  // Undefined as long as there is no status, which reads like a day without focus: the label
  // invites, while the mood is neutral.
  const focusedToday = useHomeState(home, (state) => state.focusStatus?.focusedToday);
  return (
    <Pressable
      label={t(focusedToday ? '今天已完成专注，继续保持~' : '今天还未完成专注，和 ta 开始吧~')}
      onPress={() => home.navigate(token ? 'Homeland' : 'Auth')}
      hitSlop={UI_INTERACTION.iconHitSlop}
      style={styles.disc}
    >
      <Image source={token ? gardenMoods[mood] : homePictures.guestGarden} style={styles.picture} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignSelf: 'flex-end',
    marginRight: 16,
    width: GARDEN,
    height: GARDEN,
    borderRadius: GARDEN / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.page,
  },
  picture: { width: 46, height: 46 },
});
