/// <reference types="node" />
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { BankNumber } from '@tx-q7700/config';
import { expect, test } from 'vitest';
import type { MenuItemToggle } from '../core/contract';
import { applications } from '../host/applications/feature';
import { backgrounds } from './background';
import { allFeatures, menuTable } from './features';

/** All features, including those of applications that this release doesn't have. */
const features = [...new Set([...allFeatures, ...applications])];

/**
 * Keeps each name that has occurred earlier in the list: `['a', 'b', 'a']` gives `['a']`, because
 * the last `a` is at index 2 but `indexOf` finds 0. Two undefined names count as repeated too.
 */
const repeated = (names: readonly (string | undefined)[]) =>
  names.filter((name, index) => names.indexOf(name) !== index);
/**
 * Lists the keys table by table and keeps repeated ones. Joining the tables first would hide them,
 * because the later entry would replace the earlier one.
 */
const keys = (tables: readonly (object | undefined)[]) => tables.flatMap((table) => Object.keys(table ?? {}));

test.each(['toggles', 'navigationIds', 'portals', 'loginPages'] as const)('no two folders share one of %s', (table) =>
  expect(repeated(keys(features.map((feature) => feature[table])))).toEqual([]),
);

// `guard` takes the first match among the features and the background service, and the service
// joins the `general` parts with `Object.assign`. In both cases a repeated name would silently put
// one folder's code out of use.
test('no two folders have the same guard or the same part of the store', () => {
  expect(repeated(keys([...features, ...backgrounds].map(({ guards }) => guards)))).toEqual([]);
  expect(repeated(keys(backgrounds.map(({ general }) => general)))).toEqual([]);
});

test.each(['routes', 'tabRoutes', 'microRoutes', 'outerRoutes', 'blockingRoutes', 'modalRoutes'] as const)(
  'no two folders share a path of %s',
  (table) => {
    // A route with `canMatch` may share its path with another one.
    const routes = features.flatMap((feature) => feature[table] ?? []).filter(({ canMatch }) => !canMatch);
    // Compares paths within one table only, so the same path may occur in two different tables.
    expect(repeated(routes.map(({ path }) => path))).toEqual([]);
  },
);

test('no two folders have the same type of cards, menu row, place in the menu or icon', () => {
  expect(repeated(features.flatMap(({ cards }) => (cards ?? []).map(({ type }) => type)))).toEqual([]);
  const rows = features.flatMap(({ menu }) => menu ?? []);
  expect(repeated(rows.map(({ item }) => item.id))).toEqual([]);
  // Compares the places as strings, because `indexOf` would treat two arrays with the same content
  // as different.
  expect(repeated(rows.map(({ place }) => `${place}`))).toEqual([]);
  expect(repeated(features.flatMap(({ icons }) => (icons ?? []).map(({ name }) => name)))).toEqual([]);
});

const homePartner = ['mit-hjem', 'brolanta-mortgage-overview'];

test.each([
  [BankNumber.MIRENTA, [...homePartner, 'insurance']],
  [BankNumber.PELLORABANK, [...homePartner, 'insurance']],
  [BankNumber.TAVOSABANK, [...homePartner, 'insurance']],
  [BankNumber.BREVIKABANK, [...homePartner, 'insurance']],
  [BankNumber.ULVANTA, [...homePartner, 'insurance']],
  [BankNumber.FENHAVEN, [...homePartner, 'insurance']],
  [BankNumber.ORVL, homePartner],
  [BankNumber.KELVORABANK, ['living']],
])('of the menu rows for certain banks, bank %i has %j', (bank, expected) => {
  // Gives one boolean for a toggle about banks and an empty list for other toggles, which
  // `flatMap` then drops. Without a value, `showForBanks` gives false and `hideForBanks` gives
  // true.
  const rule = (toggle: MenuItemToggle) => {
    if (toggle.key === 'showForBanks') return [!!toggle.value?.includes(bank)];
    return toggle.key === 'hideForBanks' ? [!toggle.value?.includes(bank)] : [];
  };
  // Keeps the rows that have at least one rule about banks and pass them all. Rules `[true]` keep
  // a row, `[true, false]` and `[]` drop it. The expected ids must also be in the order of the
  // menu.
  const rows = menuTable(features)
    .map(({ id, toggles = [] }) => ({ id, rules: toggles.flatMap(rule) }))
    .filter(({ rules }) => rules.length && !rules.includes(false));
  expect(rows.map(({ id }) => id)).toEqual(expected);
});

test('all feature toggles in the code are declared; an undeclared one would always be off', () => {
  const filesIn = (folder: string) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((name) => join(folder, name));
  // The folders are relative to the working directory, so the test must run from the folder that
  // contains both.
  const files = ['container/src', 'features'].flatMap(filesIn).filter((path) => !/node_modules|\bdist\b/.test(path));
  const read = (path: string) => readFileSync(path, 'utf8');

  const manifests = files
    .filter((path) => path.endsWith('manifest.json'))
    .map((path) => JSON.parse(read(path)) as { featureToggles?: object });
  // Toggles can be declared by a feature or in the `manifest.json` of a feature application.
  const declared = keys([...features.map(({ toggles }) => toggles), ...manifests.map((each) => each.featureToggles)]);
  // The gateway can switch this on, for a page of Kelvora Bank that isn't part of the app.
  declared.push('qz-livsoekonomi.wealth-pension.use-micro-frontend');

  // Leaves out the specs, and finds keys that are written as literals, in code such as
  // `isFeatureEnabled('a.b')` or in templates such as `IfFeatureEnabled="'a.b'"`.
  const asked = files
    .filter((path) => /(?<!\.spec)\.(ts|html)$/.test(path))
    .flatMap((path) => [...read(path).matchAll(/(?:isFeatureEnabled\(|IfFeatureEnabled\]?=")'([^']+)'/g)])
    .map(([, key]) => key);
  // If the pattern no longer matched the code, the check below would pass with an empty list.
  expect(asked.length).toBeGreaterThan(20);
  expect([...new Set(asked)].filter((key) => !declared.includes(key))).toEqual([]);
});

test("only texts for pages of Kelvora Bank contain a bank's name", () => {
  const read = (folder: string, kind: RegExp) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((name) => kind.test(name) && !/node_modules|\bdist\b/.test(name))
      .map((name) => readFileSync(join(folder, name), 'utf8'));
  // Relies on the indentation of two spaces in the bank files, and takes only the first word:
  // `name: 'Foo Bank'` gives `Foo`.
  const names = read('config/src/banks', /\.ts$/).flatMap((bank) =>
    [...bank.matchAll(/^ {2}(?:name|bankId): '(\w+)/gm)].map(([, name]) => name),
  );
  // Fails if the pattern above stops finding names. An empty list would make an expression that
  // matches every text.
  expect(names).toEqual(expect.arrayContaining(['Mirenta', 'orvl', 'Orvella']));

  const dictionaries = ['container/src', 'features', 'forms/src', 'kit/src', 'mortgage/src', 'sdk/src'].flatMap(
    (folder) => read(folder, /\b(da|en)\.json$/),
  );
  const texts = dictionaries.flatMap((texts) => Object.entries(JSON.parse(texts) as Record<string, string>));
  expect(texts.length).toBeGreaterThan(5000);
  // Finds a name in upper or lower case, and also inside a longer word.
  const naming = texts.filter(([, text]) => new RegExp(names.join('|'), 'i').test(text)).map(([key]) => key);
  const ofKelvoraBank = /^(card-details\.kelvora-|qz-investment\.|enrollment\.permissions\.marketing\.warn-payments)/;
  expect(naming.filter((key) => !ofKelvoraBank.test(key))).toEqual([]);
});
