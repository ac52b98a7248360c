/*
 * Shows one exam from a store created for this mounted screen. The store, the server calls, the
 * alert and the exam's place are bundled into one `quiz` object, which the effects and the child
 * components hand to the functions in `./quiz`. Loading and polling write into the store; the
 * screen reads it back to pick one of four views, and the questions and the bottom buttons read it
 * themselves. When marks arrive, the score text changes from empty to filled, which scrolls the
 * page up and announces the result.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import * as api from '@/core/api';
import { useAuth } from '@/core/auth';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  announce,
  Button,
  ButtonRow,
  Card,
  Chip,
  FlatScreen,
  Loading,
  showAlert,
  Text,
  UI_SPACE,
} from '@/ui';
import { ProgressBar } from '../ProgressBar';
import { MaterialTitle } from './MaterialTitle';
import { QuestionCard } from './QuestionCard';
import {
  chooseOption,
  createQuizState,
  followQuiz,
  loadQuiz,
  type Quiz,
  questionsOf,
  retakeQuiz,
  submitQuiz,
} from './quiz';
import { getFailure, hasSubmitted, isFailed, isGenerating, numberOf, percentOf } from './records';

/** One exam: on its way, to be answered, or marked. */
export function LectureQuizScreen({ route }: ScreenProps<'LectureQuiz'>) {
  const t = useT();
  const { userId } = useAuth();
  const { examId = '', materialTitle } = route.params;
  // The function is passed uncalled, so React runs it for the first render only and the store
  // outlives later renders.
  const [state] = useState(createQuizState);
  // The object must stay the same between renders, because the loading effect depends on it. A
  // fresh one each time would end the polling and load the exam again after every store change.
  const quiz = useMemo<Quiz>(
    () => ({
      state,
      server: api,
      alert: showAlert,
      place: { userId: userId ?? undefined, examId },
    }),
    [state, userId, examId],
  );
  // followQuiz hands back its own end function, which becomes the cleanup, so polling stops on
  // unmount or when the user or exam changes.
  useEffect(() => {
    void loadQuiz(quiz);
    return followQuiz(quiz);
  }, [quiz]);

  const { exam, loading } = useStore(state);
  const score = useScore(quiz);
  const page = useRef<ScrollView>(null);
  // The dependency is the score's text, so a render with an equal score does not scroll or
  // announce again. The first run and a retake have an empty score: they scroll to the top but
  // announce nothing.
  useEffect(() => {
    page.current?.scrollTo({ y: 0 }); // where it stands
    if (score) announce(score);
  }, [score]);

  // The order decides: loading hides whatever exam is still in the store, and 'quiz' is what
  // remains when no other case holds. An exam without questions can therefore land in 'quiz',
  // where Questions shows its empty text.
  const shown = loading
    ? 'loading'
    : isGenerating(exam)
      ? 'generating'
      : isFailed(exam)
        ? 'failed'
        : 'quiz';
  return (
    <FlatScreen title={t('测验')} bottom={shown === 'quiz' && <QuizActions quiz={quiz} />}>
      {(room) => (
        <ScrollView ref={page} contentContainerStyle={[styles.page, room]}>
          <MaterialTitle title={materialTitle} />
          {shown === 'loading' && <Loading label={t('加载中...')} />}
          {shown === 'generating' && (
            <Card style={styles.card}>
              <Loading />
              <ProgressBar label={t('正在生成测验')} percent={percentOf(exam)} />
            </Card>
          )}
          {shown === 'failed' && (
            <Card style={styles.card}>
              <Text kind="title" role="heading">
                {t('生成小测失败')}
              </Text>
              <Text tone="secondary">{getFailure(exam)}</Text>
            </Card>
          )}
          {shown === 'quiz' && <Questions quiz={quiz} />}
        </ScrollView>
      )}
    </FlatScreen>
  );
}

/** Empty until the quiz is marked. */
function useScore({ state }: Quiz) {
  const t = useT();
  const exam = useStore(state, (quiz) => quiz.exam);
  // A score of 1 with two questions reads 得分 1/2. Once submitted, a score that can't be read as a
  // number counts as 0.
  return hasSubmitted(exam)
    ? t('得分 {{var0}}/{{var1}}', {
        var0: numberOf(exam?.score) ?? 0,
        var1: questionsOf({ exam }).length,
      })
    : '';
}

function Questions({ quiz }: { quiz: Quiz }) {
  const t = useT();
  const { exam, answers, submitting } = useStore(quiz.state);
  const questions = questionsOf({ exam });
  const submitted = hasSubmitted(exam);
  const score = useScore(quiz);
  // When this is false the cards get no onChoose, which disables their options. chooseOption tests
  // the same two conditions against the store.
  const canChoose = !submitted && !submitting;
  // This early return has to stay below the hooks, since React needs them called in the same order
  // on each render.
  if (questions.length === 0) {
    return (
      <Card>
        <Text centred tone="secondary">
          {t('暂无测验题目')}
        </Text>
      </Card>
    );
  }
  // Questions and answers belong together by position. The number shown is one higher than that
  // position, and a position without an answer is passed as null.
  return (
    <>
      <View style={styles.head}>
        <Text kind="sectionTitle" role="heading">
          {t('测验题目')}
        </Text>
        {score !== '' && <Chip chosen label={score} />}
      </View>
      {questions.map((question, i) => (
        <QuestionCard
          key={i}
          question={question}
          number={i + 1}
          chosen={answers[i] ?? null}
          submitted={submitted}
          onChoose={canChoose ? (option) => chooseOption(quiz, i, option) : undefined}
        />
      ))}
    </>
  );
}

function QuizActions({ quiz }: { quiz: Quiz }) {
  const t = useT();
  const submitting = useStore(quiz.state, (state) => state.submitting);
  const submitted = useStore(quiz.state, ({ exam }) => hasSubmitted(exam));
  // submitQuiz does nothing for an exam without questions, so the button is disabled then.
  // Unanswered questions do not disable it: pressing it makes submitQuiz tell the user to finish
  // them first.
  const isEmpty = useStore(quiz.state, (state) => questionsOf(state).length === 0);
  return (
    <ButtonRow>
      {submitted && <Button kind="second" label={t('重新答题')} onPress={() => retakeQuiz(quiz)} />}
      <Button
        label={t('提交答案')}
        busy={submitting}
        disabled={submitted || submitting || isEmpty}
        onPress={() => void submitQuiz(quiz)}
      />
    </ButtonRow>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: UI_SPACE.md },
  card: { gap: UI_SPACE.sm },
  head: {
    minHeight: 26,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 8,
  },
});
