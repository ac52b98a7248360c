import { useCallback, useDeferredValue, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import type { ScreenProps } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import {
  announce,
  BottomHill,
  Button,
  CompanionCard,
  isCompact,
  KeyboardSpace,
  PokeSurface,
  pokeRoom,
  Text,
  UI_TINTS,
  useBackKey,
  useInk,
  useWindowSize,
} from '@/ui';
import { ReviewPromptDialog } from '@/ui/ReviewPromptDialog';
import { Confetti } from '../celebration/Confetti';
import { useCelebration } from '../celebration/use-celebration';
import { CompletionQualityRating } from '../quality/CompletionQualityRating';
import type { QualityScore } from '../quality/score';
import { sendReview } from '../reviews';
import { News } from './News';
import { PartyPopper } from './PartyPopper';
import { fetchPicturesAhead } from './pictures';
import { ResultMetrics } from './ResultMetrics';
import { ReviewNote } from './ReviewNote';
import { useArrival } from './use-arrival';
import { type ResultRoom, useResultRoom } from './use-result-room';
import { verdictOf } from './verdict';

// This file is loaded soon after the app's start, long before anybody needs it.
fetchPicturesAhead();

/** The end of every session: what was said, what has grown, and room for a word of one's own. */
export function FocusResultScreen(props: ScreenProps<'FocusResult'>) {
  // Daylight comes at once, and all there is to read is built meanwhile: a slow phone needs long for it.
  const isBuilt = useDeferredValue(true, useReducedMotion());
  const room = useResultRoom(props.route.params, !isBuilt);
  return isBuilt && <Result {...props} room={room} />;
}

function Result({ route, navigation, room }: ScreenProps<'FocusResult'> & { room: ResultRoom }) {
  const { params } = route;
  const { agent, taskId, success, target, returnToHomeOnDone } = params;
  const t = useT();
  const ink = useInk();
  const { light, cards, later } = room;
  const compact = isCompact(useWindowSize().height);
  const [bottom, setBottom] = useState(0);
  const scroll = useRef<ScrollView>(null);
  const revealNote = useCallback(() => scroll.current?.scrollToEnd({ animated: true }), []);

  const celebrating = useCelebration(params);
  const [celebrated, setCelebrated] = useState(false);
  const { settled, result, balanced, invitation, closeInvitation } = useArrival(params);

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
    // A second tap, or something was opened above: whoever comes back from there may still leave.
    if (!navigation.isFocused()) return setSaving(false);
    const { routes, index } = navigation.getState();
    const focusScreen = routes.findLastIndex(({ name }) => name === 'MakeProgress');
    // A page that helped with the session may lie between the two: it is over as well.
    if (!returnToHomeOnDone && focusScreen >= 0) navigation.pop(index - focusScreen);
    else if (!returnToHomeOnDone && navigation.canGoBack()) navigation.goBack();
    else navigation.reset({ index: 0, routes: [{ name: 'Main' }] });
  };

  useBackKey(() => void finish()); // or it would throw away what was written

  const poke = () => {
    pokeRoom();
    return null; // nobody changes the subject under a reader's eyes
  };

  const { words: verdict, gift } = verdictOf(params);
  const news = success ? t('目标达成！') : t('任务未达成');
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once
  useEffect(() => announce(`${news} ${verdict}`), []);

  return (
    <KeyboardSpace>
      <PokeSurface label={t('戳一戳')} onPoke={poke} style={[styles.hero, { height: cards }]} />
      <ScrollView
        ref={scroll}
        bounces={false}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="interactive" // a browser takes every scroll for a drag
        style={[styles.table, { top: cards - TAIL }]}
        contentContainerStyle={[
          styles.column,
          { paddingBottom: bottom + 16, gap: compact ? 8 : 12 },
        ]}
      >
        <News place={0} later={later}>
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
        </News>
        <News place={1} later={later} style={styles.news}>
          <View style={styles.title}>
            <PartyPopper closed={!success} />
            <Text kind="display" role="heading">
              {news}
            </Text>
          </View>
          <Text tone="secondary">{target || t('专注任务')}</Text>
        </News>
        <News place={2} later={later}>
          <ResultMetrics result={result} settled={balanced} later={later} />
        </News>
        {success && (
          <News place={3} later={later} style={[styles.rating, { borderColor: ink.line }]}>
            <CompletionQualityRating value={score} onChange={setScore} />
          </News>
        )}
        <News place={4} later={later}>
          <ReviewNote note={note} onChange={setNote} onReveal={revealNote} />
        </News>
      </ScrollView>
      <News place={0} later={later - 60} style={styles.bottom}>
        <BottomHill light={light} onHeight={setBottom}>
          <Button
            label={saving ? t('保存中') : success ? t('完成') : t('下次一定')}
            disabled={saving}
            onPress={finish}
          />
        </BottomHill>
      </News>
      {celebrating && (
        <Confetti after={later === 0 ? DAYLIGHT_MS : 0} onLanded={() => setCelebrated(true)} />
      )}
      <ReviewPromptDialog
        visible={invitation && celebrated} // his praise comes first
        about={{ source: 'focus_result' }}
        onClose={closeInvitation}
      />
    </KeyboardSpace>
  );
}

const DAYLIGHT_MS = 400; // in the dark nobody would see it begin
const TAIL = 12; // the card's tail points out of what scrolls

const styles = StyleSheet.create({
  hero: { position: 'absolute', top: 0, left: 0, right: 0 },
  table: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  column: { flexGrow: 1, paddingTop: TAIL, paddingHorizontal: 16 },
  bottom: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  reward: { marginTop: 4 },
  gift: { backgroundColor: UI_TINTS.gift, borderRadius: 6 },
  news: { paddingHorizontal: 8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  rating: { marginHorizontal: 8, paddingBottom: 12, borderBottomWidth: 1 },
});
