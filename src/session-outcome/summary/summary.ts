/*
 * Holds the state of the summary and the requests that fill it. Choosing or stepping a period
 * moves its anchor and calls `load`; the reply goes through `show`, which builds the view model
 * and sets off the missing comments one by one. The counter `loads` ties this together: each load,
 * and closing, raises it, and whatever comes back under an older number is dropped.
 */
import { createStore } from 'zustand/vanilla';
import type { FocusSummaryReply, SummaryMode } from '@/core/api/statistics';
import { formatDate } from '@/core/dates';
import { isSameDay, periods, type SummaryPeriod, startOf, step } from './dates';
import {
  type Answer,
  type SummaryAgentEntry,
  type SummaryViewModel,
  viewModelOf,
} from './view-model';

export interface SummaryChatText {
  text: string;
  loading: boolean;
  failed?: boolean;
}

export interface SummaryState {
  period: SummaryPeriod;
  /** Where each of them stands; stepping one moves no other. */
  anchors: Record<SummaryPeriod, Date>;
  loading: boolean;
  /** The last answer didn't come: that is no empty time. */
  failed: boolean;
  /** What is read now. The last one stays until the next has come. */
  shown: (Answer & { model: SummaryViewModel }) | null;
  /**
   * By soulId, and emptied with each answer shown. Words that came with the reply are not here but
   * in the agent's own `summary`.
   */
  comments: Record<string, SummaryChatText>;
  selectedId: string | null;
  /**
   * An index into the model's preferences, or null when none is picked out.
   */
  selectedPreference: number | null;
}

interface Wanted {
  date: string;
  mode: SummaryMode;
}

export interface SummaryServer {
  /**
   * Null is an answer too: nothing is shown then, but it is not treated as a failure.
   */
  summary: (wanted: Wanted) => Promise<Partial<FocusSummaryReply> | null>;
  comment: (
    wanted: Wanted & { soulId: string; lane: 'foreground' | 'preload' },
  ) => Promise<string | null | undefined>;
}

/**
 * Day is 1 and year is 4, so the order of `periods` is part of what the server is asked.
 */
const modeOf = (period: SummaryPeriod) => (periods.indexOf(period) + 1) as SummaryMode;

/** What the hours of a day, week, month or year have become, and what companions say to it. */
export function createSummary(server: SummaryServer, now: () => Date, onFailure: () => void) {
  const today = now();
  const state = createStore<SummaryState>(() => ({
    period: 'day',
    anchors: {
      day: startOf.day(today),
      week: startOf.week(today),
      month: startOf.month(today),
      year: startOf.year(today),
    },
    loading: false,
    failed: false,
    shown: null,
    comments: {},
    selectedId: null,
    selectedPreference: null,
  }));
  /** Whatever belongs to an older one comes too late. */
  let loads = 0;

  async function load() {
    loads += 1;
    const own = loads;
    const { period, anchors } = state.getState();
    const first = anchors[period];
    state.setState({ loading: true, failed: false });
    try {
      const reply = await server.summary({ date: formatDate(first), mode: modeOf(period) });
      // The newer load looks after `loading` and `failed` itself, so an outdated one must leave
      // both alone, also when it fails.
      if (own !== loads) return;
      // The clock is read again because the day may have changed since the store was made.
      const isToday = period === 'day' && isSameDay(first, now());
      show(reply && { reply, period, first, isToday });
    } catch {
      if (own !== loads) return;
      // Takes the earlier answer away, so that old numbers don't stand under a period they weren't
      // asked for. An error thrown while the model is built ends here as well.
      show(null);
      state.setState({ failed: true });
      onFailure();
    }
  }

  function show(answer: Answer | null) {
    const model = answer && viewModelOf(answer);
    // Whoever was selected stays so if they have time in the new period too; otherwise the
    // favourite takes over.
    state.setState(({ selectedId }) => ({
      loading: false,
      shown: answer && model && { ...answer, model },
      comments: {},
      selectedId: (model && shownAgent(model, selectedId)?.soulId) ?? null,
      selectedPreference: model && mostOf(model),
    }));
    void askNext();
  }

  /** One comment after another: the favourite's, the shown one's, then those who are missed. */
  async function askNext() {
    const { shown, comments, selectedId } = state.getState();
    // While a comment is on its way the chain rests; `ask` takes it up again when that one ends.
    if (!shown || Object.values(comments).some(({ loading }) => loading)) return;
    const { favoriteAgent, unusedAgents } = shown.model;
    const next = [favoriteAgent, shownAgent(shown.model, selectedId), ...unusedAgents].find(lacks);
    if (next) await ask(next);
  }

  // Any stored comment counts, also a loading, empty or failed one. Otherwise the chain would ask
  // for a failed one again and again.
  const lacks = (agent: SummaryAgentEntry | null): agent is SummaryAgentEntry =>
    Boolean(agent?.soulId && !agent.summary?.trim() && !state.getState().comments[agent.soulId]);

  async function ask({ soulId, minute }: SummaryAgentEntry) {
    const { shown } = state.getState();
    if (!shown) return;
    const own = loads;
    const tell = (comment: SummaryChatText) => {
      if (own !== loads) return;
      state.setState(({ comments }) => ({ comments: { ...comments, [soulId]: comment } }));
    };
    // Stored before the first await, so that neither a second tap nor the chain asks for the same
    // companion meanwhile.
    tell({ text: '', loading: true });
    try {
      const text = await server.comment({
        date: formatDate(shown.first),
        mode: modeOf(shown.period),
        soulId,
        lane: minute > 0 ? 'foreground' : 'preload',
      });
      tell({ text: text?.trim() ?? '', loading: false });
    } catch {
      tell({ text: '', loading: false, failed: true });
    }
    // Goes on after a failure too, but not once a newer load has begun a chain of its own.
    if (own === loads) await askNext();
  }

  const moveTo = (period: SummaryPeriod, date: Date) => {
    // The anchor has to be in place first, since `load` reads period and date from the state.
    state.setState(({ anchors }) => ({ period, anchors: { ...anchors, [period]: date } }));
    return load();
  };

  return {
    state,
    load,
    choosePeriod: (period: SummaryPeriod) => moveTo(period, state.getState().anchors[period]),
    chooseDay: (date: Date) => moveTo('day', startOf.day(date)),
    stepBy(count: 1 | -1) {
      const { period, anchors } = state.getState();
      return moveTo(period, step[period](anchors[period], count));
    },
    /** Whoever is tapped needn't wait for the others. */
    selectAgent(soulId: string) {
      state.setState({ selectedId: soulId });
      const { shown } = state.getState();
      // Someone who isn't among the used agents leads to the favourite here, so the request can be
      // for another id than the one handed in.
      const agent = shown && shownAgent(shown.model, soulId);
      if (lacks(agent)) void ask(agent);
    },
    togglePreference: (index: number) =>
      state.setState(({ selectedPreference }) => ({
        selectedPreference: selectedPreference === index ? null : index,
      })),
    /** The screen is gone: nothing more is asked for. */
    close() {
      // Replies still under way now carry an older number, so they change nothing and start no
      // further comment.
      loads += 1;
    },
  };
}

export type Summary = ReturnType<typeof createSummary>;

export const shownAgent = (
  { usedAgents, favoriteAgent }: SummaryViewModel,
  selectedId: string | null,
) => usedAgents.find(({ soulId }) => soulId === selectedId) ?? favoriteAgent;

function mostOf({ preferences }: SummaryViewModel) {
  // Without preferences this is -Infinity, which nothing matches, and the result is null. Among
  // equals the first one wins.
  const most = Math.max(...preferences.map(({ minute }) => minute));
  const index = preferences.findIndex(({ minute }) => minute === most);
  return index < 0 ? null : index;
}
