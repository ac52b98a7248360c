import type { StyleProp, ViewStyle } from 'react-native';
import { navigate } from '@/core/navigation';
import { useT } from '@/core/use-texts';
import { focusEngine } from '@/focus-engine';
import { Chip } from '@/ui';
import { closeFocusDialoguePanel } from './panel';

/** Leads to the companion's stories about what somebody works on. */
export function StoryChip({ style }: { style?: StyleProp<ViewStyle> }) {
  const t = useT();
  return <Chip icon="book" label={t('角色故事学')} onPress={openStoryLearning} style={style} />;
}

function openStoryLearning() {
  closeFocusDialoguePanel();
  const { agent, activeTask, ...chosen } = focusEngine.session.getState();
  const { target, targetId } = activeTask ?? chosen;
  navigate('StoryLearning', {
    agent: agent ?? {},
    target: target.trim() || undefined,
    targetId,
    taskId: activeTask?.id ?? null,
    initialTab: 'story',
  });
}
