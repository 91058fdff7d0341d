/*
 * Runs the investment pages in a browser against one running app, and checks buying a share, the
 * value of a holding per custody account, and the notice of a delayed price. The app starts before
 * the tests and stops after them, while each test opens its own page with a fixed date and mock
 * data.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Opens a page on a Wednesday, while the exchanges are open. */
async function openInvestments(path, width = 390) {
  const page = await app.openPage({ viewport: { width, height: 844 }, timezoneId: 'Europe/Copenhagen' });
  // Time and mock flag are set before `goto`, because an init script runs only in documents loaded
  // after it was added. 12:00 UTC is 14:00 in Copenhagen on this date.
  await page.clock.install({ time: new Date('2026-10-14T12:00:00Z') });
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/investment/core/${path}`);
  return page;
}
/**
 * Without `exact` the name would also match longer names that contain it.
 */
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
const securityPage = (page) => page.locator('cx3-security-details-page');

test('opens a share from an index and buys it, and the list of orders shows it', async () => {
  const page = await openInvestments('securities/index/se-30');
  const names = page.locator('cx3-index-security-list-item h3');
  await page.getByRole('heading', { name: 'Stockholm 30' }).waitFor();
  await names.filter({ hasText: 'Granholm Skog' }).click();

  const security = securityPage(page);
  await security.getByRole('heading', { name: 'Granholm Skog' }).waitFor();
  assert.ok(await security.getByRole('button', { name: 'Sælg', exact: true }).isDisabled());
  // No orders are listed yet, so the row with 3 shares at the end must come from this purchase.
  assert.equal(await security.getByText('Dine ordrer').count(), 0);
  await press(page, 'Køb');
  await page.getByLabel('Antal stk.').fill('3');
  await press(page, 'Næste');
  await page.locator('cx3-trading-costs-summary').getByText('I alt med omkostninger').waitFor();
  await press(page, 'Næste');
  await press(page, 'Sign (mock)');
  await page.locator('cx3-trading-receipt').getByRole('heading', { name: 'Din ordre er afgivet' }).waitFor();
  await page.getByTestId('finish').click();
  await security.locator('cx3-ongoing-trade-item').getByText('3 stk.').waitFor();

  await page.goBack();
  await page.getByRole('heading', { name: 'Stockholm 30' }).waitFor();
});

test('the value of an investment includes only the selected custody accounts', async () => {
  const page = await openInvestments('securities/security/klintholm', 1280);
  const value = page.locator('cx3-security-details-return-on-investment kit-balance');
  const rows = page.locator('cx3-custody-account-return-details-item');
  // Spaces are removed first, so "12.345,67 kr." gives "12.345,67". Text without such an amount
  // throws and fails the test.
  const amountOf = async (place) => /[\d.]+,\d\d/.exec((await place.textContent()).replace(/\s/g, ''))[0];
  const [all, savings] = [await amountOf(value), await amountOf(rows.nth(1).locator('.kit-amount'))];
  assert.notEqual(all, savings);
  await rows.nth(0).getByRole('checkbox').click();
  // The total changes some time after the click, so this waits for the part before the comma,
  // "1.234" of "1.234,50", before the whole amount is compared.
  await value.filter({ hasText: savings.split(',')[0] }).waitFor();
  assert.equal(await amountOf(value), savings);
});

test('a delayed price links to the agreement on real-time prices', async () => {
  const page = await openInvestments('securities/security/halden');
  await page.getByRole('link', { name: 'Forsinket kurs' }).click();
  await page.locator('cx3-real-time-quote-drawer').getByRole('button', { name: 'Læs aftalen' }).waitFor();
});
