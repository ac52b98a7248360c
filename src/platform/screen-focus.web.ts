import type * as phone from './screen-focus';

const DRAWN_MS = 150;
/** The screen below stays for a moment, until its things have made way. */
const MADE_WAY = '[aria-hidden=true]';

/** Whoever lost the focus with the old screen finds it on the new one's title. */
export const meetNewScreen: typeof phone.meetNewScreen = () => {
  setTimeout(() => {
    const focused = document.activeElement;
    if (focused !== document.body && !focused?.closest(MADE_WAY)) return;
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
  }, DRAWN_MS);
};
