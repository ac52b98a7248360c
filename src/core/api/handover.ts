/*
 * Calls and types for a phone handed over to a companion: open the session, record the wish to
 * leave, and abandon the hand-over. Each call adds the flow version and a limit of ten seconds,
 * and the first two also settle the language.
 */
import { request } from '../request';
import { getCurrentLanguage } from '../texts';
import type { ByUser, Empty, Id } from './wire';

export interface Decision {
  status: 'none' | 'approved' | 'approved_free_exit' | 'cancelled';
}

export interface HandoverMessage {
  id: Id;
  role: 'user' | 'system' | 'assistant';
  text: string;
}

export interface RebateModeSession {
  message: { text: string };
  stateMessageText: string;
  messages: HandoverMessage[];
  endorphinCost: number;
  canFreeAbandon: boolean;
  /**
   * Required here, with "none" among its values, whereas a chat result may lack it; code that
   * reads both must handle both forms.
   */
  exitDecision: Decision;
}

export interface RebateModeChatResult {
  text: string;
  messages: HandoverMessage[];
  canFreeAbandon: boolean;
  /** Absent as long as nothing is decided: "none" would end the review. */
  closeDecision?: Decision;
  exitDecision?: Decision;
  endorphinCost: number;
  modeState: 'exit_reviewing' | 'locked';
}

export interface RebateModeAbandonResult {
  allowed: boolean; // anything but true is a refusal
  free: boolean;
  endorphinCost: number;
  message: { text: string };
}

/** Whom it is about, and which hand-over: the phone's own time of it tells one from the next. */
interface KeptPhone extends ByUser {
  soulId: Id;
  handedOverAt?: number;
}

export interface RebateModeSessionRequest extends KeptPhone {
  modeState: string;
  focusTarget?: string;
  unlockPurpose?: string;
  unlockDurationSeconds?: number;
  relockReason?: string;
  resetHistory?: boolean;
  focusDialogueVisible?: boolean;
  language?: string | null;
}

export interface RebateModeChatRequest extends KeptPhone {
  message: string;
  modeState: string;
  exitReviewing: true;
  focusTarget?: string;
  language?: string | null;
}

/**
 * Placed after the spread in each body, so it wins over a `flowVersion` that a caller slips in: 1
 * goes in, 2 goes out.
 */
const flowVersion = 2;
const timeoutMs = 10_000;

/**
 * The app's language stands in for null or undefined only; an empty string is sent as given.
 */
export const getRebateModeSession = (body: RebateModeSessionRequest) =>
  request<RebateModeSession>('/zorbel/rebateMode/session', {
    body: { ...body, flowVersion, language: body.language ?? getCurrentLanguage() },
    timeoutMs,
  });

export const recordRebateModeExitIntent = (
  body: KeptPhone & { focusTarget?: string; language?: string | null },
) =>
  request<Empty>('/zorbel/rebateMode/exitIntent', {
    body: { ...body, flowVersion, language: body.language ?? getCurrentLanguage() },
    timeoutMs,
  });

/**
 * A refusal arrives as an ordinary answer, so a call that succeeds is not yet leave to go: check
 * `allowed` first.
 */
export const abandonRebateMode = (body: KeptPhone) =>
  request<RebateModeAbandonResult>('/zorbel/rebateMode/abandon', {
    body: { ...body, flowVersion },
    timeoutMs,
  });
