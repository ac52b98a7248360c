/*
 * Takes down how the user is right now, in their own words, to have the steps adjusted to it. It
 * begins as a mere text button and, once tapped, is a field with a button for as long as it stays
 * mounted.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { cutText } from '@/core/cut-text';
import { useT } from '@/core/texts/use-texts';
import { Button, Field, Text, TextButton } from '@/ui';

const LONGEST = 120;

interface Props {
  placeholder: string;
  disabled: boolean;
  onAdjust: (state: string) => void;
}

/** "Still in bed": steps that fit how somebody is right now. */
export function Calibration({ placeholder, disabled, onAdjust }: Props) {
  const t = useT();
  const [open, setOpen] = useState(false);
  const [state, setState] = useState('');
  if (!open) {
    return <TextButton label={t('输入现况校准')} tone="secondary" onPress={() => setOpen(true)} />;
  }
  const adjust = () => {
    Keyboard.dismiss();
    // `state` keeps its old value until the next render, so `onAdjust` can't rely on this call and
    // trims for itself; ' tired ' goes out as 'tired'.
    setState(state.trim());
    onAdjust(state.trim());
  };
  return (
    <View style={styles.block}>
      <View>
        <Text kind="title">{t('当前状态（可选）')}</Text>
        <Text tone="secondary">{t('当前状态会帮助Ta把步骤调准')}</Text>
      </View>
      <Field
        label={t('当前状态（可选）')}
        labelHidden
        placeholder={placeholder}
        ground="quiet"
        multiline
        value={state}
        onChangeText={(text) => setState(cutText(text, LONGEST))}
      />
      <Button
        kind="second"
        label={t('按当前状态调整步骤')}
        disabled={disabled || !state.trim()}
        onPress={adjust}
      />
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: 12, paddingTop: 8 } });
