/*
 * Draws the rows of the plan editor: with whom and what, and when. The rows keep no state of their
 * own; they select values from the editor's store. A switch, segment or number writes straight
 * back through choose, while the other rows open a sheet. Which rows appear follows from typeOf,
 * so turning the switch swaps the focus rows for the to-do rows at once.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { portraitOf } from '@/core/companion-media';
import { shortDay } from '@/core/texts/short-day';
import { useT } from '@/core/texts/use-texts';
import {
  Avatar,
  ListCard,
  ListRow,
  Segmented,
  SwitchRow,
  systemFont,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useInk,
} from '@/ui';
import { REMINDER, TASK, TODO } from '../display';
import { openSheet } from './choosing';
import { typeOf } from './form';
import { choose, chosenCompanion, chosenTask, type PlanEditor } from './plan-editor';
import { useEditorState } from './use-plan-editor';

interface RowsProps {
  editor: PlanEditor;
}

/** With whom, and what. */
export function WhatRows({ editor }: RowsProps) {
  const t = useT();
  const form = useEditorState(editor, (state) => state.form);
  // Derived on each render instead of stored, so it cannot disagree with the switch.
  const type = typeOf(editor.params, form);
  // Selects the text and not the task: for a plan's own task that is not in the list, chosenTask
  // builds a new object on each call, whereas equal texts compare as equal.
  const task = useEditorState(editor, (state) => chosenTask(editor, state)?.target);
  // A reminder has a subject in place of task, switch and progress. No row here can turn it into
  // another type, because typeOf ignores the switch for it.
  if (type === REMINDER) {
    return (
      <ListCard>
        <CompanionRow editor={editor} />
        <ChoiceRow
          label={t('提醒内容')}
          value={form.remindSubject}
          missing={t('请输入提醒')}
          onPress={() => openSheet(editor, 'reminder')}
        />
      </ListCard>
    );
  }
  // Minutes and count are separate fields of the form, so what was typed in one survives while the
  // switch or the mode hides its row.
  return (
    <ListCard>
      <CompanionRow editor={editor} />
      <SwitchRow
        label={t('一起专注')}
        value={form.together}
        onChange={(together) => choose(editor, { together })}
      />
      <ChoiceRow
        label={t('任务')}
        value={task}
        missing={t('请选择任务')}
        onPress={() => openSheet(editor, 'task')}
      />
      {type === TASK && (
        <NumberRow
          label={t('目标专注')}
          value={form.focusTargetMinutes}
          placeholder="30"
          unit={t('分钟')}
          onChange={(focusTargetMinutes) => choose(editor, { focusTargetMinutes })}
        />
      )}
      {type === TODO && (
        <View style={styles.mode}>
          <Text>{t('完成方式')}</Text>
          <Segmented
            options={[
              { value: 'once', label: t('完成一次') },
              { value: 'quantity', label: t('累计次数') },
            ]}
            value={form.todoCompletionMode}
            onChange={(todoCompletionMode) => choose(editor, { todoCompletionMode })}
          />
        </View>
      )}
      {type === TODO && form.todoCompletionMode === 'quantity' && (
        <NumberRow
          label={t('目标次数')}
          value={form.todoTargetCount}
          placeholder="8"
          unit={t('次')}
          onChange={(todoTargetCount) => choose(editor, { todoTargetCount })}
        />
      )}
    </ListCard>
  );
}

/**
 * These rows need no `missing` text, since formOf gives date, time and repetition a value from the
 * start. The name of the repetition is itself the key that t looks up.
 */
export function WhenRows({ editor }: RowsProps) {
  const t = useT();
  const date = useEditorState(editor, ({ form }) => form.date);
  const time = useEditorState(editor, ({ form }) => form.time);
  const repeat = useEditorState(editor, ({ form }) => form.repeat);
  return (
    <ListCard>
      <ChoiceRow
        label={t('日期')}
        value={shortDay(date)}
        onPress={() => openSheet(editor, 'date')}
      />
      <ChoiceRow label={t('提醒时间')} value={time} onPress={() => openSheet(editor, 'time')} />
      <ChoiceRow label={t('重复')} value={t(repeat)} onPress={() => openSheet(editor, 'repeat')} />
    </ListCard>
  );
}

function CompanionRow({ editor }: RowsProps) {
  const t = useT();
  // Asked apart from the nickname, because a chosen companion may have none: chosenCompanion can
  // return a bare id while the list is not there. The row then shows the default name and not the
  // request to choose.
  const isChosen = useEditorState(editor, (state) => chosenCompanion(editor, state) !== null);
  // Nickname and avatar are selected one by one, since chosenCompanion may build a new object on
  // each call.
  const nickname = useEditorState(editor, (state) => chosenCompanion(editor, state)?.nickname);
  const avatar = useEditorState(editor, (state) => chosenCompanion(editor, state)?.avatar);
  // With || an empty nickname gets the default name too, and the portrait is looked up under that
  // same name.
  const name = nickname || t('小Zorbel');
  return (
    <ChoiceRow
      label={t('关联角色')}
      value={isChosen ? name : ''}
      missing={t('请选择')}
      picture={
        isChosen && (
          <Avatar
            name={name}
            picture={portraitOf({ nickname: name, avatar: avatar ?? undefined })}
            size={32}
          />
        )
      }
      onPress={() => openSheet(editor, 'companion')}
    />
  );
}

interface ChoiceRowProps {
  label: string;
  /**
   * An empty text counts as nothing chosen, just like undefined.
   */
  value?: string;
  /** Stands there while nothing is chosen. */
  missing?: string;
  picture?: ReactNode;
  onPress: () => void;
}

/**
 * The tone follows the value, so the `missing` text stands in the secondary colour. A picture of
 * false, as CompanionRow passes it without a choice, draws nothing.
 */
const ChoiceRow = ({ label, value, missing, picture, onPress }: ChoiceRowProps) => (
  <ListRow
    label={label}
    aside={
      <View style={styles.choice}>
        {picture}
        <Text tone={value ? 'primary' : 'secondary'} lines={1} style={styles.value}>
          {value || missing}
        </Text>
      </View>
    }
    onPress={onPress}
  />
);

interface NumberRowProps {
  label: string;
  value: string;
  placeholder: string;
  unit: string;
  /**
   * Receives the raw text on each change, an empty one included.
   */
  onChange: (value: string) => void;
}

/**
 * The text goes into the form unchecked, so the field can be emptied while somebody types.
 * inputMode only suggests a keyboard and filters nothing; ruleOf turns the text into a number
 * later. The placeholders 30 and 8 are the same values that an empty field then falls back to.
 */
function NumberRow({ label, value, placeholder, unit, onChange }: NumberRowProps) {
  const ink = useInk();
  return (
    <ListRow
      label={label}
      aside={
        <View style={styles.choice}>
          <TextInput
            aria-label={label}
            value={value}
            onChangeText={onChange}
            placeholder={placeholder}
            placeholderTextColor={ink.secondText}
            selectionColor={UI_COLORS.accent}
            inputMode="numeric"
            maxLength={4}
            selectTextOnFocus
            style={[systemFont, styles.number, { color: ink.text, backgroundColor: ink.quiet }]}
          />
          <Text tone="secondary">{unit}</Text>
        </View>
      }
    />
  );
}

/**
 * A long value shrinks inside a box of at most 65% of the width, which leaves room for the label.
 */
const styles = StyleSheet.create({
  choice: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.xs, maxWidth: '65%' },
  value: { flexShrink: 1 },
  mode: { gap: UI_SPACE.xs, paddingVertical: UI_SPACE.sm },
  number: {
    width: 72,
    height: 40,
    borderRadius: UI_RADIUS.md,
    paddingHorizontal: UI_SPACE.xs,
    fontSize: 16,
    textAlign: 'center',
  },
});
