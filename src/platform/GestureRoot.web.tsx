import type * as phone from './GestureRoot';

/** A browser hears them everywhere, and the library comes with the first screen that uses it. */
export const GestureRoot: typeof phone.GestureRoot = ({ children }) => <>{children}</>;

const controlAt = ({ target }: Event) =>
  target instanceof Element ? (target.closest('button, [role], input, textarea') ?? target) : null;

let tapped: Element | null = null;

/**
 * A new screen is there at once, so the second half of a double tap would hit whatever has come to
 * lie under the finger.
 */
globalThis.document?.addEventListener(
  'click',
  (event) => {
    if (event.detail < 2) tapped = controlAt(event);
    else if (controlAt(event) !== tapped) event.stopPropagation();
  },
  true,
);
