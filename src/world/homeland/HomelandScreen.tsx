/*
 * Lays out the whole homeland scene and derives its weather from one flag: sunny once the state
 * says there was focus today, rainy until then. The home object is handed down to the parts, and
 * each selects from it the values it shows. The window size and insets go through one layout
 * calculation, which gives every part its place. Siblings are painted in order, so the rain falls
 * over the land, texts and tools, while the back button and the main action stay in front of it.
 * Going back leads to Main when there is nothing to go back to.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { goBack, navigate } from '@/core/navigation';
import { useT } from '@/core/texts/use-texts';
import {
  BackButton,
  Button,
  FadeIn,
  Text,
  UI_COLORS,
  UI_RADIUS,
  useInsets,
  useScreenInFront,
  useWindowSize,
} from '@/ui';
import { Caption } from './Caption';
import { begin, type Homeland } from './homeland';
import { Land } from './Land';
import { type HomelandLayout, homelandLayout } from './layout';
import { MetricNumber } from './MetricNumber';
import { RomanticPoetryOverlay } from './poem/RomanticPoetryOverlay';
import { buildPoetryStaticChunks, metricLine } from './poem/verses';
import { Rain } from './Rain';
import { SkyGradientLayer } from './SkyGradientLayer';
import { Toolbar } from './Toolbar';
import { useHomeland, useHomelandState } from './use-homeland';
import { useWeatherSound } from './use-weather-sound';
import { getSkyBottomColor, inWeather, type Weather } from './weather';

/** Outside, where the weather tells whether one has focused today. */
export function HomelandScreen() {
  const home = useHomeland();
  const window = useWindowSize();
  const insets = useInsets();
  const weather = useHomelandState(home, (state) => (state.focusedToday ? 'sunny' : 'rainy'));
  // Sound that is still null, before the phone's memory has been read, counts as off here, so
  // nothing plays before the choice is known. Toolbar shows the same null as on.
  const soundOn = useHomelandState(home, (state) => state.soundOn === true);
  useWeatherSound(weather, soundOn);

  // The insets are spread last and would win over a window field of the same name.
  const layout = homelandLayout({ ...window, ...insets });
  return (
    <View style={[styles.scene, { backgroundColor: getSkyBottomColor(weather) }]}>
      <SkyGradientLayer of="sunny" weather={weather} />
      <SkyGradientLayer of="rainy" weather={weather} />
      <Land weather={weather} width={window.width} height={layout.land} />
      <Total home={home} top={layout.metric} width={window.width - 32} />
      <Streak home={home} top={layout.streak} />
      <Words home={home} weather={weather} layout={layout} />
      <Toolbar home={home} top={layout.tools} />
      <Rain weather={weather} width={window.width} height={window.height} />
      <BackButton
        variant="plain"
        onPress={() => void (goBack() || navigate('Main'))}
        style={[styles.back, { top: layout.back }]}
      />
      <Action home={home} bottom={layout.action.bottom} />
    </View>
  );
}

/**
 * The top comes from the layout, in points from the upper edge of the scene.
 */
interface PlacedProps {
  home: Homeland;
  top: number;
}

/**
 * The width is the window's less 32, which leaves 16 points on each side; the heading is held to
 * it and the number is scaled down to it.
 */
function Total({ home, top, width }: PlacedProps & { width: number }) {
  const t = useT();
  const metric = useHomelandState(home, (state) => state.metric);
  return (
    <View style={[styles.total, { top }]}>
      <Text role="heading" centred shrink={0.72} style={{ maxWidth: width }}>
        {t('全平台累计专注时长（分钟）')}
      </Text>
      <MetricNumber text={metric} width={width} />
    </View>
  );
}

/**
 * Shows the run of days on which one has focused, as long as today is among them.
 */
function Streak({ home, top }: PlacedProps) {
  const t = useT();
  // Without focus today the run counts as 0, whatever streakDays holds, so the pill goes with the
  // sun.
  const days = useHomelandState(home, ({ focusedToday, streakDays }) =>
    focusedToday ? streakDays : 0,
  );
  // A single day is no streak yet: 0 and 1 show nothing, 2 is the first to appear.
  if (days <= 1) return null;
  return (
    <FadeIn style={[styles.streak, { top }]}>
      <View style={styles.pill}>
        <View style={styles.dot} />
        <Text bold shrink={0.72}>
          {t('你和 ta 已连续专注 {{var0}} 天', { var0: days })}
        </Text>
      </View>
    </FadeIn>
  );
}

interface WordsProps {
  home: Homeland;
  weather: Weather;
  layout: HomelandLayout;
}

/** In the sun the poem, in the rain one sentence. */
function Words({ home, weather, layout }: WordsProps) {
  const t = useT();
  // The poem is active when it is sunny and this screen is in front. Both the poem and the caption
  // stay mounted in either weather, so the change can be animated, and the inactive poem must be
  // told to rest.
  const inFront = useScreenInFront();
  // The same figure that stands at the top also makes the first line of the poem.
  const metric = useHomelandState(home, (state) => state.metric);
  // The stored seed goes to the poem's overlay; it is kept on the phone, so a later visit gets the
  // same one.
  const seed = useHomelandState(home, (state) => state.seed);
  const { middle, poem, caption } = layout;
  return (
    <View style={[styles.middle, middle]}>
      <Animated.View style={[styles.poem, { width: poem.width }, inWeather('poem', weather)]}>
        <RomanticPoetryOverlay
          chunks={[[metricLine(metric, t('分钟'))], ...buildPoetryStaticChunks(t)]}
          maxCardWidth={poem.card}
          spread={poem.spread}
          active={weather === 'sunny' && inFront}
          seed={seed}
        />
      </Animated.View>
      <Animated.View style={inWeather('caption', weather)} aria-hidden={weather === 'sunny'}>
        <Caption {...caption} />
      </Animated.View>
    </View>
  );
}

/**
 * The main button, whose label tells whether there is a companion to focus with; where it leads is
 * decided in begin.
 */
function Action({ home, bottom }: { home: Homeland; bottom: number }) {
  const t = useT();
  const ready = useHomelandState(home, (state) => state.actionReady);
  // Selecting a boolean instead of the list means that going from one agent to two leaves the
  // selected value as it was.
  const hasCompanion = useHomelandState(home, (state) => state.ownAgents.length > 0);
  // Until it is known whom to begin with, either label could be wrong, so there is no button.
  if (!ready) return null;
  return (
    <FadeIn style={[styles.action, { bottom }]}>
      <Button
        label={t(hasCompanion ? '开始专注' : '召唤第一个角色')}
        onPress={() => begin(home)}
        style={{ borderRadius: UI_RADIUS.pill }}
      />
    </FadeIn>
  );
}

/**
 * The texts over the scene have pointerEvents none, so that touches pass through them to what lies
 * behind.
 */
const styles = StyleSheet.create({
  scene: { flex: 1, overflow: 'hidden' },
  back: {
    position: 'absolute',
    left: 16,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: 'rgba(253, 254, 249, 0.8)',
  },
  total: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  streak: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  pill: {
    maxWidth: '92%',
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: UI_RADIUS.pill,
    backgroundColor: 'rgba(253, 254, 249, 0.86)',
  },
  dot: { width: 9, height: 9, borderRadius: 5, backgroundColor: UI_COLORS.accentWarm },
  middle: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  poem: { position: 'absolute', left: 0, top: 0, bottom: 0 },
  action: { position: 'absolute', left: 24, right: 24 },
});
