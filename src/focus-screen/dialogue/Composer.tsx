import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/use-texts';
import { Button, Field, Text, useInsets } from '@/ui';
import { sendFocusDialogueMessage } from './sending';
import { talk, useTalk } from './talk';

export function Composer() {
  const t = useT();
  const { bottom } = useInsets();
  const draft = useTalk((state) => state.draft);
  const sending = useTalk((state) => state.sending);
  const send = () => void sendFocusDialogueMessage(talk, talk.state.getState().draft);
  return (
    <View style={[styles.composer, { paddingBottom: Math.max(12, bottom) + 12 }]}>
      <View style={styles.row}>
        <Field
          label={t('问问题，或说说当前困难')}
          labelHidden
          ground="quiet"
          placeholder={t('问问题，或说说当前困难')}
          value={draft}
          onChangeText={(text) => talk.state.setState({ draft: text.slice(0, 300) })}
          onSubmitEditing={send}
          style={{ flex: 1 }}
        />
        <Button label={t('发送')} onPress={send} disabled={sending || !draft.trim()} />
      </View>
      <Text kind="caption" tone="secondary" centred>
        {t('角色回复由AI生成，仅供参考')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  composer: { paddingHorizontal: 16, paddingTop: 12, gap: 8 },
  row: { flexDirection: 'row', gap: 12 },
});
