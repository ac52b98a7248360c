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
  app.get(`/updates/:deployment{${NAME}}`, (c) => {
    const deployment = c.req.param('deployment');
    const file = filesOf(deployment).at(-1);
    if (!file) return answer(c, null);
    const content = readFileSync(join(folderOf(deployment), file));
    return answer(c, {
      label: file.replace(/\.\w+$/, ''),
      packageHash: createHash('sha256').update(content).digest('hex'),
      url: `/updates/${deployment}/${file}`,
      size: content.length,
    });
  });
};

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
