/*
 * Reports which screen is shown and for how long. The two variables below hold the current screen
 * and its start; trackFirstScreen must set them first, or the first change would be reported
 * without a screen left behind.
 */
import { flushAnalytics, track } from '@/core/analytics';
import { auth } from '@/core/auth';
import { trace } from '@/platform/trace';

let shown = '';
let since = Date.now();

export function trackFirstScreen(name: string) {
  trace('[plan_push_trace] navigation.onReady', { currentRouteName: name });
  shown = name;
  since = Date.now();
  track('app_open', { isLoggedIn: Boolean(auth.getState().token), initialScreen: name });
  track('screen_view', { screenName: name, routeName: name, sourceScreen: '' });
}

/** On every change of the navigation; new parameters of the same screen are no new screen. */
export function trackScreen(name: string) {
  trace('[plan_push_trace] navigation.onStateChange', { currentRouteName: name });
  // An empty name is ignored, so the screen before it stays current and its time runs on.
  if (name && name !== shown) {
    const now = Date.now();
    if (shown) {
      // The clock of a device can be set back, which would give a negative duration. From 1000 to
      // 4500 it is 3500 ms.
      const durationMs = Math.max(0, now - since);
      track('screen_leave', { screenName: shown, durationMs, exitType: 'navigate' });
    }
    track('screen_view', { screenName: name, routeName: name, sourceScreen: shown });
    shown = name;
    since = now;
  }
  // Runs even when the screen stayed the same; a failed flush must not disturb navigation.
  flushAnalytics().catch(() => {});
}
