/*
 * Checks that the app stays closed until the terms have been read and accepted, using mock users
 * for whom loading fails or acceptance is lacking.
 */
import { after, before, test } from 'node:test';
import { startApp } from './app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openAs(user) {
  const page = await app.openPage();
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    // The script runs again at every load. It keeps a user that is already chosen, so the change
    // made halfway through a test survives a reload.
    if (!sessionStorage.getItem('selectedMockUserId')) sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(`${app.url}tmq/settings`);
  return page;
}

test('a failed load of the terms can be tried again, and shuts nobody out', async () => {
  const page = await openAs('Terms can not be read');
  const retry = page.getByRole('button', { name: 'Prøv igen' });
  await retry.click();
  await retry.waitFor();
  // From here on the terms can be read, so the next attempt succeeds.
  await page.evaluate(() => sessionStorage.setItem('selectedMockUserId', 'Default mock user'));
  await retry.click();
  await page.getByRole('heading', { name: 'Indstillinger' }).waitFor();
});

test('who has not accepted the terms comes no further than to them', async () => {
  const page = await openAs('Terms not accepted');
  await page.waitForURL('**/login/terms-and-conditions');
  // Asking for an inner page by its address must lead back to the terms as well.
  await page.goto(`${app.url}tmq/for-you`);
  await page.waitForURL('**/login/terms-and-conditions');
});
