/** Presses the back key, in a browser the Escape key; answers whether anything wanted it. */
export function pressBackKey() {
  const target = document.activeElement ?? document.body;
  const isUnwanted = (type: string) =>
    target.dispatchEvent(
      new KeyboardEvent(type, { key: 'Escape', bubbles: true, cancelable: true }),
    );
  isUnwanted('keydown');
  return !isUnwanted('keyup');
}

const AHEAD = 'app';

/**
 * The browser's own back button is the back key too. It leaves the page only when nothing in the
 * app wants it: until then the page always stands one step ahead of where the browser would go.
 */
export function followBrowserBack() {
  const stepAhead = () => history.pushState(AHEAD, '');
  if (history.state !== AHEAD) stepAhead();
  window.addEventListener('popstate', ({ state }) => {
    if (state === AHEAD) return;
    if (pressBackKey()) stepAhead();
    else window.addEventListener('pointerdown', stepAhead, { once: true });
  });
}
