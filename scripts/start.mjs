import { buildWeb, ensurePackages, start } from './project.mjs';

ensurePackages();
if (!buildWeb()) process.exit(1);
start(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
  env: { NODE_NO_WARNINGS: '1', ...process.env, WEB_DIR: 'dist' },
}).on('exit', (code) => process.exit(code ?? 0));
