import type * as phone from './screen-focus';

const DRAWN_MS = 150;

/** Whoever lost the focus with the old screen finds it on the new one's title. */
export const meetNewScreen: typeof phone.meetNewScreen = () => {
  setTimeout(() => {
    if (document.activeElement !== document.body) return;
    const titles = [...document.querySelectorAll<HTMLElement>('#root [role=heading], #root h1')];
    const seen = titles.filter((title) => title.checkVisibility() && !title.closest('[inert]'));
    const title = seen.find(({ tagName }) => tagName === 'H1') ?? seen[0];
    if (!title) return;
    title.tabIndex = -1;
    title.style.outline = 'none';
    title.focus({ preventScroll: true });
  }, DRAWN_MS);
};
