import { useEffect, useEffectEvent, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { homePictures } from '@/assets/home';
import { useAuth } from '@/core/auth';
import { voicePlayer } from '@/core/player';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import {
  BackButton,
  lights,
  showAlert,
  showToast,
  Text,
  useInsets,
  useLight,
  useWindowSize,
} from '@/ui';
import { withOpeningLine } from './focus-params';
import { awaitOpeningLine } from './opening-line';

/** A breath between choosing a companion and working beside it. */
export function FocusLoadingScreen({ route, navigation }: ScreenProps<'FocusLoading'>) {
  const t = useT();
  const { userId } = useAuth();
  const { agent, launchNonce, focusPlanLogId, focusPlanTargetId } = route.params;

  const begin = useEffectEvent(() => {
    voicePlayer.stop();
    if (!(agent.id ?? agent.modelId)) {
      showAlert(t('角色信息异常'));
      navigation.goBack();
      return;
    }
    const nonce = Number(launchNonce) || Date.now();
    return awaitOpeningLine(agent, userId, (line) =>
      navigation.replace('MakeProgress', withOpeningLine(route.params, nonce, line)),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them makes it another launch
  useEffect(() => begin(), [agent, launchNonce, focusPlanLogId, focusPlanTargetId, userId]);

  const [late, setLate] = useState(false);
  useEffect(() => {
    // It goes on asking by itself; people should know what it is waiting for.
    const timer = setInterval(() => {
      showToast(t('请检查网络后重试'), HINT_MS);
      setLate(true);
    }, PATIENCE_MS);
    return () => clearInterval(timer);
  }, [t]);
  const { top } = useInsets();

  const { width, height } = useWindowSize();
  const wall = lights[useLight()].wall;
  const scale = Math.min(width / 375, height / 812, 1.14);
  return (
    <View style={[styles.screen, { backgroundColor: wall }]}>
      {/* An iPhone has no back key. */}
      {late && clientPlatform() === 'ios' && (
        <View style={[styles.back, { top: top + 7 }]}>
          <BackButton onPress={navigation.goBack} />
        </View>
      )}
      <Animated.View style={[styles.block, appearing, { paddingBottom: 64 * scale }]}>
        <Image
          source={homePictures.loading}
          style={{ width: 286 * scale, height: 124 * scale }}
          aria-hidden
        />
        <Text kind="title" role="heading" centred style={{ marginTop: 36 * scale }}>
          {t('加载中：正在建立通讯...')}
        </Text>
        <Text tone="secondary" centred style={{ marginTop: 16 * scale }}>
          {t('我们相信每个小Zorbel都能带上自己的皇冠👑')}
        </Text>
      </Animated.View>
    </View>
  );
}

const PATIENCE_MS = 6000;
const HINT_MS = 3000;

/** Most lines come so soon that words would only flash up. */
const appearing = {
  animationName: { from: { opacity: 0 } },
  animationDuration: 200,
  animationDelay: 300,
  animationFillMode: 'backwards',
} as const;

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', paddingHorizontal: 24 },
  back: { position: 'absolute', left: 16 },
  block: { alignItems: 'center' },
});
