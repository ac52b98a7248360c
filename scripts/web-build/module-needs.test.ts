import { neededBy } from './module-needs.cjs';

/** A finished module: what it asks for, and its lines, with `r` and `d` as the bundler calls them. */
const written = (path: string, asksFor: string[], lines: string) => ({
  path,
  output: [{ data: { code: `__d(function(g,r,i,a,m,e,d){"use strict";${lines}});` } }],
  dependencies: new Map(
    asksFor.map((other) => [
      other,
      {
        absolutePath: other.replace('later ', ''),
        data: { data: { asyncType: other.startsWith('later ') ? 'async' : null } },
      },
    ]),
  ),
});

const gives = (name: string, place: number) =>
  `Object.defineProperty(e,"${name}",{enumerable:!0,get:function(){return r(d[${place}]).${name}}})`;

const kit = written('kit', ['button', 'calendar'], `${gives('Button', 0)},${gives('Calendar', 1)}`);
const button = written('button', ['colours'], 'var c=r(d[0]);e.Button=()=>c.green');
const calendar = written('calendar', ['dates'], 'e.Calendar=()=>(0,r(d[0]).today)()');
const others = ['colours', 'dates'].map((path) => written(path, [], ''));

test.each([
  ['one name of the kit', ['kit'], '(0,r(d[0]).Button)()', ['button', 'colours', 'kit']],
  ['nothing of it yet', ['later kit'], 'r(d[1])(d[0],d.paths)', []],
  ['it whole', ['kit'], 'k(r(d[0]))', ['button', 'calendar', 'colours', 'dates', 'kit']],
  ['it in a way unknown', ['kit'], 'k(d[0])', ['button', 'calendar', 'colours', 'dates', 'kit']],
])('who asks for %s gets no more', (_, asksFor, lines, expected) => {
  const screen = written('screen', asksFor, lines);
  const dependencies = new Map(
    [screen, kit, button, calendar, ...others].map((module) => [module.path, module]),
  );
  const needed = [...neededBy([screen], { dependencies }).keys()].map(({ path }) => path);
  expect(needed.sort()).toEqual([...expected, 'screen'].sort());
});
