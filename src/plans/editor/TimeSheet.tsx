/*
 * Sets a time with two wheels, one for hours and one for minutes. Turning them changes only
 * pendingTime in the editor's store; the shared buttons then confirm it or close the sheet.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Sheet, Text, TimeWheel, UI_SPACE } from '@/ui';
import { closeSheet } from './choosing';
import type { PlanEditor } from './plan-editor';
import { SheetButtons } from './SheetButtons';
import { useEditorState } from './use-plan-editor';

/**
 * Counts from 0 and leaves out the end: 24 gives the hours 0 to 23, and 60 the minutes 0 to 59.
 */
const upTo = (end: number) => Array.from({ length: end }, (_, i) => i);
const HOURS = upTo(24);
const MINUTES = upTo(60);

export function TimeSheet({ editor }: { editor: PlanEditor }) {
  const t = useT();
  const visible = useEditorState(editor, ({ sheet }) => sheet === 'time');
  const time = useEditorState(editor, ({ pendingTime }) => pendingTime);
  // The store merges only its top level, so pendingTime has to be spread by hand; otherwise
  // turning the hour would drop the minute. Starting from the latest state keeps a change the
  // other wheel has just made.
  const turn = (change: Partial<typeof time>) =>
    editor.state.setState(({ pendingTime }) => ({ pendingTime: { ...pendingTime, ...change } }));
  return (
    <Sheet
      visible={visible}
      title={t('提醒时间')}
      onClose={() => closeSheet(editor)}
      scrolls={false}
      buttons={<SheetButtons editor={editor} />}
    >
      <View style={styles.wheels}>
        <TimeWheel
          label={t('小时')}
          values={HOURS}
          value={time.hour}
          onChange={(hour) => turn({ hour })}
        />
        <Text kind="title" aria-hidden>
          :
        </Text>
        <TimeWheel
          label={t('分钟')}
          values={MINUTES}
          value={time.minute}
          onChange={(minute) => turn({ minute })}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  wheels: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.sm,
    paddingHorizontal: UI_SPACE.xl,
    paddingBottom: UI_SPACE.sm,
  },
});
