/*
 * Adapts kickstart steps to what the user wrote about their state. The first match wins, so the
 * order of the checks is the order of importance: danger, lying in bed, little time, a known
 * saying, work already begun, and otherwise a step that clears the way.
 */
import type { FocusKickstartStep } from '@/core/api/kickstart';
import { type FirstStep, heardIn, sayingOf } from './sayings';

interface Plan {
  opening?: string;
  steps: FocusKickstartStep[];
}

/**
 * The \b stands around the English words only; between Chinese characters it would find no
 * boundary.
 */
const IN_BED = /没起床|起不来|在床上|刚醒|躺着|\b(in bed|not up yet|just woke up|lying down)\b/i;
const BEGUN =
  /已经|写了|做了|看了|背了|一半|开了头|\b(already|halfway|half done|i (started|wrote|did|read))\b/i;
const MINUTES = /(\d+) ?(?:分钟|min)/i;

/** Fits the steps to how the user is right now, told in their own words. */
export function fitToState(steps: FocusKickstartStep[], state: string, chinese: boolean): Plan {
  // Puts a new step before at most four of the given ones, so five at the most.
  const first = ([opening, title, description]: FirstStep): Plan => ({
    opening,
    steps: [{ title, description }, ...steps.slice(0, 4)],
  });
  if (!state) return { steps };
  const heard = heardIn(state);
  const own = heard && sayingOf(heard).first?.[chinese ? 'chinese' : 'english'];
  // In danger the given steps are dropped and only the saying's own remains.
  if (own && heard === 'danger') return { ...first(own), steps: first(own).steps.slice(0, 1) };
  if (IN_BED.test(state)) {
    return first(
      chinese
        ? ['离开枕头就算第一步。', '坐起来，脚踩到地上', '被子先不叠。']
        : [
            'Getting off the pillow is step one.',
            'Sit up, feet down',
            'You don’t have to make the bed.',
          ],
    );
  }
  // Without a number this is NaN, which is falsy like 0. "15 min" gives 15 and keeps two steps;
  // "45 min" goes on to the checks below.
  const minutes = Number(MINUTES.exec(state)?.[1]);
  if (minutes && minutes <= 20) {
    return {
      opening: chinese
        ? `${minutes} 分钟够了，就这两步。`
        : `${minutes} minutes is plenty. Just these two.`,
      steps: steps.slice(0, 2),
    };
  }
  if (own) return first(own);
  // Takes the first two steps as done: of five, the last three stay.
  if (BEGUN.test(state)) {
    return {
      opening: chinese
        ? '已经开了头，从停下的地方接就好。'
        : 'You’ve already started! Pick up where you left off.',
      steps: steps.slice(2),
    };
  }
  return first(
    chinese
      ? ['先把碍事的挪开，再动手。', '写下眼下最碍事的一样', '能挪就挪开，不能就先放着。']
      : [
          'Let’s clear the path first.',
          'Name what’s in the way',
          'Move it, or deal with it later.',
        ],
  );
}
