import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { View } from 'react-native';
import { onBackKey as whenBackKey } from './back-key-events';
import type { Layer as LayerOfPhone } from './Layer';
import { useScreenInFront } from './screen-in-front';

export const Layer: typeof LayerOfPhone = ({ label, leaving, onBackKey, children }) => {
  const [ground, setGround] = useState<HTMLElement | null>(null);
  const focusedBefore = useRef<Element | null>(null);
  const focusedInside = useRef<Element | null>(null);
  const inFront = useScreenInFront();
  const pressed = useEffectEvent(() => {
    onBackKey();
    return true;
  });

  // The content comes when its ground lies in the page, or a field in it could not take the focus.
  useLayoutEffect(() => {
    const element = document.createElement('div');
    focusedBefore.current = document.activeElement;
    document.body.append(element);
    setGround(element);
    return () => element.remove();
  }, []);

  useLayoutEffect(() => {
    if (!ground || inFront) return;
    const { activeElement } = document;
    focusedInside.current = ground.contains(activeElement) ? activeElement : null;
    // Not `display`: its entrance would be played again.
    ground.style.visibility = 'hidden';
    return () => {
      ground.style.visibility = '';
    };
  }, [ground, inFront]);

  useEffect(() => {
    if (!ground || leaving || !inFront) return;
    const stopKey = whenBackKey(pressed);
    usable.add(ground);
    leaveOnlyTheTopmostUsable();
    if (!ground.contains(document.activeElement)) {
      focus(focusedInside.current ?? ground.firstElementChild);
    }
    return () => {
      stopKey();
      usable.delete(ground);
      leaveOnlyTheTopmostUsable();
      if (ground.style.visibility === 'hidden') return;
      const before = focusedBefore.current;
      // What was tapped may be gone: a saved task takes the place of its search.
      focus(before?.isConnected ? before : (topmostUsable()?.firstElementChild ?? null));
    };
  }, [ground, leaving, inFront]);

  if (!ground) return null;
  return createPortal(
    <View
      role="dialog"
      aria-modal
      aria-label={label}
      aria-hidden={leaving}
      tabIndex={-1}
      style={fill(leaving)}
    >
      {children}
    </View>,
    ground,
  );
};

const usable = new Set<Element>();

const topmostUsable = () => [...document.body.children].findLast((element) => usable.has(element));

function leaveOnlyTheTopmostUsable() {
  const topmost = topmostUsable();
  for (const element of document.body.children) {
    element.toggleAttribute('inert', topmost !== undefined && element !== topmost);
  }
}

const focus = (element: Element | null) =>
  element instanceof HTMLElement && element.focus({ preventScroll: true });

/** The page's body is the phone-sized column, and what is fixed stays inside it. */
const fill = (leaving: boolean) =>
  ({
    position: 'fixed',
    inset: 0,
    zIndex: 1,
    outlineStyle: 'none',
    pointerEvents: leaving ? 'none' : 'auto',
  }) as object;
