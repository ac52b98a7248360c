/*
 * Covers the app with a full-screen picture until `leaving` turns true, then fades it out and
 * draws nothing more. The fade is a style transition, while a timer of the same length sets
 * `gone`, which takes the views away. Until then the outer view lies over everything, even at
 * opacity 0.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { splash } from '@/assets/splash';
import { getSystemLanguage } from '@/core/texts';
import { UI_COLORS } from '@/ui';

interface Props {
  /** The first screen is there: the picture fades, and with it goes its hold on all touches. */
  leaving: boolean;
}

/**
 * Shared by the timer and the transition: a shorter timer would cut the fade off.
 */
const FADE_OUT_MS = 220;

export function SplashScreen({ leaving }: Props) {
  const [gone, setGone] = useState(false);
  // If `leaving` turns false again within the 220 ms, the cleanup stops the timer and the picture
  // comes back; once `gone` is set, it stays away until a new mount.
  useEffect(() => {
    if (!leaving) return;
    const timer = setTimeout(() => setGone(true), FADE_OUT_MS);
    return () => clearTimeout(timer);
  }, [leaving]);
  if (gone) return null;

  // The device speaks here: the app's own choice of language has not been read yet.
  const chinese = getSystemLanguage().startsWith('zh');
  return (
    <Animated.View style={[styles.screen, fading, { opacity: leaving ? 0 : 1 }]}>
      <Animated.View style={[styles.picture, appearing]}>
        <Image source={splash.background} style={styles.background} />
        <View style={styles.title}>
          <Image
            source={chinese ? splash.titleZh : splash.titleEn}
            style={chinese ? { width: 256, height: 89 } : { width: 300, height: 130 }}
          />
        </View>
      </Animated.View>
    </Animated.View>
  );
}

/**
 * With no end named, the animation runs to the view's own opacity, which is 1. It sits on the
 * inner view, so the ground is opaque from the first frame and the outer fade stays independent.
 */
const appearing = { animationName: { from: { opacity: 0 } }, animationDuration: 260 };
const fading = { transitionProperty: 'opacity', transitionDuration: FADE_OUT_MS } as const;

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, backgroundColor: UI_COLORS.surface },
  picture: StyleSheet.absoluteFill,
  background: { width: '100%', height: '100%', resizeMode: 'cover' },
  title: { position: 'absolute', top: 250, left: 0, right: 0, alignItems: 'center' },
});
