import { z } from 'zod';
import type { PushNotification } from '@/core/api/push';
import { DAY, now } from './clock';
import { publicPost } from './http';
import { text } from './input';
import { remindOfPlans } from './reminders';
import { all, run } from './store';

export const notifications = [
  // The phone asks, not the app: it may be closed. The token is this phone's alone.
  publicPost(
    '/jpush/notifications',
    z.object({ deviceToken: text(4000).min(1), after: z.coerce.number().int().catch(0) }),
    (_, { deviceToken, after }): PushNotification[] => {
      remindOfPlans();
      run('delete from notification where push_token = ? and id <= ?', deviceToken, after);
      run('delete from notification where created_at < ?', now() - DAY);
      return all<{ id: number; body: string }>(
        // Who uses the phone now must not read what was meant for somebody before them.
        `select notification.id, body from notification join session using (user_id, push_token)
           where push_token = ? order by notification.id`,
        deviceToken,
      ).map(({ id, body }) => ({ ...JSON.parse(body), id }));
    },
  ),
];
