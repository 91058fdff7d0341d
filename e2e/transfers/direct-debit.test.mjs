/*
 * Tests direct debit agreements from the list of recurring payments: creating one, the case of a
 * missing membership, and changing and ending one. `fillIn` enters a complete agreement for the
 * first two tests and stops before it is submitted. The third works on an agreement that the mock
 * data already contains. Each test opens the overview anew.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

const openOverview = (user) => app.openMockPage('tmq/recurring-payments', user);
/**
 * The exact name matters, because "Opret" would otherwise also match "Opret aftale" and "Opret en
 * aftale mere".
 */
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
const row = (page, text) => page.locator('tmq-recurring-payments-list kit-item', { hasText: text });

async function fillIn(page) {
  await press(page, 'Opret');
  await page.getByText('Opret Betalingsservice').click();
  await page.getByLabel('PBS-nummer').fill('12345678');
  await page.getByLabel('Debitorgruppe').fill('12');
  // The name of the creditor appears after the number and the debtor group are entered. The
  // remaining fields are filled in once it is there.
  await page.getByText('Avisen Dagsregn').waitFor();
  await page.getByLabel('Kundenummer').fill('4711');
  await page.getByLabel('Beskrivelse').fill('Søndagsavisen');
  await page.getByLabel('Betal fra').click();
  // Takes the last dialog in the document, so the account is chosen in the list just opened even
  // if another dialog is open.
  await page.getByRole('dialog').last().getByText('Lønkonto').click();
}

test('the overview shows a new agreement after the signature', async () => {
  const page = await openOverview();
  await fillIn(page);
  await press(page, 'Opret aftale');
  await press(page, 'Sign (mock)');
  await page.getByRole('heading', { name: 'Aftalen er oprettet' }).waitFor();
  // The form must be gone after the signature and come back empty for a further agreement, so that
  // the old numbers aren't sent twice.
  assert.equal(await page.getByLabel('PBS-nummer').count(), 0);
  await press(page, 'Opret en aftale mere');
  assert.equal(await page.getByLabel('PBS-nummer').inputValue(), '');
  await press(page, 'Luk');
  await row(page, 'Søndagsavisen').click();
  // Looks for the numbers in the details of the new row, which shows that the entered values were
  // kept and not just the description.
  for (const number of ['12345678', '4711']) await page.getByText(number, { exact: true }).waitFor();
});

test('names the members of the household who must still sign the membership', async () => {
  const page = await openOverview('Direct Debit - Two Not Members');
  await fillIn(page);
  await page.getByText('så snart du og Freja Holm har underskrevet').waitFor();
  await press(page, 'OK');
  // `fillIn` had chosen an account. It is empty again after the message is confirmed.
  assert.equal(await page.getByLabel('Betal fra').inputValue(), '');
});

test('shows an agreement, changes the account that pays, and ends it', async () => {
  const page = await openOverview();
  await row(page, 'Boligforeningen').click();
  const description = page.getByLabel('Din beskrivelse');
  await description.fill('Husleje');
  await press(page, 'Gem');
  await page.getByLabel('Betal fra en anden konto').click();
  await page.getByRole('dialog').getByText('Lønkonto').click();
  await page.getByText('Regninger fra Boligforeningen Søengen betales nu fra den nye konto.').waitFor();
  // Finds the field again after the change of account. Reading both values together shows that the
  // new account didn't undo the description saved before.
  const account = page.getByLabel('Betal fra en anden konto');
  await account.waitFor();
  assert.deepEqual([await description.inputValue(), await account.inputValue()], ['Husleje', 'Lønkonto']);

  await press(page, 'Afmeld aftalen');
  // The button in the confirmation has the same name as the one that opened it, so the search is
  // limited to the alert.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Afmeld aftalen' }).click();
  await page.getByText('Aftalen med Boligforeningen Søengen er afmeldt.').waitFor();
  await page.waitForURL('**/tmq/recurring-payments');
  // Waits for the row to leave the list, because the address can change before the list is up to
  // date.
  await row(page, 'Boligforeningen').waitFor({ state: 'detached' });
});
