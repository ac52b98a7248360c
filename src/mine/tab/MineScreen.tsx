/*
 * Puts the tab together: a picture behind, the fixed header, and a scrolling column of cards. The
 * window's width is turned into one `sizes` object here and handed to every section, so all of
 * them scale by the same factor. The sections fetch their own data and share nothing else through
 * this screen.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { minePictures } from '@/assets/mine';
import { UI_COLORS, useInsets, useWindowSize } from '@/ui';
import { ActivityHeatmapCard } from './ActivityHeatmapCard';
import { Entries } from './Entries';
import { FollowUs } from './FollowUs';
import { MineHeader } from './MineHeader';
import { OwnCompanions } from './OwnCompanions';
import { tabSizes } from './sizes';
import { TopCard } from './TopCard';

/** One's own corner of the app. */
export function MineScreen() {
  const { width } = useWindowSize();
  const { top } = useInsets();
  const sizes = tabSizes(width);
  // `content` is measured from the top of the screen, but the scroll view starts below the header.
  // With an inset of 24 and a header of 46 it starts at 70, and a padding of 20 brings the first
  // card to 90. With an inset of 59 it starts at 105, already past 90, so the padding is held at
  // 0.
  const { background, header, content } = sizes;
  return (
    <View style={styles.screen}>
      <Image
        source={minePictures.background}
        style={[styles.background, { width, height: background }]}
        aria-hidden
      />
      <MineHeader sizes={sizes} />
      <ScrollView
        style={{ marginTop: top + header }}
        contentContainerStyle={{
          paddingTop: Math.max(0, content - top - header),
          paddingBottom: sizes.bottom,
          paddingHorizontal: sizes.side,
        }}
        showsVerticalScrollIndicator={false}
      >
        <FollowUs sizes={sizes} />
        <TopCard sizes={sizes} />
        <Entries sizes={sizes} />
        <ActivityHeatmapCard sizes={sizes} />
        <OwnCompanions sizes={sizes} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: UI_COLORS.page },
  background: { position: 'absolute', top: 0 },
});
