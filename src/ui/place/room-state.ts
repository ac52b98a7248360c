import { useLayoutEffect } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import type { RoomMood } from '@/assets/room';
import type { Dusk } from '../ink';
import { useScreenInFront } from '../screen-in-front';
import type { Scene } from './Scenery';

/** The screens that stand in the one room, each in front of it. */
export type RoomScreen = 'home' | 'loading' | 'focus' | 'result';

interface RoomScene extends Scene {
  /** Something lies over it, and nothing moves where nobody sees it. */
  covered?: boolean;
  /** What will lie on the table is still being built; until then that of the screen before stays. */
  bare?: boolean;
}

interface RoomState {
  scene: RoomScene | null;
  /** Who said last how the room is. */
  owner: RoomScreen | null;
  /** Whose things lie on the table. */
  laidBy: RoomScreen | null;
  /** One of its screens is in front. */
  seen: boolean;
  hiddenAt: number;
  /** When the table went to another place, and how far down. */
  movedAt: number;
  movedBy: number;
  /** Rises when the room is to be elsewhere without a movement. */
  cuts: number;
  pokes: number;
  /** He does this for a moment, whatever the scene says. */
  gesture: RoomMood | null;
}

export const room = createStore<RoomState>(() => ({
  scene: null,
  owner: null,
  laidBy: null,
  seen: false,
  hiddenAt: 0,
  movedAt: 0,
  movedBy: 0,
  cuts: 0,
  pokes: 0,
  gesture: null,
}));

/**
 * While this screen is in front, the room is like this; it goes there from wherever it is. Answers
 * whether the screen's own things stand in it, or have made way for those of another one.
 */
export function useRoom(owner: RoomScreen, scene: RoomScene) {
  const inFront = useScreenInFront();
  useLayoutEffect(() => {
    if (inFront) enter(owner, scene);
  }, [inFront, owner, scene]);
  useLayoutEffect(() => {
    if (inFront) return () => leave(owner);
  }, [inFront, owner]);
  const isLaid = useStore(room, (now) => now.laidBy === owner);
  return inFront || isLaid;
}

/** Where a scene's light goes, for the surfaces that lie in it. */
export const duskOf = ({ light, blossoms }: Pick<Scene, 'light' | 'blossoms'>): Dusk =>
  light === 'lamp' ? 'lamp' : blossoms ? 'dawn' : 'day';

/** A slow phone needs so long to build the next screen, and has to see the room move all the same. */
const HANDING_OVER_MS = 1500;
const LITTLE = 20; // a card that is measured anew

function enter(owner: RoomScreen, scene: RoomScene) {
  room.setState((now) => {
    const { scene: before, seen, hiddenAt, cuts } = now;
    const isElsewhere = !seen && Date.now() - hiddenAt > HANDING_OVER_MS;
    const isOtherSize = before?.width !== scene.width || before.height !== scene.height;
    const next = { owner, scene, seen: true, laidBy: scene.bare ? now.laidBy : owner };
    if (isElsewhere || isOtherSize) return { ...next, cuts: cuts + 1, movedAt: 0 };
    const way = scene.horizon - before.horizon;
    const moved = Math.abs(way) > LITTLE && { movedAt: Date.now(), movedBy: way };
    return { ...next, ...moved };
  });
}

const leave = (owner: RoomScreen) =>
  room.setState((now) => (now.owner === owner ? { seen: false, hiddenAt: Date.now() } : now));

const SQUASHED_MS = 350;
let squashedAt = 0;
let fingers = 0;

/** Somebody touched him. Answers whether it was the tenth time. */
export function pokeRoom() {
  fingers += 1;
  const isTenth = fingers % 10 === 0;
  if (isTenth) gesture('sunnyHappy', 1800);
  else if (Date.now() - squashedAt > SQUASHED_MS) {
    squashedAt = Date.now();
    room.setState(({ pokes }) => ({ pokes: pokes + 1 }));
  }
  return isTenth;
}

let gestureEnds: ReturnType<typeof setTimeout> | undefined;

/** He does it for so long, and then again what the room is about. */
export function gesture(mood: RoomMood, ms: number) {
  clearTimeout(gestureEnds);
  room.setState({ gesture: mood });
  gestureEnds = setTimeout(() => room.setState({ gesture: null }), ms);
}
