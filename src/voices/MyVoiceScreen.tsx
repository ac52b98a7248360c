/*
 * Shows the user's voices on a screen of their own and ties the life of one voice desk to it. The
 * desk holds the stores and actions that the rows, the windows and the preview card share. While a
 * cloned draft exists, its card appears at the bottom and the rows behind it are dimmed and cannot
 * be tapped.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useAuth } from '@/core/auth';
import type { ScreenProps } from '@/core/routes';
import { getCurrentLanguage } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { FlatScreen, TextButton } from '@/ui';
import { ClonePreviewCard } from './clone/ClonePreviewCard';
import { createVoiceDesk } from './desk';
import { VoiceRows } from './panel/VoiceRows';
import { VoiceWindows } from './panel/VoiceWindows';
import { speaksOnlyChinese } from './rules/voice-languages';

/** All voices apart from any companion: to listen to, to clone and to look after. */
export function MyVoiceScreen({ navigation }: ScreenProps<'MyVoice'>) {
  const t = useT();
  const { token, userId } = useAuth();
  // The function itself is passed, so React calls it once for this screen and later renders keep
  // the same desk.
  const [desk] = useState(createVoiceDesk);
  const hasDraft = useStore(desk.clones.state, ({ draft }) => draft !== null);

  // Apart from opening the voices, so that a change of account does not end the samples or leave
  // the cloning; that happens when the screen goes.
  useEffect(() => {
    const end = desk.samples.begin();
    return () => {
      end();
      desk.voices.close();
      desk.clones.leave();
    };
  }, [desk]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another person has other voices
  useEffect(() => void desk.voices.open(getCurrentLanguage()), [desk, token, userId]);

  // Offered on Android only, by the button at the top right.
  const report = () =>
    navigation.navigate('VoiceReportCreate', { reportContentType: 1, sourceLabel: t('我的声音') });
  return (
    <>
      <FlatScreen
        title={t('我的声音')}
        right={clientPlatform() === 'android' && <TextButton label={t('举报')} onPress={report} />}
        bottom={hasDraft && <ClonePreviewCard desk={desk} />}
      >
        <View style={hasDraft && styles.behind}>
          <VoiceRows
            desk={desk}
            shows={() => true}
            nameOf={(voice) =>
              speaksOnlyChinese(voice)
                ? t('{{var0}}（仅支持说汉语）', { var0: voice.name })
                : voice.name
            }
          />
        </View>
      </FlatScreen>
      <VoiceWindows desk={desk} frame="screen" />
    </>
  );
}

/** First the new voice is kept or let go. */
const styles = StyleSheet.create({ behind: { opacity: 0.45, pointerEvents: 'none' } });
