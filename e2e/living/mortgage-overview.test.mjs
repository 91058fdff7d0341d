/*
 * Moves from the overview of homes into a loan, its alternatives and a calculation, and back again
 * by the page's own buttons. `open` selects the customer, and `cardsOf` limits a search to the
 * loans of one home, since several homes are listed together.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { startOfQuarter } from '../helpers/living.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open(mockUser = '', address = '') {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript((user) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    // 'seven loans' becomes 'Mortgage overview - seven loans'. Without a name, no user is stored.
    if (user) sessionStorage['selectedMockUserId'] = `Mortgage overview - ${user}`;
  }, mockUser);
  await page.goto(`${app.url}tmq/brolanta-mortgage-overview${address}`);
  return page;
}
/**
 * The name may also be a regular expression, for which `exact` has no effect.
 */
const button = (place, name) => place.getByRole('button', { name, exact: true });
const cardsOf = (page, home) => page.locator('app-mortgage-property', { hasText: home }).locator('app-mortgage-loan');

test('opens a home, a loan and its alternatives, and calculates one of them', async () => {
  const page = await open();
  const cards = cardsOf(page, 'Lindeallé 14');
  const summerhouse = cardsOf(page, 'Fjordvej 3');
  await summerhouse.getByText('Et andet lån kan være meget interessant').waitFor();
  // `count` doesn't wait, so both are read after a text within the loans has appeared.
  assert.deepEqual([await cards.count(), await summerhouse.count()], [2, 1]);

  await cards.getByText('F5 2,41 % med afdrag').click();
  await page.getByText('Restgæld pr. ').waitFor();
  // Turns a date like 01.04.2031 into 2031-04-01, which `Date` can read. The page shows it in the
  // long Danish form, "1. april 2031".
  const reset = startOfQuarter(2).split('.').reverse().join('-');
  const day = new Date(reset).toLocaleDateString('da-DK', { dateStyle: 'long' });
  await page.locator('app-loan-details-view', { hasText: `Til ${day}` }).waitFor();
  await button(page, 'Tilbage').click();

  await summerhouse.getByText('F3 2,68 % uden afdrag').click();
  await page.getByRole('tab', { name: 'Forslag' }).click();
  await page.getByText('Din afdragsfrihed ophører').waitFor();
  await button(page, 'Beregn lånet').first().click();
  await page.getByRole('heading', { name: 'Omlægning' }).waitFor();
  // Limited to the calculation, so that no "Tilbage" outside it can match.
  await button(page.locator('app-calculation-scenario'), 'Tilbage').click();
  // "Tilbage" returns to the alternatives of the loan, not to the overview.
  await page.getByText('Din afdragsfrihed ophører').waitFor();
});

test('a calculation can also start from a home', async () => {
  const page = await open();
  // Only the beginning of the name is fixed, as more text follows the comma.
  await button(page, /^Beregn nyt lån, /)
    .first()
    .click();
  await page.getByRole('dialog').getByText('Fast rente 4,00 % 2053').waitFor();
});

test('shows seven loans, and helps a customer without loans', async () => {
  const many = await open('seven loans');
  await many.getByText('Store Kannikestræde 118B 4. tv.').waitFor();
  // All seven loans are counted across the homes, after the address of one of them has appeared.
  assert.equal(await many.locator('app-mortgage-loan').count(), 7);

  // An address that links to the loans leads here as well if there are none.
  const none = await open('not a customer', '/%2Floans');
  await none.getByRole('heading', { name: 'Du har ingen lån hos Brolanta' }).waitFor();
  await button(none, 'Kontakt din rådgiver').click();
  await none.getByRole('dialog').waitFor();
});
