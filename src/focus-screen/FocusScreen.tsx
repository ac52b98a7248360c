/*
 * Puts the focus screen together in layers: the surface for pokes, the ground with cards,
 * navigation and action bar, and last the sheets, the talk and the end dialogs, which lie on top
 * because they come later. Sizes come from useSeat, light from useFocusRoom, and one leaving is
 * shared by both cards and the action bar so that they go by the same plan. What the parts show
 * they read from the session themselves.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { focusEngine, handleBackPress, handlePokeTap, useFocusVisit } from '@/focus-engine';
import {
  BackButton,
  Ground,
  INK_AFTER,
  moves,
  PokeSurface,
  pokeRoom,
  UI_TINTS,
  useEntrance,
  useInsets,
  useLater,
  useRide,
  useSeat,
} from '@/ui';
import { ActionBar } from './ActionBar';
import { FocusDialogue } from './dialogue';
import { EndDialogs } from './EndDialogs';
import { HandOverButton } from './HandOverButton';
import { useLeaving } from './leaving';
import { MessageCard } from './MessageCard';
import { useSceneSound } from './scene-sound';
import { SoundSettingSheet } from './sound-sheet/SoundSettingSheet';
import { TaskCard } from './TaskCard';
import { TargetSettingSheet } from './task-sheet/TargetSettingSheet';
import { useFocusRoom } from './use-room';

/** Where people spend their time: one companion, one task, and one button that says what is next. */
export function FocusScreen({ route }: ScreenProps<'MakeProgress'>) {
  useFocusVisit(route);
  useSceneSound();
  const t = useT();
  const { top } = useInsets();
  const { cards, gap, companion, hill } = useSeat();
  const { here, light, dusk } = useFocusRoom();
  const { leaving, withdrawn } = useLeaving(here, dusk === 'dawn');
  // dusk reaches the ground at once, but the ink turns to 'lamp' by way of useLater, with a time
  // looked up for the present dusk. The two need not change in the same render.
  const dark = useLater(dusk === 'lamp', INK_AFTER[dusk]);
  const ride = useRide();
  const comes = useEntrance('card', CARDS_COME);
  const appears = useEntrance('arrive', { opacity: 0 });

  // The room reacts first, then the engine, whose answer goes back to the surface.
  const poke = () => {
    pokeRoom();
    return handlePokeTap(focusEngine);
  };

  // The scroll view starts TAIL above the cards and pads its content by as much: with cards at 300
  // it begins at 288 and the first card stands at 300, its tail unclipped. The hill as bottom
  // padding lets the last card scroll clear of the action bar.
  return (
    <View style={[styles.screen, withdrawn]}>
      <PokeSurface label={t('戳一戳')} onPoke={poke} style={[styles.hero, { height: cards }]} />
      <Ground is={dark ? 'lamp' : 'table'} dusk={dusk}>
        <Animated.View style={[styles.table, ride]}>
          <Animated.View style={[styles.table, comes]}>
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
              <MessageCard leaving={leaving} />
              <TaskCard leaving={leaving} />
            </ScrollView>
          </Animated.View>
        </Animated.View>
        <Animated.View
          style={[
            styles.navigation,
            { top: top + 7, opacity: here ? 1 : 0 },
            moves('leave', 'opacity'),
          ]}
        >
          <Animated.View style={appears}>
            <BackButton
              variant="plain"
              onPress={() => handleBackPress(focusEngine)}
              style={styles.back}
            />
          </Animated.View>
          <Animated.View style={appears}>
            <HandOverButton />
          </Animated.View>
        </Animated.View>
        <ActionBar light={light} leaving={leaving} />
      </Ground>
      <TargetSettingSheet />
      <SoundSettingSheet />
      <FocusDialogue route={route} />
      <EndDialogs />
    </View>
  );
}

const CARDS_COME = { opacity: 0, transform: [{ translateY: 18 }, { scale: 0.95 }] };
const TAIL = 12; // the card's tail points out of what scrolls

/**
 * 'box-none' lets touches through where a layer has no child. The table covers the whole ground,
 * and without it no poke would reach the surface beneath.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  hero: { position: 'absolute', top: 0, left: 0, right: 0 },
  table: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  cards: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  back: { backgroundColor: UI_TINTS.lampQuiet },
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
