import { useEffect, useState } from 'react';
import { PanResponder } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { appState } from '@/platform/app-state';
import { useScreenInFront } from '@/ui';
import {
  dragged,
  firstView,
  type Pinch,
  pinched,
  pinchOf,
  type Seen,
  seenFrom,
  type Viewport,
} from './projection';
import { stars } from './stars';

const SPIN = 5; // degrees a second
const AIM_MS = 2000;
/** Longer than the next aim takes to come, so it never stops on its way. */
export const GLIDE_MS = 2500;

const FAR_ENOUGH = 4; // points; a plain tap reaches its star

interface Sky {
  seen: Seen[];
  /** By itself it glides; under a finger it is at once where the finger wants it. */
  gliding: boolean;
}

const lookAt = (view: Viewport, before?: Seen[]) =>
  stars.map((star, i) => seenFrom(star, view, before?.[i]));

/** The turning sphere: it follows fingers, else it turns by itself, and it rests when nobody looks. */
export function useSphere() {
  const [sky, setSky] = useState<Sky>(() => ({ seen: lookAt(firstView), gliding: false }));
  const [sphere] = useState(() => createSphere(setSky));
  const inFront = useScreenInFront();
  const isReduced = useReducedMotion();

  useEffect(() => {
    const turn = () => sphere.turns(inFront && !isReduced && appState.current() === 'active');
    turn();
    const end = appState.onChange(turn);
    return () => {
      end();
      sphere.turns(false);
    };
  }, [sphere, inFront, isReduced]);

  return { ...sky, panHandlers: sphere.hands.panHandlers };
}

/** Plain timers and one frame for each movement: nothing else may be drawn meanwhile. */
function createSphere(setSky: (change: (sky: Sky) => Sky) => void) {
  let view = firstView;
  let mayTurn = false;
  let turning: { since: number; timer: ReturnType<typeof setInterval> } | null = null;
  let gesture: { start: Viewport; pinch: Pinch | null } | null = null;
  let frame = 0;

  const at = (moment: number): Viewport =>
    turning ? { ...view, rotateY: view.rotateY + (SPIN * (moment - turning.since)) / 1000 } : view;
  const draw = (next: Viewport, gliding: boolean) =>
    setSky(({ seen }) => ({ seen: lookAt(next, seen), gliding }));

  function hold() {
    cancelAnimationFrame(frame);
    if (!turning) return;
    view = at(Date.now());
    clearInterval(turning.timer);
    turning = null;
    draw(view, false);
  }

  function goOn() {
    if (turning || gesture || !mayTurn) return;
    const aim = () => draw(at(Date.now() + GLIDE_MS), true);
    turning = { since: Date.now(), timer: setInterval(aim, AIM_MS) };
    frame = requestAnimationFrame(aim); // once it is drawn where it is
  }

  function follow(next: Viewport) {
    view = next;
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(() => draw(view, false));
  }

  function letGo() {
    gesture = null;
    goOn();
  }

  const hands = PanResponder.create({
    onMoveShouldSetPanResponder: ({ nativeEvent }, { dx, dy }) =>
      nativeEvent.touches.length > 1 || Math.max(Math.abs(dx), Math.abs(dy)) > FAR_ENOUGH,
    onPanResponderGrant({ nativeEvent }) {
      hold();
      gesture = { start: view, pinch: pinchOf(nativeEvent.touches) };
    },
    onPanResponderMove({ nativeEvent }, { dx, dy }) {
      if (!gesture) return;
      const { start, pinch } = gesture;
      const now = pinchOf(nativeEvent.touches);
      follow(pinch && now ? pinched(start, pinch, now) : dragged(start, dx, dy));
    },
    onPanResponderRelease: letGo,
    onPanResponderTerminate: letGo,
    onPanResponderTerminationRequest: () => false, // the page would scroll away below the finger
  });

  return {
    hands,
    turns(may: boolean) {
      mayTurn = may;
      if (may) return goOn();
      gesture = null;
      hold();
    },
  };
}
