// Measures what people feel, and fails when a figure has passed its limit. `npm run bench app` runs
// only what begins so.
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { ensureBrowser, ensurePackages, root, run } from './project.mjs';

ensurePackages();
process.env.CHROMIUM ??= ensureBrowser();
const [wanted = ''] = process.argv.slice(2);
const benches = readdirSync(join(root, 'scripts')).filter((file) =>
  file.startsWith(`bench-${wanted}`),
);
const went = benches.map((file) => run(process.execPath, ['--import', 'tsx', `scripts/${file}`]));
process.exit(went.includes(false) ? 1 : 0);
