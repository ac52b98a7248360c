import type { AppId } from './apps';
import { createPhoneEvents, type PhoneEvents } from './events';
import type { PhoneStorage } from './memory';
import type { Permission, Permissions } from './permissions';

/** What a simulated phone stands on. A test hands in its own clock, storage, server and person. */
export interface PhoneWorld {
  platform: 'android' | 'ios';
  store: 'domestic' | 'play';
  version: string;
  storage: PhoneStorage;
  events: PhoneEvents;
  now(): number;
  /** When the app was opened, if that was before the phone itself was loaded. */
  openedAt?: number;
  /** Where update packages come from. */
  updateOrigin: string;
  /** Where notifications come from. */
  serverOrigin: string;
  /** The phone's own calls of the server, in the form of `fetch`. */
  request(url: string, init?: PhoneRequest): Promise<PhoneAnswer>;
  /** The id under which the app calls the server from this device. */
  deviceId(): string;
  /** Answers whether it was heard. */
  playVoice(url: string, token: string): Promise<boolean>;
  /** Answers whether the text lies in the clipboard now. */
  copies(text: string): Promise<boolean>;
  /** Address of the picture's middle, at most `size` pixels a side. */
  cropsToSquare(uri: string, size: number): Promise<string>;
  person(permissions: Permissions): PhonePerson;
  app: PhoneApp;
}

/** Who holds the phone: what they do on pages and in questions that are the system's. */
export interface PhonePerson {
  allows(permission: Permission): Promise<boolean>;
  changesSettings(page: Permission | 'app'): void;
  /** Nothing when they think better of it. */
  picksApps(chosen: AppId[]): Promise<AppId[] | null>;
}

/** The app, as the phone sees it. */
export interface PhoneApp {
  moveTo(state: 'active' | 'inactive' | 'background'): void;
  /** Ends it; when it is opened again it starts anew. */
  close(): void;
  open(): void;
  /** Ends it and opens it again at once. */
  restart(): void;
}

export interface PhoneRequest {
  method?: string;
  headers?: Record<string, string>;
  body?: string;
}

export interface PhoneAnswer {
  ok: boolean;
  json(): Promise<unknown>;
  body?: ReadableStream<Uint8Array> | null;
}

/** A phone that needs no browser: it forgets, reaches no server, and whoever holds it changes nothing. */
export const lonelyWorld = (): PhoneWorld => {
  const kept = new Map<string, string>();
  const nothing = () => {};
  return {
    platform: 'android',
    store: 'domestic',
    version: '3.1.0',
    storage: {
      getItem: (key) => kept.get(key) ?? null,
      setItem: (key, value) => void kept.set(key, value),
      removeItem: (key) => void kept.delete(key),
    },
    events: createPhoneEvents(),
    now: () => Date.now(),
    updateOrigin: '',
    serverOrigin: '',
    request: async () => ({ ok: false, json: async () => null }),
    deviceId: () => '',
    playVoice: async () => true,
    copies: async () => true,
    cropsToSquare: async (uri) => uri,
    person: (permissions) => ({
      allows: async (permission) => permissions.isGranted(permission),
      changesSettings: nothing,
      picksApps: async (chosen) => chosen,
    }),
    app: { moveTo: nothing, close: nothing, open: nothing, restart: nothing },
  };
};
