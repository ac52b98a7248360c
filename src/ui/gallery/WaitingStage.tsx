/*
 * Shows the notice for an empty list, and below it the loader in a box 160 high.
 */
import { View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Empty, FlatScreen, Loading } from '..';

export function WaitingStage() {
  const t = useT();
  return (
    <FlatScreen title={t('首页')} onBack={() => {}}>
      <Empty text={t('暂无内容')} />
      <View style={{ height: 160 }}>
        <Loading />
      </View>
    </FlatScreen>
  );
}
