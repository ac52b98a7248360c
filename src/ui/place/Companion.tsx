/*
 * Draws the one who stands in the room, from his seat, and moves him whenever that changes. An
 * outer view carries him to his place and size, an inner one shifts him aside for the cup, and
 * around his picture lie nested acts for walking, turning and pokes, which play by counts of
 * changes. The pictures switch at the low point of the turn, so Poses gets the same time name as
 * the act around it. The counts live in state and begin at 0 with each mount, so he must stay
 * mounted to move from one mood to the next.
 */
import { type ReactNode, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { type RoomMood, roomPoses, roomThings } from '@/assets/room';
import { EYES, FEET, life, useSpells } from '../life';
import { type MOVEMENTS, movement } from './body';
import { type Figure, FigurePoses } from './FigurePoses';
import { calm, moves, plays, TIMES, type TimeName } from './times';

export interface Seat {
  mood: RoomMood;
  size: number;
  /** Where he stands. */
  x: number;
  feet: number;
  /** Somebody else than Zorbel, who needs no more than two pictures. */
  figure?: Figure;
}

interface Props extends Seat {
  /** The size for which he is drawn; from there he only gets smaller or larger. */
  drawn: number;
  /** He breathes and blinks. */
  alive: boolean;
  pokes: number;
}

/** How he sits beside his cup, in parts of his size. */
const BESIDE_CUP = { reading: { aside: -0.1, scale: 1 }, asleep: { aside: -0.11, scale: 0.8 } };
const LOWEST = 0.33; // of a turn

/**
 * Moods that are missing here take 'turn'. The name sets the time and not the movement: reading
 * plays 'turn' in the time of 'book', and Poses looks up the same entry of TIMES to place its
 * switch.
 */
const movesTo: Partial<Record<RoomMood, TimeName>> = {
  reading: 'book',
  asleep: 'lieDown',
  confettiHappy: 'jump',
};

/** The one companion of all screens that share the room. He walks, ducks and jumps, but never jumps cuts. */
export function Companion({ mood, size, x, feet, figure, drawn, alive, pokes }: Props) {
  // The square scales around the point that FEET marks, so the shift can put that point on x and
  // feet whatever the size. With drawn 200, x 100 and feet 300 it moves by 0 and 123, and its foot
  // point at 100 and 177 lands on 100 and 300.
  const square = { width: drawn, height: drawn };
  const turn = movesTo[mood] ?? 'turn';
  // Null also means that there is no cup. Asleep with drawn 200, he goes 22 to the left and
  // shrinks to 0.8, on top of the outer scale; another figure goes aside too but keeps its scale.
  const seat = mood === 'reading' || mood === 'asleep' ? BESIDE_CUP[mood] : null;
  // One value serves breathing and blinking, so both pause together, and a new mood starts them
  // again.
  const breathes = useSpells(alive && !calm, mood);
  return (
    <Animated.View
      style={[
        styles.him,
        square,
        moves('horizon'),
        {
          transform: [
            { translateX: x - drawn / 2 },
            { translateY: feet - drawn * FEET },
            { scale: size / drawn },
          ],
        },
      ]}
    >
      <Animated.View
        style={[
          styles.him,
          square,
          moves('aside'),
          {
            transform: [
              { translateX: drawn * (seat?.aside ?? 0) },
              { scale: (!figure && seat?.scale) || 1 },
            ],
          },
        ]}
      >
        <View style={[styles.shadow, figure && styles.broad]} />
        <Act name="walk" time="walk" times={useChanges(feet)}>
          <Act
            name={mood === 'confettiHappy' ? 'jump' : 'turn'}
            time={turn}
            times={useChanges(mood)}
          >
            <Act name="poke" time="poke" times={pokes}>
              <Animated.View style={[styles.him, square, breathes && life.breathes]}>
                {figure ? (
                  <FigurePoses key={figure.resting} figure={figure} glad={isGlad(mood)} />
                ) : (
                  <Poses mood={mood} turn={turn} blinks={breathes} pokes={pokes} side={drawn} />
                )}
              </Animated.View>
            </Act>
          </Act>
        </Act>
        <Confetti flies={mood === 'confettiHappy'} />
      </Animated.View>
      <Cup there={seat !== null} steams={alive && !calm && mood === 'asleep'} side={drawn} />
    </Animated.View>
  );
}

/**
 * Takes names that end in Happy, such as confettiHappy, and waving as a whole name. Another figure
 * has no more than this choice, glad or resting.
 */
const isGlad = (mood: RoomMood) => /Happy$|^waving$/.test(mood);

/** How often a value has become another one. */
function useChanges(value: unknown) {
  // Setting state during the render makes React render again before the children, so the count
  // never lags behind the value. The first value counts as 0, so nothing plays on arrival; feet at
  // 300, 340 and 300 again give 0, 1 and 2.
  const [seen, see] = useState({ value, times: 0 });
  if (seen.value !== value) see({ value, times: seen.times + 1 });
  return seen.times;
}

interface ActProps {
  name: keyof typeof MOVEMENTS;
  time: TimeName;
  times: number;
  children: ReactNode;
}

/**
 * At 0, or when calm, no animation is attached and the children just lie there; shut eyes then
 * stay unseen. Each act has a view of its own, so a walk and a poke can run at once without one
 * replacing the other's animation.
 */
const Act = ({ name, time, times, children }: ActProps) => (
  <Animated.View
    style={[
      styles.fill,
      name === 'shake' ? styles.stalk : styles.feet,
      name === 'shut' && styles.unseen,
      times > 0 && !calm && { animationName: movement(name, times), ...plays(time) },
    ]}
  >
    {children}
  </Animated.View>
);

interface PosesProps {
  mood: RoomMood;
  turn: TimeName;
  blinks: boolean;
  pokes: number;
  side: number;
}

/** All his pictures lie there, and one of them is seen; the others come when that one has. */
function Poses({ mood, turn, blinks, pokes, side }: PosesProps) {
  // At first only the current picture is mounted, so it doesn't compete with the others for
  // loading. Once all are there they stay, and a later mood only has to change opacities.
  const [all, haveAll] = useState(false);
  const names = (Object.keys(roomPoses) as RoomMood[]).filter((name) => all || name === mood);
  const { ms, after = 0 } = { after: 0, ...TIMES[turn] };
  // A turn of 600 ms without a wait would switch at 198 ms, a jump of that length at 99 ms.
  const lowest = after + ms * (turn === 'jump' ? LOWEST / 2 : LOWEST);
  // When calm no act plays, so there is no low point to wait for.
  const switches = calm ? moves('turn', 'opacity') : moves('switch', 'opacity', lowest);
  const band = { top: side * EYES.top, width: side, height: side * EYES.height };
  return names.map((name) => {
    const { still, shut } = roomPoses[name];
    // A strip that covers the open eyes, from 110 to 170 on a side of 200. A pose without a shut
    // picture neither blinks nor shuts its eyes when poked.
    const eyes = name === mood && shut && (
      <Image source={shut} style={{ width: side, height: side * EYES.height }} />
    );
    // Blinks and pokes each have their own strip, so a poke can shut his eyes even while he rests
    // from blinking.
    return (
      <Animated.View
        key={name}
        style={[styles.fill, switches, name === mood ? styles.seen : styles.unseen]}
      >
        <Image source={still} onLoad={() => haveAll(true)} style={styles.picture} />
        {name === 'softSmile' && (
          <Act name="shake" time="poke" times={pokes}>
            <Image source={roomThings.leaf} style={styles.picture} />
          </Act>
        )}
        {eyes && blinks && (
          <Animated.View style={[styles.eyes, band, life.blinks]}>{eyes}</Animated.View>
        )}
        {eyes && pokes > 0 && (
          <View style={[styles.band, band]}>
            <Act name="shut" time="poke" times={pokes}>
              {eyes}
            </Act>
          </View>
        )}
      </Animated.View>
    );
  });
}

/**
 * It stays mounted, small and unseen, so that it has somewhere to grow from when he jumps.
 */
const Confetti = ({ flies }: { flies: boolean }) => (
  <Animated.View
    style={[
      styles.fill,
      moves(flies ? 'jump' : 'leave', ['transform', 'opacity'], flies ? 150 : 0),
      flies ? styles.seen : styles.unseen,
      { transform: [{ scale: flies ? 1 : 0.55 }] },
    ]}
  >
    <Image source={roomThings.confetti} style={styles.picture} />
  </Animated.View>
);

/** It is put down when he sits, and steams while he rests. */
const Cup = ({ there, steams, side }: { there: boolean; steams: boolean; side: number }) => (
  <Animated.View
    style={[
      { position: 'absolute', left: side * 0.669, top: side * 0.644 },
      moves(there ? 'cup' : 'cupGone', ['transform', 'opacity']),
      there ? styles.seen : styles.unseen,
      { transform: [{ translateY: there ? 0 : 8 }, { scale: there ? 1 : 0.9 }] },
    ]}
  >
    {steams && (
      <View style={[styles.steams, { left: side * 0.12, top: side * -0.07 }]}>
        {[0, 1, 2].map((i) => (
          <Animated.View
            key={i}
            style={[styles.steam, { height: side * 0.08 }, steaming, { animationDelay: i * 700 }]}
          />
        ))}
      </View>
    )}
    <Image source={roomThings.cup} style={{ width: side * 0.375, height: side * 0.297 }} />
  </Animated.View>
);

/**
 * The strands begin 0, 700 and 1400 ms late. Filling backwards holds each at its first frame, with
 * opacity 0, until then; otherwise a waiting strand would stand there in full colour.
 */
const steaming = {
  animationName: {
    '0%': { opacity: 0, transform: [{ translateY: 10 }] },
    '40%': { opacity: 0.7, transform: [{ translateY: 2 }] },
    '100%': { opacity: 0, transform: [{ translateY: -10 }] },
  },
  animationDuration: 2800,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
  animationFillMode: 'backwards',
} as const;

/**
 * The shadow's top is FEET written out, so the two must change together. Both of its widths keep
 * it in the middle: 28 + 44 / 2 and 20 + 60 / 2 are 50.
 */
const styles = StyleSheet.create({
  fill: StyleSheet.absoluteFill,
  him: { position: 'absolute', left: 0, top: 0, transformOrigin: `50% ${FEET * 100}%` },
  feet: { transformOrigin: `50% ${FEET * 100}%` },
  /** Where the leaf grows. */
  stalk: { transformOrigin: '55.7% 27.8%' },
  picture: { width: '100%', height: '100%' },
  band: { position: 'absolute', left: 0 },
  eyes: { position: 'absolute', left: 0, opacity: 0 },
  seen: { opacity: 1 },
  unseen: { opacity: 0 },
  shadow: {
    position: 'absolute',
    left: '28%',
    top: '88.5%',
    width: '44%',
    height: '4.4%',
    borderRadius: '50%',
    backgroundColor: 'rgba(10, 0, 0, 0.06)',
  },
  /** The others are broader than Zorbel. */
  broad: { left: '20%', width: '60%' },
  steams: { position: 'absolute', flexDirection: 'row', gap: 7 },
  steam: { width: 3, borderRadius: 2, backgroundColor: '#E7E6DA' },
});
