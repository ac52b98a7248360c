// What `import()` does in a browser (metro.config.js sees to that). A late screen may need several
// scripts (scripts/web-build/late-scripts.cjs): none of its lines runs before all of them are there.

type Files = Record<number, string | string[]> | null;
type Import = (module: number, files: Files, name?: string) => unknown;

const importLater: Import = require('expo/src/async-require/asyncRequireModule');

const importWhole: Import = async (module, files, name) => {
  await Promise.all([files?.[module] ?? []].flat().map(load));
  return importLater(module, files, name);
};
module.exports = Object.assign(importWhole, importLater);

const load = (file: string): Promise<void> =>
  (globalThis as unknown as { __loadBundleAsync: typeof load }).__loadBundleAsync(file);
