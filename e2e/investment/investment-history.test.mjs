/*
 * Checks the trade history, its download and the costs of trades, both earlier ones and one that
 * is about to be placed. The number of rows on the screen is the yardstick for the downloaded
 * file, so the filter must have taken effect before the rows are counted.
 */
import assert from 'node:assert/strict';
import { readFile } from 'node:fs/promises';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openInvestments(path) {
  const page = await app.openPage({ viewport: { width: 1280, height: 900 } });
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/investment/core/${path}`);
  return page;
}
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();

test('filters the trades of an account by security, downloads them, and shows earlier costs', async () => {
  const page = await openInvestments('trade-overview');
  // Opens the dropdown list of the field with this label, and picks an option, which Ionic shows
  // as a radio button. A string matches any part of the option's name; a regular expression can be
  // stricter.
  const choose = async (label, option) => {
    await page.locator('kit-form-field', { hasText: label }).locator('ion-select').click();
    await page.getByRole('radio', { name: option }).click();
  };
  const trades = page.locator('cx3-trades-history-table tbody tr');
  await page.getByRole('tab', { name: 'Historik' }).click();
  await choose('Depot', /^Frie midler/);
  // Proves that the other security is listed before the filter is set. Otherwise the later wait
  // for its absence would also succeed on a table that hasn't loaded.
  await trades.filter({ hasText: 'Lindeborg' }).first().waitFor();
  await choose('Værdipapir', 'Nordvind Energi');
  await trades.filter({ hasText: 'Lindeborg' }).first().waitFor({ state: 'detached' });
  // An empty table has no Lindeborg row either, and `count()` doesn't wait, so a row must be there
  // first.
  await trades.first().waitFor();
  const count = await trades.count();

  const menu = page.getByRole('button', { name: 'Flere muligheder' });
  await menu.click();
  await page.getByText('Hent historik som fil').click();
  await page.getByText('Tekstfil (CSV)').click();
  // The promise is created before the click and awaited after it, because an event that fires
  // before anyone listens is missed.
  const download = page.waitForEvent('download');
  await press(page, 'Fortsæt');
  const file = await download;
  assert.equal(file.suggestedFilename(), 'handler.csv');
  // Drops the header line. With 3 trades, the split must give 4 parts; a line break at the end of
  // the file would add an empty fifth and fail the count.
  const [, ...rows] = (await readFile(await file.path(), 'utf8')).split('\r\n');
  assert.equal(rows.length, count);
  // `every` is true for an empty array, but the count above was taken with at least one row
  // present.
  assert.ok(rows.every((row) => row.includes('Nordvind Energi')));

  // The export dialog must be gone before the menu behind it is used again.
  await page.locator('cx3-custody-account-history-export').waitFor({ state: 'detached' });
  await menu.click();
  await page.getByText('Omkostninger ved tidligere handler').click();
  await page.locator('cx3-search-result-list kit-item').first().click();
  await page.locator('cx3-historic-order-costs').getByText('Serviceomkostninger').waitFor();
});

test('explains the costs of an order before it is placed', async () => {
  const page = await openInvestments('securities/security/klintholm');
  await press(page, 'Køb');
  await page.getByLabel('Antal stk.').fill('3');
  await press(page, 'Næste');
  await press(page, 'Omkostninger');
  const details = page.locator('cx3-costs-details-modal');
  // The quantity in this text shows that the details belong to the order just typed in.
  await details.getByText('Køb 3 stk.').waitFor();
  await details.getByText('Kurtage').waitFor();
});
