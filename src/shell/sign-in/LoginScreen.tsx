/*
 * Lets a person choose a way to sign in, and holds the choice back until the agreement is
 * accepted. A tap goes through choose, which either runs the method or opens the dialog;
 * confirming there runs the method that was waiting. Phone sign-in may try one click first and
 * falls back to the code form, e-mail opens that form directly, and the other methods go to their
 * provider. The buttons appear once an environment is known, found or fallback.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { splash } from '@/assets/splash';
import { track } from '@/core/analytics';
import type { AuthRoutes, LoginFormEntry } from '@/core/routes';
import { getCurrentLanguage, inOneLine } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { BackButton, Button, ButtonRow, Dialog, useWindowSize } from '@/ui';
import { AgreementRow } from './AgreementRow';
import {
  getFallbackLoginEnvironment,
  type LoginEnvironment,
  useLoginEnvironment,
} from './environment';
import { type LoginMethod, phoneRoad } from './login-methods';
import { MethodButtons, OtherApps } from './MethodButtons';
import { signInByOneClick } from './one-click-sign-in';
import { signInByProvider } from './provider-sign-in';
import { SignInStage } from './SignInStage';

/** Offers the ways to sign in that this build and this device have. */
export function LoginScreen({ navigation }: NativeStackScreenProps<AuthRoutes, 'Login'>) {
  const t = useT();
  const environment = useShownEnvironment();
  const [agreed, setAgreed] = useState(false);
  // The method tapped before agreeing; while it is set, the dialog is visible.
  const [waiting, setWaiting] = useState<LoginMethod | null>(null);
  // A list, because different methods can be under way at the same time; each blocks only its own
  // button.
  const [busy, setBusy] = useState<LoginMethod[]>([]);
  // Once one click has proved unavailable, this goes into phoneRoad, which decides both the next
  // attempt and the label of the phone button.
  const [oneClickMissing, setOneClickMissing] = useState(false);

  useEffect(() => {
    track('login_page_view', { screen: 'Login', hasAgreementChecked: false });
  }, []);

  const openForm = (mode: 'phone' | 'email', entry: LoginFormEntry) =>
    navigation.navigate('LoginForm', { mode, entry });

  async function signInByPhone() {
    const road = phoneRoad(environment, oneClickMissing);
    if (road !== 'one_click') return openForm('phone', road);
    const end = await signInByOneClick(true);
    if (end === 'one_click_unavailable') setOneClickMissing(true);
    // The attempt takes time, so the form opens only if this screen is still in front. Any end but
    // 'done' leads there and is passed on as the form's entry.
    if (end !== 'done' && navigation.isFocused()) openForm('phone', end);
  }

  async function run(method: LoginMethod) {
    // E-mail only navigates, so it returns before it could be marked busy.
    if (method === 'email') return openForm('email', 'direct');
    if (busy.includes(method)) return;
    setBusy((others) => [...others, method]);
    await (method === 'phone' ? signInByPhone() : signInByProvider(method));
    // Takes out just its own method, leaving others that are still running. If the focus listener
    // has already emptied the list, this changes nothing.
    setBusy((others) => others.filter((other) => other !== method));
  }

  // An app that never answered must not lock its own button.
  useEffect(() => navigation.addListener('focus', () => setBusy([])), [navigation]);

  const choose = (method: LoginMethod) => (agreed ? run(method) : setWaiting(method));
  const confirm = () => {
    setAgreed(true);
    setWaiting(null);
    // Calls run, not choose: in this render agreed is still false, so choose would only open the
    // dialog again.
    if (waiting) run(waiting);
  };
  const cancel = () => setWaiting(null);

  return (
    <SignInStage
      horizonIn={(height) => Math.min(height * 0.505, height - 420)}
      head={
        <>
          {navigation.canGoBack() && <BackButton variant="plain" onPress={navigation.goBack} />}
          <Name />
        </>
      }
      bottom={
        <>
          {environment && (
            <MethodButtons
              environment={environment}
              codeOnly={phoneRoad(environment, oneClickMissing) !== 'one_click'}
              busy={busy}
              onChoose={choose}
            />
          )}
          <AgreementRow agreed={agreed} onChange={setAgreed} />
        </>
      }
    >
      {environment && <OtherApps environment={environment} busy={busy} onChoose={choose} />}
      <Dialog
        visible={waiting !== null}
        title={t('提示')}
        message={inOneLine(t('我已阅读并同意'), t('《用户协议》'), t('和'), t('《隐私条款》'))}
        onClose={cancel}
        buttons={
          <ButtonRow>
            <Button kind="second" label={t('取消')} onPress={cancel} />
            <Button label={t('确认')} onPress={confirm} />
          </ButtonRow>
        }
      />
    </SignInStage>
  );
}

/** Hangs above the window where the wall is high enough. */
function Name() {
  const { width, height } = useWindowSize();
  // At a width of 400 the limit is 523 + 300 = 823, so a window 800 high shows no name and one 850
  // high does.
  if (height < 523 + 0.75 * width) return null; // a wider window is also a higher one
  const chinese = getCurrentLanguage().startsWith('zh');
  return (
    <View style={styles.name}>
      <Image
        source={chinese ? splash.titleZh : splash.titleEn}
        style={chinese ? { width: 220, height: 76 } : { width: 208, height: 90 }}
        aria-label="Velmora"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  name: { position: 'absolute', top: 44, left: 0, right: 0, alignItems: 'center' },
});

const PATIENCE_MS = 1000;

/** Nothing at first; whoever waits for long is offered what every build can do. */
function useShownEnvironment() {
  const { result } = useLoginEnvironment();
  const [fallback, setFallback] = useState<LoginEnvironment | null>(null);
  useEffect(() => {
    // A result that arrives within the second cancels the timer through the cleanup, and the
    // fallback is never set.
    if (result) return;
    const timer = setTimeout(() => setFallback(getFallbackLoginEnvironment()), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [result]);
  // A late result still wins over a fallback that is already on screen.
  return result ?? fallback;
}
