/*
 * Shows the voices in a sheet and hands the confirmed one to its owner. One desk holds the state
 * that the rows, the windows over them and the clone preview share. Coming into sight begins a
 * sample session and then opens the voice list; a tap on a row only writes its id into the store,
 * and the owner hears of it at the confirm button. Going out of sight ends the session and closes
 * what was open, while the desk itself stays for the next time.
 */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { navigate } from '@/core/navigation';
import type { LanguageItem } from '@/core/settings/server-config';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { Button, ButtonRow, Sheet, showAlert, TextButton, useInsets, useWindowSize } from '@/ui';
import { ClonePreviewSheet } from '../clone/ClonePreviewCard';
import { createVoiceDesk } from '../desk';
import {
  isVoiceVisibleForLanguage,
  resolvePublicVoicePoolLanguage,
} from '../rules/voice-languages';
import { formatPublicVoiceName, type VoiceRecord } from '../rules/voice-records';
import { VoiceRows } from './VoiceRows';
import { VoiceWindows } from './VoiceWindows';

interface VoiceSelectSheetProps {
  visible: boolean;
  /** The voice that the companion has now; without its id the speaker tells. */
  selectedVoiceId?: string;
  selectedSpeakerId?: string;
  /** What the companion speaks, however it is written. */
  language?: string;
  /** In which a recording may be spoken; by default all that the clone's provider knows. */
  cloneLanguages?: LanguageItem[];
  onClose: () => void;
  onConfirm: (voice: VoiceRecord) => void;
}

/** Where a companion gets its voice; whoever shows it keeps it mounted and closes it. */
export function VoiceSelectSheet({
  visible,
  selectedVoiceId = '',
  selectedSpeakerId = '',
  language = '',
  cloneLanguages,
  onClose,
  onConfirm,
}: VoiceSelectSheetProps) {
  const t = useT();
  // The sheet's height follows the width: 390 wide gives 534 * 390 / 375, rounded to 555, plus the
  // bottom inset, but no more than the window has.
  const { width, height } = useWindowSize();
  const { bottom } = useInsets();
  // The maker is passed, not called, so that later renders keep the first desk and its state until
  // the sheet unmounts.
  const [desk] = useState(createVoiceDesk);
  const pool = resolvePublicVoicePoolLanguage(language);
  const { chosen, voices } = useStore(desk.voices.state);
  // An id in the store wins. Without one, the first voice with the companion's speaker id is
  // marked; an empty speaker id is ruled out first, or it would match a voice whose own is empty.
  const selected =
    chosen ||
    voices.find((voice) => selectedSpeakerId && voice.speakerid === selectedSpeakerId)?.id;

  useEffect(() => desk.offerLanguages(cloneLanguages), [desk, cloneLanguages]);
  // The function is returned, not run: React calls it as the cleanup when the sheet unmounts.
  useEffect(() => desk.clones.leave, [desk]);
  useEffect(() => {
    if (!visible) return;
    const end = desk.samples.begin();
    return () => {
      end();
      desk.voices.close();
      desk.clones.hide();
    };
  }, [desk, visible]);
  // Apart from the effect above, so that another pool or voice id loads again without ending the
  // sample session. Each run also puts selectedVoiceId in place of a tapped choice.
  useEffect(() => {
    if (visible) void desk.voices.open(pool, selectedVoiceId);
  }, [desk, visible, pool, selectedVoiceId]);

  // The owner gets the whole record, so an id that isn't among the loaded voices leads to the
  // alert as well.
  const confirm = () => {
    const voice = voices.find(({ id }) => id === selected);
    if (voice) onConfirm(voice);
    else showAlert(t('请选择声音'));
  };
  const report = () =>
    navigate('VoiceReportCreate', {
      reportContentType: 1,
      sourceLabel: t('编辑智能体-选择声音'),
    });
  return (
    <>
      <Sheet
        visible={visible}
        title={t('选择声音')}
        right={clientPlatform() === 'android' && <TextButton label={t('举报')} onPress={report} />}
        onClose={() => {}} // a tap beside it must not lose the choice
        height={Math.min(height, Math.round((534 * width) / 375) + bottom)}
        buttons={
          <ButtonRow>
            <Button kind="second" label={t('取消')} onPress={onClose} />
            <Button label={t('确认')} onPress={confirm} />
          </ButtonRow>
        }
      >
        <VoiceRows
          desk={desk}
          shows={(voice) => isVoiceVisibleForLanguage(voice, language)}
          nameOf={(voice) => (voice.userId > 0 ? voice.name : formatPublicVoiceName(voice))}
          chosen={selected}
          onChoose={({ id }) => desk.voices.state.setState({ chosen: id })}
        />
      </Sheet>
      {visible && <VoiceWindows desk={desk} frame="sheet" />}
      <ClonePreviewSheet desk={desk} visible={visible} />
    </>
  );
}
