/*
 * Draws the step of the sign-in that asks for a phone number or a mail address, and the button
 * below it with an optional invite code. The parts share no props but signIn: they read its
 * zustand store and call its methods, so what is typed in the fields is there when the button
 * calls goOn. The submit key of the keyboard calls the same goOn. Only the visibility of the
 * invite sheet is kept locally.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import {
  Button,
  ButtonRow,
  Field,
  Sheet,
  Text,
  TextButton,
  UI_COLORS,
  UI_RADIUS,
  UI_SHADOW,
  UI_SPACE,
} from '@/ui';
import { type AccountMode, normalizeInviteCode } from './account';
import type { CodeSignIn } from './code-sign-in';

/**
 * Both modes edit the same account text in the store; mode only chooses the wording and the kind
 * of field. Each value is selected by itself, so a change elsewhere in the store, such as sending,
 * does not redraw the fields.
 */
export function AccountFields({ mode, signIn }: { mode: AccountMode; signIn: CodeSignIn }) {
  const t = useT();
  const account = useStore(signIn.state, (state) => state.account);
  const problem = useStore(signIn.state, (state) => state.problem);
  // What both kinds of field have in common. The methods are passed on without their object, so
  // they must not rely on "this", and goOn is called with an event that it has to tolerate.
  const input = {
    value: account,
    error: problem,
    onChangeText: signIn.setAccount,
    onSubmitEditing: signIn.goOn,
    submitBehavior: 'submit' as const, // the keyboard stays for the code
  };
  // In phone mode the visible label stands outside the field, above the row of flag and number. It
  // is hidden from screen readers because the field carries the same label itself, which would
  // otherwise be read twice.
  return (
    <>
      <View style={styles.words}>
        <Text kind="display" role="heading">
          {mode === 'phone' ? t('输入手机号') : t('使用邮箱登录')}
        </Text>
        <Text tone="secondary">{t('我们会发送验证码，用于登录或创建账号。')}</Text>
      </View>
      {mode === 'phone' ? (
        <View>
          <Text kind="caption" bold aria-hidden style={styles.label}>
            {t('手机号')}
          </Text>
          <View style={styles.phone}>
            <View style={styles.country}>
              <ChineseFlag />
            </View>
            <Field
              {...input}
              label={t('手机号')}
              labelHidden
              left={
                <Text kind="title" aria-hidden>
                  +86
                </Text>
              }
              placeholder="131 2345 6789"
              inputMode="numeric"
              autoComplete="tel-national"
              maxLength={20}
              style={styles.number}
            />
          </View>
        </View>
      ) : (
        <Field
          {...input}
          label={t('邮箱')}
          placeholder="name@example.com"
          inputMode="email"
          autoComplete="email"
          autoCapitalize="none"
          autoCorrect={false}
          maxLength={254}
        />
      )}
    </>
  );
}

/**
 * Draws a five-pointed star as one closed line. It starts at the top and moves on by 4π/5, or 144
 * degrees, so each stroke skips a corner; the default fill rule also fills the middle. The cosine
 * is subtracted because y grows downwards in SVG. For star(5, 5, 3) the line starts at "M5 2" and
 * goes on to "L6.76 7.43".
 */
const star = (x: number, y: number, size: number) =>
  `M${x} ${y - size}${[1, 2, 3, 4]
    .map((point) => {
      const angle = (point * 4 * Math.PI) / 5;
      return `L${(x + size * Math.sin(angle)).toFixed(2)} ${(y - size * Math.cos(angle)).toFixed(2)}`;
    })
    .join('')}Z`;

/** Not every device has it among its letters. */
const ChineseFlag = () => (
  <Svg width={30} height={20} viewBox="0 0 30 20" aria-hidden>
    <Rect width={30} height={20} rx={3} fill="#DE2910" />
    <Path
      fill="#FFDE00"
      d={star(5, 5, 3) + star(10, 2, 1) + star(12, 4, 1) + star(12, 7, 1) + star(10, 9, 1)}
    />
  </Svg>
);

/**
 * The invite code goes into the store with each keystroke, after normalizeInviteCode. Closing the
 * sheet therefore has nothing to save, and both of its buttons and the submit key can share one
 * close.
 */
export function AccountButton({ signIn }: { signIn: CodeSignIn }) {
  const t = useT();
  const sending = useStore(signIn.state, (state) => state.sending);
  const inviteCode = useStore(signIn.state, (state) => state.inviteCode);
  // Says only whether the sheet is open; the code itself outlives it in the store and is there
  // again when the sheet is reopened.
  const [inviting, setInviting] = useState(false);
  const close = () => setInviting(false);
  return (
    <>
      <Button label={t('继续')} busy={sending} onPress={signIn.goOn} />
      <View style={styles.invite}>
        <Text tone="secondary">{inviteCode ? t('邀请码已填写') : t('有邀请码？')}</Text>
        <TextButton label={t('填写')} onPress={() => setInviting(true)} />
      </View>
      <Sheet
        visible={inviting}
        title={t('填写邀请码')}
        message={t('邀请码是选填项，可以之后再补。')}
        onClose={close}
        buttons={
          <ButtonRow>
            <Button kind="second" label={t('暂不填写')} onPress={close} />
            <Button label={t('确认')} onPress={close} />
          </ButtonRow>
        }
      >
        <Field
          label={t('填写邀请码')}
          labelHidden
          placeholder="ABCD2345"
          autoFocus
          autoCapitalize="characters"
          autoCorrect={false}
          autoComplete="off"
          maxLength={32}
          value={inviteCode}
          onChangeText={(text) => signIn.setInviteCode(normalizeInviteCode(text))}
          onSubmitEditing={close}
        />
      </Sheet>
    </>
  );
}

/**
 * The flag has a fixed width of 56, and the number takes what is left of the row.
 */
const styles = StyleSheet.create({
  words: { paddingHorizontal: 8, gap: 4 },
  phone: { flexDirection: 'row', gap: UI_SPACE.xs },
  label: { marginLeft: 8, marginBottom: 8 },
  country: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  number: { flex: 1 },
  invite: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
