/*
 * Keeps the goals of a user: listing, showing with plans, creating, changing and deleting. Input
 * is checked by one shared schema and turned into columns, and whatever is created or changed is
 * read back through the same query as the rest, so each answer has the same shape.
 */
import { z } from 'zod';
import type { Goal } from '@/core/api/goals';
import type { Page } from '@/core/api/wire';
import { type Caller, post } from './http';
import { byId, id, optionalText, type PageInput, page, text } from './input';
import { planRule, rulesOf } from './plan-rules';
import { all, insertOnce, one, own, run, update } from './store';

const fields = z.object({
  title: text(5000).min(1),
  description: optionalText(5000),
  // As it was typed: "after the holidays" is a date too.
  targetDate: z.preprocess((date) => date || null, text(100).nullable()),
  currentStatus: optionalText(5000),
});
type GoalInput = z.output<typeof fields>;

export const goals = [
  post('/zorbel/goal/list', page, list),
  post('/zorbel/goal/detail', byId, (who, { id }) => ({
    goal: goalOf(who, id),
    plans: rulesOf(who.id)
      .filter((rule) => rule.goal_id === id)
      .map(planRule),
  })),
  post(
    '/zorbel/goal/create',
    fields.extend({ allowBarrage: z.boolean().catch(true) }),
    (who, input) =>
      goalOf(
        who,
        insertOnce('goal', {
          user_id: who.id,
          ...columns(input),
          allow_barrage: input.allowBarrage,
        }),
      ),
  ),
  post('/zorbel/goal/update', fields.extend({ id }), (who, input) => {
    // Must come before the update, which goes by the id alone and would change anybody's goal.
    own('goal', who.id, input.id);
    update('goal', input.id, columns(input));
    return goalOf(who, input.id);
  }),
  // Its plans stay and belong to no goal from then on.
  post('/zorbel/goal/delete', byId, (who, { id }) => {
    run('delete from goal where id = ? and user_id = ?', id, who.id);
  }),
];

/**
 * The barrage setting is left out, so an update cannot touch it. The other columns are all written
 * each time, and a field that was not sent loses its old value.
 */
const columns = ({ title, description, targetDate, currentStatus }: GoalInput) => ({
  title,
  description,
  target_date: targetDate,
  current_status: currentStatus,
});

type Row = Omit<Goal, 'allowBarrage'> & { allowBarrage: 0 | 1 };
/**
 * The aliases have to match the names in Goal, because a row is spread into the answer as it is.
 * Deleted rules are not counted.
 */
const GOAL = `select id, title, description, target_date as targetDate,
  current_status as currentStatus, allow_barrage as allowBarrage,
  (select count(*) from plan_rule where goal_id = goal.id and deleted_at is null) as planCount
  from goal`;
const goal = (row: Row): Goal => ({ ...row, allowBarrage: row.allowBarrage === 1 });

function goalOf(who: Caller, id: number) {
  // Checks the owner first; the query after it looks only at the id and takes for granted that
  // there is a row.
  own('goal', who.id, id);
  return goal(one<Row>(`${GOAL} where id = ?`, id)!);
}

function list({ id }: Caller, { pageIndex, pageSize }: PageInput): Page<Goal> {
  // Pages count from 1: page 3 with 20 goals each skips 40. The newest goal comes first.
  const rows = all<Row>(
    `${GOAL} where user_id = ? order by id desc limit ? offset ?`,
    id,
    pageSize,
    (pageIndex - 1) * pageSize,
  );
  const { total } = one<{ total: number }>(
    'select count(*) as total from goal where user_id = ?',
    id,
  )!;
  return { data: rows.map(goal), pageSize, total };
}
