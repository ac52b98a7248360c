/*
 * Shows the two steps of signing in with a code on one screen, first the account and then the
 * code, by phone or by e-mail. The flow object from createCodeSignIn holds what has been typed and
 * which step is current; the screen subscribes to it and passes it to the field and button
 * components. signInByCode connects that flow to the account API, and useLastPhone fills in and
 * saves the number around it.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { track } from '@/core/analytics';
import { loginByEmail, loginByMobile, sendSms } from '@/core/api/accounts';
import type { AuthRoutes } from '@/core/routes';
import { getLoginLocalePayload } from '@/core/settings/client-identity';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { useT } from '@/core/texts/use-texts';
import { buildSettings } from '@/platform/build-settings';
import { BackButton, TextButton, useBackKey } from '@/ui';
import { AccountButton, AccountFields } from './AccountStep';
import { CodeButton, CodeFields } from './CodeStep';
import { type CodeSignIn, createCodeSignIn } from './code-sign-in';
import { completeSignIn, leaveSignIn } from './complete-sign-in';
import { getFallbackLoginEnvironment, useLoginEnvironment } from './environment';
import { SignInStage } from './SignInStage';

/** Signs in with a code: first the account, then the code. */
export function LoginFormScreen({
  route,
  navigation,
}: NativeStackScreenProps<AuthRoutes, 'LoginForm'>) {
  const t = useT();
  const { mode, entry = 'direct' } = route.params;
  // The initializer runs once per mounted screen, so typed text and the current step survive
  // re-renders. The flow keeps the mode it was created with; switching between phone and e-mail
  // therefore replaces the route instead of changing the mode in place.
  const [signIn] = useState(() => signInByCode(route.params));
  const step = useStore(signIn.state, (state) => state.step);
  const { result } = useLoginEnvironment();
  const { methods } = result ?? getFallbackLoginEnvironment();

  useLastPhone(signIn, mode === 'phone');
  useEffect(() => {
    track('login_page_view', { screen: 'LoginForm', mode, entry });
  }, [mode, entry]);

  const goBack = () => (step === 'code' ? signIn.backToAccount() : navigation.goBack());
  // On the account step this yields false without doing anything itself; only the code step
  // handles the key, by going back to the account.
  useBackKey(() => step === 'code' && goBack());

  return (
    <SignInStage
      horizonIn={(height) => Math.min(height * 0.405, height - 455)}
      head={
        <>
          <BackButton variant="plain" onPress={goBack} />
          {(mode === 'phone' || methods.phone) && (
            <TextButton
              label={mode === 'phone' ? t('使用邮箱') : t('使用手机号')}
              onPress={() =>
                navigation.replace('LoginForm', { mode: mode === 'phone' ? 'email' : 'phone' })
              }
            />
          )}
        </>
      }
      bottom={step === 'code' ? <CodeButton signIn={signIn} /> : <AccountButton signIn={signIn} />}
    >
      {step === 'code' ? (
        <CodeFields mode={mode} signIn={signIn} />
      ) : (
        <AccountFields mode={mode} signIn={signIn} />
      )}
    </SignInStage>
  );
}

function signInByCode({ mode, entry = 'direct' }: AuthRoutes['LoginForm']) {
  const byPhone = mode === 'phone';
  return createCodeSignIn({
    mode,
    entry,
    smsSkipPhoneNumber: buildSettings.smsSkipPhoneNumber,
    now: Date.now,
    sendCode: (account) =>
      sendSms({ type: 1, ...(byPhone ? { mobile: account } : { email: account }) }),
    signIn(account, code, invite) {
      // An empty invite code spreads nothing, so the request has no inviteCode key at all.
      const body = { code, ...(invite && { inviteCode: invite }), ...getLoginLocalePayload() };
      return byPhone
        ? loginByMobile({ mobile: account, ...body })
        : loginByEmail({ email: account, ...body });
    },
    complete: completeSignIn,
    leave: leaveSignIn,
    track,
  });
}

const SAVE_MS = 300;

/** The last number is there again the next time, valid or not. */
function useLastPhone(signIn: CodeSignIn, byPhone: boolean) {
  // Trimmed, so that a space typed at either end does not restart the save below.
  const account = useStore(signIn.state, (state) => state.account.trim());

  useEffect(() => {
    if (!byPhone) return;
    // Cleared on unmount, so that a late answer from storage does not write into a form that is
    // gone.
    let open = true;
    getString(STORAGE_KEYS.lastLoginPhone)
      .then((phone) => {
        // Whoever types faster than the storage answers knows better.
        if (open && phone && !signIn.state.getState().account) signIn.setAccount(phone);
      })
      .catch(() => {});
    return () => {
      open = false;
    };
  }, [signIn, byPhone]);

  useEffect(() => {
    // An emptied field is not saved, so the previously stored number stays.
    if (!byPhone || !account) return;
    // Each change restarts the wait: with digits typed 100 ms apart, only the number as it stands
    // 300 ms after the last one is written. Leaving sooner drops that write.
    const timer = setTimeout(() => {
      setString(STORAGE_KEYS.lastLoginPhone, account).catch(() => {});
    }, SAVE_MS);
    return () => clearTimeout(timer);
  }, [byPhone, account]);
}
