import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { BackButton } from './BackButton';
import { BottomHill } from './BottomHill';
import { useInsets } from './insets';
import { KeyboardSpace } from './KeyboardSpace';
import { useLight } from './light';
import { lights } from './place';
import { TABLE_CURVE } from './place/shapes';
import { Text } from './Text';
import { UI_COLORS, UI_SPACE } from './tokens';
import { useWindowSize } from './window-size';

/** What a list must leave free to scroll behind the title and the hill: its content's style. */
interface ListRoom {
  paddingTop: number;
  paddingBottom: number;
  paddingHorizontal: number;
}

interface FlatScreenProps {
  title: string;
  /** By default the way that one came; a tab has none. */
  onBack?: (() => void) | null;
  /** At the right end of the title. */
  right?: ReactNode;
  /** Scrolls; a list that scrolls by itself is drawn by a function that gets its room. */
  children: ReactNode | ((room: ListRoom) => ReactNode);
  /** Fixed at the bottom, on the hill. */
  bottom?: ReactNode;
}

/** A screen for reading and choosing: no window, no companion, the title on the wall. */
export function FlatScreen({ title, onBack, right, children, bottom }: FlatScreenProps) {
  const navigation = useContext(NavigationContext);
  const insets = useInsets();
  const [bottomHeight, setBottomHeight] = useState(0);
  const light = useLight();

  const top = Math.max(insets.top, UI_SPACE.xs);
  const wall = top + 60;
  const room: ListRoom = {
    paddingTop: wall + 25,
    paddingBottom: (bottom ? bottomHeight : insets.bottom) + UI_SPACE.xl,
    paddingHorizontal: UI_SPACE.md,
  };
  return (
    <KeyboardSpace style={styles.screen}>
      <Wall height={wall} colour={lights[light].wall} />
      <View style={[styles.head, { top }]}>
        {onBack !== null && (
          <BackButton
            variant="plain"
            onPress={onBack ?? (() => navigation?.goBack())}
            style={styles.back}
          />
        )}
        <Text kind="title" role="heading" aria-level={1} centred shrink={0.75} style={styles.title}>
          {title}
        </Text>
        <View style={styles.right}>{right}</View>
      </View>
      {typeof children === 'function' ? (
        children(room)
      ) : (
        <ScrollView
          style={shownAbove(room)}
          contentContainerStyle={[styles.content, room]}
          keyboardShouldPersistTaps="handled"
        >
          {children}
        </ScrollView>
      )}
      {bottom && (
        <BottomHill light={light} onHeight={setBottomHeight}>
          {bottom}
        </BottomHill>
      )}
    </KeyboardSpace>
  );
}

/** A browser scrolls the field in which somebody types into sight: not behind title or hill. */
const shownAbove = ({ paddingTop, paddingBottom }: ListRoom) =>
  ({ scrollPaddingTop: paddingTop, scrollPaddingBottom: paddingBottom }) as object;

/** Stands in front of the list and ends at the table's edge. */
function Wall({ height, colour }: { height: number; colour: string }) {
  const { width } = useWindowSize();
  return (
    <View style={styles.wall} aria-hidden>
      <View style={{ height, backgroundColor: colour }} />
      <Svg width={width} height={TABLE_CURVE}>
        <Path
          d={`M0 0H${width}V${TABLE_CURVE}Q${width / 2} ${-TABLE_CURVE} 0 ${TABLE_CURVE}Z`}
          fill={colour}
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: UI_COLORS.page },
  content: { flexGrow: 1, gap: UI_SPACE.md },
  wall: { position: 'absolute', zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: 'none' },
  head: {
    position: 'absolute',
    zIndex: 1,
    left: 0,
    right: 0,
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
  },
  back: { marginLeft: 12 },
  title: { position: 'absolute', left: 64, right: 64 },
  right: { flexGrow: 1, alignItems: 'flex-end', paddingRight: UI_SPACE.md },
});
