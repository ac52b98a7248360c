import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/use-texts';
import { BottomHill, Button, CompanionCard, Place, Text, useWindowSize, Zorbel } from '@/ui';

export function FocusResultScreen({ route, navigation }: ScreenProps<'FocusResult'>) {
  const t = useT();
  const { width, height } = useWindowSize();
  const { agent, success, target, message, returnToHomeOnDone } = route.params;
  const horizon = height * 0.345;
  const leave = () => {
    if (!returnToHomeOnDone && navigation.canGoBack()) navigation.goBack();
    else navigation.reset({ index: 0, routes: [{ name: 'Main' }] });
  };
  return (
    <Place
      width={width}
      height={height}
      light="noon"
      horizon={horizon}
      vine={12}
      blossoms={success}
    >
      <Zorbel
        mood={success ? 'confettiHappy' : 'softSmile'}
        size={height * 0.28}
        at={{ x: width / 2, y: horizon + 36 }}
      />
      <View style={[styles.words, { marginTop: horizon + 49 }]}>
        <CompanionCard name={agent.nickname ?? t('你的角色')} words={message} />
        <Text kind="display" role="heading">
          {success ? t('目标达成！') : t('任务未达成')}
        </Text>
        <Text tone="secondary">{target}</Text>
      </View>
      <BottomHill light="noon">
        <Button label={success ? t('完成') : t('下次一定')} onPress={leave} />
      </BottomHill>
    </Place>
  );
}

const styles = StyleSheet.create({ words: { paddingHorizontal: 16, gap: 16 } });
