import type { RouteAgent } from '@/core/routes';
import { t } from '@/core/texts';
import type { FocusEngine } from './engine';
import { follow } from './follow';
import { fetchAvatarBase64 } from './media';
import { shieldMessageKey } from './say';
import type { FocusSession } from './session';
import { taskOf } from './stage';

function restrictionKey(state: FocusSession) {
  const task = taskOf(state);
  return task && state.focusMode > 0
    ? [task.id, state.focusMode, state.activeGroupId ?? ''].join(':')
    : '';
}

/** Remembers that the running session needs no restriction beyond the one in force. */
export const noteRestricted = ({ session }: FocusEngine) =>
  session.setState((state) => ({ restrictedFor: restrictionKey(state) }));

/** What a restricted app is covered with: the companion and his last words. */
export async function dressShield(engine: FocusEngine) {
  const { session, phone, storage } = engine;
  const { agent, target } = session.getState();
  const stored = await storage.getString(shieldMessageKey(engine)).catch(() => null);
  const message =
    session.getState().shieldMessage ||
    stored ||
    (taskOf(session.getState())?.target ?? target).trim() ||
    t('专注中，先回到Velmora');
  session.setState({ shieldMessage: message });
  await phone.setFocusShieldMessage(message);
  await phone.setFocusShieldTitle(agent?.nickname || t('受限'));
  void sendShieldAvatar(engine);
}

/** The same for a phone that a companion keeps. His face may come a little later. */
export async function dressKeptPhone(
  { phone, account }: FocusEngine,
  agent: RouteAgent | null,
  { title, message }: { title: string; message: string },
) {
  await Promise.all([phone.setFocusShieldTitle(title), phone.setFocusShieldMessage(message)]);
  void fetchAvatarBase64(agent, account().token).then((image) => {
    if (image) void phone.setFocusShieldAvatar(image);
  });
}

async function sendShieldAvatar({ session, phone, account }: FocusEngine) {
  const { agent } = session.getState();
  const image = await fetchAvatarBase64(agent, account().token);
  if (image && agent === session.getState().agent) await phone.setFocusShieldAvatar(image);
}

/** The shield says what the companion says, and a session that was taken over gets its restriction. */
export function keepShield(engine: FocusEngine) {
  const { session, phone } = engine;
  const saying = follow(
    session,
    (state) => (taskOf(state) && state.focusMode > 0 ? state.shieldMessage : ''),
    (message) => {
      if (message) void phone.setFocusShieldMessage(message);
    },
  );
  const restricting = follow(
    session,
    (state) => (state.stage.is === 'running' ? restrictionKey(state) : ''),
    (key) => {
      if (key && key !== session.getState().restrictedFor) void restrictAgain(engine, key);
    },
  );
  return () => {
    saying();
    restricting();
  };
}

async function restrictAgain(engine: FocusEngine, key: string) {
  const { session, phone } = engine;
  const { focusMode, activeGroupId } = session.getState();
  noteRestricted(engine);
  // The app may have died in a rest, and the phone still be on a break.
  await phone.resumeFocusFromBreak(focusMode, activeGroupId);
  await dressShield(engine);
  // An end meanwhile has freed the phone; locking it now would be for ever.
  const state = session.getState();
  if (state.stage.is === 'running' && restrictionKey(state) === key) {
    await phone.startFocusMode(focusMode, activeGroupId);
  }
}
