import type { ComponentType } from 'react';
import { createStore } from 'zustand/vanilla';

/** What lies over every screen without being one; the shell draws it. */
export const rootOverlays = createStore(() => ({
  notice: '',
  endingTask: false,
  /** A page that lives on above all screens while they come and go, from its first need on. */
  host: null as ComponentType | null,
}));

const NOTICE_MS = 2200;
let hiding: ReturnType<typeof setTimeout> | undefined;

/** One short text near the top; a newer one takes its place. */
export function showRootNotice(text: string) {
  if (!text.trim()) return;
  clearTimeout(hiding);
  rootOverlays.setState({ notice: text });
  hiding = setTimeout(() => rootOverlays.setState({ notice: '' }), NOTICE_MS);
}

/** Nothing can be touched while a running task is being ended. */
export const showEndingTask = (endingTask: boolean) => rootOverlays.setState({ endingTask });
