/*
 * Two cards for longer texts, one about the companion and one about the user, built on a common
 * card. The text lives in the editor's state, and each keystroke is passed on by `write`. The
 * brief can also be edited in a sheet, which the card opens by setting `sheet`; both work on the
 * same stored text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Card, systemFont, Text, TextButton, UI_COLORS, UI_SPACE } from '@/ui';
import { write } from './editor';
import { LIMITS } from './form';
import { useEditor, useEditorState } from './use-editor';
import type { Fields } from './use-fields-in-sight';

/** Who the companion is: what it says comes from here. */
export function PersonaCard({ fields }: { fields: Fields }) {
  const t = useT();
  const { state } = useEditor();
  return (
    <TextCard
      name="brief"
      title={t('TA 的设定')}
      right={<TextButton label={t('展开')} onPress={() => state.setState({ sheet: 'brief' })} />}
      placeholder={t('请输入')}
      height={110}
      fields={fields}
    />
  );
}

export function OwnSettingCard({ fields }: { fields: Fields }) {
  const t = useT();
  return (
    <TextCard
      name="userSetting"
      title={t('我的设定')}
      placeholder={t('比如：我是医学生，容易焦虑，希望 TA 监督我但不要太凶。')}
      height={88}
      fields={fields}
    />
  );
}

interface TextCardProps {
  /**
   * The name serves three purposes: it picks the text, its limit in `LIMITS` and the field to
   * bring into sight. A further name needs an entry in each.
   */
  name: 'brief' | 'userSetting';
  title: string;
  right?: ReactNode;
  placeholder: string;
  height: number;
  fields: Fields;
}

function TextCard({ name, title, right, placeholder, height, fields }: TextCardProps) {
  const editor = useEditor();
  const value = useEditorState(({ texts }) => texts[name]);
  // The input has a fixed height, so a long text doesn't push the rest of the form down.
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <Text>{title}</Text>
        {right}
      </View>
      <TextInput
        {...fields.field(name)}
        multiline
        aria-label={title}
        value={value}
        maxLength={LIMITS[name]}
        onChangeText={(text) => write(editor, name, text)}
        placeholder={placeholder}
        placeholderTextColor={UI_COLORS.textSecondary}
        selectionColor={UI_COLORS.accent}
        style={[systemFont, styles.input, { height }]}
      />
    </Card>
  );
}

/**
 * The least height of the head is the same with and without a button on the right.
 */
const styles = StyleSheet.create({
  card: { paddingTop: UI_SPACE.xxs },
  head: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  input: {
    paddingVertical: 0,
    fontSize: 16,
    lineHeight: 22,
    textAlignVertical: 'top',
    color: UI_COLORS.textPrimary,
  },
});
