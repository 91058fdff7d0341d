/*
 * Tests the list of monthly spending and the consent that comes before it. Both tests open their
 * own page in mock mode through `open`, on one app that is started for the whole file. The first
 * notes the totals, moves a purchase and compares the totals after going back. The second
 * withdraws the consent, gives it again and then returns to the page to see that nothing is asked
 * anymore.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { textOf, øreOf } from '../helpers/amounts.mjs';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open(path) {
  const page = await app.openPage();
  // The init script runs before the scripts of the page, so the app finds the mock setting at its
  // first start.
  await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
  await page.goto(`${app.url}tmq/${path}`);
  return page;
}
/**
 * Reads the first amount of a row, because a locator that matches several elements can't be read
 * as one text.
 */
const amountIn = async (row) => øreOf(await row.locator('.kit-amount').first().textContent());

test('the monthly totals change when a purchase of a past month is moved to another category', async () => {
  const page = await open('spending');
  const front = page.locator('tmq-spending-frontpage');
  await front.getByRole('button', { name: 'Se alle måneder' }).click();
  const feed = page.locator('tmq-spending-feed');
  const total = await feed.locator('kit-balance').textContent();
  // Uses last month, because it contains purchases on every day of the current month.
  await feed.getByRole('slider').press('ArrowLeft');
  // This button is the sign that the feed is narrowed down to one month. The header and the
  // category row are read after it, so they belong to that month.
  await feed.getByRole('button', { name: 'Vis alle måneder' }).waitFor();
  const monthTotal = await feed.locator('tmq-spending-feed-section-header').textContent();
  // A locator is evaluated again at each use, so the same constant finds the updated row after the
  // return from the transactions.
  const groceries = feed.locator('tmq-spending-category-item').filter({ hasText: 'Supermarked' });
  const spent = await amountIn(groceries);

  await groceries.click();
  const shop = page.locator('tmq-spending-feed-transactions-page');
  // Waits until the page shows the same sum as the row that was clicked, before a purchase is
  // selected.
  await shop
    .locator('kit-balance')
    .filter({ hasText: textOf(spent) })
    .waitFor();
  await shop.getByRole('button', { name: 'Flere handlinger' }).click();
  await page.getByText('Vælg flere posteringer').click();
  const purchase = shop.locator('tmq-transaction-list-item').first();
  const price = await amountIn(purchase);
  const name = await purchase.getByRole('heading').textContent();
  // Two purchases can have the same name, so the first match is taken, in line with the first list
  // item above.
  await shop.getByRole('checkbox', { name }).first().click();
  await shop.getByRole('button', { name: 'Skift kategori' }).click();
  await page.getByPlaceholder('Søg i kategorier').fill('gave');
  await page.locator('tmq-category-picker-drawer').getByText('Gaver').last().click();
  await shop
    .locator('kit-balance')
    .filter({ hasText: textOf(spent - price) })
    .waitFor();

  await shop.getByRole('button', { name: 'Tilbage' }).click();
  // Waiting for the lower amount comes first, because the two comparisons below read the page once
  // and don't retry.
  await groceries.filter({ hasText: textOf(spent - price) }).waitFor();
  // A move to another category leaves the sum of the month as it was, and also the total above the
  // feed.
  assert.equal(await feed.locator('tmq-spending-feed-section-header').textContent(), monthTotal);
  assert.equal(await feed.locator('kit-balance').textContent(), total);
});

test('asks a customer for the consent and for the accounts, once', async () => {
  const page = await open('settings/profile/permissions/categorization-consent');
  // Deletes the consent first, which brings the customer into the state in which the app has to
  // ask for it.
  await page.getByRole('button', { name: 'Slet samtykke' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet samtykke' }).click();
  await page.getByRole('button', { name: 'Giv samtykke' }).waitFor();

  const menuRow = page.getByRole('link', { name: 'Forbrug' });
  await menuRow.click();
  await page.getByRole('button', { name: 'Kom i gang' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Giv samtykke' }).click();
  const picker = page.getByRole('dialog').filter({ hasText: 'Vælg konti' });
  await picker.getByRole('checkbox', { name: 'Foreningskonto' }).click();
  await picker.getByRole('button', { name: 'Gem' }).click();
  const front = page.locator('tmq-spending-frontpage');
  await front.getByRole('button', { name: '3 konti' }).waitFor();
  await front.locator('kit-chart').waitFor();

  await page.getByRole('link', { name: 'Overblik' }).click();
  // Without this wait, the chart of the page being left could satisfy the last check.
  await front.waitFor({ state: 'hidden' });
  await menuRow.click();
  // The chart appears without another click on "Kom i gang" or in the account picker, which shows
  // that the questions came once.
  await front.locator('kit-chart').waitFor();
});
