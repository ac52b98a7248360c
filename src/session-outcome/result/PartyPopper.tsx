import Svg, { Path } from 'react-native-svg';

/** 🎉, drawn by our own hand; closed, it waits for the next time. */
export const PartyPopper = ({ closed, size = 26 }: { closed: boolean; size?: number }) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-label="🎉" role="img">
    {closed ? <Closed /> : <Open />}
  </Svg>
);

const Open = () => (
  <>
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
  </>
);

const Closed = () => (
  <>
    <Path d="M4 20L10 5.5L18.5 14Z" fill="#F1A64E" />
    <Path
      d="M5.8 15.7L8.4 18.2L10.5 17.3L6.7 13.5ZM7.7 11L13 16.3L15.3 15.3L8.7 8.7Z"
      fill="#FFF4DC"
    />
    <Path d="M10 5.5L18.5 14" stroke="#E05252" strokeWidth={3} strokeLinecap="round" />
  </>
);
