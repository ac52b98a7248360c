import { useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  announce,
  BottomHill,
  Button,
  CompanionCard,
  KeyboardSpace,
  SpringCardEntrance,
  Text,
  UI_COLORS,
  UI_TINTS,
  useBackKey,
  useInk,
  useLight,
  useWindowSize,
} from '@/ui';
import { ReviewPromptDialog } from '@/ui/ReviewPromptDialog';
import { Confetti } from '../celebration/Confetti';
import { useCelebration } from '../celebration/use-celebration';
import { CompletionQualityRating } from '../quality/CompletionQualityRating';
import type { QualityScore } from '../quality/score';
import { sendReview } from '../reviews';
import { PartyPopper } from './PartyPopper';
import { fetchPicturesAhead } from './pictures';
import { ResultHero } from './ResultHero';
import { ResultMetrics } from './ResultMetrics';
import { ReviewNote } from './ReviewNote';
import { stageOf } from './stage';
import { useArrival } from './use-arrival';
import { verdictOf } from './verdict';

// This file is loaded soon after the app's start, long before anybody needs it.
fetchPicturesAhead();

/** The end of every session: what was said, what has grown, and room for a word of one's own. */
export function FocusResultScreen({ route, navigation }: ScreenProps<'FocusResult'>) {
  const { params } = route;
  const { agent, taskId, success, target, returnToHomeOnDone } = params;
  const t = useT();
  const ink = useInk();
  const hour = useLight();
  const light = success ? 'noon' : hour;
  const { width } = useWindowSize();
  const height = useLargestHeight();
  const { compact, words, horizon } = stageOf(width, height);
  const [bottom, setBottom] = useState(0);
  const scroll = useRef<ScrollView>(null);
  const revealNote = useCallback(() => scroll.current?.scrollToEnd({ animated: true }), []);

  const celebrating = useCelebration(params);
  const { settled, result, invitation, closeInvitation } = useArrival(params);

  const [note, setNote] = useState('');
  const [score, setScore] = useState<QualityScore | null>(null);
  const [saving, setSaving] = useState(false);
  const finish = async () => {
    if (saving) return;
    const reviewNote = note.trim() || null;
    if (taskId && (reviewNote || score)) {
      setSaving(true);
      await settled();
      await sendReview({ id: Number(taskId), reviewNote, completionQualityScore: score });
    }
    if (!navigation.isFocused()) return; // a second tap, or the back key was faster
    const { routes, index } = navigation.getState();
    const focusScreen = routes.findLastIndex(({ name }) => name === 'MakeProgress');
    // A page that helped with the session may lie between the two: it is over as well.
    if (!returnToHomeOnDone && focusScreen >= 0) navigation.pop(index - focusScreen);
    else if (!returnToHomeOnDone && navigation.canGoBack()) navigation.goBack();
    else navigation.reset({ index: 0, routes: [{ name: 'Main' }] });
  };

  useBackKey(() => void finish()); // or it would throw away what was written

  const { words: verdict, gift } = verdictOf(params);
  const news = success ? t('目标达成！') : t('任务未达成');
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once
  useEffect(() => announce(`${news} ${verdict}`), []);

  return (
    <KeyboardSpace style={styles.screen}>
      <ScrollView
        ref={scroll}
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="interactive" // a browser takes every scroll for a drag
        contentContainerStyle={[
          styles.column,
          { paddingTop: words, paddingBottom: bottom + 16, gap: compact ? 8 : 12 },
        ]}
      >
        <ResultHero {...{ agent, success, light, width, horizon }} height={words + 60} />
        <SpringCardEntrance>
          <CompanionCard name={agent.nickname?.trim() || t('你的角色')} words={verdict}>
            {success && (
              <Text tone="secondary" style={styles.reward}>
                {t('为了奖励你的努力，送你一朵')}{' '}
                <Text bold style={styles.gift}>
                  {`\u00A0${gift}\u00A0`.replaceAll(' ', '\u00A0')}
                </Text>
              </Text>
            )}
          </CompanionCard>
        </SpringCardEntrance>
        <View style={styles.news}>
          <View style={styles.title}>
            <PartyPopper />
            <Text kind="display" role="heading">
              {news}
            </Text>
          </View>
          <Text tone="secondary">{target || t('专注任务')}</Text>
        </View>
        <ResultMetrics result={result} />
        {success && (
          <View style={[styles.rating, { borderColor: ink.line }]}>
            <CompletionQualityRating value={score} onChange={setScore} />
          </View>
        )}
        <ReviewNote note={note} onChange={setNote} onReveal={revealNote} />
      </ScrollView>
      <BottomHill light={light} onHeight={setBottom}>
        <Button
          label={saving ? t('保存中') : success ? t('完成') : t('下次一定')}
          disabled={saving}
          onPress={finish}
        />
      </BottomHill>
      {celebrating && <Confetti />}
      <ReviewPromptDialog
        visible={invitation}
        about={{ source: 'focus_result' }}
        onClose={closeInvitation}
      />
    </KeyboardSpace>
  );
}

/** The keyboard makes the window lower, but not the place. */
function useLargestHeight() {
  const { height } = useWindowSize();
  const [largest, setLargest] = useState(height);
  if (height > largest) setLargest(height);
  return largest;
}

const styles = StyleSheet.create({
  screen: { backgroundColor: UI_COLORS.page },
  column: { flexGrow: 1, paddingHorizontal: 16 },
  reward: { marginTop: 4 },
  gift: { backgroundColor: UI_TINTS.gift, borderRadius: 6 },
  news: { paddingHorizontal: 8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  rating: { marginHorizontal: 8, paddingBottom: 12, borderBottomWidth: 1 },
});
