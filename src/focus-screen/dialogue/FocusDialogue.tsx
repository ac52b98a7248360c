/*
 * Mounts the talk for as long as the focus screen lives, and shows it as a panel that fades in
 * over everything. The talk's own state says whether the panel is open and whether there is a
 * notice to show as a dialog. Requests that arrive with the route are handed to the talk here.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Button, FadeIn, FadingLayer } from '@/ui';
import { CompanionDialog } from '../CompanionDialog';
import { useSession } from '../use-session';
import { DialoguePanel } from './DialoguePanel';
import { keepTalk } from './keep-talk';
import { handleFocusDialogueOpenRequest } from './open-requests';
import { closeFocusDialoguePanel } from './panel';
import { talk, useTalk } from './talk';

type FocusRoute = ScreenProps<'MakeProgress'>['route'];

/** The talk with the companion, over the whole focus screen. */
export function FocusDialogue({ route }: { route: FocusRoute }) {
  const t = useT();
  const ownText = useOwnText();
  const open = useTalk((state) => state.open);
  const notice = useTalk((state) => state.notice);
  const name = useSession(({ agent }) => agent?.nickname?.trim()) || t('角色');
  // What keepTalk returns becomes the effect's cleanup. It stands before useOpenRequest because
  // effects run in order, so the talk is kept before a first request reaches it.
  useEffect(() => keepTalk(talk), []);
  useOpenRequest(route);

  const closeNotice = () => talk.state.setState({ notice: '' });
  return (
    <>
      <FadingLayer visible={open} label={name} onClose={closeFocusDialoguePanel}>
        <FadeIn style={StyleSheet.absoluteFill}>
          <DialoguePanel name={name} />
        </FadeIn>
      </FadingLayer>
      <CompanionDialog
        visible={notice !== ''}
        title={name}
        message={notice}
        onClose={closeNotice}
        buttons={<Button label={ownText('回到任务')} onPress={closeNotice} />}
      />
    </>
  );
}

/** What another screen brings along the route is taken once, and not before the session is here. */
function useOpenRequest({ key, params }: FocusRoute) {
  const navigation = useNavigation<ScreenProps<'MakeProgress'>['navigation']>();
  const isHere = useSession(({ routeKey }) => routeKey === key);
  const { focusDialogueOpenRequest: request, focusDialogueOpenRequestNonce: nonce } = params;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same request may come again, under another nonce
  useEffect(() => {
    // Clearing the params below runs this effect once more, and the missing request ends it here.
    // Until the session carries this route's key the request simply waits in the params.
    if (!isHere || !request) return;
    handleFocusDialogueOpenRequest(talk, request);
    navigation.setParams({
      focusDialogueOpenRequest: undefined,
      focusDialogueOpenRequestNonce: undefined,
    });
  }, [isHere, request, nonce, navigation]);
}
