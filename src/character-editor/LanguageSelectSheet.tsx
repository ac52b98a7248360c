/*
 * Offers the languages as a group of radio buttons and reports one uid. The choice is kept here
 * until it is confirmed; cancelling only calls `onClose`, and the next opening starts from `value`
 * again.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LanguageItem } from '@/core/settings/server-config';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Pressable, Sheet, Text, UI_COLORS, UI_RADIUS, UI_SPACE } from '@/ui';

interface LanguageSelectSheetProps {
  visible: boolean;
  languages: LanguageItem[];
  /** Empty counts as Chinese. */
  value: string;
  /** What the voice can speak; absent when that is everything. */
  selectableLanguageUids?: string[];
  onClose: () => void;
  onConfirm: (uid: string) => void;
}

export function LanguageSelectSheet({
  visible,
  languages,
  value,
  selectableLanguageUids,
  onClose,
  onConfirm,
}: LanguageSelectSheetProps) {
  const t = useT();
  const [chosen, setChosen] = useState(value || 'cn');

  // Each opening begins with what the companion speaks.
  const opening = visible ? value : null;
  // Null stands for closed, which keeps it apart from an empty `value`: opening with '' goes from
  // null to '' and sets the choice to 'cn'.
  const [opened, setOpened] = useState(opening);
  // Done while rendering, so the last choice doesn't flash up first. A `value` that changes while
  // the sheet is open also starts the choice anew.
  if (opened !== opening) {
    setOpened(opening);
    if (opening !== null) setChosen(opening || 'cn');
  }

  // With no languages given, Chinese alone is offered, under the same uid that an empty value
  // turns into.
  const options = languages.length ? languages : [{ uid: 'cn', name: t('汉语') }];
  return (
    <Sheet
      visible={visible}
      title={t('选择语种')}
      onClose={() => {}} // only its buttons say what was meant
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={onClose} />
          <Button label={t('确认')} onPress={() => onConfirm(chosen)} />
        </ButtonRow>
      }
    >
      <View role="radiogroup" style={styles.rows}>
        {options.map(({ uid, name }) => {
          // An absent list allows every language, but an empty one allows none. Languages that the
          // voice lacks stay visible, disabled and with a note.
          const speaks = selectableLanguageUids?.includes(uid) ?? true;
          return (
            <Pressable
              key={uid}
              role="radio"
              aria-checked={uid === chosen}
              disabled={!speaks}
              onPress={() => setChosen(uid)}
              style={[styles.row, uid === chosen && styles.chosen]}
            >
              <Text bold={uid === chosen} tone={speaks ? 'primary' : 'secondary'} lines={2}>
                {speaks ? name : t('{{var0}}（该声音不支持）', { var0: name })}
              </Text>
            </Pressable>
          );
        })}
      </View>
    </Sheet>
  );
}

/**
 * The chosen border is 2 wider on each side and the padding 2 less, so the words don't shift.
 */
const styles = StyleSheet.create({
  rows: { gap: UI_SPACE.xs },
  row: {
    minHeight: 56,
    justifyContent: 'center',
    paddingHorizontal: UI_SPACE.md,
    borderWidth: 1,
    borderColor: UI_COLORS.lineStrong,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
  },
  chosen: { borderWidth: 3, borderColor: UI_COLORS.accent, paddingHorizontal: UI_SPACE.md - 2 },
});
