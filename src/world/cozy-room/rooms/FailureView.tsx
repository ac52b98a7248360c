/*
 * Tells why a room could not be entered and offers two ways on: back to the choice of a companion,
 * or another try at the same room. Both go through the shared store, whose change makes
 * CozyRoomScreen swap this view for another.
 */
import { Image, StyleSheet, View } from 'react-native';
import { cozyRoomPictures } from '@/assets/cozy-room';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { BackButton, Button, Text, UI_SPACE, useInsets } from '@/ui';
import { Paper } from './Paper';
import { type Rooms, retry, returnToPicker } from './rooms';
import { useRoomsState } from './use-rooms';

export function FailureView({ rooms }: { rooms: Rooms }) {
  const t = useT();
  const ownText = useOwnText();
  // The head starts 4 below the top inset, which counts as at least 8: an inset of 47 gives 51,
  // none gives 12.
  const { top, bottom } = useInsets();
  // Not empty here, since viewOf answers 'failure' only while an error is set.
  const error = useRoomsState(rooms, (state) => state.error);
  return (
    <Paper>
      <View style={[styles.head, { marginTop: Math.max(top, 8) + 4 }]}>
        <BackButton variant="plain" onPress={() => returnToPicker(rooms)} />
        <Text kind="title" role="heading" centred style={styles.title}>
          {ownText('梦屋')}
        </Text>
      </View>
      <View style={[styles.middle, { paddingBottom: bottom + 60 }]}>
        <Image source={cozyRoomPictures.house} style={styles.house} />
        <Text kind="sectionTitle" centred style={styles.failed}>
          {ownText('梦屋启动失败')}
        </Text>
        <Text tone="secondary" centred role="alert">
          {error}
        </Text>
        <Button label={t('重试')} onPress={() => retry(rooms)} style={styles.retry} />
      </View>
    </Paper>
  );
}

const styles = StyleSheet.create({
  head: { height: 44, paddingHorizontal: 12, justifyContent: 'center' },
  title: { position: 'absolute', left: 64, right: 64 },
  middle: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: UI_SPACE.xs,
    paddingHorizontal: 40,
  },
  house: { width: 170, height: 150 },
  failed: { marginTop: UI_SPACE.md },
  retry: { marginTop: UI_SPACE.xl, alignSelf: 'stretch' },
});
