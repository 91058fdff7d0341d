/*
 * Orders additional loans and reads the plan of an existing one, with emphasis on what survives:
 * the typed amount, the confirmation and the state of the page below a dialog. `askFor` starts the
 * tests that need an amount, and the mock user decides whether the bank accepts the order. Dates
 * come from `startOfQuarter`, so the expectations move with the calendar.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openLiving, startOfQuarter } from '../helpers/living.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * The field is emptied first and then typed key by key, so that its handling of single keys takes
 * part. `fill` alone would set the whole text at once.
 */
const askFor = async (page, amount) => {
  const field = page.getByLabel('Hvor meget vil du låne?');
  await field.fill('');
  await field.pressSequentially(amount);
  await page.getByRole('button', { name: 'Se mine muligheder' }).click();
};
const newLoan = 'new-loan-list-options?propertyNo=1000000090';

test('orders another loan once, and offers a consent that speeds up the order', async () => {
  const page = await openLiving(app, newLoan);
  // The letter and the hyphen are dropped, which leaves 040000, and the leading zero goes too. The
  // result, 40.000, is below the minimum of 50.000.
  await askFor(page, '0a4-0000');
  await page.getByText('Du kan låne fra 50.000 kr.').waitFor();
  assert.equal(await page.getByLabel('Hvor meget vil du låne?').inputValue(), '40.000');
  // The dot counts as a separator and the decimals are left out: the order below is for 800.000
  // kr.
  await askFor(page, '800.000,50');

  const order = page.getByTestId('newLoanOptionCard').first().getByRole('button', { name: 'Bestil lånet' });
  await order.click();
  await page.getByRole('dialog').getByText('800.000 kr.').waitFor();
  // Closes the dialog without sending, so the second press shows that an abandoned order can be
  // started again.
  await page.getByRole('button', { name: 'Luk' }).click();
  await order.click();
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('heading', { name: 'Tak for din bestilling' }).waitFor();
  await page.getByText('med 800.000 kr. til udbetaling').last().waitFor();

  await page.getByText(/^Hentet \d/).click();
  // The consent is inside a frame, and locators of the page don't look into frames.
  await page.frameLocator('iframe[name=tax-authority]').getByRole('button', { name: 'Giv samtykke' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // The confirmation must still be there after the consent, which was given on top of a finished
  // order.
  await page.getByRole('heading', { name: 'Tak for din bestilling' }).waitFor();
});

test('"back" in the browser closes a dialog, and the page below keeps its input', async () => {
  const page = await openLiving(app, 'site');
  await page.getByRole('tab', { name: 'Boliglån' }).click();
  await page.getByRole('button', { name: 'Nyt lån' }).first().click();
  await askFor(page, '800000');
  await page.getByRole('button', { name: 'Om lånet' }).first().click();
  await page.getByRole('dialog').waitFor();
  // `history.back()` returns at once, so the outcome is awaited by the dialog going away.
  await page.evaluate(() => history.back());
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.waitForTimeout(500); // if the router had handled "back", it would have rebuilt the page by now
  assert.equal(await page.getByLabel('Hvor meget vil du låne?').inputValue(), '800.000');

  // With the dialog closed, "back" now leaves the page for the new loan and returns to the homes.
  await page.goBack();
  await page.getByRole('tab', { name: 'Boliglån' }).waitFor();
  // The first button belonged to one home, and the last belongs to another, Fjordvej 3.
  await page.getByRole('button', { name: 'Nyt lån' }).last().click();
  await page.getByText('Fjordvej 3').last().waitFor();
  // The typed amount belonged to the other home.
  await page.waitForFunction(() => document.querySelector('[data-testid=loan-amount]')?.value === '');
});

test("doesn't report an order as sent if the bank has refused it", async () => {
  const page = await openLiving(app, newLoan, 'Living - order additional loan - refused');
  await askFor(page, '800000');
  await page.getByRole('button', { name: 'Bestil lånet' }).first().click();
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('heading', { name: 'Bestilling ikke sendt' }).waitFor();
});

test('shows the plan of a loan for 30 years, and allows no changes while its interest rate is being set', async () => {
  const page = await openLiving(app, 'site');
  await page.getByRole('tab', { name: 'Boliglån' }).click();
  await page.getByText('F3 2,68 % uden afdrag').last().click();
  await page.getByText('Sidste frist for at ændre lånet').waitFor();
  await page.getByRole('tab', { name: 'Betalingsplan' }).click();
  // Only the year is compared: a date like 01.04.2031 gives 2031.
  await page.getByText(`Renten bliver tilpasset i ${startOfQuarter(1).slice(-4)}`).waitFor();
  // One row for each of the 30 years.
  assert.equal(await page.locator('qzl-living-loan-details-payment-plan tbody tr').count(), 30);
  await page.getByRole('button', { name: 'Omlæg lånet' }).click();
  // The press leads to a message with the date instead of the options for a change.
  await page.getByRole('alertdialog').getByText(startOfQuarter(1)).waitFor();
});
