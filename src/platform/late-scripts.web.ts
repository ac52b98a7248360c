type Load = (files: string | string[]) => Promise<void>;

const browser = globalThis as unknown as { __loadBundleAsync: Load };
const loadOne = browser.__loadBundleAsync;
const begun = new Set<string>();

/**
 * A late screen may need several scripts (scripts/late-scripts.cjs). They come side by side, and its
 * own runs last: no screen is ever there without what it needs.
 */
browser.__loadBundleAsync = async (files) => {
  if (typeof files === 'string') return loadOne(files);
  for (const file of files) begin(file);
  for (const file of files) await loadOne(file);
};

function begin(file: string) {
  if (begun.has(file)) return;
  begun.add(file);
  const link = Object.assign(document.createElement('link'), { rel: 'preload', as: 'script' });
  link.fetchPriority = 'low'; // people wait for the data of the screen that they see
  link.href = file;
  document.head.append(link);
}

export {};
