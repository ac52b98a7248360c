/*
 * Draws the step in which the code is typed, with a countdown until another one can be requested.
 * What looks like a row of cells is only a picture of the code in the store; a single invisible
 * text input over it takes the typing and writes through setCode. The button and the submit key
 * both call submit. The countdown is derived from the resendAt time in the store, so no remaining
 * seconds are stored.
 */
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useStore } from 'zustand';
import { getCurrentLanguage } from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Button, Text, TextButton, UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE } from '@/ui';
import { type AccountMode, formatPhoneForDisplay } from './account';
import { CODE_LENGTH, type CodeSignIn } from './code-sign-in';

export function CodeFields({ mode, signIn }: { mode: AccountMode; signIn: CodeSignIn }) {
  const t = useT();
  // Reads the whole state without a selector, so every change in the store redraws this step.
  const { account, code, problem, sending, resendAt } = useStore(signIn.state);
  const seconds = useSecondsUntil(resendAt);
  const shown = mode === 'phone' ? `+86 ${formatPhoneForDisplay(account)}` : account.trim();
  // The cell whose index equals the length of the code is marked as next: after two digits it is
  // the third, and with a full code none. The style for a problem comes last, so its colour wins.
  // Screen readers skip the cells and hear the input, whose label includes the problem.
  return (
    <>
      <View style={styles.words}>
        <Text kind="display" role="heading">
          {t('验证码')}
        </Text>
        <Text tone="secondary">
          {t('验证码已发送至')} {shown}
          {getCurrentLanguage().startsWith('zh') ? '。' : '.'}
        </Text>
      </View>
      <View>
        <View style={styles.cells} aria-hidden>
          {Array.from({ length: CODE_LENGTH }, (_, i) => (
            <View
              key={i}
              style={[styles.cell, i === code.length && styles.next, !!problem && styles.wrong]}
            >
              <Text kind="display">{code[i] ?? ''}</Text>
            </View>
          ))}
        </View>
        <TextInput
          aria-label={problem ? `${t('验证码')}, ${problem}` : t('验证码')}
          value={code}
          onChangeText={signIn.setCode}
          onSubmitEditing={signIn.submit}
          inputMode="numeric"
          autoComplete="off"
          maxLength={2 * CODE_LENGTH} // a second code may be typed or pasted behind a wrong one
          autoFocus
          caretHidden
          contextMenuHidden
          style={styles.input}
        />
        {problem !== '' && (
          <Text kind="caption" tone="danger" aria-live="polite" style={styles.problem}>
            {problem}
          </Text>
        )}
      </View>
      <View style={styles.resend}>
        <Text tone="secondary">{seconds > 0 ? `${seconds}s` : ''}</Text>
        <TextButton
          label={t('获取')}
          disabled={seconds > 0 || sending}
          onPress={signIn.requestCode}
        />
      </View>
    </>
  );
}

/**
 * Selects only submitting, so typing digits does not redraw the button.
 */
export function CodeButton({ signIn }: { signIn: CodeSignIn }) {
  const t = useT();
  const submitting = useStore(signIn.state, (state) => state.submitting);
  return <Button label={t('登录/注册')} busy={submitting} onPress={signIn.submit} />;
}

/**
 * Takes a time in milliseconds and gives the whole seconds left, redrawing its component as they
 * pass.
 */
function useSecondsUntil(time: number) {
  const [now, setNow] = useState(Date.now);
  // Before anything is drawn, or the next wait would begin where the last look was: at "240s".
  useLayoutEffect(() => {
    setNow(Date.now());
    // Two looks a second keep the shown number close to the clock, even when a tick comes late. A
    // time already past ends the timer at its first tick.
    const timer = setInterval(() => {
      setNow(Date.now());
      if (Date.now() >= time) clearInterval(timer);
    }, 500);
    return () => clearInterval(timer);
  }, [time]);
  // Rounding up keeps a started second visible: 1200 ms left show as 2, and 0 appears only once
  // the time is reached. A time in the past gives 0, not a negative number.
  return Math.max(0, Math.ceil((time - now) / 1000));
}

/**
 * Each cell has its border from the start, transparent at first, so marking one changes a colour
 * and moves nothing.
 */
const styles = StyleSheet.create({
  words: { paddingHorizontal: 8, gap: 4 },
  cells: { flexDirection: 'row', gap: UI_SPACE.xs },
  cell: {
    flex: 1,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: UI_RADIUS.md,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  next: { borderColor: UI_COLORS.accent },
  wrong: { borderColor: UI_COLORS.danger },
  problem: { marginTop: 6, marginLeft: UI_SPACE.xs },
  // Lies over the cells, so that a tap on them brings the keyboard.
  input: { ...StyleSheet.absoluteFill, opacity: 0 },
  resend: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
  },
});
