import { useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { type ZorbelMood, zorbelStills } from '@/assets/zorbel';
import { EYES, FEET, life, useSpells } from './life';
import { useScreenInFront } from './screen-in-front';

export type { ZorbelMood };

interface Props {
  mood?: ZorbelMood;
  /** The side of his square, in which he fills about two thirds. */
  size?: number;
  /** What he stands on: his feet are put there, in the middle of the picture. */
  at?: { x: number; y: number };
  /** He neither breathes nor blinks. */
  still?: boolean;
  style?: StyleProp<ViewStyle>;
}

const TABLE_EDGE = 0.8; // where he holds on to it, peeking

/** The companion himself. A picture that breathes by a transform and blinks by an opacity. */
export function Zorbel({ mood = 'softSmile', size = 240, at, still, style }: Props) {
  const reducedMotion = useReducedMotion();
  const inFront = useScreenInFront(); // behind another screen he rests
  const alive = useSpells(!still && !reducedMotion && inFront, mood);
  const { blink } = zorbelStills[mood];
  // A new mood may have to be loaded first; until then the old one stays.
  const [seen, setSeen] = useState(mood);
  const ground = mood === 'peeking' ? TABLE_EDGE : FEET;
  const square = { width: size, height: size };

  return (
    <View
      aria-hidden
      style={[
        square,
        at && { position: 'absolute', left: at.x - size / 2, top: at.y - size * ground },
        styles.untouched,
        style,
      ]}
    >
      <Animated.View
        style={[square, { transformOrigin: `50% ${ground * 100}%` }, alive && life.breathes]}
      >
        {(seen === mood ? [mood] : [seen, mood]).map((shown) => (
          <Image
            key={shown}
            source={zorbelStills[shown].still}
            onLoad={() => setSeen(shown)}
            style={[styles.picture, square, shown !== seen && styles.coming]}
          />
        ))}
        {alive && blink && seen === mood && (
          <Animated.View
            style={[
              styles.closedEyes,
              { top: size * EYES.top, width: size, height: size * EYES.height },
              life.blinks,
            ]}
          >
            <Image source={blink} style={{ width: size, height: size * EYES.height }} />
          </Animated.View>
        )}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  picture: { position: 'absolute' },
  coming: { opacity: 0 }, // or there would be two of him
  closedEyes: { position: 'absolute', opacity: 0 },
});
