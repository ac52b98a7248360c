/*
 * Draws a round framed window centred on x and y, with a landscape that depends on the light. The
 * frame and sky colour are there even when blind; only the sun or rain and the hills are left out.
 */
import { memo } from 'react';
import { View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { type Light, lights, sunAt } from './lights';
import { FRAME, landscape, rain, sunPlace, type WindowBox } from './shapes';

interface Props extends WindowBox {
  light: Light;
  /** Another companion's own picture fills it in place of the sky. */
  blind?: boolean;
  sunOnTheRight?: boolean;
}

export const Window = memo(function Window({
  x,
  y,
  radius,
  light,
  blind = false,
  sunOnTheRight = false,
}: Props) {
  // The border lies inside the box: a radius of 100 gives a box 218 wide, and 9 off each side
  // leaves the 200 that the landscape fills.
  const outer = radius + FRAME;
  return (
    <View
      style={{
        position: 'absolute',
        left: x - outer,
        top: y - outer,
        width: 2 * outer,
        height: 2 * outer,
        borderRadius: outer,
        borderWidth: FRAME,
        borderColor: lights[light].frame,
        backgroundColor: lights[light].sky,
        overflow: 'hidden',
      }}
    >
      {!blind && <Outside radius={radius} light={light} sunOnTheRight={sunOnTheRight} />}
    </View>
  );
});

interface OutsideProps {
  radius: number;
  light: Light;
  sunOnTheRight: boolean;
}

function Outside({ radius, light, sunOnTheRight }: OutsideProps) {
  const colours = lights[light];
  const { farHill, nearHill } = landscape(radius);
  const way = sunAt[light];
  // Mirrors the sun about the middle: in the morning 0.24 becomes 0.76, which for a radius of 100
  // moves its x from 54.8 to 145.2.
  const sun = sunPlace(radius, sunOnTheRight ? 1 - way : way);
  // Rain replaces the sun and is painted last, over the hills, whereas the sun comes first so that
  // they can cover it.
  const raining = light === 'lamp';
  return (
    <Svg width={2 * radius} height={2 * radius}>
      {!raining && <Circle cx={sun.x} cy={sun.y} r={sun.radius} fill={colours.sun} />}
      <Path d={farHill} fill={colours.farHill} />
      <Path d={nearHill} fill={colours.nearHill} />
      {raining && (
        <Path
          d={rain(radius)}
          stroke="#B9CFCF"
          strokeWidth={2.5}
          strokeLinecap="round"
          opacity={0.55}
        />
      )}
    </Svg>
  );
}
