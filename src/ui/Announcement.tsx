import type { ReactNode } from 'react';

/** A phone's screen reader is told directly. */
export const Announcement = (): ReactNode => null;
