import type { RebateModeChatResult, RebateModeSession } from '@/core/api';
import { textOf } from '@/core/foreign-values';

/** A companion's words without asides, verdicts and a speaker's name in front. */
export const sanitizeRebateVisibleText = (text: string) =>
  text
    .replace(/（[^）]*）|\([^)]*\)|\[[^\]]*\]|【[^】]*】/g, '')
    .replace(/(?:判定|判断|策略)\s*[:：]\s*[A-Za-z0-9_/-]+/g, '')
    .replace(/^(?:呼叫中心|监控|系统|旁白|助手)\s*[:：]\s*/, '')
    .trim();

const hasApprovedFreeExit = (status: unknown) =>
  ['approved', 'approved_free_exit'].includes(textOf(status));

/** The companion lets go of the phone for nothing. */
export const grantsFreeExit = (answer?: Partial<RebateModeSession & RebateModeChatResult> | null) =>
  answer?.canFreeAbandon === true ||
  hasApprovedFreeExit(answer?.closeDecision?.status) ||
  hasApprovedFreeExit(answer?.exitDecision?.status);

/** The talk about the phone is over, and the companion keeps it. */
export function shouldExitRebateReview(answer: RebateModeChatResult) {
  const status = textOf(answer.closeDecision?.status) || textOf(answer.exitDecision?.status);
  if (status === 'cancelled' || status === 'none') return true;
  return !['', 'exit_reviewing'].includes(textOf(answer.modeState));
}

/** What the companion said last, as people may read it. */
export function getLatestRebateAssistantText({ messages, text }: RebateModeChatResult) {
  const said = (Array.isArray(messages) ? messages : [])
    .filter(({ role }) => !['user', 'system'].includes(textOf(role)))
    .map((message) => sanitizeRebateVisibleText(textOf(message.text)));
  return said.findLast(Boolean) ?? sanitizeRebateVisibleText(textOf(text));
}
