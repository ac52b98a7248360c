import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { focusEngine, handleBackPress, isWorking, useFocusVisit } from '@/focus-engine';
import { BackButton, Ground, useInsets } from '@/ui';
import { ActionBar } from './ActionBar';
import { FocusDialogue } from './dialogue';
import { EndDialogs } from './EndDialogs';
import { HandOverButton } from './HandOverButton';
import { MessageCard } from './MessageCard';
import { Room } from './Room';
import { useSceneSound } from './scene-sound';
import { SoundSettingSheet } from './sound-sheet/SoundSettingSheet';
import { TaskCard } from './TaskCard';
import { TargetSettingSheet } from './task-sheet/TargetSettingSheet';
import { useLater } from './use-later';
import { useSession } from './use-session';
import { seeHill, useStage } from './use-stage';

/** Where people spend their time: one companion, one task, and one button that says what is next. */
export function FocusScreen({ route }: ScreenProps<'MakeProgress'>) {
  useFocusVisit(route);
  useSceneSound();
  const { top } = useInsets();
  const { cards, gap, companion, hill } = useStage();
  const working = useSession(isWorking);
  const dark = useLater(working, INK_MS);

  return (
    <Room working={working}>
      <Ground is={dark ? 'lamp' : 'table'}>
        <ScrollView
          style={[styles.cards, { top: cards - TAIL }]}
          contentContainerStyle={{
            // Without a place for him the time comes first.
            flexDirection: companion ? 'column' : 'column-reverse',
            paddingTop: TAIL,
            paddingBottom: hill,
            gap,
          }}
          showsVerticalScrollIndicator={false}
        >
          <MessageCard />
          <TaskCard />
        </ScrollView>
        <View style={[styles.navigation, { top: top + 7 }]}>
          <BackButton onPress={() => handleBackPress(focusEngine)} />
          <HandOverButton />
        </View>
        <ActionBar working={working} onHeight={seeHill} />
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
  navigation: {
    position: 'absolute',
    left: 16,
    right: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
});
