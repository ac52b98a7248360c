import type { OpenedPushNotification } from '../native-contracts';
import { remember } from './memory';
import type { PhoneWorld } from './world';

export interface ShownNotification {
  id: number;
  title: string;
  text: string;
  picture: string;
  key: string;
  type: string;
  at: number;
}

interface Push {
  token(): string;
  /** Somebody wants to see them. */
  isAllowed(): boolean;
  open(opened: OpenedPushNotification): void;
  openPlanReminder(): void;
}

/** What lies on the phone until somebody opens it, whether the app runs or not. */
export function createNotifications({ storage, request, serverOrigin }: PhoneWorld, push: Push) {
  const memory = remember(storage, 'notifications', {
    last: 0,
    shown: [] as ShownNotification[],
  });
  const remove = (isGone: (one: ShownNotification) => boolean) =>
    memory.set({ shown: memory.get().shown.filter((one) => !isGone(one)) });

  return {
    shown: () => memory.get().shown,

    /** The newest first; one of a plan replaces the one before. */
    async fetch() {
      const asked = memory.get().last;
      const answer = await request(`${serverOrigin}/jpush/notifications`, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ deviceToken: push.token(), after: asked }),
      }).catch(() => null);
      const { data } = ((answer?.ok && (await answer.json())) || {}) as {
        data?: ShownNotification[];
      };
      // A second question may have been quicker.
      const found = (data ?? []).filter(({ id }) => id > memory.get().last);
      if (found.length === 0) return;
      memory.set({ last: found.at(-1)!.id });
      if (!push.isAllowed()) return;
      const keys = found.map(({ key }) => key);
      remove(({ key }) => keys.includes(key));
      memory.set({ shown: [...found.reverse(), ...memory.get().shown] });
    },

    withdraw: (key: string) => remove((one) => one.key === key),

    /** Tapped: the app will find out which one. */
    take({ id, type }: ShownNotification) {
      remove((one) => one.id === id);
      push.open({ payload: { type, message_id: String(id) }, source: 'notification' });
      if (type === 'plan_reminder') push.openPlanReminder();
    },
  };
}
