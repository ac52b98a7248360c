import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import { uploadLectureMaterial } from '@/core/request/uploads';
import { documentTypes } from '@/platform/document-types';
import { pickers } from '@/platform/pickers';
import { showAlert } from '@/ui';
import {
  createLearning,
  type Learning,
  type LearningPlace,
  type LearningState,
  type LearningTab,
} from './learning';
import { followMaterials, loadMaterials } from './lecture';
import { sendFocusDialogueOpenRequest } from './open-in-talk';
import { followStory, loadConceptSuggestions, recoverStoryJob } from './story';

const outside = {
  server: { ...api, uploadLectureMaterial },
  alert: showAlert,
  pickDocument: () => pickers.file(documentTypes),
  openInTalk: sendFocusDialogueOpenRequest,
};

export const useLearningState = <Value>(
  { state }: Learning,
  select: (state: LearningState) => Value,
) => useStore(state, select);

/** Both tabs belong to the screen: what was typed or asked for survives a look at the other one. */
export function useLearning(place: LearningPlace, initialTab: LearningTab) {
  const [learning] = useState(() => createLearning(place, initialTab, outside));
  const tab = useLearningState(learning, (state) => state.tab);
  const uploading = useLearningState(learning, (state) => state.uploading);
  const where = [place.userId, place.soulId, place.taskId, place.taskTarget].join('\n');

  // biome-ignore lint/correctness/useExhaustiveDependencies: a place with the same ids is the same
  useEffect(() => learning.state.setState({ place }), [learning, where, place.nickname]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another place has other stories
  useEffect(() => {
    if (tab !== 'story' || uploading) return;
    void loadConceptSuggestions(learning);
    void recoverStoryJob(learning);
  }, [learning, tab, uploading, where]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another place has other materials
  useEffect(() => {
    if (tab === 'lecture') void loadMaterials(learning);
  }, [learning, tab, where]);

  useEffect(() => {
    const ends = [followStory(learning), followMaterials(learning)];
    return () => {
      for (const end of ends) end();
    };
  }, [learning]);
  return learning;
}
