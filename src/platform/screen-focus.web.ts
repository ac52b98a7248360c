import type * as phone from './screen-focus';

const DRAWN_MS = 150;
/** A slow machine takes the old screen away later, and the focus with it. */
const LOOKS = 20;
/** The screen below stays for a moment, until its things have made way. */
const MADE_WAY = '[aria-hidden=true]';

let looking: ReturnType<typeof setInterval>;

/** Whoever lost the focus with the old screen finds it on the new one's title. */
export const meetNewScreen: typeof phone.meetNewScreen = () => {
  let looks = 0;
  clearInterval(looking);
  looking = setInterval(() => {
    looks += 1;
    if (looks === LOOKS) clearInterval(looking);
    const focused = document.activeElement;
    if (focused === document.body || focused?.closest(MADE_WAY)) focusTitle();
  }, DRAWN_MS);
};

function focusTitle() {
  const titles = [...document.querySelectorAll<HTMLElement>('#root [role=heading], #root h1')];
  const seen = titles.filter(
    (title) => title.checkVisibility() && !title.closest(`[inert], ${MADE_WAY}`),
  );
  const title = seen.find(({ tagName }) => tagName === 'H1') ?? seen[0];
  if (!title) return;
  title.tabIndex = -1;
  // Nothing can be done with it, so it wears no ring.
  title.style.outline = 'none';
  title.style.setProperty('box-shadow', 'none', 'important');
  title.focus({ preventScroll: true });
}
