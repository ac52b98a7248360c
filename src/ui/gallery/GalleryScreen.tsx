/*
 * Puts the stages below each other in one scroll view that stops at each of them.
 */
import type { ComponentType } from 'react';
import { ScrollView, View } from 'react-native';
import { useWindowSize } from '../window-size';
import { CalendarStage } from './CalendarStage';
import { DialogueStage } from './DialogueStage';
import { FormStage } from './FormStage';
import { HomeStage } from './HomeStage';
import { LampStage } from './LampStage';
import { ListStage } from './ListStage';
import { QuestionsStage } from './QuestionsStage';
import { ResultStage } from './ResultStage';
import { WaitingStage } from './WaitingStage';

/**
 * The order here is the order on the screen. The list is fixed, so the index can serve as the key.
 */
const stages: ComponentType[] = [
  HomeStage,
  LampStage,
  DialogueStage,
  ResultStage,
  FormStage,
  ListStage,
  QuestionsStage,
  WaitingStage,
  CalendarStage,
];

/** Every piece of the kit where it belongs: one small screen below the other. */
export function GalleryScreen() {
  // Paging stops at multiples of the scroll view's height, so each page is as high as the window.
  // Cutting the overflow keeps a stage out of its neighbour's page.
  const { height } = useWindowSize();
  return (
    <ScrollView pagingEnabled>
      {stages.map((Stage, i) => (
        <View key={i} style={{ height, overflow: 'hidden' }}>
          <Stage />
        </View>
      ))}
    </ScrollView>
  );
}
