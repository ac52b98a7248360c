/*
 * Draws the scene at the top of a result: a Place sized by the caller, with the companion standing
 * in it or handed to it as its view. Exactly one of three is chosen from the agent: Zorbel, a
 * house character, or the agent's portrait. Success changes the mood, the vine and the blossoms.
 */
import { Image, StyleSheet, View } from 'react-native';
import { figureOf, HouseCharacter } from '@/companions';
import { isSystemDefaultRoleAgent } from '@/core/companion-kinds';
import type { RouteAgent } from '@/core/routes';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { type Light, Place, UI_COLORS, Zorbel } from '@/ui';

interface Props {
  agent: RouteAgent;
  success: boolean;
  light: Light;
  width: number;
  /** The place ends there; the table goes on below it. */
  height: number;
  horizon: number;
}

/** The companion in its place, among blossoms when the goal was reached. */
export function ResultHero({ agent, success, light, width, height, horizon }: Props) {
  const isZorbel = isSystemDefaultRoleAgent(agent);
  const figure = isZorbel ? undefined : figureOf(agent);
  // Both kinds of standing figure share this size and spot: a width of 390 and a horizon of 300
  // give 243 at x 195, y 336.
  const standing = { size: horizon * 0.81, at: { x: width / 2, y: horizon + 36 } };
  // The tighter side limits the window: at a horizon of 300, a width of 390 gives 123 from the
  // horizon, while 320 gives about 116.6 from the width.
  const radius = Math.min((width - 32) * 0.405, horizon * 0.41);
  return (
    <View style={[styles.hero, { height }]}>
      <Place
        width={width}
        height={height}
        light={light}
        horizon={horizon}
        window={{ x: width / 2, y: horizon - radius * 0.85, radius }}
        view={isZorbel || figure ? undefined : <Portrait agent={agent} />}
        vine={success ? 12 : 0}
        blossoms={success}
      >
        {isZorbel && <Zorbel mood={success ? 'confettiHappy' : 'softSmile'} {...standing} />}
        {figure && <HouseCharacter figure={figure} glad={success} {...standing} />}
      </Place>
    </View>
  );
}

/** Grey where a companion has no picture. */
function Portrait({ agent }: { agent: RouteAgent }) {
  const uri = resolveRemoteMediaUri(agent.avatar);
  return (
    <View style={styles.portrait}>
      {uri !== '' && <Image source={{ uri }} style={styles.picture} />}
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { position: 'absolute', top: 0, left: 0, right: 0 },
  portrait: { width: '100%', height: '100%', backgroundColor: UI_COLORS.surfaceMuted },
  picture: { width: '100%', height: '100%' },
});
