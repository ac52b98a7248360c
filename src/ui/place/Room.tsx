import { useEffect } from 'react';
import { useStore } from 'zustand';
import { lightSurroundings } from '@/platform/surroundings';
import { room } from './room-state';
import { Scenery } from './Scenery';

/** Lives behind the screens that stand in it, so that none of them begins with an empty picture. */
export function Room() {
  const { scene, seen, cuts, pokes, gesture } = useStore(room);
  const light = scene?.light;
  useEffect(() => {
    if (light) lightSurroundings(light);
  }, [light]);
  if (!scene) return null;
  const { covered, bare: _, ...shown } = scene;
  const { companion } = shown;
  return (
    <Scenery
      key={cuts}
      testID="room"
      {...shown}
      companion={companion && gesture ? { ...companion, mood: gesture } : companion}
      alive={seen && !covered}
      pokes={pokes}
    />
  );
}
