/// <reference types="vite/client" />
import { expect, it } from 'vitest';
import { z } from 'zod';
import schema from '../../schemas/manifest-schema.json';

/**
 * `eager` puts the manifests in the record at once, since `it.each` needs them while the tests are
 * being collected.
 */
const manifests = import.meta.glob<object>('../../../features/*/manifest.json', { import: 'default', eager: true });
const check = z.fromJSONSchema(schema as never);

it.each(Object.entries(manifests))('the schema fits %s', (_, manifest) => {
  expect(check.safeParse(manifest).error?.issues).toBeUndefined();
});

it('the schema rejects a misspelt field', () => {
  // The first manifest has `element` for `elements`, the second has `tag` for an element's `name`.
  expect(check.safeParse({ name: '@tx-q7700/cx9-mf-talks', element: [] }).success).toBe(false);
  expect(check.safeParse({ name: '@tx-q7700/cx9-mf-talks', elements: [{ tag: 'cx9-mf-talks' }] }).success).toBe(false);
});
