// What a module of the finished browser build needs. An `index.ts` asks for each of its parts only
// when somebody uses that part's name, so whoever takes a button from the kit needs no calendar.

const ALL = '*';

/** The bundler's names for `require` and for the list of what a module asks for. */
const HEAD = /^__d\(function\(\w+,(\w+),\w+,\w+,\w+,\w+,(\w+)\)/;

const patterns = (code) => {
  const [, require, list] = HEAD.exec(code) ?? [];
  const other = `\\b${require}\\(${list}\\[(\\d+)\\]\\)`;
  const getter = `\\{enumerable:!0,get:function\\(\\)\\{return ${other}\\.(\\w+)\\}\\}`;
  return {
    use: new RegExp(`${other}(?:\\.(\\w+))?`, 'g'),
    export: new RegExp(`Object\\.defineProperty\\(\\w+,"(\\w+)",${getter}\\)`, 'g'),
  };
};

const known = new WeakMap();

/** `uses`: what it takes from other modules when it runs; `exports`: what a name of its own leads to. */
function linksOf(module, { dependencies }) {
  if (known.has(module)) return known.get(module);
  const others = [...module.dependencies.values()].map(({ absolutePath, data }) =>
    data.data.asyncType == null ? dependencies.get(absolutePath) : undefined,
  );
  const exports = new Map();
  const uses = [];
  const seen = new Set();
  const link = (place, name) => {
    seen.add(Number(place));
    return [others[place], name];
  };
  const { code } = module.output[0].data;
  const pattern = patterns(code);
  const rest = code.replace(pattern.export, (_, own, place, name) => {
    exports.set(own, link(place, name));
    return '';
  });
  for (const [, place, name = ALL] of rest.matchAll(pattern.use)) uses.push(link(place, name));
  // Whatever is asked for in another way may be needed whole.
  for (const [place, other] of others.entries()) if (!seen.has(place)) uses.push([other, ALL]);
  const links = { uses, exports };
  known.set(module, links);
  return links;
}

/** The modules that run, or may run, when these do, each with the one that brought it in. */
exports.neededBy = (starts, graph) => {
  const broughtBy = new Map();
  const askedFor = new Map();
  const left = starts.map((start) => [null, [start, ALL]]);
  while (left.length > 0) {
    const [by, [module, name]] = left.pop();
    if (!module || askedFor.get(module)?.has(name)) continue;
    const { uses, exports } = linksOf(module, graph);
    const next = name === ALL ? [...exports.values()] : [exports.get(name) ?? []];
    if (!broughtBy.has(module)) {
      broughtBy.set(module, by);
      askedFor.set(module, new Set());
      next.push(...uses);
    }
    askedFor.get(module).add(name);
    left.push(...next.map((link) => [module, link]));
  }
  return broughtBy;
};
