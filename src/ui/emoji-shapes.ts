/**
 * Holds the paths that draw each emoji, in the order of painting: later shapes cover earlier ones,
 * so a face stands first in its list. The keys also decide which emojis a browser's `withEmojis`
 * looks for, and `d` is the React key there, so the paths within one emoji must differ.
 */
interface Shape {
  d: string;
  fill?: string;
  stroke?: string;
  strokeWidth?: number;
  strokeLinecap?: 'round';
  strokeLinejoin?: 'round';
}

const INK = '#40524C';

/**
 * The round caps turn a stroke of almost no length, such as `v.01`, into a dot as wide as the
 * stroke.
 */
const line = (d: string, stroke: string, strokeWidth: number): Shape => ({
  d,
  stroke,
  strokeWidth,
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
});

const face = { d: 'M22.5 12A10.5 10.5 0 1 1 1.5 12A10.5 10.5 0 1 1 22.5 12Z', fill: '#F8CD8C' };

/** The emojis in our own texts, drawn by our own hand in a square of 24. */
export const emojiShapes = {
  '🎉': [
    { d: 'M3 21L8 9L15 16Z', fill: '#F1A64E' },
    line('M13 8C13 6 14 5 14 3M16 11C18 11 19 10 21 10', '#9BC03C', 2),
    line('M17.5 5.5L18.5 4.5M9.5 4.5v.01M20.5 15.5v.01', '#E05252', 2.5),
  ],
  '😅': [
    face,
    line('M6.5 10.5Q8.2 8 9.9 10.5M14.1 10.5Q15.8 8 17.5 10.5', INK, 2),
    { d: 'M6.5 13.5Q12 21 17.5 13.5Z', fill: INK },
    { d: 'M20.5 1C23.5 5 23.8 7.5 21.3 8.3C18.5 8.6 17.7 6 20.5 1Z', fill: '#5FA3BC' },
  ],
  '☹️': [face, line('M8.3 9.8v.01M15.7 9.8v.01', INK, 3), line('M7.8 17Q12 13 16.2 17', INK, 2)],
  '👑': [
    {
      ...line('M4.5 17.5L3.5 8L8.3 11.5L12 5L15.7 11.5L20.5 8L19.5 17.5Z', '#F1A64E', 2),
      fill: '#F1A64E',
    },
    line('M12 14v.01', '#E05252', 3),
  ],
} satisfies Record<string, Shape[]>;
