/*
 * Lets the next session be planned: its timer mode, its length and its task. The sheet opens a
 * task choice whose store holds the draft; the head and the cells write to it, and the buttons
 * confirm or cancel it. Content starts the choice with begin() and starts it again when the plan
 * in the session changes. A task is written or edited in a second sheet, and what that saves comes
 * back through take().
 */
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { foundTasks } from '@/core/task-search';
import { useT } from '@/core/texts/use-texts';
import { type FocusSession, focusEngine, getFocusDurationOptions } from '@/focus-engine';
import {
  Button,
  ButtonRow,
  Loading,
  NoTaskFound,
  Segmented,
  Sheet,
  TaskSearch,
  Text,
  UI_SPACE,
} from '@/ui';
import { useOpening } from '../use-opening';
import { useSession } from '../use-session';
import { DurationRuler } from './DurationRuler';
import { TaskCell } from './TaskCell';
import { TaskEditorSheet } from './TaskEditorSheet';
import { type OpenTaskChoice, openTaskChoice, type Task } from './task-choice';

/** What the next session is about, and how long it is to be. */
export function TargetSettingSheet() {
  const t = useT();
  const visible = useSession((session) => session.targetSheetVisible);
  const opened = useOpening(visible, () => openTaskChoice(focusEngine));
  // The sheet's own closing and the cancel button do the same; before a choice is opened there is
  // nothing to cancel.
  const close = () => opened?.cancel();
  return (
    <Sheet
      visible={visible}
      title={t('设置任务')}
      onClose={close}
      scrolls={false}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={close} />
          {opened && <ConfirmButton {...opened} />}
        </ButtonRow>
      }
    >
      {opened && <Content {...opened} />}
    </Sheet>
  );
}

/**
 * Reads confirming by itself, so a change of it does not render the whole sheet again.
 */
function ConfirmButton({ choice, confirm }: OpenTaskChoice) {
  const t = useT();
  const busy = useStore(choice, ({ confirming }) => confirming);
  return <Button label={t('确定')} busy={busy} onPress={confirm} />;
}

function Content(opened: OpenTaskChoice) {
  const { choice, begin, take } = opened;
  // A string compares by value, so other changes of the session, such as its elapsed seconds,
  // neither render this again nor restart begin.
  const plan = useSession(planOf);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the plan may change below the open sheet
  useEffect(begin, [begin, plan]);

  // null is closed; { task: null } is open for a new task. Each opening makes a new object, which
  // saved() relies on when it compares.
  const [editing, setEditing] = useState<{ task: Task | null } | null>(null);
  const isFirst = useStore(choice, (state) => state.isFirst);
  // Somebody without tasks gets the editor by itself, unless one is open by then; the cleanup
  // stops the timer if the sheet goes first.
  useEffect(() => {
    if (!isFirst) return;
    const timer = setTimeout(() => setEditing((now) => now ?? { task: null }), SHEET_IS_UP_MS);
    return () => clearTimeout(timer);
  }, [isFirst]);
  const [dragging, setDragging] = useState(false);
  const loading = useStore(choice, (state) => state.loading);
  const tasks = useStore(choice, (state) => state.tasks);
  const search = useStore(choice, (state) => state.search);
  const saved = (task: Task) => {
    take(task);
    // A slow one must not close the editor that was opened after it.
    setEditing((now) => (now === editing ? null : now));
  };
  const write = () => setEditing({ task: null });
  const found = foundTasks(tasks, search);
  // null is the cell for a new task. It is left out of a search, so that a search without a match
  // is empty and shows NoTaskFound.
  const cells = search.trim() ? found : [null, ...found];
  // The list is given no data while loading, so the empty component is what shows the spinner.
  return (
    <>
      <FlatList
        data={loading ? [] : cells}
        keyExtractor={(task) => String(task?.id ?? 'new')}
        renderItem={({ item: task }) => (
          <TaskCell
            task={task}
            opened={opened}
            onWrite={write}
            onEdit={() => setEditing({ task })}
          />
        )}
        numColumns={3}
        columnWrapperStyle={styles.row}
        ListHeaderComponent={<Head {...opened} onDrag={setDragging} />}
        ListEmptyComponent={
          loading ? <Loading style={styles.loading} /> : <NoTaskFound onWrite={write} />
        }
        scrollEnabled={!dragging}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.content}
      />
      <TaskEditorSheet editing={editing} onSaved={saved} onClose={() => setEditing(null)} />
    </>
  );
}

const SHEET_IS_UP_MS = 300; // two that rise at once can't be told apart

/** One value that is another whenever something of the plan is. */
const planOf = ({ target, targetId, targetPreview, targetVideo, ...plan }: FocusSession) =>
  [
    target,
    targetId,
    targetPreview,
    targetVideo,
    plan.durationMinutes,
    plan.timerMode,
    plan.debugEnabled,
  ].join('\n');

interface HeadProps extends OpenTaskChoice {
  onDrag: (dragging: boolean) => void;
}

function Head({ choice, onDrag }: HeadProps) {
  const t = useT();
  const debug = useSession((session) => session.debugEnabled);
  const planned = useSession((session) => session.durationMinutes);
  // As the ruler's key it mounts a new one when the plan changes; the ruler would otherwise keep
  // its first position.
  const plan = useSession(planOf);
  const timerMode = useStore(choice, (state) => state.timerMode);
  const search = useStore(choice, (state) => state.search);
  return (
    <View style={styles.head}>
      <Segmented
        options={[
          { value: 'down', label: t('倒计时') },
          { value: 'up', label: t('正计时') },
        ]}
        value={timerMode}
        onChange={(value) => choice.setState({ timerMode: value })}
      />
      <View style={styles.words}>
        <Text kind="title">{t('设置时长（分钟）')}</Text>
        <Text kind="caption" tone="secondary">
          {timerMode === 'down'
            ? t('达成标准：倒计时完成设置时长')
            : t('达成标准：正计时完成设置时长，之后继续计时，可随时结束')}
        </Text>
      </View>
      <View style={styles.wide}>
        <DurationRuler
          key={plan} // the choice begins anew with it
          options={getFocusDurationOptions(debug)}
          start={planned}
          onChange={(durationMinutes) => choice.setState({ durationMinutes })}
          onDrag={onDrag}
        />
      </View>
      <TaskSearch value={search} onChange={(text) => choice.setState({ search: text })} />
    </View>
  );
}

/**
 * The negative margin of wide takes back the padding of content, so the ruler spans the full width
 * it calculates with.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: UI_SPACE.md, gap: UI_SPACE.sm },
  row: { gap: UI_SPACE.sm },
  head: { gap: UI_SPACE.md, paddingBottom: 4 },
  words: { gap: 2, paddingHorizontal: UI_SPACE.xs },
  wide: { marginHorizontal: -UI_SPACE.md },
  loading: { minHeight: 224 },
});
