import { expect, test } from 'vitest';
import { backgrounds } from './background';
import { applications } from '../host/applications/feature';
import { features as released } from './features';

/** Those of the feature applications too that this release lacks. */
const features = [...new Set([...released, ...applications])];

const repeated = (names: readonly (string | undefined)[]) =>
  names.filter((name, index) => names.indexOf(name) !== index);
const keys = (tables: readonly (object | undefined)[]) => tables.flatMap((table) => Object.keys(table ?? {}));

test.each(['toggles', 'navigationIds', 'portals', 'loginPages'] as const)('no two folders share one of %s', (table) =>
  expect(repeated(keys(features.map((feature) => feature[table])))).toEqual([]),
);

test('no two folders share a guard or a part of the store', () => {
  expect(repeated(keys([...features, ...backgrounds].map(({ guards }) => guards)))).toEqual([]);
  expect(repeated(keys(backgrounds.map(({ general }) => general)))).toEqual([]);
});

test.each(['routes', 'tabRoutes', 'microRoutes', 'outerRoutes', 'blockingRoutes', 'modalRoutes'] as const)(
  'no two folders share a path of %s',
  (table) => {
    // A route that matches only sometimes leaves its path to another.
    const routes = features.flatMap((feature) => feature[table] ?? []).filter(({ canMatch }) => !canMatch);
    expect(repeated(routes.map(({ path }) => path))).toEqual([]);
  },
);

test('no two folders share a type of cards, a menu row, its place or an icon', () => {
  expect(repeated(features.flatMap(({ cards }) => (cards ?? []).map(({ type }) => type)))).toEqual([]);
  const rows = features.flatMap(({ menu }) => menu ?? []);
  expect(repeated(rows.map(({ item }) => item.id))).toEqual([]);
  expect(repeated(rows.map(({ place }) => `${place}`))).toEqual([]);
  expect(repeated(features.flatMap(({ icons }) => (icons ?? []).map(({ name }) => name)))).toEqual([]);
});
