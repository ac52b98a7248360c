import { ms, type Time } from './stage';

/** A time, so many milliseconds, or the end of a movement. */
export type Wait = (what: Time | number | Promise<unknown>) => Promise<void>;

/** Each touch is a script; the next one silently ends it, whose waits then never come back. */
let latest = 0;
export function script(): Wait {
  latest += 1;
  const own = latest;
  return (what) =>
    new Promise((resume) => {
      const then = () => own === latest && resume();
      if (typeof what === 'object') what.then(then);
      else setTimeout(then, typeof what === 'string' ? ms(what) : what);
    });
}
export const endScript = () => void script();
