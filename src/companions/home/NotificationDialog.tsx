/*
 * Asks, in the name of the companion in state.prompt, whether reminders may be turned on. The
 * dialog is visible as long as that prompt is not null and keeps no state of its own: the buttons
 * hand home to the functions of notification-prompt, and it disappears when the prompt becomes
 * null.
 */
import { StyleSheet } from 'react-native';
import { resolveAgentAvatarUri } from '@/core/companion-media';
import { useOwnText } from '@/core/texts/use-texts';
import { Avatar, Button, Dialog } from '@/ui';
import { AvatarWithFallback } from '../AvatarWithFallback';
import type { Home } from './home';
import { acceptNotifications, declineNotifications } from './notification-prompt';
import { useHomeState } from './use-home';

/** The companion of the last session asks whether it may call the user on time. */
export function NotificationDialog({ home }: { home: Home }) {
  const ownText = useOwnText();
  const prompt = useHomeState(home, (state) => state.prompt);
  // Closing the dialog counts as a refusal, just like the second button. Nothing here waits for
  // the promise.
  const decline = () => void declineNotifications(home);
  return (
    <Dialog
      visible={prompt !== null}
      picture={
        prompt && (
          <Avatar name={prompt.agent.nickname} size={96}>
            <AvatarWithFallback uri={resolveAgentAvatarUri(prompt.agent)} style={styles.picture} />
          </Avatar>
        )
      }
      title={ownText('要不要让我准时叫你？')}
      message={prompt?.text}
      onClose={decline}
      buttons={
        <>
          <Button label={ownText('开启提醒')} onPress={() => acceptNotifications(home)} />
          <Button kind="second" label={ownText('先不用')} onPress={decline} />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
