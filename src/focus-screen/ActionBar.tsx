import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/use-texts';
import { focusEngine, handleMainButtonPress, mainButtonOf } from '@/focus-engine';
import { BottomHill, RoundButton, useLight } from '@/ui';
import { useSession } from './use-session';

export function ActionBar({ working }: { working: boolean }) {
  const t = useT();
  const daylight = useLight();
  const button = useSession(mainButtonOf);
  const countdown = useSession((session) => session.prepareCountdown);
  const label = {
    start: t('开始'),
    cancel: `${t('取消')} ${countdown}`,
    starting: t('加载中...'),
    giveup: t('放弃'),
    finish: t('结束'),
  }[button];
  return (
    <BottomHill light={working ? 'lamp' : daylight}>
      <View style={styles.actions}>
        <RoundButton
          label={label}
          quiet={button !== 'start'}
          disabled={button === 'starting'}
          onPress={() => handleMainButtonPress(focusEngine)}
        />
      </View>
    </BottomHill>
  );
}

const styles = StyleSheet.create({ actions: { alignItems: 'center' } });
