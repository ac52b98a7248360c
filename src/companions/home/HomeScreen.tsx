/*
 * Lays out the home tab: garden button and carousel on top, a free space below them, then the
 * introduction card, and the start button on the hill at the bottom. homeStage turns the window
 * size into positions, and the home state tells who is shown and whether loading failed.
 * useHomeRoom answers with here and gone, which drive the movements when the screen comes and
 * goes. The children share one home object, so a tap in the carousel reaches the card through its
 * state.
 */
import { useBottomTabBarHeight } from '@react-navigation/bottom-tabs';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useAuth } from '@/core/auth';
import { isDefaultRoleMedia } from '@/core/companion-media';
import { useOwnText, useT } from '@/core/texts/use-texts';
import {
  BottomHill,
  Button,
  lightAt,
  moves,
  PokeSurface,
  pokeRoom,
  Room,
  SEED,
  UI_COLORS,
  useInsets,
  useLater,
  useWindowSize,
  useWithdrawal,
} from '@/ui';
import { Carousel } from './Carousel';
import { isExpecting, shownCompanion } from './companion-list';
import { GardenButton } from './GardenButton';
import { IntroductionCard } from './IntroductionCard';
import { NotificationDialog } from './NotificationDialog';
import { pokeCompanion } from './poke-line';
import { RoomEntry } from './RoomEntry';
import { say } from './said';
import { HILL, homeStage } from './stage';
import { useHome, useHomeState } from './use-home';
import { useHomeRoom } from './use-home-room';
import { startFocus } from './visit';

/** The first thing people see: their companions, how they are today, and one way to begin. */
export function HomeScreen() {
  const t = useT();
  const ownText = useOwnText();
  const home = useHome();
  const { token } = useAuth();
  const light = lightAt(useHomeState(home, (state) => state.hour));
  const insets = useInsets();
  const bar = useBottomTabBarHeight();
  const { width, height } = useWindowSize();
  // The stage gets the height without the tab bar, but compact is decided by the whole window,
  // with 700 still compact, the same limit that IntroductionCard uses for its lines.
  const stage = homeStage({ width, height: height - bar, top: insets.top, compact: height <= 700 });

  const agent = useHomeState(home, shownCompanion);
  // The button is busy only when both hold: a start is under way and the list is still expected.
  const waiting = useHomeState(home, (state) => state.starting && isExpecting(state));
  // The list has been answered and is empty. A failed load is left out on purpose of this
  // condition, so the start button stays usable for a signed-in user without a network.
  const nobody = useHomeState(
    home,
    (state) => !isExpecting(state) && !state.failed && !shownCompanion(state),
  );
  const failed = useHomeState(home, (state) => state.failed);
  // When the first page failed and no remembered companion came either, the default one is taken
  // as the one shown.
  const isZorbel = isDefaultRoleMedia(agent, t('小Zorbel'), token) || (failed && !agent);
  // The poke surface, the head and the spacer below are placed by the same stage that the room
  // receives, so the place to touch and the room share one set of measures.
  const { side, player } = stage;

  const { here, gone } = useHomeRoom(home, { width, height, light, stage, isZorbel });
  const withdrawn = useWithdrawal(here, ALL_GONE_MS);
  // useLater brings the words after the button has had WIDE_MS to widen; the second condition
  // takes them away in the very render in which here turns false.
  const isWide = useLater(here, WIDE_MS) && here;
  // Whatever is longer than the window is scrolled, and then the room has to come along.
  const [tall, setTall] = useState(false);

  // Both calls run on each poke: the first tells whether it was the tenth, the second gives the
  // effect that PokeSurface gets back. The special line comes after pokeCompanion, so that it
  // follows whatever this poke set off, and it needs an agent to speak it, which a guest or a
  // failed load may not have.
  const poke = () => {
    const isTenth = pokeRoom();
    const effect = pokeCompanion(home);
    if (isTenth && isZorbel && agent) {
      say(home, agent, ownText('十下！我亮起来了，你看。'), { atOnce: true });
    }
    return effect;
  };

  return (
    <View style={[styles.screen, withdrawn]}>
      <ScrollView
        contentContainerStyle={[styles.world, { minHeight: height - bar }, tall && styles.paper]}
        onContentSizeChange={(_, content) => setTall(content > height - bar + 1)}
        showsVerticalScrollIndicator={false}
      >
        {tall && (
          <View style={[styles.place, { height: height - bar }]}>
            <Room />
          </View>
        )}
        <PokeSurface
          label={t('戳一戳')}
          disabled={!!token && !agent}
          scrolls
          onPoke={poke}
          style={{ position: 'absolute', left: 16, top: player, width: side, height: side }}
        />
        <Animated.View
          style={[
            styles.head,
            { paddingTop: stage.start, gap: stage.gap },
            moves(here ? 'arrive' : 'leave', ['opacity', 'transform']),
            here ? styles.stays : styles.goesUp,
          ]}
        >
          <GardenButton home={home} />
          <Carousel home={home} />
        </Animated.View>
        <View style={{ height: stage.space, pointerEvents: 'none' }} />
        <Animated.View
          style={[!withdrawn && moves('horizon'), { transform: [{ translateY: gone }] }]}
        >
          <IntroductionCard home={home} leaving={here ? undefined : LEAVING} />
        </Animated.View>
      </ScrollView>
      <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>
        {/* The tabs' bar stands between the hill and the edge of the phone. */}
        <BottomHill light={light}>
          <Animated.View
            style={[
              moves(here ? 'button' : 'gather'),
              {
                transform: [
                  { scaleX: here ? 1 : (SEED * INSIDE) / (width - 32) },
                  { scaleY: here ? 1 : INSIDE },
                ],
              },
            ]}
          >
            <Button
              label={t('一起进步')}
              wordless={!isWide}
              busy={waiting}
              disabled={!!token && nobody}
              onPress={() => startFocus(home)}
            />
          </Animated.View>
        </BottomHill>
      </SafeAreaInsetsContext>
      <Animated.View
        style={[
          styles.over,
          moves(here ? 'arrive' : 'leave', 'opacity'),
          { opacity: here ? 1 : 0 },
        ]}
      >
        <RoomEntry home={home} />
      </Animated.View>
      <NotificationDialog home={home} />
    </View>
  );
}

/** His card stays until the next one lies over it: the table never has a hole. */
const LEAVING = { words: 0, card: 300 };
/**
 * Kept well above the 300 that LEAVING gives the card, so that the screen is not withdrawn while
 * the card still has to go.
 */
const ALL_GONE_MS = 700;
/** Before, the button would squeeze its words. */
const WIDE_MS = 120;
/** Its corners must not look out of the round seed. */
const INSIDE = 0.7;

/**
 * over and head cover more than their children do, so both are box-none: touches beside the
 * children fall through to the poke surface and the scroll view. world leaves HILL free at its
 * end, because BottomHill is drawn over the scrolled content and would hide the foot of the card.
 */
const styles = StyleSheet.create({
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  screen: { flex: 1 },
  world: { paddingBottom: HILL },
  paper: { backgroundColor: UI_COLORS.page },
  place: { position: 'absolute', top: 0, left: 0, right: 0 },
  head: { pointerEvents: 'box-none' },
  stays: { opacity: 1, transform: [{ translateY: 0 }] },
  goesUp: { opacity: 0, transform: [{ translateY: -40 }] },
});
