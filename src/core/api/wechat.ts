/*
 * Links a companion to WeChat and tells how the link stands. Connecting answers either that things
 * were synced or with a new session, whose QR code the user scans before `expiresAt`; the status
 * call then shows whether it is bound.
 */
import { request } from '../request';
import type { Id, Iso } from './wire';

export interface WechatSession {
  status: 'WAITING_SCAN' | 'SCANNED_WAITING_CONFIRM' | 'FAILED' | 'EXPIRED';
  qrDataUrl: string;
  qrPayload: string;
  expiresAt: Iso;
  reason?: string; // why it failed, in the user's language
}

export interface WechatClawStatus {
  binding: { isBound: boolean; latestSession?: WechatSession };
  activePersona?: { name: string; externalPersonaId: string };
}

export interface WechatClawConnectResult {
  action: 'SYNCED' | 'NEW_SESSION';
  /**
   * A bare session, unlike `integrationStatus.binding`, which wraps its session together with
   * `isBound`.
   */
  binding?: WechatSession;
  integrationStatus: WechatClawStatus;
}

export interface WechatClawConnectRequest {
  soulId: Id;
  grantAccess: boolean; // false only brings a linked companion up to date
  forceRebind?: boolean;
}

export const connectWechatClaw = (body: WechatClawConnectRequest) =>
  request<WechatClawConnectResult>('/zorbel/wechatClaw/connect', { body });

export const getWechatClawStatus = () =>
  request<WechatClawStatus>('/zorbel/wechatClaw/status', { body: {} });
