// The server restarts and the page reloads by themselves when a file changes.
import { ensurePackages, start } from './project.mjs';

ensurePackages();
const port = process.env.PORT ?? '8787';
const appPort = process.env.APP_PORT ?? '8081';

// Without a shell between: it would end alone and leave them behind.
const tool = (path, args, env) =>
  start(process.execPath, [`node_modules/${path}`, ...args], { env: { ...process.env, ...env } });
tool('tsx/dist/cli.mjs', ['watch', 'server/main.ts'], {
  PORT: port,
  APP_ORIGIN: `http://localhost:${appPort}`,
});
tool('expo/bin/cli', ['start', '--web', '--port', appPort], {
  EXPO_PUBLIC_API_ORIGIN: `http://localhost:${port}`,
});
