/*
 * Draws one square of the task list: a task to be picked, or the place for a new one when there is
 * no task. A task's card changes into edit and remove actions while the choice's actionsOf holds
 * its id; since that is a single id, opening one card's actions closes another's.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import {
  Icon,
  IconButton,
  Pressable,
  showFailure,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SHADOW,
} from '@/ui';
import { TileActions } from '../TileActions';
import { useTileSide } from '../tiles';
import type { OpenTaskChoice, Task } from './task-choice';

interface TaskCellProps {
  /** Without one it is the place where a new one is written. */
  task: Task | null;
  opened: OpenTaskChoice;
  onWrite: () => void;
  onEdit: () => void;
}

export function TaskCell({ task, opened, onWrite, onEdit }: TaskCellProps) {
  const t = useT();
  const side = useTileSide();
  const square = { width: side, height: side };
  if (task)
    return (
      <View style={square}>
        <TaskCard task={task} opened={opened} onEdit={onEdit} />
      </View>
    );
  return (
    <Pressable onPress={onWrite} style={[square, styles.new]}>
      <Icon name="plus" />
      <Text bold centred>
        {t('新建任务')}
      </Text>
    </Pressable>
  );
}

type TaskCardProps = Omit<TaskCellProps, 'task' | 'onWrite'> & { task: Task };

function TaskCard({ task, opened, onEdit }: TaskCardProps) {
  const t = useT();
  const { choice, pick, remove } = opened;
  // Both selectors answer a boolean, so a card renders again when its own state changes and not at
  // each pick elsewhere.
  const chosen = useStore(choice, (state) => state.chosen.id === task.id);
  const open = useStore(choice, (state) => state.actionsOf === task.id);
  const show = (actionsOf: number | null) => choice.setState({ actionsOf });

  // The actions replace the card, so the task cannot be picked while they show. remove() may
  // reject, and the failure is told here.
  if (open) {
    return (
      <TileActions
        editLabel={t('编辑')}
        onEdit={onEdit}
        onRemove={() => remove(task).catch(showFailure(t('删除失败')))}
        onClose={() => show(null)}
      />
    );
  }
  // The menu button lies beside the card and above it, not inside it, so pressing it does not pick
  // the task.
  return (
    <>
      <Pressable
        role="radio"
        aria-checked={chosen}
        onPress={() => pick(task)}
        style={[styles.card, chosen && styles.chosen]}
      >
        <Text bold={chosen} lines={4} style={styles.words}>
          {task.target || t('任务')}
        </Text>
      </Pressable>
      <IconButton
        icon="more"
        label={t('更多操作')}
        size={28}
        onPress={() => show(task.id)}
        style={styles.menu}
      />
    </>
  );
}

/**
 * The card has a border in its own colour from the start, so being chosen recolours it without
 * moving the text.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    padding: 8,
    paddingBottom: 0,
    borderWidth: 2,
    borderColor: UI_COLORS.surface,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.sm,
  },
  chosen: { borderColor: UI_COLORS.accent },
  words: { fontSize: 13, lineHeight: 17 },
  menu: { position: 'absolute', right: 4, bottom: 0 },
  new: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
});
