import { memo, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Companion, type Seat } from './Companion';
import { Lamp } from './Lamp';
import { Lit } from './Lit';
import { type Light, lights } from './lights';
import { Surface } from './Surface';
import { TABLE_CURVE, type WindowBox, windowAbove } from './shapes';
import { moves } from './times';
import { Pot, Vine } from './Vine';
import { Window } from './Window';

export interface Scene {
  width: number;
  height: number;
  light: Light;
  /** The middle of the table's edge: 450 tall, 290 to 340 half, 150 low, 107 flat and without window. */
  horizon: number;
  /** Where the window hangs, if not where the horizon puts it. */
  window?: WindowBox;
  /** Another companion's own picture or clip; it fills the window in place of the sky. */
  view?: ReactNode;
  /** He stands on the left: the sun is on the other side, where his sprout doesn't cover it. */
  sunOnTheRight?: boolean;
  /** Open leaves, 0 to 12. Without it there is neither vine nor pot. */
  vine?: number;
  /** They open only when the vine is complete. */
  blossoms?: boolean;
  /** The table is a sheet of paper, also in lamp light: for words on low horizons. */
  paper?: boolean;
  /** Who stands there, if it is the app's own. */
  companion?: Seat;
}

interface SceneryProps extends Scene {
  testID?: string;
  alive?: boolean;
  pokes?: number;
}

/** Wall, window, table and who stands there. Whatever of it changes goes there from where it is. */
export const Scenery = memo(function Scenery(props: SceneryProps) {
  const { width, height, light, horizon, view, vine, blossoms = false, paper = false } = props;
  const { companion, alive = true, pokes = 0, sunOnTheRight } = props;
  const wished = props.window ?? windowAbove(horizon, width);
  const [hung, hang] = useState(wished);
  if (wished && wished !== hung) hang(wished);
  // One that is not wanted any more goes where the ceiling hides it.
  const window = wished ?? (hung && { ...hung, y: -2 * hung.radius });

  const dawns = blossoms && light === 'noon';
  const near = dawns ? 'dawnNear' : 'dim';
  // Drawn as large as it ever gets, it stays sharp when it is smaller.
  const radius = Math.round((width - 32) * 0.405);
  const own = { x: radius, y: radius, radius };
  const hanging = window && [
    { position: 'absolute', left: 0, top: 0, width: 2 * radius, height: 2 * radius } as const,
    moves('horizon'),
    {
      transform: [
        { translateX: window.x - radius },
        { translateY: window.y - radius },
        { scale: window.radius / radius },
      ],
    },
  ];

  return (
    <View style={styles.scenery} aria-hidden testID={props.testID}>
      <Lit light={light} fades={dawns ? 'dawnOver' : 'dim'}>
        {(lit) => <View style={[styles.fill, { backgroundColor: lights[lit].wall }]} />}
      </Lit>
      {window && <Dawn comes={dawns} window={window} width={width} horizon={horizon} />}
      {window && (
        <Animated.View style={hanging}>
          <Lit light={light} fades={dawns ? 'window' : 'dim'}>
            {(lit) => <Window {...own} light={lit} blind={!!view} sunOnTheRight={sunOnTheRight} />}
          </Lit>
          <Views view={view} radius={radius} />
          {vine !== undefined && (
            <Vine
              window={own}
              leaves={vine}
              blossoms={blossoms && vine >= 12}
              begins={light === 'lamp' && vine === 1}
            />
          )}
        </Animated.View>
      )}
      <Animated.View
        style={[styles.table, moves('horizon'), { transform: [{ translateY: horizon }] }]}
      >
        <Lit light={paper ? 'morning' : light} fades={near}>
          {(lit) => (
            <Surface width={width} height={height} curve={TABLE_CURVE} colour={lights[lit].table} />
          )}
        </Lit>
      </Animated.View>
      {window && vine !== undefined && !paper && (
        <Animated.View style={hanging}>
          <Pot window={own} />
        </Animated.View>
      )}
      {wished && !paper && (
        <Lamp
          x={wished.x}
          // Who looks in through the window must not wear it as a hat.
          y={wished.y - wished.radius + (view ? -32 : 18)}
          floor={horizon + 36}
          on={light === 'lamp'}
        />
      )}
      {companion && <Companion {...companion} drawn={2 * radius} alive={alive} pokes={pokes} />}
    </View>
  );
});

interface DawnProps {
  comes: boolean;
  window: WindowBox;
  width: number;
  horizon: number;
}

/** Daylight grows out of the window until the whole wall is bright. */
function Dawn({ comes, window, width, horizon }: DawnProps) {
  const radius = window.radius * 0.85;
  const corner = Math.hypot(width / 2, Math.max(window.y, horizon - window.y)) + 20;
  return (
    <Animated.View
      style={[
        {
          position: 'absolute',
          left: window.x - radius,
          top: window.y - radius,
          width: 2 * radius,
          height: 2 * radius,
          borderRadius: radius,
          backgroundColor: lights.noon.wall,
        },
        comes && moves('dawn'),
        comes ? { transform: [{ scale: corner / radius }] } : styles.beforeDawn,
      ]}
    />
  );
}

/** The one before stays below until the new picture is there. */
function Views({ view, radius }: { view: ReactNode; radius: number }) {
  const key = keyOf(view);
  const [{ now, before }, change] = useState<{ now: Seen; before?: Seen }>({ now: { key, view } });
  if (now.key !== key) change({ now: { key, view }, before: now.view ? now : undefined });
  else if (now.view !== view) change({ now: { key, view }, before });
  useEffect(() => {
    if (!before) return;
    const timer = setTimeout(() => change(({ now: last }) => ({ now: last })), LOADED_MS);
    return () => clearTimeout(timer);
  }, [before]);
  return [before, now].map(
    (seen) =>
      seen?.view && (
        <View
          key={seen.key}
          style={[styles.view, { width: 2 * radius, height: 2 * radius, borderRadius: radius }]}
        >
          {seen.view}
        </View>
      ),
  );
}

interface Seen {
  key: string;
  view: ReactNode;
}

const LOADED_MS = 1500;

/** Whose picture it is; a view without a key is one and the same. */
const keyOf = (view: ReactNode) =>
  view && typeof view === 'object' && 'key' in view ? `view ${view.key}` : 'none';

const styles = StyleSheet.create({
  scenery: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  fill: { flex: 1 },
  table: { position: 'absolute', left: 0, right: 0, top: 0, height: '100%' },
  view: { position: 'absolute', left: 0, top: 0, overflow: 'hidden' },
  beforeDawn: { opacity: 0, transform: [{ scale: 0.8 }] },
});
