const ALSO = ['checkbox', 'switch', 'radio', 'tab', 'group'].map((role) => `[role=${role}]`).join();

/** A browser's toolkit hears the space bar on buttons only; other controls promise to answer too. */
export function followSpaceKey() {
  document.addEventListener('keydown', (event) => {
    const { key, target, repeat } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(ALSO)) return;
    event.preventDefault(); // the page would scroll
    if (!repeat) target.click();
  });
}
