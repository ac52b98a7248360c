import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { focusEngine, handleBackPress, isWorking, useFocusVisit } from '@/focus-engine';
import { BackButton, Ground, useInsets, useWindowSize } from '@/ui';
import { ActionBar } from './ActionBar';
import { FocusDialogue } from './dialogue';
import { EndDialogs } from './EndDialogs';
import { MessageCard } from './MessageCard';
import { Room } from './Room';
import { useSceneSound } from './scene-sound';
import { SoundSettingSheet } from './sound-sheet/SoundSettingSheet';
import { stageOf } from './stage';
import { TaskCard } from './TaskCard';
import { TargetSettingSheet } from './task-sheet/TargetSettingSheet';
import { useLater } from './use-later';
import { useSession } from './use-session';

/** Where people spend their time: one companion, one task, and one button that says what is next. */
export function FocusScreen({ route }: ScreenProps<'MakeProgress'>) {
  useFocusVisit(route);
  useSceneSound();
  const [barHeight, setBarHeight] = useState(0);
  const { top } = useInsets();
  const { cards, gap } = stageOf(useWindowSize().height);
  const working = useSession(isWorking);
  const dark = useLater(working, INK_MS);

  return (
    <Room working={working}>
      <Ground is={dark ? 'lamp' : 'table'}>
        <ScrollView
          style={[styles.cards, { top: cards - TAIL }]}
          contentContainerStyle={{ paddingTop: TAIL, paddingBottom: barHeight, gap }}
          showsVerticalScrollIndicator={false}
        >
          <MessageCard />
          <TaskCard />
        </ScrollView>
        <View style={[styles.navigation, { top: top + 7 }]}>
          <BackButton onPress={() => handleBackPress(focusEngine)} />
        </View>
        <ActionBar working={working} onHeight={setBarHeight} />
      </Ground>
      <TargetSettingSheet />
      <SoundSettingSheet />
      <FocusDialogue route={route} />
      <EndDialogs />
    </Room>
  );
}

const TAIL = 12; // the card's tail points out of what scrolls

/** Words change their colour when the room is half dark, or they could not be read on the way. */
const INK_MS = 120;

const styles = StyleSheet.create({
  cards: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  navigation: { position: 'absolute', left: 16 },
});
