import { remember } from './memory';
import type { Permissions } from './permissions';
import type { PhoneWorld } from './world';

export type Restriction = ReturnType<typeof createRestriction>;

/** Keeps other apps closed, shows the shield over them, and outlives the app that asked for it. */
export function createRestriction(
  { storage, now, platform }: PhoneWorld,
  permissions: Permissions,
) {
  const memory = remember(storage, 'restriction', {
    mode: 0,
    groupId: '',
    breakUntilMs: 0,
    title: '',
    message: '',
    avatar: '',
    renderedAtMs: 0,
  });

  const allowed = () =>
    platform === 'ios'
      ? permissions.isGranted('screenTime')
      : permissions.isGranted('usage') && permissions.isGranted('overlay');
  const onBreak = () => now() < memory.get().breakUntilMs;
  const isFor = (mode: number, groupId: string) =>
    memory.get().mode === mode && memory.get().groupId === groupId;

  return {
    /** Mode and group that are in force now; mode 0 while nothing is closed. */
    current: () => (onBreak() ? { mode: 0, groupId: '' } : memory.get()),
    shield: () => {
      const { title, message, avatar } = memory.get();
      return { title, message, avatar };
    },
    /** The moment at which the break ends; 0 without one. */
    breakUntilMs: () => (onBreak() ? memory.get().breakUntilMs : 0),

    start(mode: number, groupId: string) {
      if (mode <= 0 || !allowed()) return false;
      // Who starts it once more during a break does not end the break that was granted.
      if (!(onBreak() && isFor(mode, groupId))) memory.set({ mode, groupId, breakUntilMs: 0 });
      return true;
    },
    stop() {
      memory.set({ mode: 0, groupId: '', breakUntilMs: 0 });
      return true;
    },
    startBreak(mode: number, groupId: string, seconds: number) {
      if (mode <= 0 || !(seconds > 0) || !allowed()) return false;
      memory.set({ mode, groupId, breakUntilMs: now() + seconds * 1000 });
      return true;
    },
    resume(mode: number, groupId: string) {
      if (mode <= 0 || !allowed()) return false;
      memory.set({ mode, groupId, breakUntilMs: 0 });
      return true;
    },
    setShield(change: { title?: string; message?: string; avatar?: string }) {
      memory.set(change);
      return true;
    },
    /** The shield covers an app that somebody tried to open. */
    render: () => memory.set({ renderedAtMs: now() }),
    renderedAtMs: () => memory.get().renderedAtMs,
  };
}
