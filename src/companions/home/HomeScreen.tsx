import { useBottomTabBarHeight } from '@react-navigation/bottom-tabs';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useAuth } from '@/core/auth';
import { isDefaultRoleMedia } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import {
  BottomHill,
  Button,
  FadeIn,
  lightAt,
  lights,
  Place,
  PokeSurface,
  UI_COLORS,
  useInsets,
  useWindowSize,
  Zorbel,
} from '@/ui';
import { HouseCharacter } from '../HouseCharacter';
import { figureOf } from '../house-figure';
import { Carousel } from './Carousel';
import { CompanionView } from './CompanionView';
import { isExpecting, shownCompanion } from './companion-list';
import { GardenButton } from './GardenButton';
import { IntroductionCard } from './IntroductionCard';
import { NotificationDialog } from './NotificationDialog';
import { pokeCompanion } from './poke-line';
import { RoomEntry } from './RoomEntry';
import { HILL, homeStage } from './stage';
import { useHome, useHomeState } from './use-home';
import { startFocus } from './visit';

/** The first thing people see: their companions, how they are today, and one way to begin. */
export function HomeScreen() {
  const t = useT();
  const home = useHome();
  const { token } = useAuth();
  const light = lightAt(useHomeState(home, (state) => state.hour));
  const insets = useInsets();
  const bar = useBottomTabBarHeight();
  const { width, height } = useWindowSize();
  const stage = homeStage({ width, height: height - bar, top: insets.top, compact: height <= 700 });

  const agent = useHomeState(home, shownCompanion);
  const streak = useHomeState(home, (state) => state.focusStatus?.streakDays ?? 0);
  const starting = useHomeState(home, (state) => state.starting);
  const nobody = useHomeState(
    home,
    (state) => !isExpecting(state) && !state.failed && !shownCompanion(state),
  );
  const isZorbel = isDefaultRoleMedia(agent, t('小Zorbel'), token);
  const figure = isZorbel ? undefined : figureOf(agent);
  const speaking = useHomeState(home, (state) => state.speaking);
  const { side, player } = stage;

  return (
    <View style={[styles.screen, { backgroundColor: lights[light].wall }]}>
      <ScrollView
        contentContainerStyle={[styles.world, { minHeight: height - bar }]}
        showsVerticalScrollIndicator={false}
      >
        <View style={[styles.place, { height: height - bar }]}>
          <Place
            width={width}
            height={height - bar}
            light={light}
            horizon={stage.horizon}
            window={stage.window}
            view={
              isZorbel || !agent || figure ? undefined : <CompanionView home={home} agent={agent} />
            }
            vine={Math.min(12, streak)}
          >
            {isZorbel && (
              <FadeIn>
                <Zorbel {...stage.companion} />
              </FadeIn>
            )}
            {figure && (
              <FadeIn key={figure.resting}>
                <HouseCharacter figure={figure} glad={speaking} {...stage.companion} />
              </FadeIn>
            )}
          </Place>
        </View>
        <PokeSurface
          label={t('戳一戳')}
          disabled={!!token && !agent}
          scrolls
          onPoke={() => pokeCompanion(home)}
          style={{ position: 'absolute', left: 16, top: player, width: side, height: side }}
        />
        <View style={[styles.head, { paddingTop: stage.start, gap: stage.gap }]}>
          <GardenButton home={home} />
          <Carousel home={home} />
        </View>
        <View style={{ height: stage.space, pointerEvents: 'none' }} />
        <IntroductionCard home={home} />
      </ScrollView>
      <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>
        {/* The tabs' bar stands between the hill and the edge of the phone. */}
        <BottomHill light={light}>
          <Button
            label={t('一起进步')}
            busy={starting}
            disabled={!!token && nobody}
            onPress={() => startFocus(home)}
          />
        </BottomHill>
      </SafeAreaInsetsContext>
      <RoomEntry home={home} />
      <NotificationDialog home={home} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  world: { paddingBottom: HILL, backgroundColor: UI_COLORS.page },
  place: { position: 'absolute', top: 0, left: 0, right: 0 },
  head: { pointerEvents: 'box-none' },
});
