/*
 * Paints the ground in layers from back to front: the sun, the far hills with the buildings, the
 * figures, and last the near hill that hides their way down. Each drawn layer exists in both
 * colourings, the rainy one lying over the sunny one, so a change of weather alters the upper
 * picture's style and redraws no shapes by hand. Everything is drawn in a box of 360 by 181 and
 * stretched to the size given.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { UI_COLORS } from '@/ui';
import { Folk } from './Folk';
import { inWeather, type Weather } from './weather';

interface Colours {
  far: string;
  middle: string;
  near: string;
  house: string;
  wall: string;
  /**
   * Colours one small tower window, the only one that differs between the two weathers.
   */
  pane: string;
}

/**
 * Folk lights the round window with this same colour, so change both together.
 */
const LIT = '#FFE08A';
const FRAME = '#FDFEF9';
/**
 * Fills the round window in both weathers; Folk lays its light over it when it rains.
 */
const DAYLIGHT = '#DCEBE6';

const colours: Record<Weather, Colours> = {
  sunny: {
    far: '#DCEBB0',
    middle: '#BFD27A',
    near: '#F1F5DA',
    house: UI_COLORS.leafLight,
    wall: '#D9B48A',
    pane: DAYLIGHT,
  },
  rainy: {
    far: '#A9BDB2',
    middle: '#93A98F',
    near: '#DDE4D3',
    house: '#7F9674',
    wall: '#8F7F70',
    pane: LIT,
  },
};

interface LandProps {
  weather: Weather;
  width: number;
  height: number;
}

/** What lies under the open sky: his burrow, the study tower, and whoever is out. */
export function Land({ weather, width, height }: LandProps) {
  // The sunny picture stays beneath at full strength, so the sky never shows through the ground
  // while the rainy one comes or goes. It is called once behind the figures and once in front of
  // them.
  const layer = (draw: (of: Weather) => ReactNode) => (
    <>
      <Picture width={width} height={height}>
        {draw('sunny')}
      </Picture>
      <Animated.View style={[StyleSheet.absoluteFill, inWeather('wet', weather)]}>
        <Picture width={width} height={height}>
          {draw('rainy')}
        </Picture>
      </Animated.View>
    </>
  );
  return (
    <View style={[styles.land, { height }]} aria-hidden>
      <Animated.View style={[StyleSheet.absoluteFill, inWeather('dry', weather)]}>
        <Picture width={width} height={height}>
          <Circle cx={262} cy={30} r={20} fill="#F8CD8C" />
        </Picture>
      </Animated.View>
      {layer((of) => (
        <Behind of={of} />
      ))}
      <Folk weather={weather} unit={width / 360} />
      {layer((of) => (
        <Path d="M0 84Q180 66 360 84V181H0Z" fill={colours[of].near} />
      ))}
    </View>
  );
}

/**
 * Width and height are stretched separately, while Folk uses width / 360 for both directions. The
 * figures meet the door and window exactly when the height is 181 / 360 of the width, for example
 * 181 points at a width of 360.
 */
const Picture = ({ children, ...size }: { children: ReactNode; width: number; height: number }) => (
  <Svg {...size} viewBox="0 0 360 181" preserveAspectRatio="none" style={styles.picture}>
    {children}
  </Svg>
);

/**
 * Each copy keeps its one colouring for good, so memo spares both of them a new drawing when the
 * weather or the size changes. The tower's windows stand in two columns: room 3 is at 303.5 + 11 =
 * 314.5 across and 30 + 12 = 42 down.
 */
const Behind = memo(function Behind({ of }: { of: Weather }) {
  const { far, middle, house, wall, pane } = colours[of];
  return (
    <>
      <Path d="M0 52Q80 14 180 38T360 28V181H0Z" fill={far} />
      <Rect x={296} y={18} width={26} height={50} rx={3} fill={wall} />
      <Path d="M290 22Q309 -4 328 22Z" fill={house} />
      {[0, 1, 2, 3, 4, 5].map((room) => (
        <Circle
          key={room}
          cx={303.5 + (room % 2) * 11}
          cy={30 + Math.floor(room / 2) * 12}
          r={3.4}
          fill={room === 3 ? pane : LIT}
        />
      ))}
      <Path d="M0 74Q120 40 220 58T360 54V181H0Z" fill={middle} />
      <Rect x={112} y={2} width={11} height={24} rx={3} fill={wall} />
      <Path d="M6 84C10 30 44 6 80 6S142 32 148 84Z" fill={house} />
      <Circle cx={68} cy={46} r={22} fill={FRAME} />
      <Circle cx={68} cy={46} r={18} fill={DAYLIGHT} />
      <Path d="M50 46H86M68 28V64" stroke={FRAME} strokeWidth={2.5} />
      <Path d="M103 84V51.5A11.5 11.5 0 0 1 126 51.5V84Z" fill={FRAME} />
      <Path d="M106 84V51.5A8.5 8.5 0 0 1 123 51.5V84Z" fill="#D98E57" />
    </>
  );
});

const styles = StyleSheet.create({
  land: { position: 'absolute', left: 0, right: 0, bottom: 0, overflow: 'hidden' },
  picture: { position: 'absolute', left: 0, top: 0 },
});
