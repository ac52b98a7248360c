/*
 * Turns the focus status into a mood, by the days in a row if today is done and by the days since
 * the last focus if not.
 */
import type { GardenMood } from '@/assets/home';
import type { HomelandFocusStatus } from '../homeland-data';

/** Days in a row, the most first. */
const GROWN: [days: number, mood: GardenMood][] = [
  [30, 'fireworks'],
  [14, 'confettiHappy'],
  [7, 'excited'],
  [4, 'shyHappy'],
  [2, 'sunnyHappy'],
];

/** Days without focus, the most first. */
const WAITING: [days: number, mood: GardenMood][] = [
  [4, 'frozen'],
  [3, 'rainySad'],
  [2, 'gloomy'],
  [1, 'tired'],
];

export function gardenMoodOf(status: HomelandFocusStatus | null): GardenMood {
  if (typeof status?.focusedToday !== 'boolean') return 'neutral';
  const { focusedToday, streakDays, daysSinceLastFocus = 0 } = status;
  return focusedToday
    ? moodAfter(streakDays, GROWN, 'softSmile')
    : moodAfter(daysSinceLastFocus, WAITING, 'neutral');
}

/**
 * The first row reached wins, so the order of the tables matters: 6 days pass over 30, 14 and 7
 * and stop at 4, shyHappy.
 */
const moodAfter = (days: number, moods: typeof GROWN, otherwise: GardenMood) =>
  moods.find(([least]) => days >= least)?.[1] ?? otherwise;
