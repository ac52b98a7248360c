import { now } from './clock';
import type { Soul } from './companions';
import type { Caller } from './http';
import { insert } from './store';
import type { Task } from './tasks';

/** One sentence of a companion, or of the user in their talk. */
export interface Line {
  id: number;
  user_id: number;
  soul_id: number;
  type: number;
  role: 'user' | 'assistant';
  text: string;
  language: string | null;
  task_id: number | null;
  task_target: string | null;
  /** The story or the material that it belongs to. */
  ref: string | null;
  /** Null as long as it was only fetched ahead. */
  shown_at: number | null;
  voiced_at: number | null;
}

interface Place {
  soul: Soul;
  task?: Task;
  target?: string | null;
}

/** What is told to the companion alone has the role "system". */
type NewLine = Pick<Line, 'type' | 'text' | 'shown_at'> & {
  role: Line['role'] | 'system';
  ref?: string;
  gift?: string;
};

export const addLine = (
  { id, language }: Pick<Caller, 'id' | 'language'>,
  { soul, task, target }: Place,
  line: NewLine,
) =>
  insert('line', {
    user_id: id,
    soul_id: soul.id,
    task_id: task?.id,
    task_target: target,
    language,
    created_at: now(),
    ...line,
  });
