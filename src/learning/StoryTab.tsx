/*
 * Lets the user enter a concept or pick a suggested one, and shows how far its story has come. The
 * concept lives in the learning store, so the field, the suggestion chips and the buttons in the
 * screen's bottom bar work on the same value. The tab and the bar each derive their view with
 * storyStatus from that store, which keeps them in step. Starting, retrying and viewing all go
 * through goOnWithStory.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Card, Chip, Field, Text, UI_COLORS, UI_SPACE } from '@/ui';
import type { Learning } from './learning';
import { ProgressBar } from './ProgressBar';
import { discardStoryJob, goOnWithStory } from './story';
import { CONCEPT_LENGTH, storyStatus } from './story-state';
import { Teller } from './Teller';

/** A word that somebody wants to keep, and the companion who makes a story of it. */
export function StoryTab({ learning }: { learning: Learning }) {
  const t = useT();
  const state = useStore(learning.state);
  // Derived once here and passed to both the status card and the teller, so the two can't disagree
  // within a render.
  const status = storyStatus(state);
  return (
    <>
      <View style={styles.intro}>
        <Text kind="sectionTitle" role="heading">
          {t('让角色讲个故事帮你记住')}
        </Text>
        <Text tone="secondary">
          {t('输入一个想学习的概念，角色会用自己的世界观讲成短故事，再帮你拆解和练习。')}
        </Text>
      </View>
      <Field
        label={t('输入想学习的概念')}
        labelHidden
        placeholder={t('输入想学习的概念')}
        value={state.concept}
        returnKeyType="done"
        onChangeText={(text) => learning.state.setState({ concept: text.slice(0, CONCEPT_LENGTH) })}
        onSubmitEditing={() => void goOnWithStory(learning)}
      />
      <Suggestions learning={learning} />
      <Status status={status} />
      <Teller place={state.place} status={status} />
    </>
  );
}

/**
 * Has three outcomes, checked in this order: a spinner while suggestions are fetched, nothing if
 * there are none, otherwise the chips. Fetching comes first, so older suggestions are hidden
 * meanwhile.
 */
function Suggestions({ learning }: { learning: Learning }) {
  const t = useT();
  // The concept is needed only to mark the chosen chip. It is trimmed for that, so a trailing
  // space typed into the field doesn't unmark the chip.
  const { suggesting, suggestions, concept } = useStore(learning.state);
  if (suggesting) {
    return (
      <View style={styles.chips}>
        <ActivityIndicator size="small" color={UI_COLORS.accent} />
        <Text kind="caption" tone="secondary">
          {t('推荐概念中')}
        </Text>
      </View>
    );
  }
  if (suggestions.length === 0) return null;
  return (
    <View style={styles.chips}>
      {suggestions.map((suggestion, i) => (
        <Chip
          key={i}
          label={suggestion}
          chosen={suggestion === concept.trim()}
          onPress={() => learning.state.setState({ concept: suggestion })}
          style={styles.chip}
        />
      ))}
    </View>
  );
}

/** It keeps its room, so that nothing jumps when a story is on its way. */
function Status({ status }: { status: ReturnType<typeof storyStatus> }) {
  // The outer view stays mounted when there is nothing to show. It holds the space, and as a
  // polite live region it can have new text read out without interrupting.
  return (
    <View style={styles.status} aria-live="polite">
      {status.visible && (
        <Card style={styles.card}>
          <View style={styles.line}>
            {status.busy && <ActivityIndicator size="small" color={UI_COLORS.accent} />}
            <Text style={styles.words}>{status.text}</Text>
          </View>
          {status.showsProgress && <ProgressBar label={status.stage} percent={status.percent} />}
        </Card>
      )}
    </View>
  );
}

/**
 * Takes the place of the single button with a pair once a story is ready: discard it or view it.
 * Before that, one button covers starting, waiting and retrying.
 */
export function StoryActions({ learning }: { learning: Learning }) {
  const t = useT();
  const state = useStore(learning.state);
  const { ready, generating, disabled } = storyStatus(state);
  // The same call stands behind view, start and retry, so goOnWithStory has to find out from the
  // store which of them is due.
  const goOn = () => void goOnWithStory(learning);
  if (ready) {
    return (
      <ButtonRow>
        <Button
          kind="second"
          label={t('丢弃')}
          busy={state.discarding}
          onPress={() => void discardStoryJob(learning)}
        />
        <Button label={t('查看')} disabled={disabled} onPress={goOn} />
      </ButtonRow>
    );
  }
  // A failed recovery outranks generating: if both hold, the button offers a retry and doesn't say
  // that a story is being made.
  const label = state.recoveryFailed ? t('重试') : generating ? t('生成中') : t('开始学习');
  return (
    <Button
      label={label}
      busy={state.recovering || state.creating}
      disabled={disabled}
      onPress={goOn}
    />
  );
}

/**
 * The minimum height of the status area is the room it keeps while empty; a card taller than that
 * still pushes the teller down.
 */
const styles = StyleSheet.create({
  intro: { gap: UI_SPACE.xxs, paddingHorizontal: 8 },
  words: { flex: 1 },
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: UI_SPACE.sm,
    paddingHorizontal: 8,
  },
  chip: { height: 32, paddingHorizontal: 14 },
  status: { minHeight: 116 },
  card: { gap: UI_SPACE.md },
  line: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.sm },
});
