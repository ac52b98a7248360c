import type { onLowMemory as onPhone } from './low-memory';

/** A browser sees to its memory itself. */
export const onLowMemory: typeof onPhone = () => () => {};
