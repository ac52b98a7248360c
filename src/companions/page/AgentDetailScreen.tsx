/*
 * Shows the page of one companion: its picture, its card and its story, with buttons that lead to
 * the other pages about it. The route supplies the companion once, useCompanionPage keeps it in a
 * store, and the screen draws from that store. Most buttons pass through signedIn, which sends
 * people without a token to the sign-in page instead.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useAuth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  BottomHill,
  Button,
  ButtonRow,
  IconButton,
  Text,
  UI_COLORS,
  UI_SPACE,
  useBackKey,
  useInsets,
  useLight,
  useWindowSize,
} from '@/ui';
import { Guide } from '../Guide';
import { isOwnedBy, storyOf } from './about';
import { Hero } from './Hero';
import { InfoCard } from './InfoCard';
import { useCompanionPage } from './use-companion-page';

/** Whoever comes from the editor has its steps behind them; the way back leads home. */
const leave = () => {
  navigate('Main');
  // By the convention of React Native's BackHandler, true means that the press was dealt with, so
  // the default step back does not follow.
  return true;
};

export function AgentDetailScreen({ route }: ScreenProps<'AgentDetail'>) {
  const t = useT();
  const page = useCompanionPage(route.params.agent);
  // Selects the companion alone, so a change of speaking does not by itself draw the whole screen
  // again; Hero listens for that.
  const agent = useStore(page.state, (state) => state.agent);
  // The token decides at each render what signedIn hands to a button, and so the buttons change
  // with the sign-in. The pencil goes by userId instead and appears only for an owner.
  const { token, userId } = useAuth();
  const { width } = useWindowSize();
  const { top } = useInsets();
  const light = useLight();
  // The measured height of the bottom bar, 0 until it reports one. It becomes padding under the
  // scrolled content, so the end of the story can be moved clear of the bar.
  const [hill, setHill] = useState(0);
  useBackKey(leave);

  /** For what only those can do who are signed in. */
  const signedIn = (go: () => void, redirectToHomeAfterLogin = false) =>
    token ? go : () => navigate('Auth', { redirectToHomeAfterLogin });

  // The bar of icons comes after the ScrollView and therefore lies above the picture. An inset of
  // 47, if larger than UI_SPACE.xs, puts it at 51; without an inset it keeps UI_SPACE.xs + 4 from
  // the edge.
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={{ paddingBottom: hill + UI_SPACE.xl }}>
        <Hero page={page} side={width} />
        <InfoCard agent={agent} onFavor={signedIn(() => navigate('FavorChange', { agent }))} />
        <View style={styles.story}>
          <Text kind="sectionTitle" role="heading" shrink={0.72}>
            {t('描述')}
          </Text>
          <Guide text={storyOf(agent, !token, t)} />
        </View>
      </ScrollView>
      <View style={[styles.bar, { top: Math.max(top, UI_SPACE.xs) + 4 }]}>
        <IconButton icon="back" ground="page" label={t('返回')} onPress={leave} />
        <View style={styles.right}>
          <IconButton
            icon="clock"
            ground="page"
            label={t('专注记录')}
            onPress={signedIn(() => navigate('FocusRecords', { agent }))}
          />
          {isOwnedBy(agent, userId) && (
            <IconButton
              icon="pencil"
              ground="page"
              label={t('编辑')}
              onPress={() => navigate('AgentEdit', { agent })}
            />
          )}
        </View>
      </View>
      <BottomHill light={light} onHeight={setHill}>
        <ButtonRow>
          <Button
            kind="second"
            label={t('Orlenza传讯')}
            onPress={signedIn(() => navigate('AgentDiary', { agent }))}
            style={styles.letters}
          />
          <Button
            label={t('一起进步')}
            onPress={signedIn(() => navigate('FocusLoading', { agent }), true)}
          />
        </ButtonRow>
      </BottomHill>
    </View>
  );
}

/**
 * The bar spans the width of the picture, so box-none lets touches between its buttons through to
 * what lies below.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: UI_COLORS.page },
  bar: {
    position: 'absolute',
    left: UI_SPACE.md,
    right: UI_SPACE.md,
    flexDirection: 'row',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  right: { flexDirection: 'row', gap: UI_SPACE.sm },
  story: { paddingHorizontal: UI_SPACE.xl, paddingTop: UI_SPACE.xl, gap: UI_SPACE.xs },
  letters: { backgroundColor: UI_COLORS.surface, paddingHorizontal: UI_SPACE.xs },
});
