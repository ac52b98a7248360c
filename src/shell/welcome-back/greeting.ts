import { checkWelcomeBack } from '@/core/api/greeting';
import { auth } from '@/core/auth';
import { currentRootRoute, currentRoute, navigate } from '@/core/navigation';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { isInSession, loadEngine } from '../session-watch';

const WEEK_MS = 7 * 24 * 60 * 60 * 1000;

let checking = false;

/** Greets whoever was away for a week; else notes that the app was opened. */
export async function greetAfterAbsence() {
  if (checking) return;
  checking = true;
  try {
    const now = Date.now();
    const lastOpenAt = Number(await getString(STORAGE_KEYS.welcomeBackLastOpenAt)) || 0;
    const inactiveMs = now - lastOpenAt;
    if (lastOpenAt > 0 && inactiveMs >= WEEK_MS) {
      if (!(await hasLeisure())) return; // a later return may find more
      const item = await checkWelcomeBack({ inactiveMs });
      // The server took its time, and nobody has waited for it.
      if (!(await hasLeisure())) return;
      // The card notes the time itself when it is closed: until then the greeting stays due.
      if (item?.show && item.id && item.text) return void navigate('WelcomeBack', { item });
    }
    await setString(STORAGE_KEYS.welcomeBackLastOpenAt, String(now));
  } catch {
    // The time of the last opening stays as it was, so the next return asks again.
  } finally {
    checking = false;
  }
}

/** Nobody signs in, and no session goes on or is about to, perhaps below another screen. */
async function hasLeisure() {
  const route = currentRoute();
  if (!auth.getState().userId || !route || currentRootRoute()?.name === 'Auth') return false;
  if (['MakeProgress', 'WelcomeBack'].includes(route.name)) return false;
  await loadEngine();
  return !isInSession();
}
