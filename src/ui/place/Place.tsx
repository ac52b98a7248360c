import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dawning } from './Dawning';
import { Lamp } from './Lamp';
import { type Light, lights } from './lights';
import { Surface } from './Surface';
import { TABLE_CURVE, type WindowBox, windowAbove } from './shapes';
import { Vine } from './Vine';
import { Window } from './Window';

interface SceneProps {
  width: number;
  height: number;
  light: Light;
  /** The middle of the table's edge: 450 tall, 290 to 340 half, 150 low, 107 flat and without window. */
  horizon: number;
  /** Where the window hangs, if not where the horizon puts it. */
  window?: WindowBox;
  /** Another companion's own picture or clip; it fills the window in place of the sky. */
  view?: ReactNode;
  /** Open leaves, 0 to 12; 0 is a young sprout. Without it there is no vine. */
  vine?: number;
  /** They open only when the vine is complete. */
  blossoms?: boolean;
  /** The table is a sheet of paper, also in lamp light: for words on low horizons. */
  paper?: boolean;
}

/** The little world behind a screen; whatever the screen shows stands in front of it. */
export function Place({ children, ...scene }: SceneProps & { children?: ReactNode }) {
  return (
    <View style={styles.place}>
      <View style={styles.scenery} aria-hidden>
        <Dawning light={scene.light}>{(light) => <Scene {...scene} light={light} />}</Dawning>
      </View>
      {children}
    </View>
  );
}

const Scene = memo(function Scene(props: SceneProps) {
  const { width, height, light, horizon, view, vine, blossoms = false, paper } = props;
  const window = props.window ?? windowAbove(horizon, width);
  const { table } = lights[paper ? 'morning' : light];
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: lights[light].wall }]}>
      {window && <Window {...window} light={light} view={view} />}
      {window && vine !== undefined && (
        <Vine window={window} horizon={horizon} leaves={vine} blossoms={blossoms} light={light} />
      )}
      <View style={{ position: 'absolute', top: horizon }}>
        <Surface width={width} height={height - horizon} curve={TABLE_CURVE} colour={table} />
      </View>
      {window && light === 'lamp' && !paper && (
        <Lamp
          x={window.x}
          // Who looks in through the window must not wear it as a hat.
          y={window.y - window.radius + (view ? -32 : 18)}
          floor={horizon + 36}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  place: { flex: 1, overflow: 'hidden' },
  scenery: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
