/*
 * Shows a tab's mark as layers in one small box: the inactive picture, the moving drawing and the
 * active picture on top. useLoop turns focus and presses into a progress between 0 and 1,
 * brandLoopAt turns that into sizes and opacities, and the component paints them. At rest the
 * progress is exactly 0 or 1, the drawing is not mounted, and the opacities of the two pictures
 * decide what is seen.
 */
import { useEffect, useId, useRef, useState } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import Svg, { Circle, ClipPath, Defs, G, Path } from 'react-native-svg';
import { brandMark } from '@/assets/tabs';
import { UI_COLORS } from '@/ui';
import { brandLoopAt } from './brand-loop';

interface Props {
  focused: boolean;
  /** Counts the presses; each one plays the mark. */
  pressSignal: number;
  activeSource: ImageSourcePropType;
  inactiveSource: ImageSourcePropType;
}

/**
 * The length of one whole loop: 625 ms after its start the progress is 0.5.
 */
const LOOP_MS = 1250;

/** The mark draws itself whenever its tab is chosen or pressed. */
export function BrandLoopIconMotion({ focused, pressSignal, activeSource, inactiveSource }: Props) {
  const progress = useLoop(focused, pressSignal);
  // The clip path is found by its id, so each mounted mark needs one of its own.
  const clip = useId();
  const look = brandLoopAt(progress);
  const moving = progress > 0 && progress < 1;
  const [first, second] = brandMark.outlines;

  return (
    <View style={[styles.box, { transform: [{ scale: look.scale }] }]} aria-hidden>
      <Image source={inactiveSource} style={[styles.picture, { opacity: look.defaultOpacity }]} />
      {moving && (
        <Svg viewBox="0 0 200 200" style={styles.picture}>
          <Defs>
            <ClipPath id={clip}>
              <Path d={brandMark.interior} />
            </ClipPath>
          </Defs>
          <G clipPath={`url(#${clip})`}>
            <Circle
              cx={100}
              cy={100}
              r={look.fillRadius}
              fill={UI_COLORS.accent}
              opacity={look.fillOpacity}
            />
          </G>
          <Outline {...first} left={look.firstOutline} opacity={look.outlineOpacity} />
          <Outline {...second} left={look.secondOutline} opacity={look.outlineOpacity} />
        </Svg>
      )}
      <Image source={activeSource} style={[styles.picture, { opacity: look.checkedOpacity }]} />
    </View>
  );
}

interface OutlineProps {
  d: string;
  length: number;
  /**
   * The share of the outline still to be drawn: 1 at the start, 0 when it is complete.
   */
  left: number;
  opacity: number;
}

/**
 * One dash as long as the path is pushed back by what is left. With a length of 200 and left at
 * 0.25 the offset is 50, and 150 of the line can be seen. At 1 the opacity is 0 as well, since the
 * round cap could still leave a dot.
 */
const Outline = ({ d, length, left, opacity }: OutlineProps) => (
  <Path
    d={d}
    fill="none"
    stroke={UI_COLORS.accent}
    strokeWidth={brandMark.strokeWidth}
    strokeLinecap="round"
    strokeLinejoin="round"
    strokeDasharray={[length, length]}
    strokeDashoffset={left * length}
    opacity={left < 1 ? opacity : 0}
  />
);

/** Ends at 1 on the chosen tab, else back at 0. */
function useLoop(focused: boolean, pressSignal: number) {
  const reduced = useReducedMotion();
  const [progress, setProgress] = useState(focused ? 1 : 0);
  // Starts with the present count, so mounting does not pass for a press; a mark that mounts on
  // the chosen tab plays all the same, because it is focused.
  const lastPress = useRef(pressSignal);

  useEffect(() => {
    // The effect also runs when focus or the motion setting changes, so a press has to be told
    // apart by its count. Losing focus without a press goes straight to 0.
    const pressed = lastPress.current !== pressSignal;
    lastPress.current = pressSignal;
    // With reduced motion the mark jumps to its end state and no frame is asked for.
    if (reduced || !(focused || pressed)) {
      setProgress(focused ? 1 : 0);
      return;
    }
    const start = Date.now();
    let frame = requestAnimationFrame(function draw() {
      const passed = (Date.now() - start) / LOOP_MS;
      if (passed < 1) frame = requestAnimationFrame(draw);
      // The last step sets the end value exactly, never a little over 1. A press that does not
      // lead to the tab, as when signed out, plays the loop and falls back to 0.
      setProgress(passed < 1 ? passed : focused ? 1 : 0);
    });
    // frame always holds the latest request, so this stops the loop on unmount or before a new one
    // starts. Otherwise two loops would write the progress in turn.
    return () => cancelAnimationFrame(frame);
  }, [focused, pressSignal, reduced]);

  return progress;
}

/**
 * The pictures lie over one another by their absolute position, and the box takes no touches, so
 * they go to the tab's button.
 */
const styles = StyleSheet.create({
  box: { width: 20, height: 20, pointerEvents: 'none' },
  picture: { position: 'absolute', width: 20, height: 20 },
});
