/*
 * Joins the message field to the draft in the talk's state, from where it is sent.
 */
import { StyleSheet } from 'react-native';
import { cutText } from '@/core/cut-text';
import { useT } from '@/core/texts/use-texts';
import { MessageField, Text } from '@/ui';
import { sendFocusDialogueMessage } from './sending';
import { talk, useTalk } from './talk';

const LONGEST = 300;

/**
 * The cut is made on each change, so pasted text is held to the limit too.
 */
const write = (text: string) => talk.state.setState({ draft: cutText(text, LONGEST) });
/**
 * Reads the draft at the moment of the tap, not the one of the last render.
 */
const send = () => void sendFocusDialogueMessage(talk, talk.state.getState().draft);

/** Where people write. Only this is drawn while they type. */
export function Composer() {
  const t = useT();
  const draft = useTalk((state) => state.draft);
  const sending = useTalk((state) => state.sending);
  return (
    <>
      <MessageField
        onCard
        hint={t('问问题，或说说当前困难')}
        text={draft}
        onChange={write}
        onSend={send}
        busy={sending}
      />
      <Text kind="caption" tone="secondary" centred style={styles.notice}>
        {t('角色回复由AI生成，仅供参考')}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({ notice: { marginTop: 8 } });
