/*
 * Tests that a customer can add an account provider through a login in a separate window, and
 * remove it again. The first login is broken off, the second completed; then the bank must show up
 * on the start page and in the list of enrolled banks.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openedBy } from '../helpers/opened-window.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test('adds a bank after a login there, which the customer can also cancel', async () => {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
  await page.goto(`${app.url}tmq/for-you`);
  await page.locator('tmq-account-list-card-header').getByRole('button').click();
  await page.getByText('Konti i andre banker').click();

  const addBank = page.getByRole('button', { name: 'Tilføj en bank mere' });
  const logIn = async () => {
    const bank = await openedBy(page, () => addBank.click());
    await bank.getByRole('heading').waitFor();
    return bank;
  };
  // Closing the window cancels the login, and the app must then allow another.
  await (await logIn()).close();
  const bank = await logIn();
  // The link completes the login; the bank's window has to be closed by the time the app shows the
  // bank.
  await bank.getByRole('link').click();
  await page.getByRole('heading', { name: 'Birkebanken' }).waitFor();
  assert.ok(bank.isClosed());

  await page.getByRole('button', { name: 'Luk', exact: true }).last().click();
  await page.getByText('Birkebanken').first().waitFor();
  await page.locator('tmq-account-list-card-header').getByRole('button').click();
  await page.getByText('Konti i andre banker').click();

  const card = page.locator('app-enrolled-provider-list kit-card', { hasText: 'Birkebanken' });
  await card.getByRole('button', { name: 'Fjern bank' }).click();
  // The card and the question share this button name, so the search is limited to the dialog.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Fjern bank' }).click();
  await card.waitFor({ state: 'detached' });
});
