/*
 * Turns a server reply into what the summary draws. Companions are read once and then split into
 * those with time in the period and those without; the favourite is picked from the former.
 * Missing fields become zeros, empty lists or null, so even an empty reply gives a complete model,
 * and the minutes pass through `numberOf`.
 */
import type { FocusSummaryReply } from '@/core/api/statistics';
import { parseDate } from '@/core/dates';
import type { Translate } from '@/core/texts';
import { daysBetween, daysIn, type SummaryPeriod } from './dates';
import {
  buildDateValues,
  buildHourValues,
  buildMonthValues,
  numberOf,
  type Series,
} from './series';

export interface SummaryAgentEntry {
  soulId: string;
  name: string;
  avatar: string;
  minute: number;
  favorite: boolean;
  /** What the server has already written for it. */
  summary: string | null;
  /**
   * Counted up to the first day of the period, not up to now; null without a last date.
   */
  daysAfterLastTask: number | null;
}

export interface PreferenceItem {
  target: string;
  minute: number;
  color: string;
}

const PREFERENCE_PALETTE = [
  '#BFD64C',
  '#4E9AF1',
  '#F5A84B',
  '#8D6BE8',
  '#42C7B8',
  '#F0719A',
  '#6FBF5A',
  '#FFCF4A',
  '#7A8BEF',
  '#E66E5C',
] as const;

/** A reply, and what it was asked for. */
export interface Answer {
  reply: Partial<FocusSummaryReply>;
  period: SummaryPeriod;
  first: Date;
  /**
   * True only when the period is a day and that day is the current one, so weeks, months and years
   * list nobody as missed.
   */
  isToday: boolean;
}

export type SummaryViewModel = ReturnType<typeof viewModelOf>;

export function viewModelOf({ reply, period, first, isToday }: Answer) {
  const total = numberOf(reply.totalTime?.time);
  const companions = companionsOf(reply, first);
  const used = companions.filter(({ minute }) => minute > 0);
  return {
    ...withFavorite(used, reply.summary),
    /** They are missed today; on other days nobody was left out. */
    unusedAgents: isToday ? companions.filter(({ minute }) => minute <= 0) : [],
    preferences: preferencesOf(reply),
    focus: focusSeries(reply, period, first),
    hours: buildHourValues(reply.taskHourTime),
    bestFocusPeriod: bestHour(reply),
    totalReminder: numberOf(reply.reminderAll),
    completedReminder: numberOf(reply.reminderComplete),
    totalFocusMinutes: total,
    focusTrendingDiffMinutes: total - numberOf(reply.totalTime?.sameTermTime),
  };
}

function companionsOf({ taskSoulTime }: Answer['reply'], first: Date): SummaryAgentEntry[] {
  // flatMap lets an entry without a soul vanish by returning an empty list.
  return (taskSoulTime ?? []).flatMap(({ soul, minute, lastTaskDate }) => {
    if (!soul) return [];
    const last = parseDate(lastTaskDate);
    return {
      soulId: String(soul.id ?? soul.modelId ?? ''),
      name: soul.nickname ?? '',
      avatar: soul.avatar ?? '',
      minute: numberOf(minute),
      favorite: false,
      summary: null,
      daysAfterLastTask: last && daysBetween(last, first),
    };
  });
}

/** The favourite stands in the middle of the others. */
function withFavorite(used: SummaryAgentEntry[], summary?: string) {
  // With nobody used this is -Infinity and no favourite is found. Among equals the first in the
  // reply wins.
  const most = Math.max(...used.map(({ minute }) => minute));
  const found = used.find(({ minute }) => minute === most);
  if (!found) return { usedAgents: used, favoriteAgent: null };
  // A copy, so the entry in `used` stays as it was. The reply's words go to the favourite alone;
  // the others keep null until a comment is fetched.
  const favoriteAgent = { ...found, favorite: true, summary: summary ?? null };
  // Compared with `found` and not with the copy, which is a different object and would leave the
  // favourite in twice.
  const others = used.filter((agent) => agent !== found);
  // Four others put two on each side; three put one before and two after.
  const middle = Math.floor(others.length / 2);
  return {
    usedAgents: [...others.slice(0, middle), favoriteAgent, ...others.slice(middle)],
    favoriteAgent,
  };
}

/**
 * Colours go by position once empty targets are gone, so those use up none. The order is the
 * reply's, and what goes beyond the ten colours is cut off.
 */
const preferencesOf = ({ targetTime }: Answer['reply']): PreferenceItem[] =>
  (targetTime ?? [])
    .map(({ target, minute }) => ({ target: target ?? '', minute: numberOf(minute) }))
    .filter(({ minute }) => minute > 0)
    .slice(0, PREFERENCE_PALETTE.length)
    .map((item, i) => ({ ...item, color: PREFERENCE_PALETTE[i]! }));

function focusSeries(reply: Answer['reply'], period: SummaryPeriod, first: Date): Series {
  if (period === 'day') return buildHourValues(reply.taskHourTime);
  if (period === 'year') return buildMonthValues(reply.taskMonthTime);
  // For a month `first` must be its first day, because daysIn counts from there to the next month.
  return buildDateValues(reply.taskDateTime, first, period === 'week' ? 7 : daysIn(first));
}

/** "09:00", or "-" */
function bestHour({ taskHourTime }: Answer['reply']) {
  let best = { hour: -1, minute: -1 };
  for (const entry of taskHourTime ?? []) {
    const minute = numberOf(entry.minute);
    // Only more minutes replace the best, so the earlier entry wins a tie. Without entries the
    // hour stays -1 and gives "-".
    if (minute > best.minute) best = { hour: Number(entry.hour ?? -1), minute };
  }
  return best.hour >= 0 ? `${String(best.hour).padStart(2, '0')}:00` : '-';
}

export function trendSummaryText(t: Translate, period: SummaryPeriod, difference: number) {
  const before = {
    day: t('本日较前一日'),
    week: t('本周较上周'),
    month: t('本月较上月'),
    year: t('本年较去年'),
  }[period];
  return `${before} ${trendingTextForDiff(t, difference)}`;
}

/**
 * The sign picks the wording and the size is split: -75 is told as a decrease of 1 hour and 15
 * minutes. Below an hour the hours are left out.
 */
function trendingTextForDiff(t: Translate, difference: number) {
  if (difference === 0) return t('无变化');
  const size = Math.abs(difference);
  const [hours, minutes] = [Math.floor(size / 60), size % 60];
  const more = difference > 0;
  if (hours === 0) {
    return more
      ? t('增加了{{var0}}分钟', { var0: minutes })
      : t('减少了{{var0}}分钟', { var0: minutes });
  }
  const values = { var0: hours, var1: minutes };
  return more
    ? t('增加了{{var0}}小时{{var1}}分钟', values)
    : t('减少了{{var0}}小时{{var1}}分钟', values);
}
