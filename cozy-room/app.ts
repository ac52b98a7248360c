/*
 * Connects the room with the two sides outside it: the app that shows the page, reached by posted
 * messages, and the server, reached by fetch. What the page knows at its start comes from its
 * address. Entering with the code yields a key, which looking again and saving then send along, so
 * entering has to come first.
 */
import type { CozyRoomEntry, RoomLeft } from '@/core/api/cozy-room';

type Message =
  | { action: 'room_loading'; progress: number; label: string }
  | { action: 'room_error'; message: string }
  | { action: 'analytics'; eventName: string; properties: Record<string, unknown> }
  | { action: 'room_ready' | 'close' | 'switch_role' };

declare global {
  interface Window {
    ReactNativeWebView?: { postMessage(text: string): void };
    __COZY_ROOM_PERFORMANCE__?: { mode: string };
  }
  interface WindowEventMap {
    'cozy-room-performance': CustomEvent<{ mode: string }>;
    'cozy-room-host-visibility': CustomEvent<{ visible: boolean }>;
  }
}

const address = new URLSearchParams(location.search);
/**
 * Missing or unreadable numbers count as 0.
 */
const points = (name: string) => Number(address.get(name)) || 0;

/** Where the system's bars lie. */
export const safe = { top: points('safe_top'), bottom: points('safe_bottom') };
/** Our words are written in two languages. */
export const language = (address.get('lang') ?? '').startsWith('zh') ? 'zh' : 'en';

/**
 * In a plain browser there is no such view, and the message is dropped quietly.
 */
export const post = (message: Message) =>
  window.ReactNativeWebView?.postMessage(JSON.stringify(message));

export const tell = (eventName: string, properties: Record<string, unknown>) =>
  post({ action: 'analytics', eventName: `cozy_room_${eventName}`, properties });

/** Pictures lie where the calls go. */
export const pictureAddress = (picture: string) =>
  picture.replace(/^https?:\/\/[^/]+(?=\/files\/)/, apiOrigin());

/**
 * Slashes at the end are cut, since the paths added to it bring their own.
 */
const apiOrigin = () => (address.get('api') ?? '').replace(/\/+$/, '');

/** What the server tells people, in their language. */
export class Refusal extends Error {}

async function ask<Answer>(path: string, body: object): Promise<Answer> {
  const answer = await fetch(`${apiOrigin()}/zorbel/room/${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ ...body, language: address.get('lang') }),
    keepalive: true, // the page may be closing
  });
  const { code, msg, data } = await answer.json();
  // Success is read from the code in the body, not from the HTTP status. An answer that is not
  // JSON rejects as well, but not as a Refusal.
  if (code !== 200) throw new Refusal(msg);
  return data;
}

let key = '';

/** The code is good once; what comes with the room opens it again. */
export async function enterRoom() {
  const entry = await ask<CozyRoomEntry>('enter', { code: address.get('code') });
  key = entry.key;
  return entry.room;
}

export const lookAgain = async () => (await ask<CozyRoomEntry>('look', { key })).room;

let saved = '';

export async function save(left: RoomLeft) {
  const now = JSON.stringify(left);
  // Unchanged state is not sent twice. It counts as saved while still under way, and a failure
  // clears that, so the same state can be sent again. Failures are reported, not thrown.
  if (now === saved) return;
  saved = now;
  const ok = await ask('leave', { key, left }).then(
    () => true,
    () => false,
  );
  if (!ok) saved = '';
  tell('save_result', { ok });
}
