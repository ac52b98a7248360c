/*
 * Leads the user through the settings needed before apps can be restricted, first with an intro
 * and then with the steps. The walk holds the state, from which the page, the content and the
 * bottom button are derived. The buttons, the header and the back key all leave through the same
 * function, which looks up the way back first. On platforms other than Android the screen closes
 * itself.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { goBack, resetTo } from '@/core/navigation';
import type { ScreenProps } from '@/core/routes';
import * as storage from '@/core/storage';
import { t } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { appState } from '@/platform/app-state';
import { clientPlatform } from '@/platform/client-platform';
import { focusModeBridge } from '@/platform/focus-mode-bridge';
import { Button, ButtonRow, FlatScreen, showToast, Text, useBackKey } from '@/ui';
import { GuideIntro } from './GuideIntro';
import { GuideSteps } from './GuideSteps';
import { forgetGuide, takeWayBack } from './guide-return';
import { createGuideWalk, pageOf } from './guide-walk';
import { getNextStep } from './permission-steps';

const TOAST_MS = 1500;

/**
 * Passed to useState as a function, so each mounted screen gets one walk and keeps it.
 */
const newWalk = () =>
  createGuideWalk({
    phone: focusModeBridge,
    appState,
    storage,
    now: Date.now,
    // Translated only when the toast is shown, so it is in the language of that moment.
    toast: (news) => showToast(t(news), TOAST_MS),
  });

/** Android lets apps be restricted only by who has been through several of its settings pages. */
export function FocusPermissionGuideScreen({ navigation }: ScreenProps<'FocusPermissionGuide'>) {
  const t = useT();
  const [walk] = useState(newWalk);
  // useFocusEffect runs again whenever its callback changes. walk.enter stays the same because the
  // walk does; an inline function would enter anew on each render.
  useFocusEffect(walk.enter);
  const page = useStore(walk.state, pageOf);
  // True when no step is left. As the selector gives a boolean, it causes a redraw only when that
  // answer flips.
  const allThere = useStore(walk.state, ({ status }) => !getNextStep(status));

  async function leave() {
    // Taken before navigating, because removing the screen forgets the guide. A failed read counts
    // as no way back, so the user can still leave.
    const way = await takeWayBack().catch(() => null);
    // A second tap must not close the screen below as well.
    if (!navigation.isFocused()) return;
    const { routes, index } = navigation.getState();
    // If MakeProgress already lies directly below, going back reaches it, and replacing would
    // stack a second one on top. With routes [Main, guide] and a way back, the guide is replaced
    // instead.
    if (way && routes[index - 1]?.name !== 'MakeProgress') navigation.replace('MakeProgress', way);
    else navigation.goBack();
  }
  useBackKey(() => void leave());

  // A link may lead away as well; only the system's own end of the app leaves the guide open.
  useEffect(
    () => navigation.addListener('beforeRemove', () => void forgetGuide().catch(() => {})),
    [navigation],
  );

  useEffect(() => {
    // If there is nothing to go back to, Main is opened, so that the user is not left on a guide
    // that does not apply.
    if (clientPlatform() !== 'android' && !goBack()) resetTo('Main');
  }, []);

  return (
    <FlatScreen
      title={t('开始使用深度专注')}
      onBack={leave}
      bottom={
        (page === 'intro' && (
          <ButtonRow>
            <Button kind="second" label={t('取消')} onPress={leave} />
            <Button label={t('确定')} onPress={walk.begin} />
          </ButtonRow>
        )) ||
        (page === 'steps' && (
          <Button
            label={allThere ? t('完成') : t('去设置')}
            onPress={allThere ? leave : walk.begin}
          />
        ))
      }
    >
      <Text tone="secondary">{t('深度专注模式能够帮助你保持专注，避免分心。')}</Text>
      {page === 'intro' && <GuideIntro />}
      {page === 'steps' && <GuideSteps walk={walk} />}
    </FlatScreen>
  );
}
