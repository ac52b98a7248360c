import type { PushNotification } from '@/core/api/push';
import { now } from './clock';
import { insert } from './store';

/** A phone that somebody is signed in on, and on which they want to hear of something. */
export interface NotifiedSession {
  user_id: number;
  push_token: string;
}

/**
 * The one way to a phone. An outside push service would be called from here; the browser's phone
 * comes for what waits.
 */
export const deliver = (
  { user_id, push_token }: NotifiedSession,
  notification: Omit<PushNotification, 'id'>,
) =>
  void insert('notification', {
    user_id,
    push_token,
    body: JSON.stringify(notification),
    created_at: now(),
  });
