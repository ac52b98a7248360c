/*
 * Draws a small party popper from vector paths, with the shared emoji shapes when open and three
 * shapes of its own when closed.
 */
import Svg, { Path } from 'react-native-svg';
import { emojiShapes } from '@/ui';

/** 🎉, drawn by our own hand; closed, it waits for the next time. */
export const PartyPopper = ({ closed }: { closed: boolean }) => (
  <Svg width={26} height={26} viewBox="0 0 24 24" fill="none" aria-label="🎉" role="img">
    {closed ? <Closed /> : <Open />}
  </Svg>
);

const Open = () => emojiShapes['🎉'].map((shape) => <Path key={shape.d} {...shape} />);

/**
 * Later paths paint over earlier ones: cone, stripes, then the red line along the cone's slanted
 * edge.
 */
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
