// Everything that must hold, in the order in which a failure is found soonest.
import { mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { buildWeb, ensureBrowser, ensurePackages, quietEnv, run } from './project.mjs';

ensurePackages();
const results = mkdtempSync(join(tmpdir(), 'velmora-tests-'));
const sum = { passed: 0, failed: 0 };

const step = (name, went) => {
  console.log(`${went ? 'ok    ' : 'FAILED'} ${name}`);
  if (!went) sum.failed += 1;
};

step('form and lint', run('npx', ['biome', 'ci', '--colors=off', '--error-on-warnings', '.']));
step('types', run('npx', ['tsc']));

const units = join(results, 'units.json');
const unitsWent = run(
  'npx',
  ['jest', '--silent', '--passWithNoTests', '--json', `--outputFile=${units}`],
  {
    stdio: ['ignore', 'ignore', 'inherit'],
  },
);
const counted = count(units, (report) => [report.numPassedTests, report.numFailedTests]);
if (!unitsWent && !counted) step('units', false);

if (buildWeb()) {
  const journeys = join(results, 'journeys.json');
  const went = run('npx', ['playwright', 'test', '--reporter=list,json'], {
    env: { ...quietEnv, CHROMIUM: ensureBrowser(), PLAYWRIGHT_JSON_OUTPUT_NAME: journeys },
  });
  const told = count(journeys, ({ stats }) => [stats.expected + stats.flaky, stats.unexpected]);
  if (!went && !told) step('journeys', false);
} else {
  step('browser build', false);
}

console.log(`${sum.passed} passed, ${sum.failed} failed`);
process.exit(sum.failed ? 1 : 0);

/** Adds a runner's figures; answers how many failed there. */
function count(file, figures) {
  try {
    const [passed, failed] = figures(JSON.parse(readFileSync(file, 'utf8')));
    sum.passed += passed;
    sum.failed += failed;
    return failed;
  } catch {
    return 0;
  }
}
