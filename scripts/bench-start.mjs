// How long somebody waits who has just fetched the project.
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { report } from './measuring.mjs';
import { buildWeb, freePort, quietEnv, root } from './project.mjs';

// Without dist the first start has to build; force keeps a missing folder from being an error.
rmSync(join(root, 'dist'), { recursive: true, force: true });
report('from npm start to the page, built anew', await start(), 's');
buildWeb();
report('from npm start to the page, nothing changed', await start(), 's');

async function start() {
  const port = await freePort();
  const data = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
  const from = Date.now();
  // detached gives npm a process group of its own. The kill below takes the negative pid to reach
  // the whole group, since ending npm alone could leave the server running.
  const child = spawn('npm', ['start'], {
    cwd: root,
    stdio: 'ignore',
    detached: true,
    env: { ...quietEnv, PORT: String(port), DATA_DIR: data },
  });
  // Until the port is open fetch rejects, which counts as not ready yet.
  while (!(await fetch(`http://127.0.0.1:${port}/`).catch(() => null))?.ok) {
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  process.kill(-child.pid);
  return Number(((Date.now() - from) / 1000).toFixed(1));
}
