// Writes down what the browser's first script holds, and through which module each part came in.
const { relative } = require('node:path');
const { neededBy } = require('./module-needs.cjs');

exports.FIRST_SCRIPT = '.first-script';

exports.toldBy = (serialize) =>
  async function serializeAndTell(entry, before, graph, options) {
    const built = await serialize(entry, before, graph, options);
    // A browser's build comes in several files, a phone's in one.
    if (!built.artifacts?.some(({ metadata }) => metadata.isAsync)) return built;
    const name = (module) => module && relative(options.projectRoot, module.path);
    const contents = [...neededBy([graph.dependencies.get(entry)], graph)].map(([module, by]) => ({
      module: name(module),
      by: name(by),
      size: module.output[0].data.code.length,
    }));
    const source = JSON.stringify(contents);
    built.artifacts.push({ filename: exports.FIRST_SCRIPT, type: 'json', metadata: {}, source });
    return built;
  };
