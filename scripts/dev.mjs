// The server restarts and the page reloads by themselves when a file changes.
import { ensurePackages, start } from './project.mjs';

ensurePackages();
const port = process.env.PORT ?? '8787';
start('npx', ['tsx', 'watch', 'server/main.ts'], { env: { ...process.env, PORT: port } });
start('npx', ['expo', 'start', '--web'], {
  env: { ...process.env, EXPO_PUBLIC_API_ORIGIN: `http://localhost:${port}` },
});
