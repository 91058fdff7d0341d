/// <reference types="vite/client" />
import { expect, it } from 'vitest';
import { applicationUsers } from './application-users';

const answers = Object.entries(
  import.meta.glob<string>(
    [
      '../../../features/*/src/**/mock*.ts',
      '../../../features/*/src/**/mock/**/*.ts',
      '../../../sdk/src/mock/visit.ts',
      '!**/*.spec.ts',
    ],
    { query: '?raw', import: 'default', eager: true },
  ),
);

/**
 * Finds the names of mock users in the source. "Inbox - empty" also counts if the source joins "Inbox - " and "empty".
 */
function namesIn(source: string): string[] {
  const quoted = [...source.matchAll(/'([^'\n]+)'/g)].map(([, text]) => text!);
  const prefix = /`([^`$]+ - )\$\{id}`/.exec(source)?.[1];
  return prefix ? [...quoted, ...quoted.map((text) => prefix + text)] : quoted;
}

it.each(Object.entries(applicationUsers))('%s knows its mock users', (application, userids) => {
  // Some users are defined in the SDK, by what they lack on every page.
  const sources = answers
    .filter(([file]) => file.includes(`/features/${application}/`) || file.includes('/sdk/'))
    .map(([, source]) => source);
  const names = new Set(sources.flatMap(namesIn));
  expect(userids.filter((userid) => !names.has(userid))).toEqual([]);
});

it('lists all mock users of the applications', () => {
  const asked = answers.flatMap(([, source]) => {
    const prefix = /`([^`$]+ - )\$\{id}`/.exec(source)?.[1];
    return [...source.matchAll(/isMockUser\('([^']+)'\)/g)].map(([, id]) => prefix + id!);
  });
  const named = Object.values(applicationUsers).flat();
  expect(asked.length).toBeGreaterThan(0);
  expect(asked.filter((userid) => !named.includes(userid))).toEqual([]);
});
