/*
 * Holds the kickstart steps in memory, one entry for each distinct request, and fills them from a
 * server stream. Starting a request creates or finds its entry, ends whatever stream is running
 * and lets a new run write into the entry's snapshot, which screens read or subscribe to. A run
 * may write only while it is still its entry's `run`, so late words of an ended stream go nowhere.
 * Ticks and rewordings change the same snapshot and find a step by its done key.
 */
import { createStore, type StoreApi } from 'zustand/vanilla';
import type { FocusKickstartResult } from '@/core/api';
import { focusKickstartStream, type StreamCancelToken } from '@/core/request/streams';
import { appendStep, buildStepDoneKey, type KickstartStep, NO_STEP, normalizeStep } from './steps';

type AnyId = string | number | null | undefined;

export interface FocusKickstartPrefetchInput {
  soulId: AnyId;
  target: string;
  targetId: AnyId;
  language: string;
  mode?: 'start' | 'stuck';
  /** How the user is right now, in their own words. */
  currentState: string;
}

export interface FocusKickstartPrefetchSnapshot {
  key: string;
  soulId: number;
  target: string;
  targetId: string | number | null;
  language: string | null;
  mode: 'start' | 'stuck';
  currentState: string | null;
  openingText: string;
  steps: KickstartStep[];
  doneStepKeys: string[];
  /** What has come of the step that is being written. */
  stepDraftText: string;
  loading: boolean;
  streamCompleted: boolean;
  errorMessage: string;
}

/**
 * A cancelled run answers with null in these fields, so its caller gets a result and not an error.
 */
export type FocusKickstartFinal = {
  [Field in keyof FocusKickstartResult]: FocusKickstartResult[Field] | null;
};

/** A stream that writes into its entry for as long as it is the entry's own. */
interface Run {
  token: StreamCancelToken;
  result?: Promise<FocusKickstartFinal>;
}

/**
 * `run` is null when no stream is at work for this entry.
 */
interface Entry {
  snapshot: StoreApi<FocusKickstartPrefetchSnapshot>;
  run: Run | null;
}

/** For as long as the app runs: steps outlive the screen that asked for them. */
const entries = new Map<string, Entry>();

const soulNumber = (id: AnyId) => Number(id || 0);
/**
 * A missing mode counts as 'start', so both forms lead to the same entry.
 */
const modeOf = ({ mode }: FocusKickstartPrefetchInput) => (mode === 'stuck' ? 'stuck' : 'start');

/**
 * Trimmed parts make requests equal that differ only in outer spaces: soul 12, ' Read chapter 3 ',
 * target 7, 'en' and no state give '12::Read chapter 3::7::en::start::'.
 */
const buildFocusKickstartPrefetchKey = (input: FocusKickstartPrefetchInput) =>
  [
    soulNumber(input.soulId),
    input.target.trim(),
    String(input.targetId ?? '').trim(),
    input.language.trim(),
    modeOf(input),
    input.currentState.trim(),
  ].join('::');

/**
 * Reading or subscribing creates the entry too, so a screen can listen before anything has been
 * started.
 */
function entryOf(input: FocusKickstartPrefetchInput): Entry {
  const key = buildFocusKickstartPrefetchKey(input);
  const known = entries.get(key);
  if (known) return known;
  const entry = { snapshot: createStore(() => initialSnapshot(key, input)), run: null };
  entries.set(key, entry);
  return entry;
}

const initialSnapshot = (
  key: string,
  input: FocusKickstartPrefetchInput,
): FocusKickstartPrefetchSnapshot => ({
  key,
  soulId: soulNumber(input.soulId),
  target: input.target.trim(),
  targetId: input.targetId ?? null,
  language: input.language.trim() || null,
  mode: modeOf(input),
  currentState: input.currentState.trim() || null,
  openingText: '',
  steps: [],
  doneStepKeys: [],
  stepDraftText: '',
  loading: false,
  streamCompleted: false,
  errorMessage: '',
});

export const getFocusKickstartPrefetchSnapshot = (input: FocusKickstartPrefetchInput) =>
  entryOf(input).snapshot.getState();

/** Tells of the present state at once, then of every change until the returned function is called. */
export function subscribeFocusKickstartPrefetch(
  input: FocusKickstartPrefetchInput,
  listener: (snapshot: FocusKickstartPrefetchSnapshot) => void,
) {
  const { snapshot } = entryOf(input);
  const unsubscribe = snapshot.subscribe(listener);
  listener(snapshot.getState());
  return unsubscribe;
}

/**
 * Has the steps written, or gives those that are there; `force` has them written anew. One stream
 * runs in the whole app: a new one ends the others.
 */
export function startFocusKickstartPrefetch(
  input: FocusKickstartPrefetchInput,
  { force = false } = {},
): Promise<FocusKickstartFinal> {
  const entry = entryOf(input);
  const before = entry.snapshot.getState();
  // A run that is under way is shared: the second caller gets the same promise.
  if (!force && entry.run?.result) return entry.run.result;
  if (!force && isComplete(before)) {
    const { openingText: opening, steps } = before;
    return Promise.resolve({ opening, steps, rawStepsText: null });
  }
  // Takes in this entry as well, whose own run is still there when `force` is set. Clearing `run`
  // shuts out anything the old stream still says.
  for (const other of entries.values()) {
    other.run?.token.cancel?.();
    other.run = null;
  }

  // The run has to be in the entry before `write` begins, because `change` drops whatever comes
  // from a run that isn't the entry's own.
  const run: Run = { token: {} };
  entry.run = run;
  // Ticks are kept unless forced, so a step that comes again in the same words is still done after
  // a retry.
  entry.snapshot.setState({
    loading: true,
    streamCompleted: false,
    errorMessage: '',
    openingText: '',
    stepDraftText: '',
    steps: [],
    ...(force && { doneStepKeys: [] }),
  });
  // A run that was replaced may end later than its successor began; the comparison keeps it from
  // clearing the newer one.
  run.result = write(entry, run).finally(() => {
    if (entry.run === run) entry.run = null;
  });
  return run.result;
}

/**
 * A stream that ended with neither opening nor steps doesn't count, so the next start asks the
 * server again.
 */
const isComplete = (snapshot: FocusKickstartPrefetchSnapshot) =>
  snapshot.streamCompleted &&
  !snapshot.errorMessage &&
  (snapshot.openingText !== '' || snapshot.steps.length > 0);

async function write(entry: Entry, run: Run): Promise<FocusKickstartFinal> {
  // Read from the snapshot, where the values are already trimmed. `targetId` isn't sent; it only
  // tells entries apart.
  const { soulId, target, mode: purpose, currentState, language } = entry.snapshot.getState();
  const change = (
    next: (now: FocusKickstartPrefetchSnapshot) => Partial<FocusKickstartPrefetchSnapshot>,
  ) => {
    if (entry.run === run) entry.snapshot.setState(next);
  };
  // Number of the step being drafted, 0 for none.
  let draftIndex = 0;
  try {
    const final = await focusKickstartStream(
      { soulId, target, purpose, currentState, language },
      {
        onOpeningDelta: (text) => change((now) => ({ openingText: now.openingText + text })),
        onStep(step) {
          draftIndex = 0;
          change((now) => ({ stepDraftText: '', steps: appendStep(now.steps, step) }));
        },
        onStepDelta({ index, text }) {
          // A new index begins a new draft, the same one or an index of 0 or less adds to it:
          // '【Pa' and 'ck】' at 1 make '【Pack】', then '【Wa' at 2 replaces that.
          const goesOn = index <= 0 || index === draftIndex;
          if (!goesOn) draftIndex = index;
          change((now) => ({ stepDraftText: goesOn ? now.stepDraftText + text : text }));
        },
      },
      { cancelToken: run.token },
    );
    change((now) => withFinal(now, final));
    return final;
  } catch (error) {
    // Being cancelled is no failure: the entry stays as it was, `loading` included, until it is
    // started again.
    if (run.token.cancelled) return { opening: null, steps: null, rawStepsText: null };
    const errorMessage = (error as Error).message || 'Request failed';
    // Opening and finished steps stay, only the draft goes. The error is also thrown on, so the
    // caller learns of it as well as the listeners.
    change(() => ({ stepDraftText: '', loading: false, streamCompleted: false, errorMessage }));
    throw error;
  }
}

/** The final word replaces what was streamed, where it says anything. */
function withFinal(
  { openingText, steps: streamed }: FocusKickstartPrefetchSnapshot,
  { opening, steps }: FocusKickstartFinal,
): Partial<FocusKickstartPrefetchSnapshot> {
  // The final steps pass through `appendStep` like the streamed ones. If none is left, the
  // streamed list stands.
  const whole = Array.isArray(steps) ? steps.reduce(appendStep, []) : [];
  return {
    openingText: opening?.trim() || openingText,
    steps: whole.length > 0 ? whole : streamed,
    stepDraftText: '',
    errorMessage: '',
    loading: false,
    streamCompleted: true,
  };
}

export function setFocusKickstartPrefetchStepDone(
  input: FocusKickstartPrefetchInput,
  step: KickstartStep,
  done: boolean,
) {
  const key = buildStepDoneKey(step);
  if (key === NO_STEP) return;
  // The set keeps a step that is ticked twice from being listed twice.
  entryOf(input).snapshot.setState(({ doneStepKeys }) => ({
    doneStepKeys: done
      ? [...new Set([...doneStepKeys, key])]
      : doneStepKeys.filter((one) => one !== key),
  }));
}

/** A step that was done stays done in its new words. */
export function updateFocusKickstartPrefetchStep(
  input: FocusKickstartPrefetchInput,
  oldStep: KickstartStep,
  newStep: KickstartStep,
) {
  const oldKey = buildStepDoneKey(oldStep);
  const step = normalizeStep(newStep);
  if (oldKey === NO_STEP || !step) return;
  // Steps and ticks change in one update, so no listener sees the new words without their tick.
  // The key changes with the words: 'Pack__Charger in' gives way to 'Walk__To the desk'.
  entryOf(input).snapshot.setState(({ steps, doneStepKeys }) => ({
    steps: steps.map((one) => (buildStepDoneKey(one) === oldKey ? step : one)),
    doneStepKeys: doneStepKeys.includes(oldKey)
      ? [...doneStepKeys.filter((key) => key !== oldKey), buildStepDoneKey(step)]
      : doneStepKeys,
  }));
}
