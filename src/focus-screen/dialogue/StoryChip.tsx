/*
 * Leads from the dialogue to the story-learning screen, by a labelled chip or, where room is
 * short, a bare icon. Pressing either closes the dialogue panel, then navigates with what the
 * session holds at that moment.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { navigate } from '@/core/navigation';
import { useT } from '@/core/texts/use-texts';
import { focusEngine, taskOf } from '@/focus-engine';
import { Chip, IconButton, useWindowSize } from '@/ui';
import { closeFocusDialoguePanel } from './panel';

interface StoryChipProps {
  /** It stands beside a name, which must stay readable on the narrowest phones. */
  besideName?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Leads to the companion's stories about what somebody works on. */
export function StoryChip({ besideName = false, style }: StoryChipProps) {
  const t = useT();
  const { width } = useWindowSize();
  const label = t('角色故事学');
  // Beside a name, a label of 11 characters shrinks to the icon at a width of 359 but not at 360;
  // one of 10 keeps the chip.
  if (besideName && width < 360 && label.length > SHORT) {
    return (
      <IconButton icon="book" label={label} ground="quiet" size={28} onPress={openStoryLearning} />
    );
  }
  return <Chip icon="book" label={label} onPress={openStoryLearning} style={style} />;
}

const SHORT = 10;

function openStoryLearning() {
  closeFocusDialoguePanel();
  const session = focusEngine.session.getState();
  const task = taskOf(session);
  // A task's target goes before the session's own.
  const { target, targetId } = task ?? session;
  navigate('StoryLearning', {
    agent: session.agent ?? {},
    target: target.trim() || undefined,
    targetId,
    taskId: task?.id ?? null,
    initialTab: 'story',
  });
}
