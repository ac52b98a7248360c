/*
 * Defines the rows that a talk shows and rebuilds rows and messages from stored data of unknown
 * shape. Each stored entry is judged by itself: one that fails is dropped and the others stay. The
 * list check for drafts also serves replies that come fresh from the server.
 */
import type { GoalDraft, GoalMessage, PlanDraft } from '@/core/api/goals';
import { isRecord, textOf } from '@/core/foreign-values';

export interface ChatMessage extends GoalMessage {
  id: string;
  type: 'message';
}

export interface ChatDraft {
  id: string;
  type: 'draft';
  soulId: number | null;
  goalDraft: GoalDraft | null;
  planDrafts: PlanDraft[];
  hint: string | null;
}

/** One row of the talk. */
export type GoalChatItem = ChatMessage | ChatDraft;

/**
 * The random part keeps two rows apart that are made within the same millisecond, such as an
 * answer and its draft card.
 */
export const genItemId = () => `${Date.now()}-${Math.random().toString(36).slice(2, 8)}`;

export const chatMessage = (role: GoalMessage['role'], content = ''): ChatMessage => ({
  id: genItemId(),
  type: 'message',
  role,
  content,
});

/** Ids of people and companions are numbers above 0. */
export const idOf = (value: unknown) => Number(value) || null;

/** The companion knows the button in two languages; people see it in theirs. */
export const DRAFT_BUTTON = /生成草案|Generate Draft/;

// What was stored may be old, broken or half written.

export const normalizeStoredMessages = (stored: unknown): GoalMessage[] =>
  listOf(stored).flatMap((entry) => messageOf(entry) ?? []);

/**
 * Null stands for an unusable entry, and the callers turn it into no entry at all. A role must
 * match exactly, so 'User' is refused. A time that is missing, zero or not a number becomes
 * undefined.
 */
function messageOf(entry: unknown): GoalMessage | null {
  if (!isRecord(entry)) return null;
  const [role, content] = [textOf(entry.role), textOf(entry.content)];
  const at = Number(entry.at) || undefined;
  return (role === 'user' || role === 'assistant') && content ? { role, content, at } : null;
}

export const normalizeStoredChatItems = (stored: unknown): GoalChatItem[] =>
  listOf(stored).flatMap((entry) => {
    if (!isRecord(entry)) return [];
    // Rows are found by their id when they change, so an entry without one gets a new one.
    const id = textOf(entry.id) || genItemId();
    const type = textOf(entry.type);
    if (type === 'message') {
      const message = messageOf(entry);
      return message ? { id, type, ...message } : [];
    }
    const planDrafts = draftsOf(entry.planDrafts);
    if (type !== 'draft' || !planDrafts) return [];
    return {
      id,
      type,
      soulId: idOf(entry.soulId),
      goalDraft: (entry.goalDraft as GoalDraft) ?? null,
      planDrafts,
      hint: textOf(entry.hint) || null,
    };
  });

/** Nothing in place of an empty list. */
export function draftsOf(planDrafts: unknown): PlanDraft[] | null {
  // Only entries that are records stay, and their fields are not looked at: [null, { type: 1 }]
  // gives [{ type: 1 }], while [null] gives null.
  const drafts = listOf(planDrafts).filter(isRecord) as unknown as PlanDraft[];
  return drafts.length > 0 ? drafts : null;
}

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
