/*
 * Tests two pages about investment accounts with mock data: a single custody account on a wide
 * screen, and the accounts under powers of attorney on a phone. open takes the address below the
 * investment pages and the width. The dialogs are described once, as locators that search anew at
 * each use, so the same ones serve when a dialog is opened again.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open(address, width) {
  const page = await app.openPage({ viewport: { width, height: 844 } });
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/investment/core/${address}`);
  return page;
}

test('orders a report of an account, and shows its securities', async () => {
  const page = await open('investment-accounts/custody-accounts/custody-2', 1280);
  await page.getByRole('button', { name: 'Bestil rapport' }).click();
  const report = page.getByRole('dialog');
  await report.getByRole('radio', { name: 'Sidste år' }).click();
  // The button that opened the dialog has the same name, so this one is looked for inside the
  // dialog.
  await report.getByRole('button', { name: 'Bestil rapport' }).click();
  await report.getByRole('heading', { name: 'Rapporten er bestilt' }).waitFor();
  await report.getByRole('button', { name: 'Luk' }).click();
  await report.waitFor({ state: 'detached' });

  await page.locator('cx3-securities-in-holding-grouping').getByRole('button', { name: 'Verden Indeks KL' }).click();
  // The name also stands in the list of the account. Level 1 makes it the title of the new page.
  await page.getByRole('heading', { name: 'Verden Indeks KL', level: 1 }).waitFor();
  await page.goBack();
  await page.getByRole('heading', { name: 'Ratepension', level: 1 }).waitFor();
  await page.close();
});

test('shows an account that the customer manages for someone else in the list of his own', async () => {
  const page = await open('powers-of-attorney', 390);
  const settings = page.getByRole('dialog');
  // The checkbox and the row below share the account's name. Role and dialog keep them apart.
  const account = settings.getByRole('checkbox', { name: 'Børneopsparing' });
  const row = page.getByRole('button', { name: 'Børneopsparing' });
  await row.waitFor();
  await page.getByRole('button', { name: 'Vis som mine' }).click();
  await account.click();
  await settings.getByRole('button', { name: 'Gem' }).click();
  // The dialog must be closed before it is opened again, or the next check could read the old one
  // instead of the saved choice.
  await settings.waitFor({ state: 'detached' });

  // Opens the settings a second time to see that the choice was saved.
  await page.getByRole('button', { name: 'Vis som mine' }).click();
  assert.equal(await account.isChecked(), true);
  await settings.getByRole('button', { name: 'Luk' }).click();
  await settings.waitFor({ state: 'detached' });
  // The row has to lead to the account also after the choice is saved.
  await row.click();
  await page.getByRole('heading', { name: 'Børneopsparing', level: 1 }).waitFor();
  await page.close();
});
