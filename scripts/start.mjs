import { buildWeb, ensurePackages, start } from './project.mjs';

ensurePackages();
if (!buildWeb()) process.exit(1);
// Outside sign-in can be tried out as long as nobody else reaches this server.
const alone = ['127.0.0.1', 'localhost', '::1'].includes(process.env.HOST || '127.0.0.1');
const env = { NODE_NO_WARNINGS: '1', TEST_SIGN_IN: alone ? '1' : '0', ...process.env };
start(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
  env: { ...env, WEB_DIR: 'dist' },
}).on('exit', (code) => process.exit(code ?? 0));
