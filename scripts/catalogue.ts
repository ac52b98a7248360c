// Writes src/catalogues/<code>.ts from a translator's worksheet, so that nobody types a key:
//
//   npx tsx scripts/catalogue.ts <folder>/de.tsv [values.tsv]
//
// The worksheet has a row for every key: number, duty (must, free, never), grade, key, value.
// values.tsv adds what a translator wrote: number, value. What the catalogue holds already stays,
// unless the worksheet fixes it ("exact") or values.tsv replaces it. "\n" stands for a line feed.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, resolve } from 'node:path';

const [worksheet, written] = process.argv.slice(2);
if (!worksheet) throw new Error('Which worksheet?');

const code = basename(worksheet, '.tsv');
const constant = `${code.replace('-', '')}Translation`;
const file = resolve(__dirname, `../src/catalogues/${code}.ts`);

const rows = (path: string) =>
  readFileSync(path, 'utf8')
    .split('\n')
    .filter(Boolean)
    .map((line) => line.split('\t').map((cell) => cell.replaceAll('\\n', '\n')));

const present: Record<string, string> = existsSync(file) ? require(file)[constant] : {};
const writtenValues = new Map(
  written ? rows(written).map(([number, value]) => [number, value]) : [],
);

const entries: [string, string][] = [];
const missing: string[] = [];
for (const [number = '', duty, grade, key = '', bound] of rows(worksheet)) {
  if (duty === 'never') continue;
  const value =
    (grade === 'exact' && bound) || writtenValues.get(number) || present[key] || bound || '';
  if (value) entries.push([key, value]);
  else missing.push(`#${number} ${key}`);
}

// The keys are Chinese texts: the Chinese catalogue holds only those that show as another text.
const kept = code === 'zh-CN' ? entries.filter(([key, value]) => key !== value) : entries;
const lines = kept.map(([key, value]) => `  ${JSON.stringify(key)}: ${JSON.stringify(value)},`);
const type = code === 'en' ? '' : ': TranslationCatalogue';
const typeImport = type && "import type { TranslationCatalogue } from '@/core/text-keys';\n\n";
writeFileSync(file, `${typeImport}export const ${constant}${type} = {\n${lines.join('\n')}\n};\n`);
spawnSync('npx', ['biome', 'check', '--write', file], { stdio: 'inherit' });

console.log(`${code}: ${entries.length} texts, ${missing.length} missing`);
for (const row of missing) console.log(row);
