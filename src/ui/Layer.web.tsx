import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { View } from 'react-native';
import { onBackKey as whenBackKey } from './back-key-events';
import type { Layer as LayerOfPhone } from './Layer';

export const Layer: typeof LayerOfPhone = ({ label, leaving, onBackKey, children }) => {
  const [ground] = useState(() => document.createElement('div'));
  const pressed = useEffectEvent(() => {
    onBackKey();
    return true;
  });

  useLayoutEffect(() => {
    document.body.append(ground);
    return () => ground.remove();
  }, [ground]);

  useEffect(() => {
    if (leaving) return;
    const focusedBefore = document.activeElement;
    const stopKey = whenBackKey(pressed);
    layers.push(ground);
    leaveOnlyTheTopmostUsable();
    (ground.firstElementChild as HTMLElement | null)?.focus();
    return () => {
      stopKey();
      layers.splice(layers.indexOf(ground), 1);
      leaveOnlyTheTopmostUsable();
      if (focusedBefore instanceof HTMLElement) focusedBefore.focus();
    };
  }, [ground, leaving]);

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

/** The page's body is the phone-sized column, and what is fixed stays inside it. */
const fill = (leaving: boolean) =>
  ({
    position: 'fixed',
    inset: 0,
    zIndex: 1,
    outlineStyle: 'none',
    pointerEvents: leaving ? 'none' : 'auto',
  }) as object;
