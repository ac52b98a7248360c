/*
 * Connects the three sheets to the editor's state. A single `sheet` value decides which one is
 * open, and null closes them all; each gets its current value from the state and hands back a
 * result. Voice and language are stored together with the closing in one update, so no render
 * shows the new value with the sheet still open.
 */
import { useStore } from 'zustand';
import { VoiceSelectSheet } from '@/voices';
import { BriefEditorSheet } from './BriefEditorSheet';
import { write } from './editor';
import { LanguageSelectSheet } from './LanguageSelectSheet';
import { withVoice } from './speech';
import { useEditor, useSpeech } from './use-editor';

/** What lies over the form, one at a time. */
export function Sheets() {
  const editor = useEditor();
  const { state } = editor;
  const sheet = useStore(state, (now) => now.sheet);
  const voice = useStore(state, (now) => now.voice);
  const brief = useStore(state, (now) => now.texts.brief);
  const { language, options, selectable } = useSpeech();
  const close = () => state.setState({ sheet: null });
  return (
    <>
      <VoiceSelectSheet
        visible={sheet === 'voice'}
        selectedVoiceId={voice.selectedVoiceId}
        selectedSpeakerId={voice.sound}
        language={language}
        cloneLanguages={options}
        onClose={close}
        onConfirm={(chosen) =>
          state.setState({ voice: withVoice(voice, chosen, language), sheet: null })
        }
      />
      <LanguageSelectSheet
        visible={sheet === 'language'}
        languages={options}
        value={language}
        selectableLanguageUids={selectable}
        onClose={close}
        onConfirm={(uid) => state.setState({ voice: { ...voice, language: uid }, sheet: null })}
      />
      <BriefEditorSheet
        visible={sheet === 'brief'}
        text={brief}
        onClose={close}
        onDone={(text) => {
          // Goes through the same `write` as the fields of the form, so both ways of editing the
          // brief are treated alike.
          write(editor, 'brief', text);
          close();
        }}
      />
    </>
  );
}
