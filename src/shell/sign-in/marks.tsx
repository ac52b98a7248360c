/*
 * Draws the marks for the Google, WeChat and QQ buttons, all hidden from screen readers. Google's
 * ring is worked out from angles, WeChat's bubbles are fixed paths, and QQ is plain text.
 */
import Svg, { Circle, Path } from 'react-native-svg';
import { Text, UI_COLORS } from '@/ui';

/** A point of the ring around 24, 24; angles run clockwise from the right. */
const ring = (degrees: number) => {
  const angle = (degrees * Math.PI) / 180;
  // In SVG y grows downwards, hence clockwise: 0 degrees gives "39.50 24.00" and 90 degrees "24.00
  // 39.50".
  return `${(24 + 15.5 * Math.cos(angle)).toFixed(2)} ${(24 + 15.5 * Math.sin(angle)).toFixed(2)}`;
};
/**
 * The flags ask for the short way round, clockwise, so an arc must span less than 180 degrees.
 */
const arc = (from: number, to: number) => `M${ring(from)}A15.5 15.5 0 0 1 ${ring(to)}`;

/**
 * Neighbouring colours overlap by one degree, such as 152 to 153, so that no gap shows between
 * them. The space from 315 to 360 is the letter's opening. The bar starts at 43.5, the ring's
 * outer edge: 24 + 15.5 + half the stroke of 8.
 */
export const GoogleLogo = ({ size = 24 }) => (
  <Svg width={size} height={size} viewBox="0 0 48 48" fill="none" strokeWidth={8} aria-hidden>
    <Path d={arc(205, 315)} stroke="#EA4335" />
    <Path d={arc(152, 206)} stroke="#FBBC05" />
    <Path d={arc(48, 153)} stroke="#34A853" />
    <Path d={`${arc(0, 49)}M43.5 24H24`} stroke="#4285F4" />
  </Svg>
);

/** Two people talk. */
export const WechatMark = ({ size = 26 }) => (
  <Svg width={size} height={size} viewBox="0 0 26 26" fill={UI_COLORS.textPrimary} aria-hidden>
    <Path d="M10 3C5 3 1 6.3 1 10.4c0 2.4 1.3 4.4 3.4 5.8L3.6 19l3.1-1.6c1 .3 2.1.4 3.3.4 5 0 9-3.3 9-7.4S15 3 10 3Z" />
    <Path
      d="M18 10.5c-4 0-7.2 2.6-7.2 5.9s3.2 5.9 7.2 5.9c.9 0 1.7-.1 2.5-.3l2.5 1.3-.6-2.2c1.6-1.1 2.6-2.8 2.6-4.7 0-3.3-3.1-5.9-7-5.9Z"
      stroke={UI_COLORS.surface}
      strokeWidth={1.5}
    />
    <Circle cx={7} cy={9.2} r={1.1} fill={UI_COLORS.surface} />
    <Circle cx={12.8} cy={9.2} r={1.1} fill={UI_COLORS.surface} />
    <Circle cx={15.7} cy={15.2} r={0.9} fill={UI_COLORS.surface} />
    <Circle cx={20.3} cy={15.2} r={0.9} fill={UI_COLORS.surface} />
  </Svg>
);

export const QQMark = () => (
  <Text kind="title" aria-hidden>
    QQ
  </Text>
);
