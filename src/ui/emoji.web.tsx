/*
 * Swaps known emojis in a string for inline drawings; other nodes, and strings without such an
 * emoji, come back as they are.
 */
import type { withEmojis as withEmojisOfPhone } from './emoji';
import { emojiShapes } from './emoji-shapes';

const isDrawn = (part: string): part is keyof typeof emojiShapes => part in emojiShapes;

/**
 * The group in brackets makes `split` keep the emojis: 'a🎉b' gives 'a', '🎉' and 'b'. Without a `g`
 * flag `test` remembers no position between calls.
 */
const DRAWN = new RegExp(`(${Object.keys(emojiShapes).join('|')})`, 'u');

/** Some computers have no font for them, and would show empty boxes. */
export const withEmojis: typeof withEmojisOfPhone = (text) =>
  typeof text === 'string' && DRAWN.test(text)
    ? text.split(DRAWN).map((part, i) => (isDrawn(part) ? <Emoji key={i} name={part} /> : part))
    : text;

const Emoji = ({ name }: { name: keyof typeof emojiShapes }) => (
  <svg role="img" aria-label={name} viewBox="0 0 24 24" fill="none" style={asALetter}>
    {emojiShapes[name].map((shape) => (
      <path key={shape.d} {...shape} />
    ))}
  </svg>
);

const asALetter = { width: '1.2em', height: '1.2em', margin: '0 0.15em', verticalAlign: '-0.25em' };
