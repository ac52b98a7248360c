/*
 * Draws the two steps of a character card import: an intro that leads to the file or photo picker,
 * then a preview in which the gaps are filled. The state lives in the store of the flow that
 * useCardImport makes; the functions of card-import write to it, and the sheet draws what it finds
 * there. A card that was read moves the step to preview, the back button returns it to intro, and
 * a confirmed import closes the sheet before the companion is handed on.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { AgentRecord } from '@/core/api/companions';
import { getCurrentLanguage } from '@/core/texts';
import { useOwnText, useT } from '@/core/texts/use-texts';
import {
  Button,
  IconButton,
  Sheet,
  showMaterialSourcePicker,
  Text,
  UI_SPACE,
  useWindowSize,
} from '@/ui';
import { CardPreview } from './CardPreview';
import { chooseFromFiles, chooseFromPhotos, confirmImport, missingIn } from './card-import';
import { ImportIntro } from './ImportIntro';
import { useCardImport } from './use-card-import';

interface CharacterCardImportSheetProps {
  visible: boolean;
  onClose: () => void;
  /**
   * Called after onClose, and only when the import yielded a companion.
   */
  onImported?: (agent: AgentRecord) => void;
}

/** Brings a companion along from elsewhere: the server reads its card, people fill the gaps. */
export function CharacterCardImportSheet({
  visible,
  onClose,
  onImported,
}: CharacterCardImportSheetProps) {
  const t = useT();
  const ownText = useOwnText();
  const { height } = useWindowSize();
  // Hiding the sheet resets the flow, so a reopened one starts at the intro.
  const flow = useCardImport(visible);
  const state = useStore(flow.state);
  const { step, busy } = state;
  const missing = missingIn(state);
  // Chinese and Japanese join the missing labels with their own list mark: a blank name and
  // picture read 角色名、头像 in Chinese, while English puts a comma and a space between the labels.
  const comma = /^(zh|ja)/.test(getCurrentLanguage()) ? '、' : ', ';

  const close = () => {
    // Ignored while something runs, for its result would otherwise land in a flow that was already
    // reset.
    if (!busy) onClose();
  };
  const choose = () =>
    showMaterialSourcePicker({
      onPickFromFiles: () => chooseFromFiles(flow),
      onPickFromPhotoLibrary: () => chooseFromPhotos(flow),
    });
  const confirm = async () => {
    const agent = await confirmImport(flow);
    // Nothing came back, so the sheet stays open with what was written.
    if (!agent) return;
    onClose();
    onImported?.(agent);
  };

  // The preview takes 84% of the window height, 672 of 800 for instance, while the intro sets no
  // height. The sheet's own scrolling is off because the ScrollView below the head does it.
  return (
    <Sheet
      visible={visible}
      scrolls={false}
      height={step === 'preview' ? height * 0.84 : undefined}
      onClose={close}
      buttons={
        step === 'intro' ? (
          <Button
            label={ownText('选择角色卡')}
            busy={busy === 'parsing'}
            disabled={!!busy && busy !== 'parsing'}
            onPress={choose}
          />
        ) : (
          <View style={styles.end}>
            {missing.length > 0 && (
              <Text kind="caption" tone="secondary" centred aria-live="polite">
                {t('还需要补充：{{var0}}', { var0: missing.join(comma) })}
              </Text>
            )}
            <Button
              label={ownText('确认导入')}
              busy={busy === 'committing'}
              disabled={missing.length > 0}
              onPress={confirm}
            />
          </View>
        )
      }
    >
      <View style={styles.head}>
        {step === 'preview' ? (
          <IconButton
            icon="back"
            label={t('返回')}
            disabled={!!busy}
            onPress={() => flow.state.setState({ step: 'intro' })}
          />
        ) : (
          <View style={styles.noBack} />
        )}
        <Text kind="sectionTitle" role="heading" centred shrink={0.7} style={styles.title}>
          {t('导入角色卡')}
        </Text>
        <IconButton icon="close" label={t('关闭')} disabled={!!busy} onPress={close} />
      </View>
      <ScrollView
        style={styles.body}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        {step === 'intro' ? <ImportIntro /> : <CardPreview flow={flow} />}
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: UI_SPACE.md },
  noBack: { width: 40 },
  title: { flex: 1 },
  body: { flexShrink: 1, flexGrow: 0 },
  content: { padding: UI_SPACE.md, gap: UI_SPACE.md },
  end: { gap: UI_SPACE.xs },
});
