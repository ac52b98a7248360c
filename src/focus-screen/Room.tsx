import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { HouseCharacter } from '@/companions';
import { useT } from '@/core/texts/use-texts';
import { focusEngine, handlePokeTap } from '@/focus-engine';
import { Place, PokeSurface, useLight, useWindowSize, Zorbel, type ZorbelMood } from '@/ui';
import { useTalk } from './dialogue';
import { openLeaves, windowOf } from './stage';
import { useSession } from './use-session';
import { useFigure, useSight } from './use-sight';
import { useStage } from './use-stage';
import { WindowView } from './WindowView';

interface RoomProps {
  working: boolean;
  children: ReactNode;
}

/** It gets dark, and the lamp comes down, as soon as the work begins. */
export function Room({ working, children }: RoomProps) {
  const t = useT();
  const { width, height } = useWindowSize();
  const daylight = useLight();
  const { horizon, companion, feet, cards } = useStage();
  const leaves = useSession(openLeaves);
  const resting = useSession(({ stage }) => stage.is === 'resting');
  const sight = useSight();
  const figure = useFigure();
  const covered = useTalk(({ open }) => open); // nothing moves where nobody sees it
  const mood: ZorbelMood = working && !resting ? 'reading' : 'softSmile';

  return (
    <Place
      width={width}
      height={height}
      horizon={horizon}
      window={windowOf(width, horizon)}
      light={working ? 'lamp' : daylight}
      vine={leaves}
      view={sight && !figure && <WindowView {...sight} still={covered} />}
    >
      {!sight && companion > 0 && (
        <Zorbel
          mood={mood}
          size={companion}
          still={covered}
          // With his cup beside him he sits a little to the left.
          at={{ x: width / 2 + (mood === 'reading' ? 10 : 0), y: feet }}
        />
      )}
      {figure && companion > 0 && (
        <HouseCharacter
          figure={figure}
          size={companion}
          still={covered}
          at={{ x: width / 2, y: feet }}
        />
      )}
      {/* His book is there before it is needed, also where the network is bad. */}
      {!sight && <Zorbel mood="reading" size={1} still style={styles.unseen} />}
      <PokeSurface
        label={t('戳一戳')}
        onPoke={() => handlePokeTap(focusEngine)}
        style={[styles.hero, { height: cards }]}
      />
      {children}
    </Place>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', opacity: 0 },
  hero: { position: 'absolute', top: 0, left: 0, right: 0 },
});
