/*
 * Lists the app's settings and leads on to the screens behind them. The two switches start from a
 * default and take over the stored value once it has been read. Some rows depend on the platform
 * or on the native modules present, and the debugging rows appear only after taps on an unseen
 * area over the title, for as long as this screen stays mounted.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { signOut, useAuth } from '@/core/auth';
import { SUPPORT_MAIL } from '@/core/hosted-pages';
import { navigate, resetTo } from '@/core/navigation';
import { getJson, STORAGE_KEYS, setJson } from '@/core/storage';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { clientPlatform } from '@/platform/client-platform';
import { focusModeBridge } from '@/platform/focus-mode-bridge';
import { openUrl } from '@/platform/open-url';
import { pushModule } from '@/platform/push-module';
import { FlatScreen, ListCard, showAlert, useInsets } from '@/ui';
import { switchPush } from './push-switch';
import { SettingRow, SettingSwitch } from './SettingRow';
import { countSecretTaps } from './secret-taps';
import { showPushReport } from './show-push-report';

/** How the app should be. */
export function SettingsScreen() {
  const t = useT();
  const ownText = useOwnText();
  const { token, user } = useAuth();
  const [revealed, setRevealed] = useState(false);
  // Without a stored answer, push counts as on and debugging as off.
  const [push, setPush] = useStoredSwitch(STORAGE_KEYS.pushEnabled, true);
  const [debug, setDebug] = useStoredSwitch(STORAGE_KEYS.debugEnabled, false);

  // The switch moves at once and does not wait for switchPush, whose failure leaves it where the
  // user put it.
  const changePush = (on: boolean) => {
    setPush(on);
    switchPush(on).catch(() => {});
  };
  const changeDebug = (on: boolean) => {
    setDebug(on);
    setJson(STORAGE_KEYS.debugEnabled, on).catch(() => {});
  };
  const write = () => openUrl(`mailto:${SUPPORT_MAIL}`).catch(() => showAlert(t('无法打开邮箱')));
  // The failure is caught before resetTo, so a sign-out that goes wrong cannot hold the user on
  // this screen.
  const leave = async () => {
    await signOut().catch(() => {}); // signed out all the same
    resetTo('Main');
  };
  const askToLeave = () =>
    showAlert(t('退出登录'), t('确定退出登录吗？'), [
      { text: t('取消'), style: 'cancel' },
      { text: t('退出'), style: 'destructive', onPress: leave },
    ]);

  // An id that is missing or 0 shows as '-'. Without a token the AI key row leads to Auth instead.
  // The tap area is unmounted once it has done its work, which gives the title's place back to the
  // screen below.
  return (
    <View style={styles.screen}>
      <FlatScreen title={t('设置')}>
        <ListCard>
          <SettingRow label="UID" value={String(user?.id || '-')} />
          <SettingRow
            label={ownText('AI Key 配置')}
            onPress={() => navigate(token ? 'AiKeyConfig' : 'Auth')}
          />
          {pushModule.parts() && (
            <SettingSwitch label={t('消息推送')} value={push} onChange={changePush} />
          )}
          {revealed && <SettingSwitch label={t('调试模式')} value={debug} onChange={changeDebug} />}
          {revealed && (
            <SettingRow
              label={t('推送调试')}
              value={t('查看token/绑定')}
              onPress={() => void showPushReport(push).catch(() => {})}
            />
          )}
          <SettingRow label={t('桌宠')} onPress={() => navigate('DesktopPet')} />
          <SettingRow label={t('账号安全')} onPress={() => navigate('AccountSecurity')} />
          {clientPlatform() === 'android' && focusModeBridge.hasFocusModule() && (
            <SettingRow label={t('权限管理')} onPress={() => navigate('FocusPermissionGuide')} />
          )}
          <SettingRow label={t('关于我们')} onPress={() => navigate('AboutUs')} />
          <SettingRow label={t('联系客服')} value={SUPPORT_MAIL} onPress={write} />
          <SettingRow label={t('退出登录')} onPress={askToLeave} />
        </ListCard>
      </FlatScreen>
      {!revealed && <SecretTaps onReveal={() => setRevealed(true)} />}
    </View>
  );
}

/** Lies over the title. */
function SecretTaps({ onReveal }: { onReveal: () => void }) {
  const { top } = useInsets();
  // The initialiser makes one counter for each mount; called at every render, it would hand out a
  // new one and lose the taps so far. The first onReveal is kept for good, which does no harm as
  // it only sets state.
  const [tap] = useState(() => countSecretTaps(onReveal));
  return (
    <Pressable
      aria-hidden
      tabIndex={-1}
      onPress={() => tap(Date.now())}
      style={[styles.title, { top }]}
    />
  );
}

/** As it was left; what cannot be read stays as it is by default. */
function useStoredSwitch(key: string, byDefault: boolean) {
  const [on, setOn] = useState(byDefault);
  // Only a stored boolean is accepted; anything else leaves the default, which is also what shows
  // until the read is done.
  useEffect(() => {
    getJson(key).then(
      (stored) => typeof stored === 'boolean' && setOn(stored),
      () => {},
    );
  }, [key]);
  return [on, setOn] as const;
}

/**
 * The zIndex lifts the tap area above the screen, and the 64 at either side leaves the header's
 * ends free for their own presses.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  title: { position: 'absolute', zIndex: 2, left: 64, right: 64, height: 56 },
});
