/** The system's own pages speak Chinese or English. */
export type Words = readonly [chinese: string, english: string];
export const say = (words: Words) => words[navigator.language.startsWith('zh') ? 0 : 1];

type Look = 'plain' | 'home' | 'dark';

const STYLE = `
.phone-page { position: fixed; inset: 0; z-index: 2147483000; box-sizing: border-box;
  display: flex; flex-direction: column; gap: 12px; padding: 56px 20px 24px; overflow: auto;
  background: #f4f4f6; color: #1c1c1e; font: 16px/1.4 system-ui, sans-serif; }
.phone-page h1 { margin: 0 0 8px; font-size: 24px; font-weight: 600; }
.phone-page p { margin: 0; }
.phone-page img { width: 96px; border-radius: 24px; }
.phone-page label, .phone-page button { min-height: 48px; border: 0; border-radius: 14px;
  padding: 0 16px; font: inherit; color: inherit; background: #fff; cursor: pointer; }
.phone-page label { display: flex; align-items: center; justify-content: space-between; }
.phone-page input { width: 24px; height: 24px; }
.phone-page.home { display: grid; grid-template-columns: repeat(3, 1fr); align-content: start;
  background: linear-gradient(#33415c, #7d8597); }
.phone-page.home button { aspect-ratio: 1; padding: 4px; border-radius: 24px; }
.phone-page.home p { grid-column: 1 / -1; min-height: 40px; padding: 12px 16px;
  border-radius: 20px; background: #fffd; }
.phone-page.home p:empty { visibility: hidden; }
.phone-page.dark { background: #000; color: #fff; align-items: center; justify-content: center; }
.phone-page.dark button { background: #1c1c1e; }`;

const element = <Tag extends 'h1' | 'p' | 'button' | 'style'>(tag: Tag, text: string) => {
  const made = document.createElement(tag);
  made.textContent = text;
  return made;
};

export const paragraph = (text = '') => element('p', text);

export function button(words: Words, onPress: () => void) {
  const made = element('button', say(words));
  made.onclick = onPress;
  return made;
}

export function checkBox(words: Words, checked: boolean, onChange = (_checked: boolean) => {}) {
  const label = document.createElement('label');
  const box = document.createElement('input');
  box.type = 'checkbox';
  box.checked = checked;
  box.onchange = () => onChange(box.checked);
  label.append(say(words), box);
  return { label, isChecked: () => box.checked };
}

/** Covers the app with a page of the system's; answers the function that takes it away. */
export function showPage(look: Look, title: string, ...content: Node[]) {
  const page = document.createElement('section');
  page.className = `phone-page ${look}`;
  page.append(element('style', STYLE), ...(title ? [element('h1', title)] : []), ...content);
  document.body.append(page);
  return () => page.remove();
}
