import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import {
  BottomHill,
  KeyboardSpace,
  laidOut,
  Place,
  seatWindow,
  UI_COLORS,
  useInsets,
  useWindowSize,
  Zorbel,
} from '@/ui';

interface Props {
  /** The edge of the table, in a window as high as this. */
  horizonIn: (height: number) => number;
  head: ReactNode;
  /** Begins below him. */
  children: ReactNode;
  /** Stands on the hill. */
  bottom: ReactNode;
}

/** The edge while somebody types: he peeks over it. */
const LOW = 92;
const FEET = 38;
/** Where the question and its button need all of the room, he is not there. */
const TIGHT = 480;
const GONE = -60;
const HEAD = 52;

/** An evening at the window, with room for one question at a time. */
export function SignInStage({ horizonIn, head, children, bottom }: Props) {
  const window = useWindowSize();
  const { top } = useInsets();
  // A keyboard makes the room smaller, not the place.
  const [height, setHeight] = useState(window.height);
  if (window.height > height) setHeight(window.height);
  const [room, setRoom] = useState(height);
  const typing = room < height - 100;

  const horizon = horizonIn(height);
  const tight = typing && room < TIGHT;
  const edge = !typing ? horizon : tight ? GONE : LOW;
  const [hill, setHill] = useState(0);
  const { width } = window;

  return (
    <KeyboardSpace style={styles.screen}>
      <View style={styles.room} onLayout={laidOut(setRoom)}>
        {/* Only the scenery is cut off: a browser scrolls whatever is, to show a field. */}
        <View style={styles.scenery}>
          <Animated.View
            style={[
              styles.place,
              moving,
              { height: 2 * height, transform: [{ translateY: edge - horizon }] },
            ]}
          >
            <Place
              width={width}
              height={2 * height}
              light="evening"
              horizon={horizon}
              window={seatWindow(width, horizon)}
              vine={1}
            >
              <Zorbel
                mood="waving"
                size={Math.min(256, horizon * 0.75)}
                at={{ x: width / 2, y: horizon + FEET }}
              />
            </Place>
          </Animated.View>
        </View>
        <View style={[styles.head, { top: top + 7 }]}>{head}</View>
        <ScrollView
          // A field in which somebody types is scrolled into sight, not behind the hill.
          style={{ scrollPaddingTop: HEAD, scrollPaddingBottom: hill + 20 } as object}
          contentContainerStyle={[
            styles.content,
            {
              paddingTop: tight ? top + HEAD : edge + FEET + (typing ? 20 : 32),
              paddingBottom: hill,
            },
          ]}
          bounces={false}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
        >
          {children}
        </ScrollView>
        {tight && <View style={[styles.headGround, { height: top + HEAD }]} />}
        <BottomHill light="evening" onHeight={setHill}>
          {bottom}
        </BottomHill>
      </View>
    </KeyboardSpace>
  );
}

const moving = {
  transitionProperty: 'transform',
  transitionDuration: 250,
  transitionTimingFunction: 'ease-out',
} as const;

const styles = StyleSheet.create({
  screen: { backgroundColor: UI_COLORS.page },
  room: { flex: 1 },
  scenery: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  place: { position: 'absolute', top: 0, left: 0, right: 0 },
  head: {
    position: 'absolute',
    zIndex: 1,
    left: 12,
    right: 16,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  headGround: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: UI_COLORS.page,
  },
  content: { flexGrow: 1, paddingHorizontal: 16, gap: 24 },
});
