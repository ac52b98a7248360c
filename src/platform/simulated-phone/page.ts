/** The system's own pages speak Chinese or English. */
export type Words = readonly [chinese: string, english: string];
export const say = (words: Words) => words[navigator.language.startsWith('zh') ? 0 : 1];

const STYLE = `
.phone-page { position: fixed; inset: 0; z-index: 2147483000; display: flex; flex-direction: column;
  gap: 12px; padding: 56px 20px 24px; box-sizing: border-box; overflow: auto; background: #f4f4f6;
  color: #1c1c1e; font: 16px/1.4 system-ui, sans-serif; }
.phone-page[data-dark] { background: #000; color: #fff; align-items: center; justify-content: center; }
.phone-page h1 { margin: 0 0 8px; font-size: 24px; font-weight: 600; }
.phone-page label, .phone-page button { min-height: 48px; border: 0; border-radius: 14px;
  padding: 0 16px; font: inherit; color: inherit; background: #fff; cursor: pointer; }
.phone-page label { display: flex; align-items: center; justify-content: space-between; }
.phone-page input { width: 24px; height: 24px; }
.phone-page[data-dark] button { background: #1c1c1e; color: #fff; }`;

export function paragraph(text = '') {
  const element = document.createElement('p');
  element.textContent = text;
  return element;
}

export function button(words: Words, onPress: () => void) {
  const element = document.createElement('button');
  element.type = 'button';
  element.textContent = say(words);
  element.onclick = onPress;
  return element;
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
export function showPage(
  { title, dark = false }: { title?: Words; dark?: boolean },
  ...content: Node[]
) {
  const page = document.createElement('section');
  page.className = 'phone-page';
  page.toggleAttribute('data-dark', dark);
  const style = document.createElement('style');
  style.textContent = STYLE;
  const heading = document.createElement('h1');
  heading.textContent = title ? say(title) : '';
  page.append(style, ...(title ? [heading] : []), ...content);
  document.body.append(page);
  return () => page.remove();
}
