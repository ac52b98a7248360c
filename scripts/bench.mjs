// Prints figures to be watched; it judges nothing.
import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import {
  buildWeb,
  ensureBrowser,
  ensurePackages,
  freePort,
  quietEnv,
  root,
  run,
} from './project.mjs';

ensurePackages();
await start('from npm start to the page, built anew', { afresh: true });
await start('from npm start to the page, nothing changed', { afresh: false });
sizes();

process.env.CHROMIUM ??= ensureBrowser();
for (const file of readdirSync(join(root, 'scripts')).sort()) {
  if (file.startsWith('bench-')) run(process.execPath, ['--import', 'tsx', `scripts/${file}`]);
}

async function start(name, { afresh }) {
  if (afresh) rmSync(join(root, 'dist'), { recursive: true, force: true });
  else if (!existsSync(join(root, 'dist'))) buildWeb();
  const port = await freePort();
  const data = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
  const from = Date.now();
  const child = spawn('npm', ['start'], {
    cwd: root,
    stdio: 'ignore',
    detached: true,
    env: { ...quietEnv, PORT: String(port), DATA_DIR: data },
  });
  while (!(await fetch(`http://127.0.0.1:${port}/`).catch(() => null))?.ok) {
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  print(name, `${((Date.now() - from) / 1000).toFixed(1)} s`);
  process.kill(-child.pid);
}

function sizes() {
  const folder = join(root, 'dist');
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const scripts = readdirSync(folder, { recursive: true }).filter((file) => file.endsWith('.js'));
  const weigh = (files, ending = '') =>
    files.reduce((sum, file) => sum + statSync(join(folder, file + ending)).size, 0);
  const first = scripts.filter((file) => page.includes(file));
  for (const [name, files] of [
    ['script of the first load', first],
    ['script in total', scripts],
  ]) {
    const [raw, gzip, brotli] = ['', '.gz', '.br'].map((end) =>
      Math.round(weigh(files, end) / 1000),
    );
    print(name, `${raw} KB, ${gzip} KB gzip, ${brotli} KB brotli`);
  }
}

function print(name, figure) {
  console.log(`${name.padEnd(48)} ${figure}`);
}
