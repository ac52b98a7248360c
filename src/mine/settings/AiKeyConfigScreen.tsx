/*
 * Lets users save, replace or remove a MiniMax API key of their own. The status is fetched on
 * opening, behind a loader, and then decides the wording, the chip and whether removal is offered.
 * Saving and removing run through one helper that blocks the controls, reports failures and
 * empties the input. A typed key stays in this screen's state until a step succeeds; a stored one
 * is shown by the masked form in its status.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  type AiKeyStatus,
  deleteUserAIKey,
  getUserAIKeyStatus,
  saveUserAIKey,
} from '@/core/api/accounts';
import { hostedPage } from '@/core/hosted-pages';
import { t } from '@/core/texts';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { openUrl } from '@/platform/open-url';
import {
  Button,
  Card,
  Chip,
  Field,
  FlatScreen,
  Loading,
  SwitchRow,
  showAlert,
  Text,
  TextButton,
  UI_SPACE,
} from '@/ui';
import { readableError } from './ai-key-failure';

/**
 * Takes the place of the status after a removal, so the server need not be asked again.
 */
const notConfigured: AiKeyStatus = { provider: 'minimax', configured: false };

/** A key of one's own, for the voice of one's companions. It never comes back from the server. */
export function AiKeyConfigScreen() {
  const t = useT();
  const ownText = useOwnText();
  const { status, setStatus, loading } = useKeyStatus();
  const [key, setKey] = useState('');
  const [shown, setShown] = useState(false);
  const [busy, setBusy] = useState(false);
  // If loading failed, status is still null and counts as not configured, so a key can be entered
  // all the same.
  const configured = status?.configured ?? false;

  // The input is emptied only after the step has resolved, so a refused key is still there to be
  // corrected. A step has to let its errors through: one that swallowed them would count as a
  // success and clear the input.
  const work = async (failed: string, step: () => Promise<void>) => {
    setBusy(true);
    try {
      await step();
      setKey('');
    } catch (failure) {
      showAlert(failed, readableError(failure));
    }
    setBusy(false);
  };
  // Spaces around a pasted key are dropped. The server's reply becomes the new status, and the
  // input is hidden again for the next key; none of this happens when the request fails.
  const save = () =>
    work(t('保存失败'), async () => {
      setStatus(await saveUserAIKey(key.trim()));
      setShown(false);
      showAlert(t('保存成功'), ownText('API Key 已验证并安全保存'));
    });
  const remove = () =>
    work(t('删除失败'), async () => {
      await deleteUserAIKey();
      setStatus(notConfigured);
    });
  const askToRemove = () =>
    showAlert(ownText('删除 API Key'), undefined, [
      { text: t('取消'), style: 'cancel' },
      { text: t('删除'), style: 'destructive', onPress: remove },
    ]);

  if (loading) {
    return (
      <FlatScreen title={ownText('AI Key 配置')}>
        <Loading style={styles.loading} />
      </FlatScreen>
    );
  }
  // A configured key may come without a masked form, in which case the text falls back to '已配置'.
  return (
    <FlatScreen
      title={ownText('AI Key 配置')}
      bottom={
        <Button label={ownText('验证并保存')} busy={busy} disabled={!key.trim()} onPress={save} />
      }
    >
      <Card style={styles.status}>
        <View style={styles.words}>
          <Text kind="title">MiniMax API Key</Text>
          <Text tone="secondary" lines={1}>
            {configured ? status?.maskedKey || ownText('已配置') : ownText('未配置')}
          </Text>
        </View>
        <Chip label={ownText(configured ? '已启用' : '待配置')} chosen={configured} />
      </Card>
      <Text kind="sectionTitle" role="heading" style={styles.title}>
        {ownText(configured ? '更换 API Key' : '填写 API Key')}
      </Text>
      <Card>
        <Field
          label={ownText('请输入 MiniMax API Key')}
          labelHidden
          placeholder={ownText('请输入 MiniMax API Key')}
          ground="quiet"
          value={key}
          onChangeText={setKey}
          editable={!busy}
          secureTextEntry={!shown}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
        />
        <SwitchRow
          label={ownText('显示输入内容')}
          value={shown}
          onChange={setShown}
          disabled={busy}
        />
      </Card>
      <View>
        <Text kind="caption" tone="secondary" centred>
          {ownText('Key 仅加密保存在服务端，不会显示完整内容。')}
        </Text>
        <TextButton
          label={ownText('前往 MiniMax 获取 API Key')}
          onPress={() => void openUrl(hostedPage('aiKey')).catch(() => {})}
        />
        {configured && (
          <TextButton
            tone="danger"
            label={ownText('删除当前 API Key')}
            disabled={busy}
            onPress={askToRemove}
          />
        )}
      </View>
    </FlatScreen>
  );
}

/**
 * Loads the status once for each mount and hands out the setter, so that saving and removing can
 * replace it.
 */
function useKeyStatus() {
  const [status, setStatus] = useState<AiKeyStatus | null>(null);
  const [loading, setLoading] = useState(true);
  // The failure is handled in the second argument of then, which settles the chain, so finally
  // ends the loading either way. The t used here is the imported one, not the hook's, so the
  // effect depends on nothing from a render.
  useEffect(() => {
    getUserAIKeyStatus()
      .then(setStatus, (failure) => showAlert(t('加载失败'), readableError(failure)))
      .finally(() => setLoading(false));
  }, []);
  return { status, setStatus, loading };
}

const styles = StyleSheet.create({
  loading: { minHeight: 220 },
  status: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.sm },
  words: { flex: 1, gap: UI_SPACE.xxs },
  title: { marginTop: UI_SPACE.xs, paddingHorizontal: UI_SPACE.xs },
});
