/*
 * Shows the user's endorphin balance over a full-width picture, under a header that leads back or
 * on to the explanation. The number comes from whatever user record useAuth holds, so it can be
 * drawn at once, while a refresh is requested on mount.
 */
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { endorphinCover } from '@/assets/endorphin';
import { refreshUser, useAuth } from '@/core/auth';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { BackButton, Pressable, Text, UI_COLORS, UI_SPACE, useInsets, useWindowSize } from '@/ui';
import { endorphinBalance } from './balance';

/** What focused time has earned. */
export function EndorphinScreen({ navigation }: ScreenProps<'Endorphin'>) {
  const t = useT();
  const { top } = useInsets();
  const { width } = useWindowSize();
  const { user } = useAuth();
  // The empty list ties the refresh to mounting; a render caused by a newer record does not start
  // another.
  useEffect(() => {
    refreshUser().catch(() => {}); // the old record still serves
  }, []);

  // The picture is a square as wide as the window, and the number keeps its place on it by
  // proportion: at a width of 390, 390 / 375 * 265 is 275.6, so top is 276. Only the head adds the
  // inset, as the picture itself starts at the very top.
  return (
    <View style={styles.screen}>
      <Image source={endorphinCover} style={{ width, height: width }} aria-hidden />
      <View style={[styles.number, { top: Math.round((width / 375) * 265) }]}>
        <Text allowFontScaling={false} centred shrink={0.62} style={styles.balance}>
          {endorphinBalance(user?.zorbelEndorphin)}
        </Text>
      </View>
      <View style={[styles.head, { top: top + UI_SPACE.xs }]}>
        <BackButton variant="plain" onPress={() => navigation.goBack()} />
        <Text kind="title" role="heading" centred shrink={0.75} style={styles.title}>
          {t('内啡肽')}
        </Text>
        <Pressable
          label={t('内啡肽说明')}
          onPress={() => navigation.navigate('EndorphinInfo')}
          style={styles.guide}
        >
          <Text bold>{t('说明')}</Text>
        </Pressable>
      </View>
    </View>
  );
}

/**
 * With the title taken out of the row, space-between sees only the two buttons, and equal margins
 * keep the title centred whatever their widths.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: UI_COLORS.accentPale }, // the picture's hill goes on
  number: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
  balance: { minWidth: 60, maxWidth: 220, fontSize: 32, lineHeight: 40, fontWeight: '700' },
  head: {
    position: 'absolute',
    left: 12,
    right: UI_SPACE.md,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: { position: 'absolute', left: 64, right: 64 },
  guide: { minWidth: 44, minHeight: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
