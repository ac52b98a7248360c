/*
 * Draws the square scene at the top of a companion's page and takes the pokes. Layers are stacked
 * from back to front: the landscape, the companion, a round window frame that grows out of view on
 * arrival, and a surface that passes each poke to pokeOnPage. The page's store supplies the
 * companion and whether it is speaking, which changes the face of the drawn figures.
 */
import { Image, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { useStore } from 'zustand';
import { LOCAL_AVATAR, LOCAL_AVATAR_VIDEO } from '@/core/companion-kinds';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { useT } from '@/core/texts/use-texts';
import {
  type Light,
  lights,
  PokeSurface,
  UI_COLORS,
  useLight,
  usePictureTries,
  useScreenInFront,
  Zorbel,
} from '@/ui';
import { Clip } from '@/ui/Clip';
import { useArrival } from '@/ui/place/motion';
import { HouseCharacter } from '../HouseCharacter';
import { figureOf } from '../house-figure';
import { type CompanionPage, pokeOnPage } from './companion-page';

/** The companion, outside: as wide as the screen, and ticklish. */
export function Hero({ page, side }: { page: CompanionPage; side: number }) {
  const t = useT();
  const light = useLight();
  // A video keeps running only while this screen is in front.
  const inFront = useScreenInFront();
  const { agent, speaking } = useStore(page.state);
  const figure = figureOf(agent);
  // Either the picture or the video is enough to tell, and this test comes before the figure.
  const isZorbel = agent.avatar === LOCAL_AVATAR || agent.avatarVideo === LOCAL_AVATAR_VIDEO;
  // Shared by both kinds of drawn figure, so they stand alike: a side of 390 gives a size of 319.8
  // centred across at 195, with y at 351.
  const standing = { size: side * 0.82, at: { x: side / 2, y: side * 0.9 } };
  const video = resolveRemoteMediaUri(agent.avatarVideo);
  return (
    <View style={[styles.hero, { width: side, height: side }]}>
      <Outside side={side} light={light} />
      {isZorbel ? (
        <Zorbel mood={speaking ? 'sunnyHappy' : 'softSmile'} {...standing} />
      ) : figure ? (
        <HouseCharacter figure={figure} glad={speaking} {...standing} />
      ) : (
        <>
          <Picture uri={resolveRemoteMediaUri(agent.avatar)} />
          {video && <Clip source={video} paused={!inFront} />}
        </>
      )}
      <WindowBehindYou side={side} light={light} />
      <PokeSurface
        label={t('戳一戳')}
        scrolls
        onPoke={() => pokeOnPage(page)}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

function Picture({ uri }: { uri: string }) {
  const { trying, onError, onLoad } = usePictureTries(uri);
  // Nothing is drawn without an address or once the tries are used up, which leaves the landscape
  // visible. The hook has to run before this return.
  if (!uri || !trying) return null;
  return (
    <Image source={{ uri }} onError={onError} onLoad={onLoad} style={StyleSheet.absoluteFill} />
  );
}

const Outside = ({ side, light }: { side: number; light: Light }) => {
  const { sky, sun, farHill, nearHill } = lights[light];
  // Drawn on a grid of 390 by 390 that scales with the side, so at 780 each unit is two points.
  // Later shapes cover earlier ones: the near hill lies over the far hill, and both over the sky.
  return (
    <Svg width={side} height={side} viewBox="0 0 390 390" aria-hidden>
      <Rect width={390} height={390} fill={sky} />
      <Circle cx={304} cy={132} r={36} fill={sun} />
      <Path d="M0 236Q120 168 230 212T390 190V390H0Z" fill={farHill} />
      <Path d="M0 300Q180 246 390 284V390H0Z" fill={nearHill} />
    </Svg>
  );
};

/** One climbs out of the window: it grows until its frame has passed. */
function WindowBehindYou({ side, light }: { side: number; light: Light }) {
  const growing = useArrival({ transform: [{ scale: 1 }] }, 460);
  // Once there is no growing style, the frame is taken out of the tree.
  if (!growing) return null;
  // For a side of 390 the opening is 296.4 wide, the frame 195 thick and the whole circle 686.4,
  // placed at -148.2 to stay centred. At a scale of 2 the opening has a radius of 296.4, more than
  // the 275.8 from the centre to a corner, so no frame remains in sight.
  const opening = side * 0.76;
  const frame = side / 2;
  const whole = opening + 2 * frame;
  return (
    <Animated.View
      aria-hidden
      style={[
        styles.window,
        {
          left: (side - whole) / 2,
          top: (side - whole) / 2,
          width: whole,
          height: whole,
          borderRadius: whole / 2,
          borderWidth: frame,
          borderColor: lights[light].wall,
          transform: [{ scale: 2 }],
        },
        growing,
      ]}
    />
  );
}

/**
 * The clipping matters, because the window circle is larger than the scene.
 */
const styles = StyleSheet.create({
  hero: { overflow: 'hidden', backgroundColor: UI_COLORS.surfaceMuted },
  window: { position: 'absolute', pointerEvents: 'none' },
});
