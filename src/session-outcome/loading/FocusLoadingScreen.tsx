/*
 * Waits for the companion's first line and then gives way to the focus screen. On mount, and again
 * when the launch changes, it silences the voice player and has awaitOpeningLine ask until a line
 * comes, which goes on to MakeProgress with the route's params. An agent without an id, or one
 * that is gone, leads back with an alert. Meanwhile a timer of its own reminds people of the
 * network, without touching the asking.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useAuth } from '@/core/auth';
import { emitAgentDeleted } from '@/core/events';
import { voicePlayer } from '@/core/player';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { BackButton, showAlert, showToast, Text, useEntrance, useInsets } from '@/ui';
import { withOpeningLine } from './focus-params';
import { awaitOpeningLine } from './opening-line';
import { Seed } from './Seed';
import { APART_MS, Sprouts } from './Sprouts';
import { useLoadingRoom } from './use-loading-room';

/** A breath between choosing a companion and working beside it. */
export function FocusLoadingScreen({ route, navigation }: ScreenProps<'FocusLoading'>) {
  const t = useT();
  const { userId } = useAuth();
  const { agent, launchNonce, focusPlanLogId, focusPlanTargetId } = route.params;

  // An effect event sees the latest params and navigation without being a dependency itself. What
  // it returns is the effect's cleanup, so the asking stops on unmount and before another launch.
  const begin = useEffectEvent(() => {
    voicePlayer.stop();
    const turnBack = () => {
      showAlert(t('角色信息异常'));
      navigation.goBack();
    };
    // An id of 0 is not replaced by modelId, for ?? passes over null and undefined alone; it turns
    // back like a missing one.
    const id = agent.id ?? agent.modelId;
    if (!id) return turnBack();
    // A nonce that is missing, 0 or not a number gives way to the present time.
    const nonce = Number(launchNonce) || Date.now();
    // replace takes this screen off the stack, so going back from the session does not land here
    // and ask again.
    return awaitOpeningLine(
      agent,
      userId,
      (line) => navigation.replace('MakeProgress', withOpeningLine(route.params, nonce, line)),
      () => {
        emitAgentDeleted(id);
        turnBack();
      },
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them makes it another launch
  useEffect(() => begin(), [agent, launchNonce, focusPlanLogId, focusPlanTargetId, userId]);

  const [late, setLate] = useState(false);
  useEffect(() => {
    // It goes on asking by itself; people should know what it is waiting for.
    const timer = setInterval(() => {
      // Comes every 6 seconds and stays for 3; late remains true from the first time on.
      showToast(t('请检查网络后重试'), HINT_MS);
      setLate(true);
    }, PATIENCE_MS);
    return () => clearInterval(timer);
  }, [t]);
  const { top } = useInsets();
  const { cards, hill } = useLoadingRoom(agent);
  const words = useEntrance('sprout', { opacity: 0 }, APART_MS);
  return (
    <View style={styles.screen}>
      {/* An iPhone has no back key. */}
      {late && clientPlatform() === 'ios' && (
        <View style={[styles.back, { top: top + 7 }]}>
          <BackButton variant="plain" onPress={navigation.goBack} />
        </View>
      )}
      <View style={[styles.table, { top: cards }]}>
        <Sprouts />
        <Animated.View style={[styles.words, words]}>
          <Text kind="title" role="heading" centred>
            {t('加载中：正在建立通讯...')}
          </Text>
          <Text tone="secondary" centred>
            {t('我们相信每个小Zorbel都能带上自己的皇冠👑')}
          </Text>
        </Animated.View>
      </View>
      <Seed hill={hill} />
    </View>
  );
}

const PATIENCE_MS = 6000;
const HINT_MS = 3000;

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  back: { position: 'absolute', left: 16 },
  table: { position: 'absolute', left: 24, right: 24, gap: 20 },
  words: { gap: 8 },
});
