import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import type { RouteAgent } from '@/core/routes';
import { appState } from '@/platform/app-state';
import { openDiary } from './app-diary';
import type { Diary } from './diary';
import { buildDiaryRows, monthKey } from './rows';

/** A companion's diary for as long as its screen is open; it's up to date whenever somebody looks. */
export function useDiary(agent: RouteAgent): Diary {
  const [diary] = useState(() => openDiary(agent));
  useFocusEffect(
    useCallback(() => {
      void diary.comeToFront();
      return appState.onChange((state) => {
        if (state === 'active') void diary.comeToFront();
      });
    }, [diary]),
  );
  useEffect(() => diary.close, [diary]);
  return diary;
}

/** Nothing before the month is known: a letter that is there must not look locked. */
export function useDiaryRows({ state, underWay, soulId }: Diary) {
  const shown = useStore(state, (diary) => diary.shown);
  const entries = useStore(state, (diary) => diary.months[monthKey(diary.shown)]);
  const opening = useStore(underWay.state, (letters) => letters.opening);
  return entries && buildDiaryRows(entries, shown, opening, soulId);
}
