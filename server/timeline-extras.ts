import type { FocusDialogueTimelinePage } from '@/core/api/dialogue';
import type { Soul } from './companions';
import { rebateModeOf } from './handover';
import type { Caller } from './http';
import { lectureOf } from './lecture';

/** What other domains add to each page of a talk: the phone that was handed over, a lecture. */
export const timelineExtras: ((
  who: Caller,
  soul: Soul,
) => Pick<FocusDialogueTimelinePage, 'lectureLearning' | 'rebateMode'>)[] = [
  rebateModeOf,
  lectureOf,
];
