import { StyleSheet, View } from 'react-native';
import { isSystemDefaultRoleAgent } from '@/core/companion-kinds';
import { portraitOf } from '@/core/companion-media';
import { Avatar, UI_SPACE, useWindowSize, Zorbel, type ZorbelMood } from '@/ui';
import type { LearningPlace } from './learning';

interface TellerProps {
  place: LearningPlace;
  status: { busy: boolean; ready: boolean };
}

const SIZE = 156;
/** Lower windows have no room for one who only stands there. */
const TALL = 780;

/** Who tells the story stands on the hill; he reads up on it, and then can hardly wait. */
export function Teller({ place, status }: TellerProps) {
  const { height } = useWindowSize();
  if (height < TALL) return null;
  const mood: ZorbelMood = status.ready ? 'excited' : status.busy ? 'reading' : 'softSmile';
  return (
    <View style={styles.place}>
      {isSystemDefaultRoleAgent(place.agent) ? (
        <Zorbel mood={mood} size={SIZE} style={styles.onHill} />
      ) : (
        <Avatar name={place.nickname} picture={portraitOf(place.agent)} size={104} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end' },
  onHill: { marginBottom: -UI_SPACE.xl - SIZE * 0.1 },
});
