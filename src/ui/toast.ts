import { createStore } from 'zustand/vanilla';

interface Toast {
  text: string;
}

export const shownToast = createStore<{ toast: Toast | null }>(() => ({ toast: null }));

let timer: ReturnType<typeof setTimeout> | undefined;

/** Says something in passing; a newer toast takes the place of an older one. */
export function showToast(text: string, milliseconds = 1800) {
  clearTimeout(timer);
  shownToast.setState({ toast: { text } });
  timer = setTimeout(() => shownToast.setState({ toast: null }), milliseconds);
}
