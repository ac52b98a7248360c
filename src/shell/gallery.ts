import type { ComponentType } from 'react';

/** The kit's gallery has an address in the browser only. */
export const Gallery: ComponentType | null = null;
