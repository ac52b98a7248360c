/*
 * Lists the quizzes of one material, newest first, and starts or reopens one. The screen creates a
 * store and wraps it with the server, the alert and the navigation into one list object, which the
 * functions of exam-list work on. They load on focus, follow quizzes while the screen is mounted,
 * and write their results to the store that the screen draws from.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { FlatList, RefreshControl } from 'react-native';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import { useAuth } from '@/core/auth';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { Button, Chip, Empty, FlatScreen, Loading, showAlert, UI_COLORS, UI_SPACE } from '@/ui';
import { normalizeId } from '../records';
import { ExamCard } from './ExamCard';
import {
  activeExam,
  createExamListState,
  type ExamList,
  followExams,
  generateExam,
  loadExams,
  openExam,
} from './exam-list';
import { MaterialTitle } from './MaterialTitle';

/** All quizzes about one material, and the way to the next. */
export function LectureExamListScreen({ route, navigation }: ScreenProps<'LectureExamList'>) {
  const t = useT();
  const { userId } = useAuth();
  const { agent, materialId, materialTitle } = route.params;
  // The factory itself is passed, so React calls it only for the first render and the store lives
  // as long as the screen.
  const [state] = useState(createExamListState);
  // Has to keep its identity between renders, because both effects below depend on it. A new
  // object each time would load again after every render, and loading changes the store, which
  // renders again.
  const list = useMemo<ExamList>(
    () => ({
      state,
      server: api,
      alert: showAlert,
      opens: (examId) => {
        if (!navigation.isFocused()) return; // who left while it was made finds it in the list
        navigation.navigate('LectureQuiz', { agent, materialId, materialTitle, examId });
      },
      material: { userId: userId ?? undefined, materialId },
    }),
    [state, navigation, userId, agent, materialId, materialTitle],
  );
  // Runs at each focus, so a quiz just taken shows its new state on return. The void matters: an
  // effect may return only a cleanup function, not a promise.
  useFocusEffect(useCallback(() => void loadExams(list), [list]));
  // What followExams returns becomes the effect's cleanup, which React calls on unmount or before
  // following a new list.
  useEffect(() => followExams(list), [list]);

  const { exams, loading, refreshing, starting } = useStore(state);
  // Decides only the button's label: with an active exam it offers the progress, otherwise a new
  // quiz. The press calls generateExam in both cases.
  const active = useStore(state, activeExam);
  const openWrongBook = () =>
    navigation.navigate('LectureWrongBook', { agent, materialId, materialTitle });
  // While loading, the list is given no data, so its empty slot can show the spinner. Numbers run
  // against the index: of five quizzes the top one is number 5 and the last is number 1.
  return (
    <FlatScreen
      title={t('测验')}
      right={<Chip label={t('错题集')} onPress={openWrongBook} />}
      bottom={
        <Button
          label={active ? t('查看生成进度') : t('生成测验')}
          busy={starting}
          disabled={starting}
          onPress={() => void generateExam(list)}
        />
      }
    >
      {(room) => (
        <FlatList
          data={loading ? [] : exams}
          keyExtractor={(exam, i) => normalizeId(exam.id) || `exam-${i}`}
          renderItem={({ item, index }) => (
            <ExamCard
              exam={item}
              number={exams.length - index}
              onPress={() => openExam(list, item)}
            />
          )}
          ListHeaderComponent={<MaterialTitle title={materialTitle} />}
          ListEmptyComponent={
            loading ? (
              <Loading label={t('加载中...')} />
            ) : (
              <Empty text={`${t('还没有测验')}\n${t('生成测验后会显示在这里')}`} />
            )
          }
          refreshControl={
            <RefreshControl
              refreshing={refreshing}
              onRefresh={() => void loadExams(list, 'refresh')}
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

/**
 * Lets the content fill the screen even when there are few quizzes or none.
 */
const content = { flexGrow: 1, gap: UI_SPACE.sm };
