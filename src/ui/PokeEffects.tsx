/*
 * Turns touches into short-lived pictures at the place of the finger. A press in stores its point
 * in a ref; then, at once or after the whole tap where the ground scrolls, the caller's answer
 * decides whether an effect with a fresh id joins the list. Each item runs its own timer and asks
 * the surface to take it out again, so effects overlap without waiting for one another.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  Image,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { homePictures } from '@/assets/home';
import { pokePictures } from '@/assets/poke';

export type PokeEffectKind = 'emoji' | 'sticker';

interface Effect {
  id: number;
  x: number;
  y: number;
  /** Without one it is a sticker. */
  emoji?: keyof typeof pokePictures;
}

interface PokeSurfaceProps {
  label: string;
  /** Runs when the finger comes down, and answers what springs up under it. */
  onPoke: () => PokeEffectKind | null;
  /** What it lies on can be scrolled: only a whole tap counts, or every scroll would poke. */
  scrolls?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

const LIFE_MS = 1200;

/** Lies over a companion's picture. Every touch has its own effect, however fast they come. */
export function PokeSurface({ label, onPoke, scrolls, disabled, style }: PokeSurfaceProps) {
  const [effects, setEffects] = useState<Effect[]>([]);
  // Ids count up and are not reused while the surface is mounted, so a removal can't hit a later
  // effect and React keeps each item's timer with it.
  const count = useRef(0);
  const size = useRef({ width: 0, height: 0 });
  // Kept between press in and press, because where it scrolls the poke comes later but belongs
  // where the finger came down.
  const finger = useRef({ x: 0, y: 0 });

  // On a surface of 200 by 120, a press without coordinates lands at 100, 60. Before the first
  // layout the size is still 0 by 0.
  const comesDown = ({ nativeEvent }: GestureResponderEvent) => {
    const { width, height } = size.current;
    // A key has no place; what it pokes is the middle.
    const { locationX: x = width / 2, locationY: y = height / 2 } = nativeEvent;
    finger.current = { x, y };
    if (!scrolls) poke();
  };
  // `onPoke` is called once for each poke, even when it answers null and nothing is drawn.
  const poke = () => {
    const kind = onPoke();
    if (!kind) return;
    const emoji = kind === 'emoji' ? EMOJIS[Math.floor(Math.random() * EMOJIS.length)] : undefined;
    const effect = { id: count.current++, ...finger.current, emoji };
    // Builds on the latest list, since several touches may come before the next render.
    setEffects((others) => [...others, effect]);
  };
  const remove = (id: number) => setEffects((all) => all.filter((effect) => effect.id !== id));

  return (
    <Pressable
      role="button"
      aria-label={label}
      disabled={disabled}
      onPressIn={comesDown}
      onPress={scrolls ? poke : undefined}
      onLayout={({ nativeEvent }) => {
        size.current = nativeEvent.layout;
      }}
      {...atOnce}
      style={[styles.surface, style]}
    >
      <View style={styles.effects} aria-hidden>
        {effects.map((effect) => (
          <PokeEffectItem key={effect.id} {...effect} onOver={() => remove(effect.id)} />
        ))}
      </View>
    </Pressable>
  );
}

function PokeEffectItem({ x, y, emoji, onOver }: Effect & { onOver: () => void }) {
  const reducedMotion = useReducedMotion();
  const over = useEffectEvent(onOver);
  // The parent passes a new `onOver` with each render. As an effect event it stays out of the
  // dependencies; otherwise every further touch would start this item's 1200 ms again.
  useEffect(() => {
    const timer = setTimeout(() => over(), LIFE_MS);
    return () => clearTimeout(timer);
  }, []);
  // Half of the width, and 25 as half of the height, put the middle under the finger: a sticker at
  // 120, 80 gets left 70 and top 55.
  const width = emoji ? 50 : 100;
  return (
    <Animated.View
      style={[
        styles.effect,
        { left: x - width / 2, top: y - 25, width },
        !reducedMotion && springs,
      ]}
    >
      <Image
        source={emoji ? pokePictures[emoji] : homePictures.pokeSticker}
        resizeMode="contain"
        style={emoji ? styles.emoji : styles.sticker}
      />
    </Animated.View>
  );
}

const atOnce = { delayPressIn: 0, unstable_pressDelay: 0 };

const EMOJIS = Object.keys(pokePictures) as (keyof typeof pokePictures)[];

const styles = StyleSheet.create({
  surface: { overflow: 'hidden' },
  effects: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  effect: { position: 'absolute', height: 50, alignItems: 'center', justifyContent: 'center' },
  emoji: { width: 44, height: 44 },
  sticker: { width: 100, height: 50 },
});

/** It is there after 120 ms, and rocks to and fro until 400. */
const springs = {
  animationName: {
    '0%': { transform: [{ scale: 0 }, { rotate: '0deg' }] },
    '25%': { transform: [{ scale: 0.83 }, { rotate: '8deg' }] },
    '30%': { transform: [{ scale: 1 }, { rotate: '4.8deg' }] },
    '50%': { transform: [{ scale: 1 }, { rotate: '-8deg' }] },
    '75%': { transform: [{ scale: 1 }, { rotate: '8deg' }] },
    '100%': { transform: [{ scale: 1 }, { rotate: '0deg' }] },
  },
  animationDuration: 400,
  animationTimingFunction: 'linear',
} as const;
