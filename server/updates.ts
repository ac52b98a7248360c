import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { Call } from './http';
import { answer } from './http';
import { settings } from './settings';

const NAME = '[\\w-][\\w.-]*';

/**
 * Packages with the app's newer code, for trying out updates: a file put into the data folder as
 * `updates/<deployment>/<label>.<ending>` is offered to the apps that follow that deployment.
 */
const newest: Call = (app) => {
  app.get(`/updates/:deployment{${NAME}}`, (c) => answer(c, newestOf(c.req.param('deployment'))));
  // Under this address people look by hand what a deployment offers.
  app.get('/v0.1/public/codepush/update_check', (c) => {
    const deployment = c.req.query('deployment_key') ?? '';
    return answer(c, new RegExp(`^${NAME}$`).test(deployment) ? newestOf(deployment) : null);
  });
};

function newestOf(deployment: string) {
  const file = filesOf(deployment).at(-1);
  if (!file) return null;
  const content = readFileSync(join(folderOf(deployment), file));
  return {
    label: file.replace(/\.\w+$/, ''),
    packageHash: createHash('sha256').update(content).digest('hex'),
    url: `/updates/${deployment}/${file}`,
    size: content.length,
  };
}

const download: Call = (app) => {
  app.get(`/updates/:deployment{${NAME}}/:file{${NAME}}`, (c) => {
    const { deployment, file } = c.req.param();
    if (!filesOf(deployment).includes(file)) return c.notFound();
    return c.body(readFileSync(join(folderOf(deployment), file)));
  });
};

const folderOf = (deployment: string) => join(settings.dataDir, 'updates', deployment);

/** The latest comes last. */
function filesOf(deployment: string) {
  const folder = folderOf(deployment);
  const changedAt = (file: string) => statSync(join(folder, file)).mtimeMs;
  try {
    return readdirSync(folder).sort((a, b) => changedAt(a) - changedAt(b));
  } catch {
    return [];
  }
}

export const updates = [newest, download];
