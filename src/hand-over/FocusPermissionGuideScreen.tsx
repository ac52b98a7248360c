import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { useStore } from 'zustand';
import type { ScreenProps } from '@/core/routes';
import * as storage from '@/core/storage';
import { t } from '@/core/texts';
import { useT } from '@/core/use-texts';
import { appState } from '@/platform/app-state';
import { focusModeBridge } from '@/platform/focus-mode-bridge';
import { Button, ButtonRow, FlatScreen, showToast, Text, useBackKey } from '@/ui';
import { GuideIntro } from './GuideIntro';
import { GuideSteps } from './GuideSteps';
import { takeWayBack } from './guide-return';
import { createGuideWalk, showsIntro } from './guide-walk';
import { getNextStep } from './permission-steps';

const TOAST_MS = 1500;

const newWalk = () =>
  createGuideWalk({
    phone: focusModeBridge,
    appState,
    storage,
    now: Date.now,
    toast: (news) => showToast(t(news), TOAST_MS),
  });

/** Android lets apps be restricted only by who has been through several of its settings pages. */
export function FocusPermissionGuideScreen({ navigation }: ScreenProps<'FocusPermissionGuide'>) {
  const t = useT();
  const [walk] = useState(newWalk);
  useFocusEffect(walk.enter);
  const intro = useStore(walk.guide, showsIntro);
  const done = useStore(walk.guide, ({ status }) => !getNextStep(status));

  async function leave() {
    const way = await takeWayBack();
    const { routes, index } = navigation.getState();
    if (way && routes[index - 1]?.name !== 'MakeProgress') navigation.replace('MakeProgress', way);
    else navigation.goBack();
  }
  useBackKey(() => void leave());

  const introButtons = (
    <ButtonRow>
      <Button kind="second" label={t('取消')} onPress={leave} />
      <Button label={t('确定')} onPress={walk.begin} />
    </ButtonRow>
  );
  return (
    <FlatScreen
      title={t('开始使用深度专注')}
      onBack={leave}
      bottom={intro ? introButtons : done && <Button label={t('完成')} onPress={leave} />}
    >
      <Text tone="secondary">{t('深度专注模式能够帮助你保持专注，避免分心。')}</Text>
      {intro ? <GuideIntro /> : <GuideSteps walk={walk} />}
    </FlatScreen>
  );
}
