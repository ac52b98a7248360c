/*
 * Lets the user choose how a plan repeats, writing each choice directly into the form. A fixed
 * repeat closes the dialog at once, while the custom one keeps it open and brings up the row of
 * weekdays with a button to finish. That row appears whenever the form's repeat is custom, also
 * when the dialog is opened again later.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Button, Dialog, Pressable, Text, UI_COLORS, UI_SPACE, useInk } from '@/ui';
import { closeSheet } from './choosing';
import { choose, type PlanEditor } from './plan-editor';
import { REPEATS, type Repeat } from './repeat';
import { useEditorState } from './use-plan-editor';

export function RepeatDialog({ editor }: { editor: PlanEditor }) {
  const t = useT();
  const visible = useEditorState(editor, ({ sheet }) => sheet === 'repeat');
  const isCustom = useEditorState(editor, ({ form }) => form.repeat === '自定义');
  const close = () => closeSheet(editor);
  const take = (repeat: Repeat) => {
    // The custom option returns before close, since its weekdays are still to be picked, and
    // leaves those picked earlier as they are.
    if (repeat === '自定义') return choose(editor, { repeat });
    // The fixed options empty customDays, so that no weekdays from an earlier custom choice stay
    // behind in the form.
    choose(editor, { repeat, customDays: [] });
    close();
  };
  return (
    <Dialog
      visible={visible}
      onClose={close}
      // Beside the button and not below the options, where a small phone would hide them.
      buttons={
        isCustom && (
          <>
            <Weekdays editor={editor} />
            <Button label={t('完成')} onPress={close} />
          </>
        )
      }
    >
      {REPEATS.map((repeat) => (
        <Pressable key={repeat} onPress={() => take(repeat)} style={styles.option}>
          <Text>{t(repeat)}</Text>
        </Pressable>
      ))}
    </Dialog>
  );
}

function Weekdays({ editor }: { editor: PlanEditor }) {
  const t = useT();
  const ink = useInk();
  const days = useEditorState(editor, ({ form }) => form.customDays);
  // Starts with Monday and is stored as position plus one: Monday is 1 and Sunday 7, unlike
  // Date.getDay, where Sunday is 0.
  const names = [t('一'), t('二'), t('三'), t('四'), t('五'), t('六'), t('热力图周日')];
  // Builds a new array each time and leaves the one in the store untouched. Days are added in the
  // order of tapping: with 1 and 3 chosen, a tap on 2 gives 1, 3, 2.
  const toggle = (day: number) =>
    choose(editor, {
      customDays: days.includes(day) ? days.filter((other) => other !== day) : [...days, day],
    });
  return (
    <View style={styles.days}>
      {names.map((name, i) => {
        const chosen = days.includes(i + 1);
        return (
          <Pressable
            key={name}
            role="checkbox"
            aria-checked={chosen}
            onPress={() => toggle(i + 1)}
            style={[styles.day, { backgroundColor: chosen ? UI_COLORS.accent : ink.quiet }]}
          >
            <Text kind="caption" bold lines={1} shrink={0.7}>
              {name}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * The seven days share the width evenly, which is why their names may shrink and keep to one line.
 */
const styles = StyleSheet.create({
  option: { minHeight: 44, justifyContent: 'center' },
  days: { flexDirection: 'row', gap: 4, paddingHorizontal: UI_SPACE.xs },
  day: {
    flex: 1,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
