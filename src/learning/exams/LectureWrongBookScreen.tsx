/*
 * Lists the wrongly answered questions of one material under two tabs. The screen keeps a store
 * for as long as it is mounted and passes it, with the server and the material, to loadWrongBook
 * and openTab; the list then follows what they write into the store. Focus, a pull on the list and
 * a change of tab are what set these calls off.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import { FlatList, RefreshControl, View } from 'react-native';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import { useAuth } from '@/core/auth';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { Empty, FlatScreen, Loading, Segmented, showAlert, UI_COLORS, UI_SPACE } from '@/ui';
import { normalizeId } from '../records';
import { MaterialTitle } from './MaterialTitle';
import { WrongAnswerCard } from './WrongAnswerCard';
import {
  createWrongBookState,
  loadWrongBook,
  openTab,
  type WrongBook,
  type WrongBookTab,
} from './wrong-book';

/** What wasn't known yet, until it is. */
export function LectureWrongBookScreen({ route }: ScreenProps<'LectureWrongBook'>) {
  const t = useT();
  const { userId } = useAuth();
  const { materialId, materialTitle } = route.params;
  const [state] = useState(createWrongBookState);
  // Kept stable because the focus effect below depends on it: a new object on each render would
  // load the book again and again.
  const book = useMemo<WrongBook>(
    () => ({
      state,
      server: api,
      alert: showAlert,
      material: { userId: userId ?? undefined, materialId },
    }),
    [state, userId, materialId],
  );
  const { tab, entries, loading, refreshing } = useStore(state);

  // Runs on each return to the screen, so questions missed in a quiz taken meanwhile can turn up.
  // `void` keeps the promise from being returned, as an effect may return only a cleanup function.
  useFocusEffect(useCallback(() => void loadWrongBook(book), [book]));

  // The record type demands a text for each tab. The first line says that the tab is empty, the
  // second how questions get there.
  const nothing: Record<WrongBookTab, string> = {
    NEEDS_REVIEW: `${t('暂无错题')}\n${t('提交测验后，答错的题会出现在这里')}`,
    REINFORCING: `${t('暂无待巩固题')}\n${t('错题答对一次后，会进入这里继续巩固')}`,
  };
  // While loading, the list is given no rows even if the store still has entries, so the empty
  // slot shows the spinner. Rows whose id normalises to an empty string get a key from their
  // position, such as `entry-0`.
  return (
    <FlatScreen title={t('错题集')}>
      {(room) => (
        <FlatList
          data={loading ? [] : entries}
          keyExtractor={(entry, i) => normalizeId(entry.id) || `entry-${i}`}
          renderItem={({ item, index }) => <WrongAnswerCard entry={item} number={index + 1} />}
          ListHeaderComponent={
            <View style={{ gap: UI_SPACE.sm }}>
              <MaterialTitle title={materialTitle} />
              <Segmented
                options={[
                  { value: 'NEEDS_REVIEW', label: t('待掌握') },
                  { value: 'REINFORCING', label: t('待巩固') },
                ]}
                value={tab}
                onChange={(next) => openTab(book, next)}
              />
            </View>
          }
          ListEmptyComponent={
            loading ? <Loading label={t('加载中...')} /> : <Empty text={nothing[tab]} />
          }
          refreshControl={
            <RefreshControl
              refreshing={refreshing}
              onRefresh={() => void loadWrongBook(book, 'refresh')}
              tintColor={UI_COLORS.accent}
              colors={[UI_COLORS.accent]}
            />
          }
          contentContainerStyle={[content, room]}
        />
      )}
    </FlatScreen>
  );
}

const content = { flexGrow: 1, gap: UI_SPACE.sm };
