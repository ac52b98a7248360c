/*
 * Runs the server as a child process and talks to it over real HTTP. Everything it prints gathers
 * in `printed`, where the address is found; a start is over once that address appears. Data folder
 * and printed text outlive a kill, so the next process opens the same data, while `child` and the
 * address move on to the new one.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Envelope } from './person';

/** A server in a process of its own, for what only a real end can show. */
export async function serverProcess() {
  const dataDir = mkdtempSync(join(tmpdir(), 'velmora-kill-'));
  let printed = '';
  // Piece 0 is what came before the first announcement, so the count of starts picks the newest
  // address. During a second start piece 2 is still missing and this gives '', not the old
  // address.
  const address = () => printed.split('Velmora runs at ')[starts]?.split('\n')[0] ?? '';
  let starts = 0;

  async function start() {
    starts += 1;
    const child = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
      env: {
        ...process.env,
        PORT: '0',
        DATA_DIR: dataDir,
        TEST_CONTROL: '1',
        LOG_CALLS: '1',
      },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    for (const out of [child.stdout, child.stderr]) {
      out.on('data', (chunk) => {
        printed += chunk;
      });
    }
    // The listeners above were added first, so `printed` already holds the chunk when this wait
    // ends.
    while (!address().startsWith('http')) await once(child.stdout, 'data');
    return child;
  }
  let child: ChildProcess = await start();

  // Waits for the exit, so that two servers never share the folder.
  const end = async (signal: NodeJS.Signals) => {
    child.kill(signal);
    await once(child, 'exit');
  };
  async function tries<Data>(path: string, body?: object, token = '') {
    const isForm = body instanceof FormData;
    const answer = await fetch(`${address()}${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { token, ...(!isForm && { 'content-type': 'application/json' }) },
      body: isForm ? body : body && JSON.stringify(body),
    });
    return (await answer.json()) as Envelope<Data>;
  }
  return {
    dataDir,
    printed: () => printed,
    // Searches everything since the first start and answers the first group. A pattern with the g
    // flag would make `exec` begin behind the match that `test` found.
    async prints(pattern: RegExp) {
      while (!pattern.test(printed)) await once(child.stdout!, 'data');
      return pattern.exec(printed)![1]!;
    },
    async stops() {
      if (child.exitCode === null) await end('SIGTERM');
    },
    async isKilledAndStartedAgain() {
      await end('SIGKILL');
      child = await start();
    },
    tries,
    async asks<Data = unknown>(path: string, body?: object, token = '') {
      const { code, msg, data } = await tries<Data>(path, body, token);
      if (code !== 200) throw new Error(`${path}: ${code} ${msg}`);
      return data;
    },
  };
}
