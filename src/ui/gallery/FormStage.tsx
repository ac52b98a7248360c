/*
 * Shows a form for a phone number with a pretended request behind its button. The typed text is
 * kept in state, and both the error and the disabled button follow from it in each render, so they
 * can't disagree. `busy` is separate and belongs to the button alone.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import {
  BackButton,
  BottomHill,
  Button,
  Field,
  Place,
  Text,
  TextButton,
  useInsets,
  useWindowSize,
  Zorbel,
} from '..';

export function FormStage() {
  const t = useT();
  const { width, height } = useWindowSize();
  const { top } = useInsets();
  const [number, setNumber] = useState('');
  const [busy, setBusy] = useState(false);
  // An empty field shows no error, yet `!number` still disables the button. Digits and spaces
  // pass, so '131 2345' is accepted while '131-2345' brings up the message.
  const wrong = number !== '' && !/^[\d ]*$/.test(number);
  // In a window 800 high the horizon lies at 320, the figure has a size of 240 and stands at 358,
  // and the form gets a margin of 390.
  const horizon = height * 0.4;

  // Nothing leaves the device: the button is busy for 1.5 seconds and then free again, with the
  // number still in the field.
  const goOn = () => {
    setBusy(true);
    setTimeout(() => setBusy(false), 1500);
  };
  return (
    <Place width={width} height={height} light="evening" horizon={horizon} vine={1}>
      <Zorbel mood="waving" size={height * 0.3} at={{ x: width / 2, y: horizon + 38 }} />
      <View style={[styles.head, { top: top + 7 }]}>
        <BackButton variant="plain" onPress={() => {}} />
        <TextButton label={t('使用邮箱')} onPress={() => {}} />
      </View>
      <View style={[styles.form, { marginTop: horizon + 70 }]}>
        <View style={styles.words}>
          <Text kind="display" role="heading">
            {t('输入手机号')}
          </Text>
          <Text tone="secondary">{t('我们会发送验证码，用于登录或创建账号。')}</Text>
        </View>
        <Field
          label={t('手机号')}
          left={
            <Text kind="title" aria-hidden>
              +86
            </Text>
          }
          placeholder="131 2345 6789"
          inputMode="tel"
          value={number}
          onChangeText={setNumber}
          error={wrong ? t('请输入正确的手机号') : undefined}
        />
      </View>
      <BottomHill light="evening">
        <Button label={t('继续')} busy={busy} disabled={wrong || !number} onPress={goOn} />
      </BottomHill>
    </Place>
  );
}

/**
 * `head` is positioned over the scene, so its height doesn't shift the form.
 */
const styles = StyleSheet.create({
  head: {
    position: 'absolute',
    left: 12,
    right: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  form: { paddingHorizontal: 16, gap: 24 },
  words: { paddingHorizontal: 8, gap: 4 },
});
