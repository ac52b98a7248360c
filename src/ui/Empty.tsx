/*
 * Fills the free height of its parent with a centred figure, a sentence and, when `action` is
 * given, a button. The action is spread into `Button`, so its keys must be that component's prop
 * names; the button alone stretches across the padded width.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from './Button';
import { Text } from './Text';
import { Zorbel } from './Zorbel';

interface EmptyProps {
  /** One sentence. */
  text: string;
  /** Only if there is something to do. */
  action?: { label: string; onPress: () => void };
}

/** Nothing here yet, but he is. */
export const Empty = ({ text, action }: EmptyProps) => (
  <View style={styles.middle}>
    <Zorbel mood="neutral" size={160} />
    <Text tone="secondary" centred>
      {text}
    </Text>
    {action && <Button kind="second" {...action} style={styles.action} />}
  </View>
);

const styles = StyleSheet.create({
  middle: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 48,
    paddingVertical: 32,
  },
  action: { marginTop: 24, alignSelf: 'stretch' },
});
