/*
 * Opens the page for choosing a mock user, picks one, reloads, and expects the same user to be
 * marked as current. Meanwhile it records the address of each request.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test('mock mode works without a bank and without translation files, and remembers the mock user', async () => {
  const page = await app.openPage();
  await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
  const fetched = [];
  page.on('request', (request) => fetched.push(request.url()));

  await page.goto(`${app.url}mock`);
  const user = page.locator('kit-card', { hasText: 'Default mock user' });
  await user.click();
  await page.reload();
  await page.locator('kit-card[aria-current=true]', { hasText: 'Default mock user' }).waitFor();

  // Inline data and blobs don't count. Anything outside the app's own address does, and so does
  // any address with "i18n".
  const unwanted = fetched.filter(
    (url) => !/^(data|blob):/.test(url) && (!url.startsWith(app.url) || /i18n/.test(url)),
  );
  assert.deepEqual(unwanted, []);
});
