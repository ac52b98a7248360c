// Which of the browser's scripts comes when. Expo puts what several late screens share into a script
// that the first screen waits for. Here it comes with the first screen that needs it.
const { Chunk } = require('@expo/metro-config/build/serializer/serializeChunks');
const names = require('@expo/metro-config/build/serializer/computeChunkFilenames');

/** In characters of script. What would cost less when repeated than this is no file of its own. */
const REPEATED_AT_MOST = 20_000;

const nameAll = names.precomputeChunkFilenames;
names.precomputeChunkFilenames = (build) => {
  shareLate(build);
  return nameAll(build);
};

function shareLate({ chunks, chunksByPath }) {
  const all = [...chunks];
  const common = all.find(({ name }) => name === '/__common.js');
  if (!common) return;
  const { graph, options } = common;
  const first = all.find(({ isEntry, sealed }) => isEntry && !sealed);
  chunks.delete(common);
  first.requiredChunks.delete(common);

  const starts = lateStarts(graph).filter((start) => !first.deps.has(start));
  const reached = starts.map((start) => reachedFrom([start], graph));
  const groups = new Map();
  for (const module of common.deps) {
    const users = starts.filter((_, i) => reached[i].has(module));
    const key = users.map(({ path }) => path).join();
    if (!groups.has(key)) groups.set(key, { users, modules: [] });
    groups.get(key).modules.push(module);
  }

  const isWorthAFile = ({ users, modules }) =>
    weigh(modules) * (users.length - 1) > REPEATED_AT_MOST ||
    modules.some((module) => starts.includes(module));
  const [files, repeated] = [true, false].map((worth) =>
    [...groups.values()].filter((group) => isWorthAFile(group) === worth),
  );
  for (const { modules } of files) {
    const shared = new Chunk('/__shared.js', new Set(modules), graph, options, true);
    shared.requiredChunks = new Set(first.requiredChunks);
    chunks.add(shared);
    for (const { path } of modules) chunksByPath.set(path, shared);
  }
  // A module that is brought twice counts once.
  for (const { users, modules } of repeated) {
    for (const { path } of users) {
      for (const module of modules) chunksByPath.get(path).deps.add(module);
    }
  }
  for (const chunk of chunks) {
    if (chunk.isAsync && !chunk.sealed) chunk.needs = neededBy(chunk, first, chunksByPath);
  }
}

const isLate = ({ data }) => data.data.asyncType != null;

/** The modules that the app asks for by `import()`. */
function lateStarts({ dependencies }) {
  const starts = new Set();
  for (const module of dependencies.values()) {
    for (const dependency of module.dependencies.values()) {
      const isWorker = dependency.data.data.asyncType === 'worker';
      const start = dependencies.get(dependency.absolutePath);
      if (isLate(dependency) && !isWorker && start) starts.add(start);
    }
  }
  return [...starts];
}

/** With all that they import, directly or not. */
function reachedFrom(modules, { dependencies }) {
  const reached = new Set(modules);
  for (const module of reached) {
    for (const dependency of module.dependencies.values()) {
      const next = dependencies.get(dependency.absolutePath);
      if (next && !isLate(dependency)) reached.add(next);
    }
  }
  return reached;
}

function neededBy(chunk, first, chunksByPath) {
  const needs = new Set();
  for (const module of reachedFrom([...chunk.deps], chunk.graph)) {
    if (!first.deps.has(module) && !chunk.deps.has(module))
      needs.add(chunksByPath.get(module.path));
  }
  return needs;
}

const weigh = (modules) =>
  modules.reduce((sum, { output }) => sum + (output[0].data.code?.length ?? 0), 0);

// A script's name changes with all that it asks for, and it asks for a late one by a list of files.
const { getAsyncChunkTargets, getComputedPathsForAsyncDependencies } = Chunk.prototype;

Chunk.prototype.getAsyncChunkTargets = function (chunksByPath) {
  const targets = getAsyncChunkTargets.call(this, chunksByPath);
  for (const { needs = [] } of [...targets]) for (const needed of needs) targets.add(needed);
  return targets;
};

Chunk.prototype.getComputedPathsForAsyncDependencies = function (chunksByPath, files) {
  const paths = getComputedPathsForAsyncDependencies.call(this, chunksByPath, files);
  for (const path of Object.keys(paths ?? {})) {
    const { needs } = chunksByPath.get(path);
    if (needs?.size)
      paths[path] = [...needs].map((one) => `/${files.get(one)}`).concat(paths[path]);
  }
  return paths;
};
