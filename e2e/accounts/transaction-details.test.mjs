/*
 * Tests what a customer can do with a single transaction: mark it, split it, comment on it, or
 * delete it while it is still to come. `openTransaction` goes from the start page through Lønkonto
 * to the row that the test's own function picks, and returns the page along with its details.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Opens a transaction. `choose` selects its row. */
async function openTransaction(choose) {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.goto(app.url);
  await page.getByText('Lønkonto').first().click();
  await choose(page.locator('tmq-transaction-list-vs-item kit-item')).click();
  const details = page.locator('tmq-transaction-details');
  await details.getByText('Detaljer').waitFor();
  return { details, page };
}

/**
 * Only booked transactions show their category; others show their date. One purchase at Grønbo Marked is already split.
 */
const bookedPurchase = (rows) =>
  rows
    .filter({ hasText: '−' })
    .filter({ hasNotText: /\d\. [a-z]{3}|Grønbo/ })
    .first();

test('marks a purchase, splits it into two categories, undoes the split, and adds a comment', async () => {
  const { details, page } = await openTransaction(bookedPurchase);
  await details.getByRole('button', { name: 'Tjek af', exact: true }).click();
  await details.getByRole('button', { name: 'Tjekket af' }).waitFor();

  await details.getByRole('button', { name: 'Opdel beløb' }).click();
  await details.getByLabel('Beløb').pressSequentially('10,50');
  // The second row belongs to the part being split off; its category is the one to choose.
  await details.locator('tmq-transaction-category-card kit-item').nth(1).click();
  await page.getByPlaceholder('Søg i kategorier').fill('gave');
  await page.locator('tmq-category-picker-drawer').getByText('Gaver').last().click();
  // The name must match exactly, or "Opdel beløb" would fit too.
  await details.getByRole('button', { name: 'Opdel', exact: true }).click();
  // The amount was typed without a sign, but a part of a purchase is shown as negative, with a
  // true minus sign and not a hyphen.
  await details.getByText('−10,50').waitFor();
  await details.getByRole('button', { name: 'Slet opdeling' }).click();
  await details.getByText('−10,50').waitFor({ state: 'detached' });

  const comment = details.getByRole('textbox', { name: 'Kommentar' });
  await comment.fill('Den "gode" vin');
  await details.getByRole('button', { name: 'Gem' }).click();
  // The save button goes away once the comment is stored; only then does reading it show that the
  // quotation marks survived.
  await details.getByRole('button', { name: 'Gem' }).waitFor({ state: 'detached' });
  assert.equal(await comment.inputValue(), 'Den "gode" vin');
});

test('deletes a payment that has not been made yet', async () => {
  const { details, page } = await openTransaction((rows) => rows.first());
  await details.getByRole('button', { name: 'Slet betaling' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet betaling' }).click();
  await page.getByText('Betalingen er slettet').waitFor();
  await page.waitForURL((url) => !url.pathname.includes('/details/'));
  // Going back must lead to the start page and not to the details of the deleted payment.
  await page.goBack();
  await page.waitForURL(/for-you$/);
});
