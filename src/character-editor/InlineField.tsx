/*
 * A labelled row whose input writes straight into the editor's texts: each keystroke goes through
 * `write`, and the value comes back from the state. The row keeps no draft. `fields` ties the
 * input to its name, so that other rows can bring it into sight.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Pressable, systemFont, Text, UI_COLORS, UI_SPACE } from '@/ui';
import { write } from './editor';
import type { CharacterTexts } from './form';
import { useEditor, useEditorState } from './use-editor';
import type { Fields } from './use-fields-in-sight';

interface InlineFieldProps {
  name: keyof CharacterTexts;
  label: string;
  /** Where the keyboard's own button leads. */
  next: keyof CharacterTexts;
  fields: Fields;
  optional?: boolean;
  /**
   * Only asks for another keyboard; the value stays a string and isn't checked here.
   */
  numeric?: boolean;
}

/** A row of a list in which one writes. */
export function InlineField({ name, label, next, fields, optional, numeric }: InlineFieldProps) {
  const t = useT();
  const editor = useEditor();
  const value = useEditorState(({ texts }) => texts[name]);
  // The label is a larger target for the finger. It is hidden from screen readers and the tab key
  // because the input already carries the same label. Submitting doesn't blur the input, so the
  // keyboard stays up while `show` moves on to the next field.
  return (
    <View style={styles.row}>
      <Pressable onPress={() => fields.show(name)} tabIndex={-1} aria-hidden style={styles.label}>
        <Text>{label}</Text>
      </Pressable>
      <TextInput
        {...fields.field(name)}
        aria-label={label}
        value={value}
        onChangeText={(text) => write(editor, name, text)}
        placeholder={optional ? t('请输入（选填）') : t('请输入')}
        placeholderTextColor={UI_COLORS.textSecondary}
        selectionColor={UI_COLORS.accent}
        inputMode={numeric ? 'decimal' : 'text'}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => fields.show(next)}
        style={[systemFont, styles.input, cutWithDots]}
      />
    </View>
  );
}

/** A phone does it by itself. */
const cutWithDots = { textOverflow: 'ellipsis' } as object;

const styles = StyleSheet.create({
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'stretch' },
  label: { justifyContent: 'center', maxWidth: '50%', paddingRight: UI_SPACE.sm },
  input: {
    flex: 1,
    minWidth: 0,
    paddingVertical: 0,
    textAlign: 'right',
    fontSize: 16,
    color: UI_COLORS.textPrimary,
  },
});
