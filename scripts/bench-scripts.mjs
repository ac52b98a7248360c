// How much script somebody waits for before home can be used, and whether anything came into it that
// belongs to a later screen.
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { report } from './measuring.mjs';
import { buildWeb, root } from './project.mjs';
import { FIRST_SCRIPT } from './web-build/first-script.cjs';

/** What home is made of. Whoever adds to it makes everybody wait for it, on every phone. */
const OWN = [
  /^src\/(assets|companions|core|platform|rules|shell|ui)\//,
  /^src\/hand-over\/(index|guide-return)\.ts$/,
  /^src\/plans\/(index|plans-of-day|widget-items)\.ts$/,
  /^src\/session-outcome\/loading\//,
];
/**
 * Split at any white space, so line breaks do not matter. Names must be written exactly as
 * packageOf returns them, with their scope.
 */
const PACKAGES = `@babel/runtime @react-native/normalize-colors @react-navigation/bottom-tabs
  @react-navigation/core @react-navigation/elements @react-navigation/native
  @react-navigation/native-stack @react-navigation/routers color color-convert color-name color-string
  css-in-js-utils escape-string-regexp expo expo-modules-core expo-status-bar fast-deep-equal fbjs
  hyphenate-style-name inline-style-prefixer is-arrayish memoize-one nanoid nullthrows
  postcss-value-parser react react-dom react-is react-native-safe-area-context react-native-screens
  react-native-svg react-native-web scheduler simple-swizzle styleq use-latest-callback warn-once
  zustand`.split(/\s+/);

// All figures below are read from dist, so a failed build ends the run with an error.
if (!buildWeb()) process.exit(1);
const dist = join(root, 'dist');
const page = readFileSync(join(dist, 'index.html'), 'utf8');
/**
 * Paths are relative to dist, which lets them be compared with the src attributes in index.html.
 * The .br and .gz files end differently and drop out.
 */
const scripts = readdirSync(dist, { recursive: true }).filter((file) => file.endsWith('.js'));
/**
 * Adds up the .br file beside each script, in units of 1000 bytes. Each script must have one,
 * since statSync throws on a missing file.
 */
const weigh = (files) =>
  Math.round(files.reduce((sum, file) => sum + statSync(join(dist, `${file}.br`)).size, 0) / 1000);

const isTooHeavy = report(
  'script of the first load, compressed',
  weigh(scripts.filter((file) => page.includes(`src="/${file}"`))),
  'KB',
  330,
);
report('script in total, compressed', weigh(scripts), 'KB');

const modules = JSON.parse(readFileSync(join(dist, FIRST_SCRIPT), 'utf8'));
const packageOf = (module) => /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(module)?.[1];
/**
 * A package is judged by its name alone, a module under src/ by the patterns in OWN. Whatever is
 * neither is left out of the count.
 */
const strangers = modules.filter(({ module }) => {
  const name = packageOf(module);
  if (name) return !PACKAGES.includes(name);
  return module.startsWith('src/') && !OWN.some((known) => known.test(module));
});
report('modules in it that home does not need', strangers.length, '', 0);
for (const { module, size } of strangers) console.log(`  ${size} ${wayTo(module).join(' < ')}`);
if (isTooHeavy) {
  // Sorts a copy, since sort would reorder modules itself.
  const heaviest = [...modules].sort((one, other) => other.size - one.size).slice(0, 25);
  for (const { module, size } of heaviest) console.log(`  ${size} ${module}`);
}

/** Who brought it in, and who brought that one. */
function wayTo(module) {
  // The entry has null here, which ends the recursion. Every other module names the one through
  // which it was first reached, so the chain always leads back to the entry.
  const by = modules.find((one) => one.module === module)?.by;
  return by ? [module, ...wayTo(by)] : [module];
}
