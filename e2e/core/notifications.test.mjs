/*
 * Tests the settings for notifications with different mock customers: one who changes a setting,
 * one whose device gets none, and one with older settings. All tests start somewhere below the
 * settings page and use the app as the customer would, through its dialogs and rows.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * The path is added directly to `settings`, so it is either empty or starts with a slash.
 */
function open(path, user = '') {
  return app.openMockPage(`tmq/settings${path}`, user);
}

test('switches notifications off in the settings, and updates the previous page', async () => {
  const page = await open('');
  await page.getByText('Beskeder på telefonen').click();
  await page.getByText('Regninger og overførsler').click();
  const row = page.locator('nfs-summary-item', { hasText: 'Betaling afvist' });
  // `\b` ends the word, so that "Til" matches but "Tilbage" doesn't.
  await row.getByText(/^\s*Til\b/).waitFor();
  await row.click();
  const details = page.getByRole('dialog');
  await details.getByText('På telefonen', { exact: true }).click();
  await details.getByRole('button', { name: 'Gem' }).click();
  await details.waitFor({ state: 'detached' });
  // The row lies on the page behind the dialog, and must show the change without a reload.
  await row.getByText(/^\s*Fra\b/).waitFor();
});

test('informs a customer whose device gets no notifications, and then shows the settings', async () => {
  const page = await open('/notifications', 'Notifications - wanted on the phone');
  await page.getByRole('button', { name: 'Ikke nu' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // `isVisible` doesn't wait: the settings must be there as soon as the dialog is gone.
  assert.equal(await page.getByText('Lav saldo').isVisible(), true);
});

test('converts older settings before they are shown', async () => {
  const page = await open('', 'Notifications - older settings');
  await page.getByText('Beskeder på telefonen').click();
  await page.getByRole('button', { name: 'Næste' }).click();
  await page.getByRole('button', { name: 'Flyt mine beskeder' }).click();
  await page.waitForURL('**/settings/notifications');
  await page.getByText('Lav saldo').waitFor();
});
