import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { FadeIn } from './FadeIn';
import { Icon } from './Icon';
import { Ground, useInk } from './ink';
import { PressableGroup } from './PressableGroup';
import { INK_AFTER, moves, type TimeName } from './place';
import { useArrival } from './place/motion';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE, UI_TINTS } from './tokens';
import { useLater } from './use-later';
import { useWindowSize } from './window-size';

interface CompanionCardProps {
  name: string;
  /** A longer name ends in "…"; 0 shows it all. */
  nameLines?: number;
  /** What the companion says. Under the lamp new words are bright for a while. */
  words?: string;
  /** Longer words end in "…"; 0 shows them all, as does a large window by default. */
  lines?: number;
  /** The words are few, and the card has room for them in larger letters. */
  spacious?: boolean;
  /** A chip beside the name. */
  chip?: ReactNode;
  /** The companion is what the screen is about: a large name, and no card in a small window. */
  large?: boolean;
  onPress?: () => void;
  /** What a tap does; by default it leads to the companion, and says the name. */
  label?: string;
  /** Where the tail points, from the card's left edge; by default its middle. */
  tail?: number;
  /** It makes way: after so many ms its words go, and later the card itself. */
  leaving?: { words: number; card: number };
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The only card with a tail, for it points at the one who speaks. */
export function CompanionCard({
  name,
  nameLines = 1,
  words,
  lines,
  spacious = false,
  chip,
  large = false,
  onPress,
  label = name,
  tail,
  leaving,
  children,
  style,
}: CompanionCardProps) {
  const { ground, dusk = ground === 'lamp' ? 'lamp' : 'day' } = useInk();
  const lamp = dusk === 'lamp';
  const small = useWindowSize().height <= 700;
  const heard = useHeard(words) && lamp;
  // Its words keep their colour until the ground is light enough for the other one.
  const inkStays = useLater(heard, INK_AFTER.day);
  const reappearing = useArrival({ opacity: 0 }, 600, { begun: heard });
  const bare = large && small;
  const light = dusk === 'dawn' ? 'dawnNear' : 'dim';

  const content = (
    <>
      {!bare && (
        <Animated.View
          style={[
            styles.fill,
            // It comes back where another one stood a moment ago.
            moves(leaving ? 'leave' : 'switch', 'opacity', leaving?.card),
            leaving && styles.gone,
          ]}
        >
          {/* Once they are covered, or their light corners would look out. */}
          <Animated.View
            style={[
              styles.fill,
              moves('switch', 'opacity', heard ? COVERED_MS : 0),
              heard ? styles.gone : styles.seen,
            ]}
          >
            <Paper tail={tail} colour={UI_COLORS.surface} raised />
            <Paper tail={tail} colour={UI_TINTS.lampPaper} seen={lamp} fades={light} over={1} />
          </Animated.View>
          <Paper tail={tail} colour={UI_TINTS.lampPaperRead} seen={heard} over={2} />
        </Animated.View>
      )}
      <Ground is={heard || inkStays ? 'lamp' : 'sheet'}>
        <Animated.View
          style={[moves('leave', 'opacity', leaving?.words), leaving ? styles.gone : styles.seen]}
        >
          <Animated.View style={reappearing}>
            <View style={[styles.head, !large && styles.spread]}>
              <Text
                kind={large ? (small ? 'sectionTitle' : 'display') : 'title'}
                lines={nameLines}
                role="heading"
                style={styles.name}
              >
                {name}
              </Text>
              {chip}
              {large && onPress && (
                <View style={styles.arrow}>
                  <Icon name="next" />
                </View>
              )}
            </View>
            {words && (
              <FadeIn key={large ? words : ''}>
                {/* Where the lines are counted, the card has no room for larger letters. */}
                <Text
                  long={!lines}
                  tone={large ? 'secondary' : 'primary'}
                  lines={lines ?? (bare ? 1 : undefined)}
                  style={spacious && styles.spacious}
                >
                  {words}
                </Text>
              </FadeIn>
            )}
            {children}
          </Animated.View>
        </Animated.View>
        {!large && onPress && !leaving && <Opens />}
      </Ground>
    </>
  );

  const look = [bare ? styles.bare : styles.card, style];
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <PressableGroup label={label} onPress={onPress} style={look}>
      {content}
    </PressableGroup>
  );
}

interface PaperProps {
  tail?: number;
  colour: string;
  raised?: boolean;
  seen?: boolean;
  fades?: TimeName;
  /** How many others it covers, with their edges. */
  over?: number;
}

/** The card in one of its colours: none is repainted, they lie over each other. */
const Paper = ({ tail, colour, raised, seen = true, fades = 'dim', over = 0 }: PaperProps) => (
  <Animated.View
    aria-hidden
    style={[styles.fill, moves(fades, 'opacity'), seen ? styles.seen : styles.gone]}
  >
    <View
      style={[
        styles.paper,
        raised && UI_SHADOW.md,
        { margin: -over * EDGE, borderRadius: UI_RADIUS.xl + over * EDGE, backgroundColor: colour },
      ]}
    />
    <Tail at={tail} colour={colour} edge={over * EDGE} />
  </Animated.View>
);

/** There is more behind the last words. */
function Opens() {
  const ink = useInk();
  return (
    <View style={styles.opens}>
      <Icon name="down" size={18} color={ink.secondText} />
    </View>
  );
}

const EDGE = 0.6;
const COVERED_MS = 600; // as long as it takes the light to go

const Tail = ({ at, colour, edge }: { at?: number; colour: string; edge: number }) => (
  <Svg aria-hidden width={32} height={10} style={[styles.tail, { left: at ?? '50%' }]}>
    <Path
      d="M0 10C9 10 10 1 16 1S23 10 32 10Z"
      fill={colour}
      stroke={colour}
      strokeWidth={2 * edge}
    />
  </Svg>
);

const HEARD_MS = 8000;

function useHeard(words?: string) {
  const [heard, setHeard] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => setHeard(words), HEARD_MS);
    return () => clearTimeout(timer);
  }, [words]);
  return words !== undefined && words === heard;
}

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  card: { borderRadius: UI_RADIUS.xl, padding: UI_SPACE.md },
  paper: { flex: 1 },
  bare: { paddingVertical: UI_SPACE.md, paddingHorizontal: UI_SPACE.xs },
  seen: { opacity: 1 },
  gone: { opacity: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.sm, marginBottom: 4 },
  spread: { justifyContent: 'space-between' },
  opens: { position: 'absolute', left: 0, right: 0, bottom: 6, alignItems: 'center' },
  name: { flexShrink: 1 },
  arrow: { flexGrow: 1, alignItems: 'flex-end' },
  spacious: { marginTop: 4, fontSize: 17, lineHeight: 23 },
  tail: { position: 'absolute', top: -9, marginLeft: -16 },
});
