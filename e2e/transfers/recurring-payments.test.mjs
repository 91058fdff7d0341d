/*
 * Checks that the overview of recurring payments follows what the customer just did: a deleted
 * transfer disappears, a refused deletion keeps its row, and a new transfer shows up. The tests
 * share one app but open separate pages with mock mode switched on. openOverview loads the list
 * directly by its address, and row finds an entry by the text it contains.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openOverview(user = '') {
  const page = await app.openPage();
  // The function runs in the browser and can't see variables of this file, so the user is handed
  // over as an argument.
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    if (user) sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(`${app.url}tmq/recurring-payments`);
  return page;
}
/**
 * Without exact, 'Opret' would also match longer button names that contain it. The first argument
 * can be a locator too, which limits the search to one dialog.
 */
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
const row = (page, text) => page.locator('tmq-recurring-payments-list kit-item', { hasText: text });

test('the overview no longer shows a deleted transfer', async () => {
  const page = await openOverview();
  await row(page, 'Madkonto').click();
  await press(page, 'Slet fast overførsel');
  // Declining first shows that the question can be cancelled and asked again.
  await press(page, 'Behold');
  await press(page, 'Slet fast overførsel');
  // The search is limited to the dialog because its button has the same name as the one that
  // opened it.
  await press(page.getByRole('alertdialog'), 'Slet fast overførsel');
  await page.getByText('Den faste overførsel til Madkonto er slettet.').waitFor();
  await page.waitForURL('**/tmq/recurring-payments');
  await row(page, 'Madkonto').waitFor({ state: 'detached' });
  await row(page, 'Liv Sandager').waitFor();

  // The browser's "back" must not open the deleted transfer again.
  await page.goBack();
  await row(page, 'Liv Sandager').waitFor();
  // page.url() is read at once, so the row must be there first.
  assert.equal(new URL(page.url()).pathname, '/tmq/recurring-payments');
});

test("a transfer that the bank can't delete today stays in the overview", async () => {
  const page = await openOverview('Recurring Transfer - Cannot Be Deleted Today');
  await row(page, 'Madkonto').click();
  await press(page, 'Slet fast overførsel');
  await page.getByText('Du kan slette den igen i morgen.').waitFor();
  await press(page, 'Luk');
  await page.goBack();
  await row(page, 'Madkonto').waitFor();
});

test('the overview shows a new recurring transfer at once', async () => {
  const page = await openOverview();
  await press(page, 'Opret');
  await page.getByText('Opret fast overførsel').click();
  await page.locator('tmq-select-amount input').fill('250');
  await press(page, 'Vælg modtager');
  await page.getByText('Opsparingskonto').click();
  await press(page, 'Fortsæt');
  await press(page, 'Godkend');
  // 'attached' accepts a row that is in the DOM but not visible, since the closing button is
  // pressed only afterwards.
  await row(page, 'Opsparingskonto').waitFor({ state: 'attached' });

  await press(page, 'Luk');
  await page.getByRole('link', { name: 'Overblik', exact: true }).click();
  await page.locator('tmq-account-list-card-item').getByText('Lønkonto').click();
  await page.getByText('På vej', { exact: true }).first().click();
  // Limited to the visible page, because a match in a hidden one would prove nothing to the
  // customer. The amount starts with a real minus sign, not a hyphen.
  await page.locator('.ion-page:visible').getByText('−250,00').first().waitFor();
});
