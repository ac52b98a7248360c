/*
 * Checks the phone's raw performance data and passes it on for as long as one page lives. Changes
 * and the first answer take the same way: normalizeProfile, then the rule that economy isn't left
 * again, then onProfile. Bad data and a failed request both end in onError.
 */
import { ownText } from '@/core/texts';
import type { cozyRoomPerformance } from '@/platform/cozy-room-performance';

const REASONS = ['low-power', 'thermal', 'low-ram', 'legacy-host'] as const;

export interface CozyRoomPerformanceProfile {
  mode: 'normal' | 'economy';
  /** Why economy applies; never empty-handed in another mode. */
  reasons: (typeof REASONS)[number][];
}

export function normalizeProfile(raw: unknown): CozyRoomPerformanceProfile {
  if (typeof raw !== 'object' || !raw) throw new Error(ownText('梦屋性能桥返回了无效数据'));
  const { mode, reasons } = raw as { mode?: unknown; reasons?: unknown };
  if (mode !== 'normal' && mode !== 'economy') {
    throw new Error(ownText('梦屋性能桥返回了未知模式'));
  }
  // Doubles fall away in the set, unknown reasons in the filter: 'thermal', 'thermal', 'mood'
  // leaves one 'thermal', and that makes the mode economy whatever was told.
  const told = new Set<unknown>(Array.isArray(reasons) ? reasons : []);
  const known = [...told].filter((reason) => REASONS.includes(reason as never));
  return {
    mode: known.length > 0 ? 'economy' : mode,
    reasons: known as CozyRoomPerformanceProfile['reasons'],
  };
}

interface Listener {
  onProfile: (profile: CozyRoomPerformanceProfile) => void;
  onError: (error: Error) => void;
}

/** For one page's life; once it had to be sparing, it stays so. Answers the function that ends it. */
export function followPerformance(
  phone: typeof cozyRoomPerformance,
  { onProfile, onError }: Listener,
) {
  if (!phone.isAvailable()) {
    // Called before this function returns, so the caller must be ready for a profile by then.
    onProfile({ mode: 'economy', reasons: ['legacy-host'] });
    return () => {};
  }
  let isCurrent = true;
  let isSparing = false;
  const fail = (error: unknown) => {
    if (isCurrent) onError(error instanceof Error ? error : new Error(String(error)));
  };
  const hear = (raw: unknown) => {
    if (!isCurrent) return;
    try {
      const profile = normalizeProfile(raw);
      // Only normal is held back; a further economy passes, perhaps with other reasons.
      if (isSparing && profile.mode === 'normal') return;
      isSparing = profile.mode === 'economy';
      onProfile(profile);
    } catch (error) {
      fail(error);
    }
  };
  // Listening starts before the question is asked, so no change in between is missed.
  const stopListening = phone.onChange(hear);
  phone.getProfile().then(hear, fail);
  return () => {
    // The pending answer can't be called back, so this flag makes hear and fail ignore it.
    isCurrent = false;
    stopListening();
  };
}
