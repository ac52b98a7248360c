import Svg, { Circle, Path } from 'react-native-svg';

interface Props {
  size?: number;
  color?: string;
}

/** A voice leaves a mouth. */
export const VoiceMessageIcon = ({ size = 14, color = '#646464' }: Props) => (
  <Svg aria-hidden width={size} height={size} viewBox="0 0 48 48">
    <Circle cx={24} cy={24} r={20} fill="none" stroke={color} strokeWidth={4} />
    <Circle cx={17} cy={23.9} r={2} fill={color} />
    <Path d={quarters.join('')} fill="none" stroke={color} strokeWidth={4} strokeLinecap="round" />
  </Svg>
);

/** Two quarters of circles around the mouth. */
const quarters = [7, 14].map((radius) => {
  const reach = radius * Math.SQRT1_2;
  return `M${17 + reach} ${23.9 - reach}A${radius} ${radius} 0 0 1 ${17 + reach} ${23.9 + reach}`;
});

/** To be turned clockwise. */
export const LoadingOneIcon = ({ size = 14, color = '#646464' }: Props) => (
  <Svg aria-hidden width={size} height={size} viewBox="0 0 48 48">
    {[1, 0.85, 0.7, 0.55, 0.4, 0.3, 0.2, 0.1].map((opacity, i) => (
      <Path
        key={opacity}
        d="M24 4V12"
        transform={`rotate(${i * 45} 24 24)`}
        stroke={color}
        strokeWidth={4}
        strokeLinecap="round"
        opacity={opacity}
      />
    ))}
  </Svg>
);
