import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { useInk } from './ink';
import { moves } from './place';
import { UI_COLORS, UI_SHADOW } from './tokens';

/**
 * The light surface of a card or a tile, of which only the outline is left under the lamp. It lies
 * below what it carries, and changes with the light of the room.
 */
export function Skin({ radius }: { radius: number }) {
  const { dusk } = useInk();
  const dark = dusk === 'lamp';
  const fades = moves(dusk === 'dawn' ? 'dawnNear' : 'dim', 'opacity');
  const shape = [StyleSheet.absoluteFill, { borderRadius: radius }, fades];
  return (
    <>
      <Animated.View style={[shape, styles.surface, { opacity: dark ? 0 : 1 }]} aria-hidden />
      <Animated.View style={[shape, styles.outline, { opacity: dark ? 1 : 0 }]} aria-hidden />
    </>
  );
}

const styles = StyleSheet.create({
  surface: { backgroundColor: UI_COLORS.surface, ...UI_SHADOW.sm },
  outline: { borderWidth: 1.5, borderColor: 'rgba(253, 254, 249, 0.2)' },
});
