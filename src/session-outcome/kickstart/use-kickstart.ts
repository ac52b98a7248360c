/*
 * Ties a screen to one prefetch of kickstart steps, which is found by its input: soul, target,
 * mode, language and the state the user has given. The hook subscribes to the snapshot for that
 * input, forces a generation on mount and whenever the input changes, and sends ticks and rewrites
 * back under the same input. Beside it goes a start line, which is replaced with each generation
 * and, in start mode, fetched once there are steps and said when all are done.
 */
import { useCallback, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { useStore } from 'zustand';
import { reasonOf } from '@/core/reason';
import type { FocusKickstartParams } from '@/core/routes';
import { getCurrentLanguage, t } from '@/core/texts';
import {
  type FocusKickstartPrefetchInput,
  getFocusKickstartPrefetchSnapshot,
  setFocusKickstartPrefetchStepDone,
  startFocusKickstartPrefetch,
  subscribeFocusKickstartPrefetch,
  updateFocusKickstartPrefetchStep,
} from './prefetch';
import { createStartLine } from './start-line';
import { buildStepDoneKey, type KickstartStep } from './steps';

export type Kickstart = ReturnType<typeof useKickstart>;

/** The steps of one visit: written at once, and anew whenever the user says how they are. */
export function useKickstart({ agent, target, targetId, mode = 'start' }: FocusKickstartParams) {
  // Without an id this is 0, and generate then asks for nothing.
  const soulId = Number(agent.id ?? 0);
  const [currentState, setCurrentState] = useState('');
  const input = useMemo<FocusKickstartPrefetchInput>(
    () => ({
      soulId,
      target,
      targetId: targetId ?? null,
      language: getCurrentLanguage(),
      mode,
      currentState,
    }),
    [soulId, target, targetId, mode, currentState],
  );
  // React compares snapshots by identity, so the store must give the same object until something
  // changes. The memoized subscribe keeps a mere render from subscribing anew.
  const { doneStepKeys, ...snapshot } = useSyncExternalStore(
    useCallback((changed) => subscribeFocusKickstartPrefetch(input, changed), [input]),
    () => getFocusKickstartPrefetchSnapshot(input),
  );
  // The index keeps the ids of equal steps apart, while done goes by the words alone: two equal
  // steps are ticked together.
  const steps = snapshot.steps.map((step, i) => ({
    ...step,
    id: `${i}-${step.title}-${step.description}`,
    done: doneStepKeys.includes(buildStepDoneKey(step)),
  }));
  const { loading, streamCompleted, errorMessage } = snapshot;
  // every is true for an empty list, hence the length; and until the stream is complete more steps
  // may follow.
  const allDone = streamCompleted && steps.length > 0 && steps.every(({ done }) => done);

  const [startLine, setStartLine] = useState(() => createStartLine(soulId, target));
  const generate = useCallback(() => {
    if (!soulId) return;
    setStartLine(createStartLine(soulId, target));
    // A failure stands in the snapshot.
    startFocusKickstartPrefetch(input, { force: true }).catch(() => {});
  }, [soulId, target, input]);
  // generate is a new function whenever the input is, so a state set by adjustTo starts the next
  // generation here.
  useEffect(() => generate(), [generate]);

  // Ends a line when another takes its place, and the last one on unmount.
  useEffect(() => () => startLine.end(), [startLine]);
  const isStart = mode === 'start';
  const isWorthFetching = isStart && steps.length > 0 && !errorMessage;
  // biome-ignore lint/correctness/useExhaustiveDependencies: every new step is another try
  useEffect(() => {
    if (isWorthFetching) startLine.fetch();
  }, [startLine, isWorthFetching, steps.length]);
  useEffect(() => {
    if (isStart && allDone) void startLine.say();
  }, [startLine, isStart, allDone]);

  return {
    ...snapshot,
    soulId,
    steps,
    errorText: errorTextOf(errorMessage),
    mayStart: allDone && !loading,
    startLine,
    said: useStore(startLine.shown),
    generate,
    tick: (step: KickstartStep, done: boolean) =>
      setFocusKickstartPrefetchStepDone(input, step, done),
    rewrite: (step: KickstartStep, words: string) =>
      updateFocusKickstartPrefetchStep(input, step, { title: words, description: words }),
    /** The same words again have the steps written anew as well. */
    adjustTo(state: string) {
      // Setting an equal state would change no input, and so start nothing.
      if (state === currentState) generate();
      else setCurrentState(state);
    },
  };
}

/** What a server says when it has nothing better to say. */
const errorTextOf = (message: string) =>
  message.trim() === 'Kickstart generation failed'
    ? t('请刷新重试')
    : message && reasonOf({ message });
