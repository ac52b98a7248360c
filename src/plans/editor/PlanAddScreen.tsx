/*
 * Puts together the page on which a plan is added. One editor is made from the route's parameters
 * and handed to all rows, sheets and dialogs, which work together only through its store. It is
 * filled after the first render, the bottom button confirms it, and the callback given at its
 * creation leads back from the page.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import type { PlanRoutes } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { Button, FlatScreen } from '@/ui';
import { CompanionTip } from '../CompanionTip';
import { REMINDER } from '../display';
import { createPlanEditor } from './app-plan-editor';
import { CompanionSheet } from './CompanionSheet';
import { DateSheet } from './DateSheet';
import { fillPlanEditor } from './filling';
import { type EditorParams, openingType } from './form';
import { chosenCompanion, type PlanEditor } from './plan-editor';
import { ReminderDialog } from './ReminderDialog';
import { RepeatDialog } from './RepeatDialog';
import { WhatRows, WhenRows } from './rows';
import { confirm } from './save';
import { TaskSheet } from './TaskSheet';
import { TaskTextSheet } from './TaskTextSheet';
import { TimeSheet } from './TimeSheet';
import { useEditorState } from './use-plan-editor';

/** What, with whom, when: a few taps, and it stands in the week. */
export function PlanAddScreen({
  route,
  navigation,
}: NativeStackScreenProps<PlanRoutes, 'PlanAdd'>) {
  const t = useT();
  const params = route.params as EditorParams;
  // Made in a state initializer, so that one editor lasts as long as the page; a new one on each
  // render would lose what was entered.
  const [editor] = useState(() =>
    createPlanEditor(params, () => {
      // If another page has come to the front meanwhile, going back from here would be a step the
      // user did not ask for.
      if (navigation.isFocused()) navigation.goBack();
    }),
  );
  // Whatever fillPlanEditor returns is used by React as the cleanup of this effect, so it has to
  // be a function or nothing.
  useEffect(() => fillPlanEditor(editor), [editor]);
  const saving = useEditorState(editor, (state) => state.saving);

  // The sheets and dialogs are all mounted from the start. Each compares the one sheet value in
  // the store with its own name, so no two of them are open at once.
  return (
    <FlatScreen
      title={openingType(params) === REMINDER ? t('添加提醒') : t('添加待办')}
      bottom={<Button label={t('添加')} busy={saving} onPress={() => confirm(editor)} />}
    >
      <WhatRows editor={editor} />
      <WhenRows editor={editor} />
      <CompanionSheet editor={editor} />
      <TaskSheet editor={editor} />
      <TaskTextSheet editor={editor} />
      <ReminderDialog editor={editor} />
      <DateSheet editor={editor} />
      <TimeSheet editor={editor} />
      <RepeatDialog editor={editor} />
      <Tip editor={editor} />
    </FlatScreen>
  );
}

function Tip({ editor }: { editor: PlanEditor }) {
  const tip = useEditorState(editor, (state) => state.tip);
  // Nickname and avatar are picked one by one as plain values, and both are undefined while no
  // companion is found.
  const companion = useEditorState(editor, (state) => chosenCompanion(editor, state)?.nickname);
  const avatar = useEditorState(editor, (state) => chosenCompanion(editor, state)?.avatar);
  // The tip is emptied first, which takes it off the page, and only then does the editor leave. As
  // long as a tip is shown, leaving waits for its button.
  const close = () => {
    editor.state.setState({ tip: '' });
    editor.leave();
  };
  return (
    <CompanionTip text={tip} nickname={companion} avatar={avatar} onlyByButton onClose={close} />
  );
}
