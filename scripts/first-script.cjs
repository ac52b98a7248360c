// Writes down what the browser's first script holds, and through which module each part came in.
const { relative } = require('node:path');

exports.FIRST_SCRIPT = '.first-script';

exports.toldBy = (serialize) =>
  async function serializeAndTell(entry, before, graph, options) {
    const built = await serialize(entry, before, graph, options);
    // A browser's build comes in several files, a phone's in one.
    const first = built.artifacts?.find(({ originFilename }) => entry.endsWith(originFilename));
    if (first?.metadata.modulePaths && options.serializerOptions?.splitChunks) {
      const source = JSON.stringify(contentsOf(entry, graph, options.projectRoot));
      built.artifacts.push({ filename: exports.FIRST_SCRIPT, type: 'json', metadata: {}, source });
    }
    return built;
  };

function contentsOf(entry, { dependencies }, root) {
  const broughtBy = new Map([[entry, null]]);
  for (const path of broughtBy.keys()) {
    for (const { absolutePath, data } of dependencies.get(path)?.dependencies.values() ?? []) {
      const isFirst = absolutePath && data.data.asyncType == null;
      if (isFirst && !broughtBy.has(absolutePath)) broughtBy.set(absolutePath, path);
    }
  }
  return [...broughtBy].map(([path, by]) => ({
    module: relative(root, path),
    by: by && relative(root, by),
    size: dependencies.get(path)?.output[0].data.code.length ?? 0,
  }));
}
