import Svg, { Path } from 'react-native-svg';

interface Props {
  size?: number;
  color?: string;
}

/** A voice leaves a mouth. One path, for it stands in every answer of a long talk. */
export const VoiceMessageIcon = ({ size = 14, color = '#646464' }: Props) => (
  <Svg aria-hidden width={size} height={size} viewBox="0 0 48 48">
    <Path
      d={voice}
      fill="none"
      stroke={color}
      strokeWidth={4}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </Svg>
);

/** A quarter of a circle around the mouth. */
function quarter(radius: number) {
  const reach = radius * Math.SQRT1_2;
  return `M${17 + reach} ${23.9 - reach}A${radius} ${radius} 0 0 1 ${17 + reach} ${23.9 + reach}`;
}

const circle = 'M24 4A20 20 0 1 1 24 44A20 20 0 1 1 24 4Z';
const mouth = 'M17 23.9h.01';
const voice = circle + mouth + quarter(7) + quarter(14);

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
