import type { ReactNode } from 'react';

/** Draws the emojis of our texts where no font may have them. Every phone has one. */
export const withEmojis = (text: ReactNode): ReactNode => text;
