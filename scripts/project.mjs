// What every command of the project needs first: packages, a browser, a free port, a fresh build.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { buildCozyRoom } from './web-build/cozy-room.mjs';
import { finishPage } from './web-build/page.mjs';

export const root = fileURLToPath(new URL('..', import.meta.url));

export const quietEnv = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

/** Runs a command to its end and tells whether it went well. */
export function run(command, args, options = {}) {
  const { status } = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    env: quietEnv,
    ...options,
  });
  return status === 0;
}

/** Starts a command that goes on; it ends with this process. */
export function start(command, args, options = {}) {
  const child = spawn(command, args, { cwd: root, stdio: 'inherit', ...options });
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.on(signal, () => {
      child.kill(signal);
      process.exitCode = 1;
    });
  }
  process.on('exit', () => child.kill());
  return child;
}

export function ensurePackages() {
  const installed = join(root, 'node_modules', '.installed-for');
  const wanted = hashOf(['package.json', 'package-lock.json']);
  if (existsSync(installed) && readFileSync(installed, 'utf8') === wanted) return;

  console.log('Installing packages …');
  const quiet = ['--no-audit', '--no-fund', '--loglevel=error'];
  if (!run('npm', ['ci', ...quiet])) {
    // What a broken-off install left behind looks whole to the next one.
    rmSync(join(root, 'node_modules'), { recursive: true, force: true });
    if (!run('npm', ['install', ...quiet])) process.exit(1);
  }
  writeFileSync(installed, wanted);
}

/** The journeys' browser: from CHROMIUM or PATH, else installed. */
export function ensureBrowser() {
  const found = process.env.CHROMIUM ?? onPath('chromium') ?? onPath('chromium-browser');
  if (found) return found;
  if (process.getuid?.() === 0 && onPath('apt-get')) {
    run('apt-get', ['update', '-qq']);
    run('apt-get', ['install', '-y', '-qq', 'chromium']);
    if (onPath('chromium')) return onPath('chromium');
  }
  run('npx', ['playwright', 'install', 'chromium']);
  return '';
}

const onPath = (name) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find((file) => existsSync(file));

/** Builds the browser's app into dist/, unless it is there already and nothing has changed. */
export function buildWeb() {
  const inputs = [
    'src',
    'public',
    'scripts/web-build',
    'cozy-room',
    'art',
    'index.ts',
    'app.config.ts',
    'babel.config.js',
    'metro.config.js',
    '.env',
    '.env.local',
    '.env.production',
    '.env.production.local',
  ];
  const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
  const wanted = hashOf([...inputs, 'package-lock.json'], JSON.stringify(settings.sort()));
  const mark = join(root, 'dist', '.built-from');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return true;

  console.log('Building the app …');
  const exported = run('npx', ['expo', 'export', '--platform', 'web', '--output-dir', 'dist'], {
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if (!exported) return false;
  finishPage(join(root, 'dist'));
  buildCozyRoom(root, join(root, 'dist'));
  if (!run('node', ['scripts/web-build/compress.mjs', 'dist'])) return false;
  mkdirSync(join(root, 'dist'), { recursive: true });
  writeFileSync(mark, wanted);
  return true;
}

function hashOf(paths, more = '') {
  const hash = createHash('sha256').update(more);
  const add = (path) => {
    const full = join(root, path);
    if (!existsSync(full)) return;
    const entries = readEntries(full);
    if (!entries) return hash.update(path).update(readFileSync(full));
    for (const name of entries) if (!name.includes('.test.')) add(join(path, name));
  };
  for (const path of paths) add(path);
  return hash.digest('hex');
}

function readEntries(path) {
  try {
    return readdirSync(path).sort();
  } catch {
    return null;
  }
}

export const freePort = () =>
  new Promise((resolve) => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const { port } = probe.address();
      probe.close(() => resolve(port));
    });
  });
