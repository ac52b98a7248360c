/*
 * Draws the draggable button that opens the cosy room and, beside it, a piece that warms the room
 * up in advance. The button's place is the sum of a resting point, a kept offset and the shift of
 * the current drag; letting go folds the shift into the offset. The drag helper also tells whether
 * a press was really the end of a drag.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { homePictures } from '@/assets/home';
import { useAuth } from '@/core/auth';
import { useOwnText } from '@/core/texts/use-texts';
import { whenSettled } from '@/core/when-settled';
import { Pressable, showAlert, UI_COLORS, useWindowSize } from '@/ui';
import { CozyRoomPrewarm, claimCozyRoomPrewarm } from '@/world';
import type { Home } from '../home';
import { useHomeState } from '../use-home';
import { createDrag } from './drag';
import { openCozyRoomFromHome } from './open-room';
import { keepInSight, restAt, SIDE, startOffset } from './place';

/** A little house that can be put anywhere; who lives there is a tap away. */
export function CozyRoomFloatingEntry({ home }: { home: Home }) {
  const ownText = useOwnText();
  const { width, height } = useWindowSize();
  const window = { width, height };
  const [offset, setOffset] = useState(() => startOffset(window));
  const [shift, setShift] = useState(still);
  const [pending, setPending] = useState(false);
  // Made once and kept: it remembers the start and end of the drag across renders, while the
  // handlers below are built anew each time.
  const [drag] = useState(createDrag);

  const rest = restAt(window);
  // Clamped again on each render, so the button stays reachable when the window changes size,
  // while the stored offset is left as it was.
  const at = keepInSight(window, offset);
  // The shift is not clamped, so the button follows the finger past the edge and comes back in
  // when let go.
  const place = { left: rest.x + at.x + shift.dx, top: rest.y + at.y + shift.dy };
  const leave = ({ dx, dy }: typeof still) => {
    setShift(still);
    setOffset(keepInSight(window, { x: at.x + dx, y: at.y + dy }));
  };
  const open = async () => {
    // Ignores a second tap while the last room is being looked up, and the press that may follow a
    // drag within 90 ms.
    if (pending || drag.hasJustEnded()) return;
    setPending(true);
    await openCozyRoomFromHome(home, showAlert);
    setPending(false);
  };
  return (
    <>
      <View {...drag.responder(setShift, leave)} style={[styles.button, place]}>
        <Pressable label={ownText('角色小屋')} onPress={open} style={styles.button}>
          {pending ? (
            <ActivityIndicator size="large" color={UI_COLORS.accent} style={styles.picture} />
          ) : (
            <Image source={homePictures.cosyRoom} style={styles.picture} />
          )}
        </Pressable>
      </View>
      <Prewarm home={home} />
    </>
  );
}

const still = { dx: 0, dy: 0 };

/** Once for each start of the app, while home is seen by somebody who may want to go there. */
function Prewarm({ home }: { home: Home }) {
  const { token } = useAuth();
  const inFront = useHomeState(home, (state) => state.inFront);
  const [warming, setWarming] = useState(false);
  const wanted = !!token && inFront;
  useEffect(() => {
    // The claim is made only once things have settled, not on the first render. What is returned
    // here serves as the effect's cleanup when the wish changes or the button goes away.
    if (wanted) return whenSettled(() => setWarming(claimCozyRoomPrewarm()));
    setWarming(false);
  }, [wanted]);
  return warming ? <CozyRoomPrewarm onFinished={() => setWarming(false)} /> : null;
}

const styles = StyleSheet.create({
  button: { position: 'absolute', width: SIDE, height: SIDE },
  picture: { width: SIDE, height: SIDE },
});
