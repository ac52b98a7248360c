/*
 * Puts the learning screen together from its two tabs and swaps content, bottom bar and back
 * behaviour with them. One learning object is made for the place in the route and handed to all
 * parts, which talk to each other through its store. From the tab and the opened material the
 * screen derives which of three views is shown: story, list or detail. The rename dialog sits
 * beside the scroll view, so a change of view doesn't remount it.
 */
import { useEffect, useRef } from 'react';
import { RefreshControl, ScrollView } from 'react-native';
import { useAuth } from '@/core/auth';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { FlatScreen, Segmented, UI_COLORS, UI_SPACE } from '@/ui';
import { type Learning, placeOf } from './learning';
import { loadMaterials } from './lecture';
import { detailMaterial } from './lecture-state';
import { MaterialActions, MaterialDetail } from './MaterialDetail';
import { MaterialList } from './MaterialList';
import { RenameDialog } from './RenameDialog';
import { StoryActions, StoryTab } from './StoryTab';
import { storyStatus } from './story-state';
import { useLearning, useLearningState } from './use-learning';

/** Learning with the companion of the session: by a story, or from one's own material. */
export function StoryLearningScreen({ route, navigation }: ScreenProps<'StoryLearning'>) {
  const t = useT();
  const { userId } = useAuth();
  const place = placeOf(route.params, userId);
  // Without an initialTab in the route the screen begins with the story.
  const learning = useLearning(place, route.params.initialTab ?? 'story');
  const tab = useLearningState(learning, (state) => state.tab);
  const inDetail = useLearningState(learning, ({ detailId }) => detailId !== '');
  const material = useLearningState(learning, detailMaterial);
  // Goes by the tab and the id alone. It hides the tab switch and decides what going back means.
  const isReading = tab === 'lecture' && inDetail;
  // The tab is asked first, so a material left open in the lecture tab doesn't cover the story.
  const shown = tab === 'story' ? 'story' : material ? 'detail' : 'list';
  const refreshControl = useRefreshControl(learning);
  const page = useStoryInSight(learning);

  // From a material the first step back only clears detailId and stays on the screen; the next one
  // leaves it.
  const back = () => {
    if (isReading) learning.state.setState({ detailId: '' });
    else navigation.goBack();
  };
  // Looked up by the view that is shown; the list has no bottom bar because its upload button is
  // part of the content.
  const bottom = {
    story: <StoryActions learning={learning} />,
    list: undefined,
    detail: material && <MaterialActions learning={learning} />,
  }[shown];
  return (
    <FlatScreen
      title={t('和{{var0}}一起学', { var0: place.nickname })}
      onBack={back}
      bottom={bottom}
    >
      {(room) => (
        <>
          <ScrollView
            key={shown} // each begins at its top
            ref={page}
            refreshControl={shown === 'list' ? refreshControl : undefined}
            contentContainerStyle={[content, room]}
            keyboardShouldPersistTaps="handled"
          >
            {!isReading && (
              <Segmented
                options={[
                  { value: 'story', label: t('故事学') },
                  { value: 'lecture', label: t('一起学') },
                ]}
                value={tab}
                onChange={(next) => learning.state.setState({ tab: next })}
              />
            )}
            {shown === 'story' && <StoryTab learning={learning} />}
            {shown === 'list' && <MaterialList learning={learning} />}
            {shown === 'detail' && <MaterialDetail material={material!} />}
          </ScrollView>
          <RenameDialog learning={learning} />
        </>
      )}
    </FlatScreen>
  );
}

/** Small phones have its progress below the screen's edge. */
function useStoryInSight(learning: Learning) {
  const page = useRef<ScrollView>(null);
  // One boolean for the whole journey: going from creating to generating to ready keeps it true,
  // so the page scrolls once and doesn't pull the reader down at each stage. Leaving the story tab
  // makes it false, so coming back scrolls again.
  const isOnItsWay = useLearningState(learning, (state) => {
    const { generating, ready } = storyStatus(state);
    return state.tab === 'story' && (state.creating || generating || ready);
  });
  // Runs after the commit, when the ref already points to the scroll view on show, even if a
  // change of view has just remounted it.
  useEffect(() => {
    if (isOnItsWay) page.current?.scrollToEnd();
  }, [isOnItsWay]);
  return page;
}

/**
 * The screen attaches it only to the list, as a pull reloads the materials and nothing else.
 */
function useRefreshControl(learning: Learning) {
  const refreshing = useLearningState(learning, (state) => state.refreshing);
  return (
    <RefreshControl
      refreshing={refreshing}
      onRefresh={() => void loadMaterials(learning, { mode: 'refresh' })}
      tintColor={UI_COLORS.accent}
      colors={[UI_COLORS.accent]}
    />
  );
}

/**
 * Growing to the full height lets the story tab's teller take the space left over and stand at the
 * bottom.
 */
const content = { flexGrow: 1, gap: UI_SPACE.md };
