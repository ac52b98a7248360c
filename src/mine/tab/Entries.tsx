/*
 * Lays out a row of tinted cards, each with a picture and a label, that lead to the user's
 * recordings, sessions, gifts and summary. The table gives each card its route and look, the build
 * decides which of them appear, and `entrySizes` divides the row among those left. Without a
 * token, every card leads to sign-in instead.
 */
import { Image, StyleSheet, View } from 'react-native';
import { minePictures } from '@/assets/mine';
import { useAuth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import { isPlayStoreBuild } from '@/core/settings/environment';
import { useT } from '@/core/texts/use-texts';
import { Pressable, Text, UI_COLORS, UI_TINTS } from '@/ui';
import { entrySizes, type TabSizes } from './sizes';

/**
 * `as const` keeps each route and label a literal type, so `navigate` and `t` are given exact
 * names rather than any string.
 */
const entries = [
  { label: '我的声音', route: 'MyVoice', picture: minePictures.voice, tint: UI_TINTS.gift },
  {
    label: '专注记录',
    route: 'FocusRecords',
    picture: minePictures.records,
    tint: UI_COLORS.accentPale,
  },
  { label: '我的礼物', route: 'GiftRecords', picture: minePictures.gift, tint: '#FBE0D8' },
  { label: '专注总结', route: 'FocusSummary', picture: minePictures.summary, tint: '#DCEBE6' },
] as const;

/** To what one has gathered. */
export function Entries({ sizes }: { sizes: TabSizes }) {
  const t = useT();
  const { token } = useAuth();
  // A Play Store build has no voice card, so the row holds three cards instead of four.
  const shown = entries.filter(({ route }) => route !== 'MyVoice' || !isPlayStoreBuild());
  // The width must come from the cards shown, not from the whole table. In a window of 393, four
  // cards are 84 wide and three are 115. With four, the icon is 54 and its left edge lies at (84 -
  // 54) / 2 = 15.
  const { card, icon } = entrySizes(sizes, shown.length);
  const { top, gap, height, radius, iconTop } = sizes.entries;
  return (
    <View style={[styles.row, { marginTop: top, gap }]}>
      {shown.map(({ label, route, picture, tint }) => (
        <Pressable
          key={route}
          onPress={() => navigate(token ? route : 'Auth')}
          style={{ width: card, height, borderRadius: radius, backgroundColor: tint }}
        >
          <Image
            source={picture}
            style={[
              styles.icon,
              { width: icon, height: icon, top: iconTop, left: Math.round((card - icon) / 2) },
            ]}
            aria-hidden
          />
          <View style={[styles.words, { top: sizes.entryLabel - 9 }]}>
            <Text bold centred lines={2} shrink={0.75} style={styles.label}>
              {t(label)}
            </Text>
          </View>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  icon: { position: 'absolute' },
  words: { position: 'absolute', left: 4, right: 4, bottom: 3, justifyContent: 'center' },
  label: { fontSize: 11, lineHeight: 14 },
});
