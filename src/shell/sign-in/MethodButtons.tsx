/*
 * Draws the sign-in choices for a given environment: a main button with e-mail below it, and a row
 * of app icons with a divider. Both parts only report the chosen method through onChoose;
 * agreement, navigation and the busy list belong to the caller. Both are wrapped in Appearing,
 * which replays its fade when the environment changes.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getCurrentLanguage } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Button, FadeIn, Pressable, Text, UI_BUTTON, UI_COLORS, UI_SHADOW, UI_SPACE } from '@/ui';
import type { LoginEnvironment } from './environment';
import { type LoginMethod, primaryMethod } from './login-methods';
import { GoogleLogo, QQMark, WechatMark } from './marks';

/**
 * Shared by both exported components, so one busy list and one handler can serve the main buttons
 * and the app icons.
 */
interface Props {
  environment: LoginEnvironment;
  busy: LoginMethod[];
  onChoose: (method: LoginMethod) => void;
}

/** The next step in green, and e-mail for whoever has no number or no such account. */
export function MethodButtons({
  environment,
  codeOnly,
  busy,
  onChoose,
}: Props & { codeOnly: boolean }) {
  const t = useT();
  const primary = primaryMethod(environment);
  // Google has no entry because it gets its own button; the lookup below is reached only for the
  // other primary methods. With codeOnly the phone label promises a code instead of a general
  // phone sign-in.
  const labels = {
    phone: codeOnly ? t('手机号验证码登录') : t('手机号登录/注册'),
    email: t('邮箱登录/注册'),
  };
  return (
    <Appearing environment={environment}>
      {primary === 'google' ? (
        <GoogleButton busy={busy.includes('google')} onPress={() => onChoose('google')} />
      ) : (
        <Button
          label={labels[primary]}
          busy={busy.includes(primary)}
          onPress={() => onChoose(primary)}
        />
      )}
      {primary !== 'email' && (
        <Button kind="second" label={labels.email} onPress={() => onChoose('email')} />
      )}
    </Appearing>
  );
}

/**
 * Built on Pressable rather than Button to carry the logo, so it has to disable and dim itself
 * while busy.
 */
function GoogleButton({ busy, onPress }: { busy: boolean; onPress: () => void }) {
  const t = useT();
  return (
    <Pressable
      label={t('Google 登录')}
      disabled={busy}
      onPress={onPress}
      style={[styles.google, busy && styles.busy]}
    >
      <View style={styles.googleMark}>
        <GoogleLogo size={20} />
      </View>
      <Text kind="button">{t('使用 Google 继续')}</Text>
    </Pressable>
  );
}

/** Apps on this phone that know the person. */
export function OtherApps({ environment, busy, onChoose }: Props) {
  const t = useT();
  const { wechat, qq } = environment.methods;
  // With neither app there is nothing to separate, so the divider is left out as well.
  if (!wechat && !qq) return null;

  // A plain function returning an element, not a component: one defined here would be a new type
  // on each render and would remount its icon every time.
  const app = (method: 'wechat' | 'qq', label: string, mark: ReactNode) => (
    <Pressable
      label={label}
      disabled={busy.includes(method)}
      onPress={() => onChoose(method)}
      style={[styles.app, busy.includes(method) && styles.busy]}
    >
      {mark}
    </Pressable>
  );
  return (
    <Appearing environment={environment}>
      <View style={styles.apps}>
        {wechat && app('wechat', t('微信登录'), <WechatMark />)}
        {qq && app('qq', t('QQ登录'), <QQMark />)}
      </View>
      <View style={styles.divider}>
        <View style={styles.line} />
        <Text kind="caption" tone="secondary">
          {getCurrentLanguage().startsWith('zh') ? '或' : 'or'}
        </Text>
        <View style={styles.line} />
      </View>
    </Appearing>
  );
}

/** Fades in when something new has been found out. */
const Appearing = ({
  environment,
  children,
}: {
  /**
   * Source and update time form the key. A change in either remounts the content and starts the
   * fade again, while a re-render for busy or codeOnly keeps the key and does not flicker.
   */
  environment: LoginEnvironment;
  children: ReactNode;
}) => (
  <FadeIn key={`${environment.source}${environment.updatedAt}`} style={styles.area}>
    {children}
  </FadeIn>
);

const styles = StyleSheet.create({
  area: { gap: UI_SPACE.sm },
  apps: { flexDirection: 'row', justifyContent: 'center', gap: UI_SPACE.xl },
  app: {
    width: 52,
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  busy: { opacity: 0.45 },
  google: {
    height: UI_BUTTON.height,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: UI_SPACE.sm,
    borderRadius: UI_BUTTON.radius,
    backgroundColor: UI_COLORS.accent,
  },
  googleMark: { padding: 6, borderRadius: 16, backgroundColor: UI_COLORS.surface },
  divider: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.sm, marginHorizontal: 48 },
  line: { flex: 1, height: 1, backgroundColor: UI_COLORS.lineStrong },
});
