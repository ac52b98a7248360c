/*
 * Builds the surroundings in which a test runs the core: mocked platform modules, a storage in a
 * map, and a server that answers as the test says. Fetches and transfers both go through `ask`,
 * which records the call and gets a reply; each then turns that reply into its own kind of result.
 * Call `startCore` first and import the module under test afterwards, or it keeps the modules and
 * mocks of an earlier start. The returned objects are live, so a test can change the server's
 * answer or make the storage fail midway.
 */
import type { AvailableUpdate } from '@/platform/update-service';
import type { RunningTransfer, Transfer } from '@/platform/upload';

/**
 * An Error stands for a broken connection, 'silence' for a server that does not answer; an object
 * without a status counts as 200.
 */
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
  startTransfer = undefined as ((transfer: Transfer) => RunningTransfer) | undefined,
  session = {} as { token?: string; userId?: string },
} = {}) {
  jest.resetModules();
  const calls: Call[] = [];
  const server = { answer: (_call: Call): Reply | Promise<Reply> => ({ body: ok() }) };
  const storage = { fails: false };
  // Being async, it turns a full storage into a rejected promise rather than a throw at the call.
  const guarded = async <T>(work: () => T) => {
    if (storage.fails) throw new Error('The storage is full');
    return work();
  };

  jest.doMock('@/platform/client-platform', () => ({ clientPlatform: () => platform }));
  jest.doMock('@/platform/locale', () => ({
    deviceLocale: () => locale,
    // 'en-US' gives 'US'; a locale without a region, such as 'ja', gives an empty text.
    deviceRegion: () => locale.split('-')[1] ?? '',
  }));
  const keyValueStorage = {
    getItem: (key: string) => guarded(() => stored.get(key) ?? null),
    setItem: (key: string, value: string) => guarded(() => void stored.set(key, value)),
    removeItem: (key: string) => guarded(() => void stored.delete(key)),
    getAllKeys: () => guarded(() => [...stored.keys()]),
  };
  jest.doMock('@/platform/key-value-storage', () => ({ keyValueStorage }));
  // Both storages share one map, so a test finds secure values in `stored` too, and equal keys
  // would overwrite each other.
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

  async function ask(url: string, call: Omit<Call, 'path'>): Promise<Reply> {
    const seen = { ...call, path: url.replace(/^\w+:\/\/[^/]*/, '') };
    // Recorded before the answer, so calls that fail or stay silent are listed as well.
    calls.push(seen);
    return server.answer(seen);
  }
  // A string goes out as it is, which lets a test send a body that is no JSON; without a body the
  // usual envelope is sent.
  const textOf = (body: unknown = ok()) => (typeof body === 'string' ? body : JSON.stringify(body));

  global.fetch = jest.fn(async (url: string, call: RequestInit = {}) => {
    const { method = 'GET', body, ...init } = call;
    const headers = init.headers as Record<string, string>;
    const reply = await ask(url, { method, headers, body: body && JSON.parse(body as string) });
    if (reply === 'silence') {
      // Stays pending until the caller's signal aborts; without a signal it never settles.
      return new Promise((_, reject) => {
        init.signal?.addEventListener('abort', () => reject(new Error('The user aborted it')));
      });
    }
    if (reply instanceof Error) throw reply;
    const { status = 200 } = reply;
    return { ok: status >= 200 && status < 300, status, text: async () => textOf(reply.body) };
  }) as never;

  // Resolves even when the connection fails, with the outcome in `kind`; a status of 500 is still
  // 'done'.
  async function transfer({ url, method = 'POST', headers = {}, body }: Transfer) {
    const reply = await ask(url, { method, headers, body });
    if (reply === 'silence') return { kind: 'timeout', status: 0, text: '' } as const;
    if (reply instanceof Error) return { kind: 'failed', status: 0, text: '' } as const;
    return { kind: 'done', status: reply.status ?? 200, text: textOf(reply.body) } as const;
  }
  jest.doMock('@/platform/upload', () => ({
    startTransfer: startTransfer ?? ((asked: Transfer) => ({ end: transfer(asked), abort() {} })),
  }));

  // Required here and not imported at the top, so that it belongs to the reset modules and the
  // session reaches the same instance the test will use.
  const { setSession } = require('./request') as typeof import('./request');
  setSession(session);
  return { stored, storage, server, calls, updateService };
}

export const ok = (data: unknown = null) => ({ code: 200, msg: '', data });
