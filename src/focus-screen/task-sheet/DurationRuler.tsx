/*
 * Shows the durations as a horizontal scale whose scroll position is the value: the option over
 * the fixed plate in the middle is the chosen one. Taps, accessibility actions and slider keys
 * merely scroll, and scrolled() turns the offsets back into an option, so there is a single way by
 * which the choice changes and reaches onChange. Positions are counted in pitch, the width of one
 * option.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { haptics } from '@/platform/haptics';
import {
  createTicks,
  entryAt,
  Pressable,
  sliderKeys,
  snapping,
  Text,
  UI_COLORS,
  UI_RADIUS,
  useInk,
  useWindowSize,
} from '@/ui';
import { nearestOption, pitchOf } from './duration-ruler';

interface DurationRulerProps {
  /** Minutes. */
  options: number[];
  /** Where it stands at first. */
  start: number;
  /**
   * Not called for the option it opens with, even where start was between two options.
   */
  onChange: (minutes: number) => void;
  /** Whatever scrolls around it must stand still meanwhile. */
  onDrag: (dragging: boolean) => void;
}

/** A scale that is drawn under its middle; it always comes to rest on one of the options. */
export function DurationRuler({ options, start, onChange, onDrag }: DurationRulerProps) {
  const t = useT();
  const ink = useInk();
  const { width } = useWindowSize();
  const pitch = pitchOf(width);
  // Taken once: a later start changes nothing until the component is mounted anew under another
  // key.
  const [first] = useState(() => nearestOption(options, start));
  const [chosen, setChosen] = useState(first);
  const [ticks] = useState(() => createTicks(first, haptics.tick));
  const scale = useRef<ScrollView>(null);

  // Takes the place of an option in the list, not its minutes; chosen follows from the scroll
  // events this causes.
  const show = (option: number, animated = true) =>
    scale.current?.scrollTo({ x: option * pitch, animated });
  useLayoutEffect(
    () => scale.current?.scrollTo({ x: first * pitch, animated: false }),
    [first, pitch],
  );

  const scrolled = (offset: number) => {
    const option = entryAt(offset, pitch, options.length);
    ticks(option);
    // Many scroll events fall on the same option; one report per change is enough.
    if (option === chosen) return;
    setChosen(option);
    onChange(options[option]!);
  };
  // Stays within the list: at the first option a step back scrolls to 0 again.
  const step = (by: number) => show(Math.min(options.length - 1, Math.max(0, chosen + by)));

  // At a width of 375 the pitch is 50 and the side padding (375 - 50) / 2 = 162.5, so offset 0
  // puts option 0 in the middle and offset 150 option 3. The plate, 46 wide from 164.5, has the
  // same middle. onDrag(false) comes at the end of the drag and again when the scale has come to
  // rest.
  return (
    <View
      accessible
      role="slider"
      aria-label={t('设置时长（分钟）')}
      aria-valuemin={options[0]}
      aria-valuemax={options.at(-1)}
      aria-valuenow={options[chosen]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        step(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      {...sliderKeys(step)}
      style={styles.ruler}
    >
      <View style={[styles.plate, { width: pitch - 4, left: (width - pitch) / 2 + 2 }]} />
      <ScrollView
        ref={scale}
        aria-hidden // the slider tells it all
        tabIndex={-1}
        horizontal
        contentOffset={{ x: first * pitch, y: 0 }}
        contentContainerStyle={{ paddingHorizontal: (width - pitch) / 2 }}
        style={snapping.x}
        snapToInterval={pitch}
        decelerationRate="fast"
        bounces={false}
        overScrollMode="never"
        directionalLockEnabled
        nestedScrollEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => scrolled(nativeEvent.contentOffset.x)}
        onScrollBeginDrag={() => onDrag(true)}
        onScrollEndDrag={() => onDrag(false)}
        onMomentumScrollEnd={() => onDrag(false)}
      >
        {options.map((minutes, option) => (
          <Pressable
            key={minutes}
            tabIndex={-1}
            onPress={() => show(option)}
            style={[styles.option, { width: pitch }, snapping.entry]}
          >
            <View
              style={[
                styles.mark,
                { backgroundColor: ink.secondText, height: option === chosen ? 14 : 8 },
              ]}
            />
            <Text
              tone={option === chosen ? 'primary' : 'secondary'}
              style={option === chosen ? styles.chosen : styles.number}
            >
              {minutes}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  ruler: { height: 72, justifyContent: 'center' },
  plate: {
    position: 'absolute',
    height: 64,
    borderRadius: UI_RADIUS.md,
    backgroundColor: UI_COLORS.accent,
  },
  option: {
    height: 64,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: 8,
    gap: 6,
  },
  mark: { width: 2, borderRadius: 1 },
  number: { fontWeight: '500', fontVariant: ['tabular-nums'] },
  chosen: { fontSize: 18, lineHeight: 22, fontWeight: '700', fontVariant: ['tabular-nums'] },
});
