import { STYLE, say, type Words } from './page';

interface Keys {
  home(): void;
  lock(): void;
  back(): void;
}

const names: Record<keyof Keys, Words> = {
  home: ['手机桌面', 'The phone’s home screen'],
  lock: ['锁上手机', 'Lock the phone'],
  back: ['手机的返回键', 'The phone’s back key'],
};

const lines: Record<keyof Keys, string> = {
  home: 'M5 11.5L12 5.5L19 11.5V19H5Z',
  lock: 'M7 11V8.5A5 5 0 0 1 17 8.5V11M5.5 11H18.5V19.5H5.5Z',
  back: 'M14.5 6L8.5 12L14.5 18',
};

/** On a desktop they stand beside the phone; nobody needs the console to play with it. */
export function showSideKeys(keys: Keys) {
  const column = document.createElement('nav');
  column.className = 'phone-keys';
  const style = document.createElement('style');
  style.textContent = STYLE;
  column.append(style);
  for (const name of ['home', 'lock', 'back'] as const) {
    const key = document.createElement('button');
    key.title = say(names[name]);
    key.ariaLabel = key.title;
    key.innerHTML = `<svg width="22" height="22" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true"><path d="${lines[name]}"/></svg>`;
    // The app keeps the focus, or the back key would not know what it is for.
    key.onpointerdown = (event) => event.preventDefault();
    key.onclick = () => keys[name]();
    column.append(key);
  }
  document.documentElement.append(column);
}
