/*
 * Offers the tasks as a searchable grid of two columns. A tap hands a task to pick and marks it as
 * pending, to be settled by the sheet's buttons; a long press opens the text editor for that task
 * instead. The same text editor, without a task, is reached from the first tile or from the notice
 * for a search that found nothing. Tasks come from the editor's store, the search text is local.
 */
import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import type { Target } from '@/core/api';
import { foundTasks } from '@/core/task-search';
import { useT } from '@/core/texts/use-texts';
import { Icon, Loading, NoTaskFound, Sheet, TaskSearch, Text, UI_SPACE, useWindowSize } from '@/ui';
import { closeSheet, openTargetEditor, pick } from './choosing';
import type { PlanEditor } from './plan-editor';
import { SheetButtons } from './SheetButtons';
import { Tile, tiles } from './Tile';
import { useEditorState } from './use-plan-editor';

export function TaskSheet({ editor }: { editor: PlanEditor }) {
  const t = useT();
  const { height } = useWindowSize();
  const visible = useEditorState(editor, ({ sheet }) => sheet === 'task');
  // The height is a fixed share of the window, so the sheet keeps its size while a search shortens
  // the list, and the list, which fills what is left, has a bound to scroll in.
  return (
    <Sheet
      visible={visible}
      title={t('设置任务')}
      onClose={() => closeSheet(editor)}
      scrolls={false}
      height={height * 0.85}
      buttons={<SheetButtons editor={editor} />}
    >
      <Tasks editor={editor} />
    </Sheet>
  );
}

/** Each time that the sheet opens, the search begins anew. */
function Tasks({ editor }: { editor: PlanEditor }) {
  const tasks = useEditorState(editor, (state) => state.tasks);
  // Keep this state below the sheet. TaskSheet itself stays mounted while closed, so a search text
  // held there would still be present at the next opening.
  const [search, setSearch] = useState('');
  // Until the tasks are loaded an empty list is searched, and the footer shows that they are
  // loading.
  const found = foundTasks(tasks ?? [], search);
  const write = () => openTargetEditor(editor);
  // Without a search, a null put in front stands for the tile that makes a new task, so three
  // tasks give four tiles and the list is never empty. While searching the null is left out, and
  // the empty notice can appear. The null gets the key 'new', as it has no id.
  return (
    <>
      <TaskSearch value={search} onChange={setSearch} style={styles.search} />
      <FlatList
        data={search.trim() ? found : [null, ...found]}
        keyExtractor={(task) => String(task?.id ?? 'new')}
        renderItem={({ item }) =>
          item ? <Task editor={editor} task={item} /> : <NewTask onPress={write} />
        }
        numColumns={2}
        columnWrapperStyle={tiles.row}
        contentContainerStyle={tiles.list}
        ListEmptyComponent={<NoTaskFound onWrite={write} />}
        ListFooterComponent={tasks ? null : <Loading style={styles.loading} />}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.list}
      />
    </>
  );
}

function Task({ editor, task }: { editor: PlanEditor; task: Target }) {
  const t = useT();
  // Compares with the pending id and not with the form, so the mark moves before anything is
  // confirmed.
  const chosen = useEditorState(editor, ({ pendingId }) => pendingId === task.id);
  return (
    <Tile
      chosen={chosen}
      onPress={() => pick(editor, task.id)}
      onLongPress={() => openTargetEditor(editor, task)}
    >
      <Text bold={chosen} lines={3}>
        {task.target || t('任务')}
      </Text>
    </Tile>
  );
}

/**
 * Passes no chosen value, which makes Tile draw it as an action and not as one of the choices.
 */
function NewTask({ onPress }: { onPress: () => void }) {
  const t = useT();
  return (
    <Tile onPress={onPress} style={styles.new}>
      <Icon name="plus" />
      <Text bold centred>
        {t('新建任务')}
      </Text>
    </Tile>
  );
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: UI_SPACE.md, paddingBottom: UI_SPACE.sm },
  list: { flex: 1 },
  new: { alignItems: 'center', gap: 4 },
  loading: { height: 120 },
});
