/*
 * Takes a tap on the home button to the right screen: guests to the sign-in, others to the room of
 * the companion they visited last. The remembered companion is checked against those known here
 * before the room gets it, and null means that none is preselected.
 */
import { resolveSoulKey } from '@/core/companion-kinds';
import { getString, setString } from '@/core/storage';
import { ownText, t } from '@/core/texts';
import { cozyRoomLastRoleStorageKey } from '@/world';
import type { Home } from '../home';

type Alert = (title: string, message: string) => void;

/** Into the room where somebody was last; whoever has never been there chooses. */
export async function openCozyRoomFromHome(home: Home, alert: Alert) {
  const { token, userId } = home.account();
  if (!token) return void home.navigate('Auth');
  home.track('cozy_room_entry_click', { entry_source: 'home_floating' });
  try {
    // The lookup is finished before navigating, so if it fails the user gets the alert and stays
    // on the home tab.
    home.navigate('CozyRoom', { initialRoleId: await lastRole(home, userId) });
  } catch (error) {
    const reason = error instanceof Error ? error.message : t('请稍后重试');
    alert(ownText('梦屋暂时无法打开'), reason);
  }
}

async function lastRole(home: Home, userId: string | null) {
  const key = cozyRoomLastRoleStorageKey(userId);
  const [stored, ids] = await Promise.all([getString(key), knownCompanions(home, userId)]);
  if (!stored) return null;
  // Text that is no number becomes NaN, passes neither check below and is cleared. A stored 57
  // with only 1 and 2 loaded is kept while more pages remain, and forgotten otherwise.
  const role = Number(stored);
  if (ids.includes(role)) return role;
  // Somebody with many companions has not seen them all yet; the room itself knows who is gone.
  if (home.state.getState().hasMore && role > 0) return role;
  await setString(key, null);
  return null;
}

const idsOf = (agents: { id?: unknown; modelId?: unknown }[]) =>
  agents.map((agent) => Number(resolveSoulKey(agent as never))).filter((id) => id > 0);

async function knownCompanions(home: Home, userId: string | null) {
  const held = idsOf(home.state.getState().companions);
  // The server is asked only when the home tab holds no usable companion yet.
  if (held.length > 0) return held;
  const { token } = home.account();
  const { ownAgents } = await home.homeland.refreshHomelandAction({
    token,
    userId,
    defaultZorbelNickname: t('小Zorbel'),
  });
  return idsOf(ownAgents);
}
