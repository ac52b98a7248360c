import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Ground, useInk } from './ink';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS } from './tokens';

interface BubbleProps {
  /** Your own words are green and bold. */
  mine?: boolean;
  text: string;
  /** After the words: a button that plays them. */
  aside?: ReactNode;
}

export function Bubble({ mine = false, text, aside }: BubbleProps) {
  const ink = useInk();
  return (
    <View style={[styles.bubble, mine ? styles.mine : { backgroundColor: ink.quiet }]}>
      <Ground is={mine ? 'sheet' : ink.ground}>
        <Text bold={mine} long selectable>
          {aside ? <WithAside text={text} aside={aside} /> : text}
        </Text>
      </Ground>
    </View>
  );
}

/** The last character takes it along to a new line, so that it never stands there alone. */
function WithAside({ text, aside }: { text: string; aside: ReactNode }) {
  const last = /.?$/su.exec(text)?.[0] ?? '';
  return (
    <>
      {text.slice(0, text.length - last.length)}
      <Text style={together}>
        {last}
        <View style={styles.aside}>{aside}</View>
      </Text>
    </>
  );
}

/** Only a browser knows how. */
const together = { whiteSpace: 'nowrap' } as object;

const styles = StyleSheet.create({
  bubble: {
    maxWidth: '86%',
    alignSelf: 'flex-start',
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderRadius: UI_RADIUS.lg,
  },
  mine: { alignSelf: 'flex-end', backgroundColor: UI_COLORS.accent },
  aside: { paddingLeft: 8, height: 16, transform: [{ translateY: 3 }] },
});
