import type { AvailableUpdate } from '@/platform/update-service';

type Reply = { status?: number; body?: unknown } | Error | 'silence';

export interface Call {
  path: string;
  method: string;
  headers: Record<string, string>;
  body: unknown;
}

/**
 * Core as it is right after a start of the app, on a phone and beside a server of the test's own.
 * What a test imports afterwards belongs to that start; `stored` outlives it.
 */
export function startCore({
  stored = new Map<string, string>(),
  platform = 'android' as 'android' | 'ios',
  store = 'domestic' as 'domestic' | 'play',
  version = '3.1.0',
  installer = '',
  locale = 'en-US',
  deployment = '',
  session = {} as { token?: string; userId?: string },
} = {}) {
  jest.resetModules();
  const calls: Call[] = [];
  const server = { answer: (_call: Call): Reply | Promise<Reply> => ({ body: ok() }) };
  const storage = { fails: false };
  const guarded = async <T>(work: () => T) => {
    if (storage.fails) throw new Error('The storage is full');
    return work();
  };

  jest.doMock('@/platform/client-platform', () => ({ clientPlatform: () => platform }));
  jest.doMock('@/platform/locale', () => ({
    deviceLocale: () => locale,
    deviceRegion: () => locale.split('-')[1] ?? '',
  }));
  const keyValueStorage = {
    getItem: (key: string) => guarded(() => stored.get(key) ?? null),
    setItem: (key: string, value: string) => guarded(() => void stored.set(key, value)),
    removeItem: (key: string) => guarded(() => void stored.delete(key)),
  };
  jest.doMock('@/platform/key-value-storage', () => ({ keyValueStorage }));
  jest.doMock('@/platform/secure-storage', () => ({ secureStorage: keyValueStorage }));
  jest.doMock('@/platform/app-config', () => ({
    appConfig: {
      appStore: () => store,
      appVersion: () => version,
      installerPackageName: async () => installer,
    },
  }));

  const updateService = {
    getConfiguration: async () => ({ deploymentKey: deployment, appVersion: '' }),
    markRunningWell: async () => {},
    checkForUpdate: async (_key: string): Promise<AvailableUpdate | null> => null,
    clearUpdates: jest.fn(async () => {}),
    restartIfPending: jest.fn(async () => {}),
  };
  jest.doMock('@/platform/update-service', () => ({ updateService }));

  global.fetch = jest.fn(async (url: string, init: RequestInit) => {
    const body = typeof init.body === 'string' ? JSON.parse(init.body) : init.body;
    const call: Call = {
      path: url.replace(/^\w+:\/\/[^/]*/, ''),
      method: init.method ?? 'GET',
      headers: init.headers as Record<string, string>,
      body,
    };
    calls.push(call);
    const reply = await server.answer(call);
    if (reply === 'silence') {
      return new Promise((_, reject) => {
        init.signal?.addEventListener('abort', () => reject(new Error('The user aborted it')));
      });
    }
    if (reply instanceof Error) throw reply;
    const { status = 200, body: answer = ok() } = reply;
    const text = typeof answer === 'string' ? answer : JSON.stringify(answer);
    return { ok: status >= 200 && status < 300, status, text: async () => text };
  }) as never;

  const { setSession } = require('./request') as typeof import('./request');
  setSession(session);
  return { stored, storage, server, calls, updateService };
}

export const ok = (data: unknown = null) => ({ code: 200, msg: '', data });
