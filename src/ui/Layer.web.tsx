import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { View } from 'react-native';
import { onBackKey as whenBackKey } from './back-key-events';
import type { Layer as LayerOfPhone } from './Layer';

export const Layer: typeof LayerOfPhone = ({ label, leaving, onBackKey, children }) => {
  const [ground, setGround] = useState<HTMLElement | null>(null);
  const focusedBefore = useRef<Element | null>(null);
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

  useEffect(() => {
    if (!ground || leaving) return;
    const stopKey = whenBackKey(pressed);
    layers.push(ground);
    leaveOnlyTheTopmostUsable();
    if (!ground.contains(document.activeElement)) focus(ground.firstElementChild);
    return () => {
      stopKey();
      layers.splice(layers.indexOf(ground), 1);
      leaveOnlyTheTopmostUsable();
      focus(focusedBefore.current);
    };
  }, [ground, leaving]);

  if (!ground) return null;
  return createPortal(
    <View role="dialog" aria-modal aria-label={label} tabIndex={-1} style={fill(leaving)}>
      {children}
    </View>,
    ground,
  );
};

const layers: Element[] = [];

function leaveOnlyTheTopmostUsable() {
  const topmost = layers.at(-1);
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
