/*
 * Builds an editor for tests, with real state made from the given params and jest mocks for the
 * server, push, storage and callbacks. The mocked requests succeed by default, and a test
 * overrides single mocks to reach the other paths. The reply to `poke` has spaces around its text,
 * so a test can see that the tip is trimmed.
 */
import type { AgentRecord, Target } from '@/core/api';
import type { PokeReply } from '@/core/api/dialogue';
import type { NewPlanRule, PlanRule } from '@/core/api/plans';
import type { EditorParams } from './form';
import { createPlanEditorState, type PlanEditor, type PlanLastSelection } from './plan-editor';

export const ada = { id: 7, nickname: 'Ada' } as AgentRecord;
export const reading: Target = { id: 3, target: 'Read' };

/** An open editor beside a friendly server; a test replaces what it likes. */
export function testEditor(params: EditorParams = { type: 1 }) {
  // A new rule comes with the id '' and gets 42; an update keeps its own id.
  const saved = (rule: NewPlanRule) => ({ ...rule, id: rule.id || 42 }) as PlanRule;
  const page = <Item>(...data: Item[]) => ({ data, pageSize: 10_000, total: data.length });
  // `satisfies` checks the shape but keeps the mock types, so tests can still call methods such as
  // `mockResolvedValue`.
  return {
    params,
    state: createPlanEditorState(params),
    server: {
      targetList: jest.fn(async () => page(reading)),
      soulList: jest.fn(async () => page(ada)),
      createTarget: jest.fn(async ({ target }: { target: string }) => ({ id: 4, target })),
      updateTarget: jest.fn(async (target: Target) => target),
      getPlanRule: jest.fn(async () => ({}) as PlanRule),
      createPlanRule: jest.fn(async (rule: NewPlanRule) => saved(rule)),
      updatePlanRule: jest.fn(async (rule: NewPlanRule) => saved(rule)),
      poke: jest.fn(async () => ({ text: ' Noted. ' }) as PokeReply),
    },
    push: {
      bindPushTokenWithRetry: jest.fn(async (): Promise<boolean> => true),
      cancelLocalNotification: jest.fn(async () => true),
      getPushDeviceToken: jest.fn(async () => 'push-1'),
    },
    lastSelection: {
      read: jest.fn(async (): Promise<PlanLastSelection | null> => null),
      keep: jest.fn(async () => {}),
    },
    changed: jest.fn(),
    alert: jest.fn(),
    leave: jest.fn(),
  } satisfies PlanEditor;
}
