/*
 * Shows a greeting as a card on a dark layer, with its picture, its words and, if there is audio,
 * its voice. The button and the back key both leave through enter, which reports the greeting,
 * notes the time, silences the voice and only then navigates. The voice shares the app's one
 * voicePlayer, so starting it ends whatever played there before.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AvatarWithFallback } from '@/companions';
import { consumeWelcomeBack } from '@/core/api/greeting';
import { resolveAgentAvatarUri } from '@/core/companion-media';
import { resetTo } from '@/core/navigation';
import { voicePlayer } from '@/core/player';
import type { ScreenProps } from '@/core/routes';
import { STORAGE_KEYS, setString } from '@/core/storage';
import { useT } from '@/core/texts/use-texts';
import { within } from '@/core/waiting';
import {
  Avatar,
  Button,
  Hill,
  SpringCardEntrance,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useInsets,
  useWindowSize,
} from '@/ui';
import { Layer } from '@/ui/Layer';

const VOICE_MS = 260; // the card comes first
const SEEN_MS = 3000; // a slow server must not hold anybody at the door

/** A companion greets somebody who was away for a week or more. */
export function WelcomeBackScreen({ route, navigation }: ScreenProps<'WelcomeBack'>) {
  const t = useT();
  const { width, height } = useWindowSize();
  const insets = useInsets();
  const [leaving, setLeaving] = useState(false);
  // The defaults let the trims below work when a field is absent.
  const { id, text = '', soulNickname = '', soulAvatar = '', audio = '' } = route.params.item;
  const name = soulNickname.trim();
  // Below 720 the avatar shrinks from 126 to 112 and the words from 21 to 19.
  const small = height < 720;
  // Leaves 24 on each side until 340 is reached: a window 360 wide gives 312, one 400 wide gives
  // 340.
  const cardWidth = Math.min(width - 48, 340);

  useVoice(audio.trim());

  const enter = async () => {
    // Nothing sets leaving back, so the button stays busy and later taps or back keys are ignored
    // until the screen goes.
    if (leaving) return;
    setLeaving(true);
    // Without an id there is nothing to report, and leaving goes on at once.
    if (id) await within(SEEN_MS, consumeWelcomeBack({ id }));
    // The clock is read after the wait, so the next absence counts from the closing of the card. A
    // failed write must not keep anybody here, so it is swallowed.
    await setString(STORAGE_KEYS.welcomeBackLastOpenAt, String(Date.now())).catch(() => {});
    // Silenced here as well as in the cleanup of useVoice, since that one runs only when the
    // screen unmounts.
    voicePlayer.stop();
    resetTo('Main');
    // A screen below that may not be left, such as a session's, keeps the whole stack.
    if (navigation.isFocused()) navigation.goBack();
  };

  return (
    // Whatever lies below must not answer keys, nor be read out.
    <Layer label={name || 'Zorbel'} leaving={false} onBackKey={enter}>
      <View style={styles.dark}>
        <SpringCardEntrance
          style={[
            styles.card,
            { width: cardWidth, maxHeight: height - insets.top - insets.bottom - 32 },
          ]}
        >
          <Hill width={cardWidth} height={112} />
          <ScrollView contentContainerStyle={styles.content}>
            <Avatar name={name || 'Zorbel'} size={small ? 112 : 126}>
              <AvatarWithFallback
                uri={resolveAgentAvatarUri({ avatar: soulAvatar, nickname: name })}
                style={styles.picture}
              />
            </Avatar>
            {name !== '' && (
              <Text kind="title" lines={1}>
                {name}
              </Text>
            )}
            <Text centred long style={small ? styles.smallWords : styles.words}>
              {text.trim() || t('回来啦')}
            </Text>
          </ScrollView>
          <Button label={t('回来啦')} onPress={enter} busy={leaving} style={styles.button} />
        </SpringCardEntrance>
      </View>
    </Layer>
  );
}

function useVoice(base64: string) {
  useEffect(() => {
    // No audio means no timer and no cleanup, so the effect leaves the player alone.
    if (!base64) return;
    const timer = setTimeout(() => {
      voicePlayer.stop();
      voicePlayer.play({ base64 }).catch(() => {});
    }, VOICE_MS);
    // Clearing the timer keeps a voice from starting after a card that went within its first 260
    // ms; stop ends one that has begun.
    return () => {
      clearTimeout(timer);
      voicePlayer.stop();
    };
  }, [base64]);
}

const styles = StyleSheet.create({
  dark: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.overlay,
  },
  card: {
    overflow: 'hidden',
    borderRadius: UI_RADIUS.xl,
    backgroundColor: UI_COLORS.page,
  },
  content: {
    alignItems: 'center',
    gap: UI_SPACE.sm,
    paddingTop: UI_SPACE.xxl,
    paddingHorizontal: UI_SPACE.xl,
    paddingBottom: UI_SPACE.xl,
  },
  picture: { width: '100%', height: '100%' },
  words: { fontSize: 21, lineHeight: 30 },
  smallWords: { fontSize: 19, lineHeight: 27 },
  button: { margin: UI_SPACE.md },
});
