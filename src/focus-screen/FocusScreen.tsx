import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { focusEngine, handleBackPress, useFocusVisit } from '@/focus-engine';
import { BackButton, Ground, useInsets, useWindowSize } from '@/ui';
import { ActionBar } from './ActionBar';
import { EndDialogs } from './EndDialogs';
import { MessageCard } from './MessageCard';
import { Room } from './Room';
import { stageOf } from './stage';
import { TaskCard } from './TaskCard';
import { TargetSettingSheet } from './task-sheet/TargetSettingSheet';
import { useSession } from './use-session';

/** Where people spend their time: one companion, one task, and one button that says what is next. */
export function FocusScreen({ route }: ScreenProps<'MakeProgress'>) {
  useFocusVisit(route);
  const working = useSession(({ preparing, running }) => preparing || running);
  const { height } = useWindowSize();
  const { top } = useInsets();
  const stage = stageOf(height);

  return (
    <Room working={working}>
      <Ground is={working ? 'lamp' : 'table'}>
        <ScrollView
          style={StyleSheet.absoluteFill}
          contentContainerStyle={{ paddingTop: stage.cards, paddingBottom: 160, gap: stage.gap }}
          showsVerticalScrollIndicator={false}
        >
          <MessageCard />
          <TaskCard />
        </ScrollView>
        <View style={[styles.bar, { top: top + 7 }]}>
          <BackButton onPress={() => handleBackPress(focusEngine)} />
        </View>
        <ActionBar working={working} />
      </Ground>
      <TargetSettingSheet />
      <EndDialogs />
    </Room>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 16 },
});
