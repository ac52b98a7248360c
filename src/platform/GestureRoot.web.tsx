import type * as phone from './GestureRoot';

/** A browser hears them everywhere, and the library comes with the first screen that uses it. */
export const GestureRoot: typeof phone.GestureRoot = ({ children }) => <>{children}</>;
