/*
 * A small button in the title bar that leads to the plaza, with two overlapping faces and a word
 * or two. It keeps no state; the window's width alone decides whether the second line is shown.
 */
import { StyleSheet, View } from 'react-native';
import { resolveWebMediaUri } from '@/core/companion-media';
import { navigate } from '@/core/navigation';
import { useOwnText } from '@/core/texts/use-texts';
import { Avatar, Icon, Pressable, Text, useWindowSize } from '@/ui';

/**
 * Each name is both the React key and the file name of the picture, so it must be unique and exist
 * under that path.
 */
const NEIGHBOURS = ['dawdle', 'pip'];
const ROOM_FOR_TWO_LINES = 375;

/** Whoever would rather not begin with a blank page finds company there. */
export function PlazaEntry() {
  const ownText = useOwnText();
  const { width } = useWindowSize();
  // The slop brings the height for the finger from 40 to 52. The faces carry no name, as the
  // button's label speaks for all of it.
  return (
    <Pressable
      label={ownText('进入广场')}
      onPress={() => navigate('AgentPlaza')}
      hitSlop={{ top: 6, bottom: 6 }}
      style={styles.entry}
    >
      {NEIGHBOURS.map((name, i) => (
        <Avatar
          key={name}
          name=""
          picture={resolveWebMediaUri(`/files/characters/${name}.webp`)}
          size={30}
          style={i > 0 && styles.overlapping}
        />
      ))}
      <View style={styles.words}>
        <Text kind="caption" bold lines={1}>
          {ownText('广场')}
        </Text>
        {width >= ROOM_FOR_TWO_LINES && (
          <Text shrink={0.7} style={styles.hint}>
            {ownText('试听邀请')}
          </Text>
        )}
      </View>
      <Icon name="next" size={14} />
    </Pressable>
  );
}

/**
 * Two faces of 30 with an overlap of 10 take up 50 of the 132.
 */
const styles = StyleSheet.create({
  entry: { minHeight: 40, maxWidth: 132, flexDirection: 'row', alignItems: 'center' },
  overlapping: { marginLeft: -10 },
  words: { flexShrink: 1, marginLeft: 4 },
  hint: { fontSize: 10, lineHeight: 13 },
});
