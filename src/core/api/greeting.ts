/*
 * Asks whether to greet somebody who was away for `inactiveMs`, then reports the greeting as used
 * by the `id` from that answer.
 */
import { request } from '../request';
import type { Empty, Id } from './wire';

export interface WelcomeBackItem {
  show: boolean;
  id?: Id;
  text?: string;
  soulNickname?: string;
  soulAvatar?: string;
  audio?: string;
}

export const checkWelcomeBack = (body: { inactiveMs: number }) =>
  request<WelcomeBackItem>('/zorbel/welcomeBack/check', { body });

export const consumeWelcomeBack = (body: { id: Id }) =>
  request<Empty>('/zorbel/welcomeBack/consume', { body });
