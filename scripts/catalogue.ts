// Writes src/catalogues/<code>.ts from a translator's worksheet, so that nobody types a key:
//
//   npx tsx scripts/catalogue.ts <folder>/de.tsv [values.tsv]
//
// A row of the worksheet is a key: its number, duty (must, free, never), grade, key and value.
// values.tsv adds what a translator wrote: number and value. What the catalogue holds already
// stays, unless the worksheet fixes it ("exact") or values.tsv replaces it. "\n" is a line feed.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, resolve } from 'node:path';

const [worksheet, values] = process.argv.slice(2);
if (!worksheet) throw new Error('Which worksheet?');

const code = basename(worksheet, '.tsv');
if (['en', 'zh-CN'].includes(code)) {
  throw new Error(
    'The keys and their English are written by hand; only translations come this way.',
  );
}
const constant = `${code.replace('-', '')}Translation`;
const file = resolve(__dirname, `../src/catalogues/${code}.ts`);

const rowsOf = (path: string) =>
  readFileSync(path, 'utf8')
    .split('\n')
    .filter(Boolean)
    .map((row) => row.split('\t').map((cell) => cell.replaceAll('\\n', '\n')));

const present: Record<string, string> = existsSync(file) ? require(file)[constant] : {};
const written = new Map(values ? rowsOf(values).map(([number, value]) => [number, value]) : []);

const lines: string[] = [];
const missing: string[] = [];
for (const [number = '', duty, grade, key = '', given] of rowsOf(worksheet)) {
  if (duty === 'never') continue;
  const fixed = grade === 'exact' && given;
  const value = fixed || written.get(number) || present[key] || given;
  if (value) lines.push(`  ${JSON.stringify(key)}: ${JSON.stringify(value)},`);
  else missing.push(`${number}\t${key}`);
}

writeFileSync(
  file,
  `import type { TranslationCatalogue } from '@/core/texts/text-keys';

export const ${constant}: TranslationCatalogue = {
${lines.join('\n')}
};
`,
);
spawnSync('npx', ['biome', 'check', '--write', file], { stdio: 'inherit' });
console.log([`${code}: ${lines.length} texts, ${missing.length} missing`, ...missing].join('\n'));
