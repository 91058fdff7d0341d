/*
 * Checks the overview with the new returns switched on: what the customer has closed or chosen
 * must survive a visit to another page, and on a phone the accounts can be expanded and opened.
 * Both tests enter through `open`, which stores the toggle and the user before the app starts.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open({ user = '', width = 1280 } = {}) {
  const page = await app.openPage({ viewport: { width, height: 844 } });
  await page.addInitScript((user) => {
    localStorage['dk.tmq.feature-toggles'] = JSON.stringify({ 'cx3.new-returns.RELEASE.v2': true });
    sessionStorage['dk.tmq.mock'] = 'true';
    if (user) sessionStorage['selectedMockUserId'] = user;
  }, user);
  await page.goto(`${app.url}tmq/investment/core`);
  return page;
}

test('opens a security from the overview, and keeps the overview unchanged after "back"', async () => {
  const page = await open();
  const overview = page.locator('cx3-overview-v2');
  await overview.getByRole('button', { name: 'Luk' }).click();
  // The closed card must be gone now, and still be gone after "back" below.
  await overview.locator('cx3-return-on-investment-onboarding-card').waitFor({ state: 'detached' });
  await overview.getByRole('tab', { name: 'Værdipapirer' }).click();
  const rows = overview.locator('cx3-securities-in-holding-table').first().locator('tbody tr');
  await rows.first().waitFor();
  // `count()` doesn't wait, so the first row is awaited before the short list is measured.
  const shortened = await rows.count();
  await overview.getByRole('button', { name: 'Vis alle aktier' }).click();
  // The button changes its text when the list is expanded, which tells the test that the rows can
  // be counted again.
  await overview.getByRole('button', { name: 'Vis færre aktier' }).waitFor();
  assert.ok((await rows.count()) > shortened);

  await overview.getByRole('button', { name: 'Klintholm Pharma B' }).click();
  await page.getByRole('heading', { name: 'Klintholm Pharma B' }).waitFor();
  await page.goBack();
  // The table returns without another click on its tab, so the chosen tab was kept. Waiting for it
  // also matters for the next check, because a page that is still empty would have no card either.
  await overview.locator('cx3-securities-in-holding-table').first().waitFor();
  assert.equal(await overview.locator('cx3-return-on-investment-onboarding-card').count(), 0);
  await page.close();
});

test('on a phone, accounts show more details on request', async () => {
  const page = await open({ width: 390, user: 'Twelve custody accounts' });
  const overview = page.locator('cx3-overview-v2');
  await overview.getByRole('button', { name: 'Vis afkast' }).click();
  const cards = overview.locator('cx3-custody-account-list-item-extended');
  await cards.first().waitFor();
  assert.equal(await cards.count(), 12);
  // Uses the keyboard instead of a click, so the card must also work without a mouse.
  await cards.first().getByRole('button').press('Enter');
  // Slashes in the address may be encoded, as in "custody-accounts%2Fcustody-1", so it is decoded
  // before the comparison.
  await page.waitForURL((address) => decodeURIComponent(address.href).includes('custody-accounts/custody-1'));
  await page.close();
});
