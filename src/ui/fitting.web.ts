import { useLayoutEffect, useRef } from 'react';
import type { useFitting as useFittingOnPhone } from './fitting';

const STEP = 0.04;

/** A browser only cuts texts, so they are measured, and drawn smaller step by step. */
export const useFitting: typeof useFittingOnPhone = (fontSize, smallest) => {
  const ref = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    if (smallest && ref.current) shrinkToFit(ref.current, fontSize, smallest);
  });

  useLayoutEffect(() => {
    const element = ref.current;
    if (!smallest || !element?.parentElement) return;
    const observer = new ResizeObserver(() => shrinkToFit(element, fontSize, smallest));
    observer.observe(element.parentElement);
    return () => observer.disconnect();
  }, [fontSize, smallest]);

  return smallest ? { ref } : {};
};

function shrinkToFit(element: HTMLElement, fontSize: number, smallest: number) {
  let scale = 1;
  const draw = () => {
    element.style.fontSize = `${fontSize * scale}px`;
  };
  draw();
  // A smaller word is read more easily than a broken one.
  element.style.overflowWrap = 'normal';
  while (scale > smallest && overflows(element)) {
    scale = Math.max(smallest, scale - STEP);
    draw();
  }
  element.style.overflowWrap = '';
}

function overflows(element: HTMLElement) {
  // Half a point too much is cut as well, and `scrollWidth` rounds it away.
  const content = document.createRange();
  content.selectNodeContents(element);
  const tooWide = content.getBoundingClientRect().width - element.getBoundingClientRect().width;
  return tooWide > 0.02 || element.scrollHeight > element.clientHeight + 1;
}
