/*
 * Lays a figure's resting and glad pictures over each other and shows one by opacity alone. Only
 * the resting one is tried again when it fails to load.
 */
import { Image, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { usePictureTries } from '../picture-tries';
import { moves } from './times';

export interface Figure {
  resting: string;
  glad: string;
}

/** The glad one is there before it is needed, or he would vanish for a moment. */
export function FigurePoses({ figure, glad }: { figure: Figure; glad: boolean }) {
  // Between tries the image is unmounted, and mounting it again starts a new load, after 2, 4, 8
  // seconds and so on up to 60.
  const { trying, onError, onLoad } = usePictureTries(figure.resting);
  return (
    <>
      <Animated.View style={[styles.fill, atLowest, glad ? styles.away : styles.here]}>
        {trying && (
          <Image
            source={{ uri: figure.resting }}
            onError={onError}
            onLoad={onLoad}
            style={styles.picture}
          />
        )}
      </Animated.View>
      <Animated.View style={[styles.fill, atLowest, glad ? styles.here : styles.away]}>
        <Image source={{ uri: figure.glad }} style={styles.picture} />
      </Animated.View>
    </>
  );
}

/**
 * Both layers share it, so they cross in step.
 */
const atLowest = moves('switch', 'opacity', 100);

const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  picture: { width: '100%', height: '100%' },
  here: { opacity: 1 },
  away: { opacity: 0 },
});
