/*
 * Opens one letter over the screen, with an HTML page of rays behind it. A non-null `letter` makes
 * the layer visible and mounts `OpenLetter`, which shows a closed bud for a moment and then opens
 * it as the paper unfolds. The rays run on their own clock: they fade in once their page has
 * loaded, and after the first full fade they may start visible. `Paper` adds the last stage, in
 * which the words follow the sheet.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import type { RouteAgent } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { PageView } from '@/platform/PageView';
import {
  curves,
  FadingLayer,
  IconButton,
  Text,
  UI_RADIUS,
  UI_SHADOW,
  UI_SPACE,
  useInsets,
  useWindowSize,
} from '@/ui';
import { Bud } from './Bud';
import { LetterHead } from './LetterCard';
import { PressedLeaf } from './PressedLeaf';
import { papers } from './paper';
import { buildDiaryDetailShaderHtml } from './rays-page';
import type { DiaryRow } from './rows';

interface DetailProps {
  letter: DiaryRow | null;
  agent: RouteAgent;
  onClose: () => void;
}

/**
 * How long the bud stays closed before the letter comes out.
 */
const BUD_MS = 180;
/**
 * Serves both the fade of the rays and the timer that reports its end, so the two can't drift
 * apart.
 */
const RAYS_MS = 520;

/** One letter, whole, with light behind it. */
export function LetterDetail({ letter, agent, onClose }: DetailProps) {
  const t = useT();
  // The builder is passed and not called here, so it runs once and the page keeps the same source
  // across renders.
  const [page] = useState(buildDiaryDetailShaderHtml);
  // Kept above `Rays`, so that it outlives them if they are unmounted with the layer.
  const [raysCameBefore, setRaysCameBefore] = useState(false);
  // `OpenLetter` is mounted only while there is a letter, so after a null the next one starts with
  // a closed bud again.
  return (
    <FadingLayer visible={letter !== null} label={t('查看传讯')} onClose={onClose}>
      <View style={styles.veil} />
      <Rays page={page} atOnce={raysCameBefore} onShown={() => setRaysCameBefore(true)} />
      {letter && <OpenLetter letter={letter} agent={agent} onClose={onClose} />}
    </FadingLayer>
  );
}

/** The first time they come up slowly; from then on they are there when the letter opens. */
function Rays({ page, atOnce, onShown }: { page: string; atOnce: boolean; onShown: () => void }) {
  // `atOnce` counts only at mounting; a later change to true doesn't interrupt a fade that is
  // under way.
  const [loaded, setLoaded] = useState(atOnce);
  // Calls the newest `onShown` without making it a dependency. The parent passes a new function on
  // each render, which would otherwise restart the timer.
  const shown = useEffectEvent(onShown);
  // The time runs from the end of loading. Closing the layer so early that the rays are unmounted
  // clears the timer, and the next opening fades slowly again.
  useEffect(() => {
    if (!loaded) return;
    const timer = setTimeout(shown, RAYS_MS);
    return () => clearTimeout(timer);
  }, [loaded]);
  return (
    <Animated.View style={[styles.rays, fading, { opacity: loaded ? 1 : 0 }]} aria-hidden>
      <PageView source={{ html: page }} onLoadEnd={() => setLoaded(true)} style={styles.page} />
    </Animated.View>
  );
}

function OpenLetter({ letter, agent, onClose }: DetailProps & { letter: DiaryRow }) {
  const t = useT();
  const { height } = useWindowSize();
  const { top, bottom } = useInsets();
  const [revealed, setRevealed] = useState(false);
  // One change of state mounts the paper and opens the bud, so both start together at 180 ms.
  useEffect(() => {
    const timer = setTimeout(() => setRevealed(true), BUD_MS);
    return () => clearTimeout(timer);
  }, []);
  // The place is at least half the window high, but this minimum stops at 400: a height of 700
  // gives 350, one of 900 gives 400. The bud lies above the paper.
  return (
    <View style={[styles.middle, { paddingTop: top + UI_SPACE.xl, paddingBottom: bottom + 40 }]}>
      <View style={[styles.place, { minHeight: Math.min(400, height * 0.5) }]}>
        {revealed && <Paper letter={letter} agent={agent} />}
        <View style={styles.bud}>
          <Bud size={112} open={revealed} />
        </View>
      </View>
      <IconButton
        icon="close"
        label={t('关闭详情')}
        ground="page"
        size={56}
        onPress={onClose}
        style={styles.close}
      />
    </View>
  );
}

/** It unfolds between the leaves; words come when it lies still. */
function Paper({ letter, agent }: { letter: DiaryRow; agent: RouteAgent }) {
  // With reduced motion the sheet fades in as a whole, and the words get no delay of their own.
  const reduced = useReducedMotion();
  const { ground, signature } = papers[letter.type];
  return (
    <Animated.View
      style={[styles.paper, { backgroundColor: ground }, reduced ? fades : unfolds]}
      testID="letter"
    >
      <Animated.View style={[styles.inside, !reduced && readable]}>
        <LetterHead agent={agent} size={44} date={letter.date} />
        <ScrollView style={styles.scroll} contentContainerStyle={styles.words}>
          <Text long selectable style={styles.text}>
            {letter.text}
          </Text>
          <PressedLeaf size={74} {...signature} style={styles.leaf} />
        </ScrollView>
      </Animated.View>
    </Animated.View>
  );
}

const fading = { transitionProperty: 'opacity', transitionDuration: RAYS_MS } as const;

const fades = { animationName: { from: { opacity: 0 } }, animationDuration: 200 } as const;

/**
 * There is no end frame, so the sheet settles into its own style. It is opaque after 12%, about 55
 * ms, and goes on growing from a fifth of its size until 460 ms.
 */
const unfolds = {
  animationName: {
    from: { opacity: 0, transform: [{ translateY: 20 }, { scale: 0.2 }] },
    '12%': { opacity: 1 },
  },
  animationDuration: 460,
  animationTimingFunction: curves.soft,
} as const;

/**
 * The words appear from 220 to 420 ms, as the sheet comes to rest. Filling backwards keeps them
 * hidden during the delay; without it they would show first and then vanish.
 */
const readable = {
  animationName: { from: { opacity: 0 } },
  animationDuration: 200,
  animationDelay: 220,
  animationFillMode: 'backwards',
} as const;

/**
 * Flattened to a plain object because it is spread into the styles below.
 */
const fill = StyleSheet.flatten(StyleSheet.absoluteFill);

/**
 * `bud` and `rays` let touches through, so the paper under the bud can be scrolled and selected.
 * `words` grows to the full height, which lets the automatic margin push the leaf to the bottom of
 * a short letter.
 */
const styles = StyleSheet.create({
  veil: { ...fill, backgroundColor: 'rgba(255, 255, 255, 0.9)' },
  rays: { ...fill, pointerEvents: 'none' },
  page: { flex: 1 },
  middle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: UI_SPACE.xxl,
    gap: UI_SPACE.xxl,
  },
  place: { flexShrink: 1, width: '100%', justifyContent: 'center' },
  bud: { ...fill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  paper: {
    flexShrink: 1,
    flexGrow: 1,
    borderRadius: UI_RADIUS.xl,
    ...UI_SHADOW.md,
  },
  inside: { flexShrink: 1, flexGrow: 1, paddingTop: 28, paddingHorizontal: 26 },
  scroll: { flexGrow: 1, flexShrink: 1 },
  words: { flexGrow: 1, paddingTop: 16, paddingBottom: 20 },
  text: { fontSize: 16, lineHeight: 28 },
  leaf: { marginTop: 'auto', alignSelf: 'flex-end', marginRight: -4 },
  close: { ...UI_SHADOW.md },
});
