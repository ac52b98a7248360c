/*
 * Gives a screen its plaza, wired to the real server, voice player and messages. The plaza is made
 * once per mounted screen and its roles are loaded whenever the screen comes to the front. While
 * it is mounted, the end of a voice clears the playing mark.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import * as api from '@/core/api';
import { emitAgentCreated } from '@/core/events';
import { voicePlayer } from '@/core/player';
import { t } from '@/core/texts';
import { clientPlatform } from '@/platform/client-platform';
import { showAlert, showToast } from '@/ui';
import { createPlazaState, loadRoles, type Plaza } from './plaza';

/** In passing on Android; an iPhone's people know alerts. */
export const showMessage = (text: string) =>
  clientPlatform() === 'ios' ? showAlert(t('提示'), text) : showToast(text);

const createPlaza = (): Plaza => ({
  state: createPlazaState(),
  server: api,
  player: voicePlayer,
  say: showMessage,
  ask: (title, message, yes, onYes) =>
    showAlert(title, message, [
      { text: t('取消'), style: 'cancel' },
      { text: yes, onPress: onYes },
    ]),
  created: emitAgentCreated,
  closed: false,
});

export function usePlaza() {
  const [plaza] = useState(createPlaza);
  const isInFront = useIsFocused();
  useEffect(() => {
    if (isInFront) loadRoles(plaza);
  }, [plaza, isInFront]);
  useEffect(() => {
    // Set again here because the cleanup below closes the same plaza object, and an effect can run
    // again after its cleanup.
    plaza.closed = false;
    const end = voicePlayer.onEnd(() => plaza.state.setState({ playing: null }));
    return () => {
      // A preview that is still starting reads this once play resolves, and then stops itself.
      plaza.closed = true;
      end();
      voicePlayer.stop();
    };
  }, [plaza]);
  return plaza;
}
