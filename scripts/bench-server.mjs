// How fast the server answers a plain call, and how many it answers in a second on one core.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { Agent, request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));
const CALLS = 3000;
const AT_ONCE = 16;

async function benchServer() {
  const data = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
  const began = performance.now();
  const server = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
    cwd: root,
    env: { ...process.env, PORT: '0', DATA_DIR: data },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  try {
    let printed = '';
    server.stdout.on('data', (chunk) => {
      printed += chunk;
    });
    const prints = async (pattern) => {
      while (!pattern.test(printed)) await once(server.stdout, 'data');
      return pattern.exec(printed)[1];
    };
    const port = Number(await prints(/localhost:(\d+)\n/));
    const up = performance.now() - began;

    const agent = new Agent({ keepAlive: true, maxSockets: AT_ONCE });
    const call = callOn(port, agent);
    const email = 'bench@example.com';
    await call('/user/sendSms', { email });
    const code = await prints(/code for .*: (\d{6})\n/);
    const { accessToken: token } = (await call('/user/loginByEmail', { email, code })).data;
    const plain = () => call('/user/getInfoByToken', {}, token);
    for (let i = 0; i < 500; i++) await plain();

    const times = [];
    for (let i = 0; i < 500; i++) {
      const start = performance.now();
      await plain();
      times.push(performance.now() - start);
    }
    const start = performance.now();
    let left = CALLS;
    const worker = async () => {
      while (left-- > 0) await plain();
    };
    await Promise.all(Array.from({ length: AT_ONCE }, worker));
    const perSecond = CALLS / ((performance.now() - start) / 1000);
    agent.destroy();
    print('server: start to first call', `${Math.round(up)} ms`);
    print('server: plain call, median', `${times.sort((a, b) => a - b)[250].toFixed(2)} ms`);
    print('server: plain calls a second', Math.round(perSecond));
  } finally {
    server.kill();
    await once(server, 'exit');
    rmSync(data, { recursive: true, force: true });
  }
}

const callOn =
  (port, agent) =>
  (path, body, token = '') =>
    new Promise((resolve, reject) => {
      const headers = { 'content-type': 'application/json', token };
      const sent = request({ port, agent, path, method: 'POST', headers }, (answer) => {
        let text = '';
        answer.on('data', (chunk) => {
          text += chunk;
        });
        answer.on('end', () => resolve(JSON.parse(text)));
      });
      sent.on('error', reject);
      sent.end(JSON.stringify(body));
    });

const print = (name, figure) => console.log(name.padEnd(48), figure);

await benchServer();
