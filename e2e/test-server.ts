import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

export interface TestServer {
  url: string;
  /** The folder where its data lie. */
  data: string;
  /** The sign-in code that is sent there, as soon as it is; a real server writes a message. */
  codeFor(account: string): Promise<string>;
  stop(): Promise<void>;
}

/** A server of its own, with an empty data folder and the test controls open. */
export async function startServer(): Promise<TestServer> {
  const data = mkdtempSync(join(tmpdir(), 'velmora-journey-'));
  const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    env: {
      ...process.env,
      PORT: '0', // any that is free
      DATA_DIR: data,
      WEB_DIR: 'dist',
      TEST_CONTROL: '1',
      TEST_SIGN_IN: '1',
    },
  });
  let printed = '';
  child.stdout?.on('data', (chunk) => {
    printed += chunk;
  });
  await says(child, 'Velmora runs');
  const [, url = ''] = /runs at (\S+)/.exec(printed) ?? [];
  return {
    url,
    data,
    async codeFor(account) {
      for (;;) {
        const [, ...sent] = printed.split(`code for ${account}: `);
        if (sent.length > 0) return sent.at(-1)!.slice(0, 6);
        await once(child.stdout!, 'data');
      }
    },
    async stop() {
      child.removeAllListeners('exit');
      const ended = once(child, 'exit');
      child.kill();
      await ended;
      rmSync(data, { recursive: true, force: true });
    },
  };
}

/** Starts the next server while a journey still runs on the one before. */
export function keepOneReady() {
  let next = startServer();
  return {
    take() {
      const taken = next;
      next = startServer();
      return taken;
    },
    stop: async () => (await next).stop(),
  };
}

const says = (child: ChildProcess, words: string) =>
  new Promise<void>((resolve, reject) => {
    child.stdout?.on('data', (chunk) => String(chunk).includes(words) && resolve());
    child.stderr?.pipe(process.stderr);
    child.on('exit', (code) => reject(new Error(`the server ended with ${code}`)));
  });
