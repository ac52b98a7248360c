/*
 * Turns drags, keys and accessibility actions into a fraction of the credit and hands it to the
 * sheet. The sheet's store holds the length, and the thumb and the fill are placed from the
 * seconds read back from it, so the thumb shows the accepted value and not the raw finger
 * position. The track's place and width must be known before a touch can be converted.
 */
import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { curves, sliderKeys, UI_COLORS, UI_SHADOW, useInk } from '@/ui';
import { selectedSeconds, shownLength, slideStep } from './unlock-length';
import type { UnlockSheet } from './unlock-sheet';
import { useRebateState } from './use-rebate';

/** The whole credit from end to end; the thumb glides from one step to the next. */
export function LengthSlider({ sheet }: { sheet: UnlockSheet }) {
  const t = useT();
  const ink = useInk();
  const credit = useRebateState((state) => state.creditSeconds);
  const length = useStore(sheet.state, (state) => state.length);
  const seconds = selectedSeconds(length, credit);
  // Without credit the thumb rests at the left end instead of dividing by zero.
  const fraction = credit > 0 ? seconds / credit : 0;
  // Kept in a ref because the touch handlers alone read it; a change needs no new drawing.
  const track = useRef({ left: 0, width: 0 });

  // slideTo wants a fraction, so the step is added in seconds first: 300 of 600 seconds with a
  // step of 30 gives 330 / 600 = 0.55.
  const step = (by: number) => sheet.slideTo((seconds + by * slideStep(credit)) / credit);
  const follow = ({ nativeEvent }: GestureResponderEvent) => {
    const { left, width } = track.current;
    // With left 20 and width 300, a finger at 170 gives 0.5. Beyond the ends the result falls
    // below 0 or above 1 and is passed on like that.
    if (width > 0) sheet.slideTo((nativeEvent.pageX - left) / width);
  };
  // The percentage refers to the moved view itself, which is as wide as the track, so 50% carries
  // the thumb to the middle. The fill starts one full width further left: at a quarter it stands
  // at -75%.
  const moved = { transform: [{ translateX: `${fraction * 100}%` as const }] };
  return (
    <View
      accessible
      role="slider"
      aria-label={t('本次解锁时间')}
      aria-valuemin={1}
      aria-valuemax={credit}
      aria-valuenow={seconds}
      aria-valuetext={shownLength(length, credit)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        step(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      {...sliderKeys(step)}
      onLayout={({ nativeEvent }) => {
        track.current.width = nativeEvent.layout.width;
      }}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        const { pageX, locationX } = event.nativeEvent;
        // Measured anew at each touch, since scrolling or a moving sheet can shift the track
        // without a new layout.
        track.current.left = pageX - locationX;
        follow(event);
      }}
      onResponderMove={follow}
      style={styles.track}
    >
      <View style={[styles.rail, { backgroundColor: ink.quiet }]}>
        <Animated.View
          style={[
            styles.fill,
            gliding,
            { transform: [{ translateX: `${fraction * 100 - 100}%` as const }] },
          ]}
        />
      </View>
      <Animated.View style={[styles.way, gliding, moved]}>
        <View style={styles.thumb} />
      </Animated.View>
    </View>
  );
}

/**
 * Shared by the thumb and the fill, so that they move together.
 */
const gliding = {
  transitionProperty: 'transform',
  transitionDuration: 90,
  transitionTimingFunction: curves.out,
} as const;

/**
 * The negative margins let the 44 points of touch area take up only 28 in the layout. The thumb's
 * left margin is half its width, which puts its centre on the value.
 */
const styles = StyleSheet.create({
  // A finger between two children would tell its place within one of them.
  track: {
    zIndex: 1, // its area reaches under its neighbours
    height: 44,
    marginVertical: -8,
    justifyContent: 'center',
    touchAction: 'none',
  } as object,
  rail: { height: 8, borderRadius: 4, overflow: 'hidden', pointerEvents: 'none' },
  fill: { width: '100%', height: 8, borderRadius: 4, backgroundColor: UI_COLORS.accent },
  way: { position: 'absolute', left: 0, right: 0, top: 10, height: 24, pointerEvents: 'none' },
  thumb: {
    width: 24,
    height: 24,
    marginLeft: -12,
    borderRadius: 12,
    borderWidth: 5,
    borderColor: UI_COLORS.accent,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
});
