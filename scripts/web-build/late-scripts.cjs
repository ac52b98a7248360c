// Which of the browser's scripts brings what. The first one holds what home needs and nothing else;
// each late screen has its own, and what several of them share comes with the first that needs it.
const { Chunk } = require('@expo/metro-config/build/serializer/serializeChunks');
const names = require('@expo/metro-config/build/serializer/computeChunkFilenames');
const { neededBy } = require('./module-needs.cjs');

/** In characters of script: more is a file of its own, and more is never repeated. */
const LIGHT = 20_000;

const nameAll = names.precomputeChunkFilenames;
names.precomputeChunkFilenames = (build) => {
  const first = [...build.chunks].find(({ isEntry, sealed }) => isEntry && !sealed);
  if (first?.options.serializerOptions?.splitChunks) distribute(build, first);
  return nameAll(build);
};

function distribute({ chunks, chunksByPath, serializerConfig }, first) {
  const { graph, options } = first;
  for (const chunk of chunks) {
    const isShared = chunk.name === '/__common.js';
    if (isShared) first.requiredChunks.delete(chunk);
    if (isShared || (chunk.isAsync && !chunk.sealed)) chunks.delete(chunk);
  }

  const [entry] = first.entries;
  const before = serializerConfig.getModulesRunBeforeMainModule?.(entry.path) ?? [];
  const always = [entry, ...before.map((path) => graph.dependencies.get(path))];
  first.deps = new Set(neededBy(always, graph).keys());
  for (const { path } of first.deps) chunksByPath.set(path, first);

  const starts = lateStarts(graph).filter((start) => !first.deps.has(start));
  const needs = new Map(starts.map((start) => [start, new Set(neededBy([start], graph).keys())]));
  const groups = new Map();
  for (const module of new Set([...needs.values()].flatMap((needed) => [...needed]))) {
    if (first.deps.has(module)) continue;
    const users = starts.filter((start) => needs.get(start).has(module));
    const key = users.map(({ path }) => path).join();
    if (!groups.has(key)) groups.set(key, { users, modules: [] });
    groups.get(key).modules.push(module);
  }

  const late = (name, modules) => {
    if (modules.length === 0) return;
    const chunk = new Chunk(name, new Set(modules), graph, options, true);
    chunks.add(chunk);
    for (const { path } of modules) chunksByPath.set(path, chunk);
  };
  const common = []; // small, and shared by many
  const repeated = [];
  for (const group of groups.values()) {
    const { users, modules } = group;
    const weight = weigh(modules);
    if (users.length === 1) late(users[0].path, modules);
    else if (weight > LIGHT || modules.some((module) => starts.includes(module))) {
      late('/shared.js', modules);
    } else if (weight * (users.length - 1) > LIGHT) common.push(...modules);
    else repeated.push(group);
  }
  late('/common.js', common);
  // A module that is brought twice counts once.
  for (const { users, modules } of repeated) {
    for (const { path } of users) {
      for (const module of modules) chunksByPath.get(path).deps.add(module);
    }
  }
  for (const start of starts) {
    const own = chunksByPath.get(start.path);
    const others = [...needs.get(start)]
      .filter((module) => !first.deps.has(module) && !own.deps.has(module))
      .map(({ path }) => chunksByPath.get(path));
    alsoNeeded.set(start.path, new Set(others));
  }
}

/** The modules that the app asks for by `import()`. */
function lateStarts({ dependencies }) {
  const starts = new Set();
  for (const module of dependencies.values()) {
    for (const { absolutePath, data } of module.dependencies.values()) {
      const { asyncType } = data.data;
      const start = dependencies.get(absolutePath);
      if (start && asyncType != null && asyncType !== 'worker') starts.add(start);
    }
  }
  return [...starts];
}

const weigh = (modules) =>
  modules.reduce((sum, { output }) => sum + (output[0].data.code?.length ?? 0), 0);

// An `import()` asks for a list of files, and a script's name changes with all that it asks for.

/** For the path of each late start the files that it needs besides its own. */
const alsoNeeded = new Map();

const { getAsyncChunkTargets, getComputedPathsForAsyncDependencies } = Chunk.prototype;

Chunk.prototype.getAsyncChunkTargets = function (chunksByPath) {
  const targets = getAsyncChunkTargets.call(this, chunksByPath);
  for (const module of this.deps) {
    for (const { absolutePath, data } of module.dependencies.values()) {
      if (data.data.asyncType == null) continue;
      for (const other of alsoNeeded.get(absolutePath) ?? []) targets.add(other);
    }
  }
  return targets;
};

Chunk.prototype.getComputedPathsForAsyncDependencies = function (chunksByPath, files) {
  const paths = getComputedPathsForAsyncDependencies.call(this, chunksByPath, files);
  for (const path of Object.keys(paths ?? {})) {
    const others = [...(alsoNeeded.get(path) ?? [])].map((chunk) => `/${files.get(chunk)}`);
    if (others.length > 0) paths[path] = [...others, paths[path]];
  }
  return paths;
};
