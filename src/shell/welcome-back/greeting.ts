import type { WelcomeBackItem } from '@/core/api/greeting';

const WEEK_MS = 7 * 24 * 60 * 60 * 1000;

export interface WelcomeBackWorld {
  now(): number;
  lastOpenAt(): Promise<string | null>;
  storeLastOpenAt(text: string): Promise<void>;
  check(inactiveMs: number): Promise<WelcomeBackItem | null>;
  open(item: WelcomeBackItem): void;
}

/** Greets whoever was away for a week; else notes that the app was opened. */
export async function greetAfterAbsence(world: WelcomeBackWorld) {
  const now = world.now();
  const lastOpenAt = Number((await world.lastOpenAt()) || 0);
  const inactiveMs = now - lastOpenAt;

  if (lastOpenAt > 0 && inactiveMs >= WEEK_MS) {
    const item = await world.check(inactiveMs);
    // The card notes the time itself when it is closed: until then the greeting stays due.
    if (item?.show && item.id && item.text) return world.open(item);
  }
  await world.storeLastOpenAt(String(now));
}
