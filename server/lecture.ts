/*
 * Finds the material that a talk is about at present. `lectureOf` lets `newestLine` tell whether
 * the last thing shown belongs to a lecture, and only then looks for the newest context line and
 * the material that its `ref` names.
 */
import type { FocusDialogueTimelinePage } from '@/core/api/dialogue';
import { InteractionType } from '@/rules/moments';
import { iso } from './clock';
import type { Soul } from './companions';
import type { Caller } from './http';
import type { Material } from './material';
import { one } from './store';

const LECTURE: number[] = [
  InteractionType.FOCUS_LECTURE_CONTEXT,
  InteractionType.FOCUS_LECTURE_OPENING,
  InteractionType.FOCUS_LECTURE_CHAT,
];

interface NewestLine {
  type: number;
  ref: string | null;
}

/**
 * A null `shown_at` fails the comparison, so hidden lines, such as notes about the phone, do not
 * end a lecture. The id decides between lines of the same time.
 */
export const newestLine = (userId: number, soulId: number) =>
  one<NewestLine>(
    `select type, ref from line where user_id = ? and soul_id = ? and shown_at > 0 and text <> ''
       order by shown_at desc, id desc limit 1`,
    userId,
    soulId,
  );

/** The material that the talk is about, until something else is said. */
export function lectureOf(
  { id }: Caller,
  soul: Soul,
): Pick<FocusDialogueTimelinePage, 'lectureLearning'> {
  const newest = newestLine(id, soul.id);
  if (!newest || !LECTURE.includes(newest.type)) return {};
  const brought = one<Pick<Material, 'id' | 'title'> & { shown_at: number }>(
    `select material.id, title, shown_at from line join material on material.id = line.ref
       where line.user_id = ? and line.soul_id = ? and type = ? and shown_at > 0
       order by shown_at desc, line.id desc limit 1`,
    id,
    soul.id,
    InteractionType.FOCUS_LECTURE_CONTEXT,
  );
  // The join finds nothing if no shown context line has its material any more.
  if (!brought) return {};
  const { id: materialId, title, shown_at } = brought;
  return { lectureLearning: { soulId: soul.id, materialId, title, createdAt: iso(shown_at) } };
}
