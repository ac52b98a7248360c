// Writes src/catalogues/<code>.ts from a translator's worksheet, so that nobody types a key:
//
//   npx tsx scripts/catalogue.ts <folder>/de.tsv [values.tsv]
//
// A row of the worksheet is a key: its number, duty (must, free, never), grade, key and value.
// values.tsv adds what a translator wrote: number and value. What the catalogue holds already
// stays, unless the worksheet fixes it ("exact") or values.tsv replaces it. "\n" is a line feed.
// Fixed texts are also noted in fixed-texts.json, where the catalogues' test finds them. Nothing else
// is taken of English and Chinese, whose catalogues are written by hand.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, resolve } from 'node:path';

const [worksheet, values] = process.argv.slice(2);
if (!worksheet) throw new Error('Which worksheet?');

const code = basename(worksheet, '.tsv');
const byHand = ['en', 'zh-CN'].includes(code);
const constant = `${code.replace('-', '')}Translation`;
const file = resolve(__dirname, `../src/catalogues/${code}.ts`);
const fixedTexts = resolve(__dirname, '../src/core/texts/fixed-texts.json');

const rowsOf = (path: string) =>
  readFileSync(path, 'utf8')
    .split('\n')
    .filter(Boolean)
    .map((row) => row.split('\t').map((cell) => cell.replaceAll('\\n', '\n')));

const present: Record<string, string> = existsSync(file) ? require(file)[constant] : {};
const written = new Map(values ? rowsOf(values).map(([number, value]) => [number, value]) : []);

const fixed: Record<string, string> = {};
const lines: string[] = [];
const missing: string[] = [];
for (const [number = '', duty, grade, key = '', given] of rowsOf(worksheet)) {
  if (duty === 'never') continue;
  if (grade === 'exact' && given && given !== key) fixed[key] = given;
  const value = fixed[key] || written.get(number) || present[key] || given;
  if (value) lines.push(`  ${JSON.stringify(key)}: ${JSON.stringify(value)},`);
  else missing.push(`${number}\t${key}`);
}

const known = existsSync(fixedTexts) ? JSON.parse(readFileSync(fixedTexts, 'utf8')) : {};
writeFileSync(fixedTexts, JSON.stringify({ ...known, [code]: fixed }));

if (!byHand) {
  writeFileSync(
    file,
    `import type { TranslationCatalogue } from '@/core/texts/text-keys';

export const ${constant}: TranslationCatalogue = {
${lines.join('\n')}
};
`,
  );
}
spawnSync('npx', ['biome', 'check', '--write', file, fixedTexts], { stdio: 'inherit' });
console.log([`${code}: ${lines.length} texts, ${missing.length} missing`, ...missing].join('\n'));
