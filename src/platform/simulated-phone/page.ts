/** The system's own pages speak Chinese or English. */
export type Words = readonly [chinese: string, english: string];
/**
 * Both 'zh' and 'zh-TW' pick the Chinese words; every other language, 'fr' for example, gets the
 * English ones.
 */
export const say = (words: Words) => words[navigator.language.startsWith('zh') ? 0 : 1];

/**
 * Becomes the page's second class. STYLE has rules of its own for question, home and lock;
 * settings is the plain .phone-page.
 */
type Look = 'settings' | 'question' | 'home' | 'lock';

/** As large as the app's column on a desktop. */
export const STYLE = `
.phone-page { position: fixed; inset: 0; z-index: 2147483000; box-sizing: border-box;
  max-width: 430px; margin: 0 auto;
  display: flex; flex-direction: column; gap: 12px; padding: 56px 20px 24px; overflow: auto;
  background: #f4f4f6; color: #1c1c1e; font: 16px/1.4 system-ui, sans-serif; outline: none; }
.phone-page h1 { margin: 0 0 8px; font-size: 24px; font-weight: 600; }
.phone-page p { margin: 0; }
.phone-page img { width: 96px; border-radius: 24px; }
.phone-page label, .phone-page button { flex: none; min-height: 52px; border: 0;
  border-radius: 14px; padding: 0 16px; font: inherit; color: inherit; background: #fff;
  cursor: pointer; }
.phone-page label { display: flex; align-items: center; justify-content: space-between;
  gap: 12px; }
.phone-page input { flex: none; width: 24px; height: 24px; margin: 0; accent-color: #2b6fe0; }
.phone-page input[role=switch] { appearance: none; position: relative; width: 52px; height: 30px;
  border-radius: 15px; background: #c7c7cc; cursor: pointer; }
.phone-page input[role=switch]:checked { background: #2b6fe0; }
.phone-page input[role=switch]::after { content: ''; position: absolute; top: 3px; left: 3px;
  width: 24px; height: 24px; border-radius: 12px; background: #fff; transition: left .12s; }
.phone-page input[role=switch]:checked::after { left: 25px; }
.phone-page footer { position: sticky; bottom: -24px; display: flex; gap: 12px;
  margin-bottom: -24px; padding: 12px 0 24px; background: #f4f4f6; }
.phone-page footer button { flex: 1; }
.phone-page.question { background: #0006; justify-content: center; padding: 32px; }
.phone-page.question div { display: flex; flex-direction: column; gap: 12px; padding: 24px;
  border-radius: 24px; background: #f4f4f6; }
.phone-page.question h1 { font-size: 18px; margin: 0; }
.phone-page.home { display: grid; grid-template-columns: repeat(3, 1fr); align-content: start;
  grid-auto-rows: max-content; background: linear-gradient(#33415c, #7d8597); }
.phone-page.home button { aspect-ratio: 1; padding: 4px; border-radius: 24px; }
.phone-page.home p { grid-column: 1 / -1; min-height: 40px; padding: 12px 16px;
  border-radius: 20px; background: #fffd; }
.phone-page.home p:empty { visibility: hidden; }
.phone-page.home > div { grid-column: 1 / -1; }
.phone-page.home > div:empty { display: none; }
.phone-page .notices { display: grid; gap: 8px; }
.phone-page.home .notices button { aspect-ratio: auto; display: grid; align-items: center;
  grid-template-columns: 44px 1fr auto; gap: 12px; padding: 12px 14px; border-radius: 22px;
  text-align: start; color: #0a0000; background: #fdfef9; box-shadow: 0 6px 20px #0a000033;
  animation: notice .32s cubic-bezier(.2, .9, .3, 1.15); }
.phone-page .notices img { width: 44px; height: 44px; border-radius: 22px; object-fit: cover; }
.phone-page .notices span span { display: -webkit-box; -webkit-box-orient: vertical;
  -webkit-line-clamp: 3; overflow: hidden; overflow-wrap: anywhere; }
.phone-page .notices time { align-self: start; font-size: 13px; opacity: .6; }
.phone-page.home .widget { aspect-ratio: auto; width: 100%; display: grid; gap: 2px 14px;
  grid-template-columns: 72px 1fr; align-items: start; padding: 16px; border-radius: 26px;
  text-align: start; color: #0a0000; background: #f1f5da; box-shadow: 0 6px 20px #0a000033; }
.phone-page .widget :is(img, i) { grid-row: 1 / 3; width: 72px; height: 72px; border-radius: 36px;
  box-sizing: border-box; border: 4px solid #fdfef9; object-fit: cover; background: #fbebd3; }
.phone-page .widget i { font: 700 26px/64px system-ui, sans-serif; text-align: center; }
.phone-page .widget b { align-self: end; font-size: 17px; }
.phone-page .widget q { quotes: none; overflow-wrap: anywhere; }
.phone-page .widget ul { grid-column: 1 / -1; display: grid; gap: 6px; margin: 12px 0 0;
  padding: 10px 14px; border-radius: 16px; list-style: none; background: #fdfef9; }
.phone-page .widget ul:empty { display: none; }
.phone-page .widget li { display: flex; gap: 10px; overflow: hidden; white-space: nowrap; }
.phone-page .widget time { min-width: 44px; font-weight: 600; font-variant-numeric: tabular-nums; }
.phone-page .widget li span { overflow: hidden; text-overflow: ellipsis; }
@keyframes notice { from { opacity: 0; transform: translateY(-16px) scale(.96); } }
@media (prefers-reduced-motion: reduce) { .phone-page .notices button { animation: none; } }
.phone-page { height: var(--phone-height, 100%); top: var(--phone-top, 0);
  border-radius: var(--phone-radius, 0); }
.phone-page.lock { align-items: center; padding-top: 18%; background: #2b3a36; color: #fdfef9; }
.phone-page.lock h1 { margin: 0; font-size: 72px; line-height: 1; font-weight: 600; }
.phone-page.lock .notices { width: 100%; flex: 1; align-content: start; margin-top: 24px; }
.phone-page.lock .notices button { display: grid; align-items: center;
  grid-template-columns: 44px 1fr auto; gap: 12px; padding: 12px 14px; border-radius: 22px;
  text-align: start; color: #0a0000; background: #fdfef9; }
.phone-page.lock > button { align-self: stretch; background: #fdfef922; }
.phone-keys { position: fixed; z-index: 2; left: calc(50% + 215px + 40px); top: 50%;
  transform: translateY(-50%); display: none; flex-direction: column; gap: 12px; }
.phone-keys button { width: 44px; height: 44px; padding: 0; border: 0; border-radius: 22px;
  display: grid; place-items: center; cursor: pointer; color: #575656; background: #fdfef9b0; }
.phone-keys button:hover { background: #fdfef9; }
@media (min-width: 700px) { .phone-keys { display: flex; } }`;

/**
 * The tag decides the type that comes back, so element('button') can be given button properties
 * without a cast.
 */
export function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, text = '') {
  const made = document.createElement(tag);
  // Set as text, so markup in a title or a message shows as characters. It would also replace
  // children, which is why callers append theirs afterwards.
  made.textContent = text;
  return made;
}

export const paragraph = (text = '') => element('p', text);

/**
 * The language is chosen when the button is made; a button already on a page does not change its
 * words.
 */
export function button(words: Words, onPress: () => void) {
  const made = element('button', say(words));
  // The browser passes the click event along, so a function with an optional parameter should be
  // wrapped before it is given here.
  made.onclick = onPress;
  return made;
}

/** Stays at the bottom while the page scrolls. */
export function footer(...buttons: HTMLButtonElement[]) {
  // Its rules in STYLE take back the page's 24px of bottom padding with a negative margin and add
  // it again as padding of the footer's own. Its background thus covers the strip under the
  // buttons. Change these numbers together.
  const made = element('footer');
  made.append(...buttons);
  return made;
}

/**
 * Gives back both elements: the label goes onto the page, and the box tells later whether it is
 * checked.
 */
export function checkBox(words: Words, checked: boolean) {
  const label = document.createElement('label');
  const box = document.createElement('input');
  box.type = 'checkbox';
  box.checked = checked;
  // The box lies inside its label, so a press on the words changes it too, without an id to join
  // them.
  label.append(say(words), box);
  return { label, box };
}

export function toggle(words: Words, on: boolean, onChange: (on: boolean) => void) {
  const { label, box } = checkBox(words, on);
  // STYLE finds switches by this role; without it the box would be drawn as a plain tick box.
  box.role = 'switch';
  // The box has already changed when this runs, so onChange hears the new value. Setting checked
  // from code fires no change event and does not get here.
  box.onchange = () => onChange(box.checked);
  return label;
}

/**
 * A page without a title, or with an empty one, gets no heading. One without onBack does nothing
 * on Escape, so its content has to offer the way out.
 */
interface Page {
  look: Look;
  title?: string;
  /** What the back key does; the app below never hears it. */
  onBack?: () => void;
}

/**
 * Covers the app with a page of the system's; answers the function that takes it away. It lies
 * beside the body, where nothing that the app does can reach it.
 */
export function showPage({ look, title, onBack }: Page, ...content: Node[]) {
  const page = document.createElement('section');
  page.className = `phone-page ${look}`;
  // Lets code focus the section while the Tab key passes it by. A plain section cannot take the
  // focus, and the Escape key would then go elsewhere.
  page.tabIndex = -1;
  // Keys pressed on a button or box inside the page bubble up to here, so the back key works
  // wherever the focus is within it.
  page.onkeyup = (event) => {
    if (event.key !== 'Escape' || !onBack) return;
    // The event goes on to the document, marked as dealt with for listeners that look at
    // defaultPrevented.
    event.preventDefault();
    onBack();
  };
  const all = [...(title ? [element('h1', title)] : []), ...content];
  // A question is a card in the middle: the section itself becomes the dim, see-through backdrop,
  // and the div holds the content.
  if (look === 'question') {
    const card = element('div');
    card.append(...all);
    page.append(element('style', STYLE), card);
  } else {
    // Each page brings its own copy of the styles, so closing one of two open pages leaves the
    // other styled.
    page.append(element('style', STYLE), ...all);
  }
  // All pages share one z-index, so the one added last lies on top. Another app's page covers the
  // home screen this way, and removing it uncovers the home screen again.
  document.documentElement.append(page);
  // Only works once the page is in the document, so it has to follow the append.
  page.focus();
  // Removing a page that is already gone does nothing, so callers may call this more than once.
  return () => page.remove();
}
