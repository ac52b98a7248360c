import Svg, { Path } from 'react-native-svg';

/** 🎉, drawn by our own hand. */
export const PartyPopper = ({ size = 26 }: { size?: number }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-label="🎉" role="img">
    <Path d="M3 21L8 9L15 16Z" fill="#F1A64E" />
    <Path
      d="M13 8C13 6 14 5 14 3M16 11C18 11 19 10 21 10"
      stroke="#9BC03C"
      strokeWidth={2}
      strokeLinecap="round"
    />
    <Path
      d="M17.5 5.5L18.5 4.5M9.5 4.5v.01M20.5 15.5v.01"
      stroke="#E05252"
      strokeWidth={2.5}
      strokeLinecap="round"
    />
  </Svg>
);
