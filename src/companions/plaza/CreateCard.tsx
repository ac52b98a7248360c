/*
 * Draws the card that invites one to make a character, with a plant in its corner. It keeps no
 * state and leaves it to onCreate where a press leads.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Ellipse, Path } from 'react-native-svg';
import { useOwnText } from '@/core/texts/use-texts';
import { Leaf, Pressable, Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';

/** Somebody of one's own begins as a shoot. */
export function CreateCard({ onCreate }: { onCreate: () => void }) {
  const ownText = useOwnText();
  return (
    <View style={styles.card}>
      <Shoot />
      <Text kind="sectionTitle" role="heading">
        {ownText('创建专属角色')}
      </Text>
      <Text kind="caption" style={styles.words}>
        {ownText('从名字、性格到声音，亲手定义 TA')}
      </Text>
      <Pressable onPress={onCreate} hitSlop={8} style={styles.button}>
        <Text kind="button">{ownText('开始创建')}</Text>
      </Pressable>
    </View>
  );
}

/**
 * Later shapes cover earlier ones, so stem and leaves stand before the soil. The drawing is 92
 * high and the outer ellipse spans 70 to 122, so only its upper 22 units show, as a mound.
 */
const Shoot = () => (
  <Svg width={104} height={92} style={styles.shoot} aria-hidden>
    <Ellipse cx={52} cy={96} rx={50} ry={26} fill="#C98A5B" />
    <Ellipse cx={52} cy={90} rx={40} ry={16} fill="#8A5F45" />
    <Path
      d="M52 88C50 70 54 62 52 50"
      fill="none"
      stroke={UI_COLORS.leaf}
      strokeWidth={6}
      strokeLinecap="round"
    />
    <Leaf transform="translate(52 54) rotate(-40) scale(1.13)" />
    <Leaf transform="translate(51 62) rotate(-150) scale(.87)" />
  </Svg>
);

/**
 * The plant is placed absolutely and takes no room in the layout; the right margin on the words
 * narrows the caption on that side.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'flex-start',
    overflow: 'hidden',
    padding: UI_SPACE.md,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.accentPale,
  },
  words: { marginTop: 2, marginBottom: 10, marginRight: 88 },
  button: {
    height: 36,
    justifyContent: 'center',
    paddingHorizontal: 18,
    borderRadius: 18,
    backgroundColor: UI_COLORS.accent,
  },
  shoot: { position: 'absolute', right: 14, bottom: 0 },
});
