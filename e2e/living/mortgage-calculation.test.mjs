/*
 * Creates, changes and shares mortgage calculations on a phone-sized page. A calculation starts
 * either from the app's own API, as in `startCalculation`, or from an address that names or
 * describes it. Tests follow it through dialogs and key figures, and the id in the address lets a
 * finished one be opened again.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());

async function open(address, mockUser = '') {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript((user) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    // For an empty name no user is stored at all, so the key is absent rather than empty.
    if (user) sessionStorage['selectedMockUserId'] = user;
  }, mockUser);
  await page.goto(`${app.url}tmq/${address}`);
  return page;
}
/** Starts a calculation in the way the overview of the loans does. */
async function startCalculation(page) {
  // The app puts `getApi` on the window some time after loading, and a call before that would
  // throw.
  await page.waitForFunction(() => 'getApi' in window);
  await page.evaluate(async () => {
    const api = await window.getApi('rkp-brolanta-mortgage-calculation-api');
    // The subscription isn't awaited, so the test can go on and fill in the modal while it is
    // open.
    api.showStartMortgageCalculationModal({ bqRealPropertyId: '1000000090' }).subscribe();
  });
}
const press = (place, name) => place.getByRole('button', { name, exact: true }).click();

test('calculates new loans, compares one with the current loan, shares it and changes it', async () => {
  const page = await open('for-you');
  await startCalculation(page);
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill('100000');
  await dialog.getByText('F5 2,41 % med afdrag').click();
  await press(dialog, 'Beregn');

  // Looked up anew at each use, so it reads 100.000 first and 250.000 after the change.
  const payout = page.locator('app-key-figures kit-item', { hasText: 'Udbetaling' });
  await payout.getByText('100.000').waitFor();
  // This choice of tab matters later: the new calculation must come back to it instead of the
  // first tab.
  await page.getByRole('tab', { name: 'BrolantaKort' }).click();
  await page.locator('app-loan-details').getByText('Variabel rente').waitFor();

  await press(page, 'Sammenlign med dine lån');
  await dialog.getByRole('heading', { name: 'Dine lån i dag' }).first().waitFor();
  await press(dialog, 'Luk');

  await press(page, 'Del med din rådgiver');
  await press(dialog, 'Del beregningen');
  await page.getByText('Din rådgiver har fået beregningen.').waitFor();

  await press(page, 'Ret beregningen');
  await dialog.getByTestId('proceeds').fill('250000');
  await press(dialog, 'Beregn igen');
  await payout.getByText('250.000').waitFor();
  assert.equal(await page.getByRole('tab', { selected: true }).innerText(), 'BrolantaKort');
  // The address contains the id of the calculation, so a reload doesn't create another one.
  assert.match(decodeURIComponent(page.url()), /\/calculation-scenarios\/some-calculation-scenario-id$/);
  await page.reload();
  await payout.getByText('250.000').waitFor();
});

test('keeps a loan unchanged if the partner refuses the new values', async () => {
  // The inner address is encoded into a single segment: `%2F` stands for a slash, which gives
  // /calculation-scenarios/some-calculation-scenario-id.
  const page = await open('brolanta-mortgage-calculation/%2Fcalculation-scenarios%2Fsome-calculation-scenario-id');
  await press(page, 'Ret beregningen');
  // `last` is evaluated at each use, so the steps follow whichever dialog is last in the document
  // at that moment, also when one opens above another.
  const dialog = page.getByRole('dialog').last();
  await dialog.getByTestId('real-property-value').click();
  await dialog.getByTestId('custom-value').click();
  await dialog.getByTestId('custom-value-field').fill('400000');
  await dialog.getByTestId('confirm').click();
  await press(dialog, 'Beregn igen');
  await dialog.getByText('Vi kan ikke beregne et lån').waitFor();
  await press(dialog, 'Luk');
  // The key figures are still there after the refusal, so the failed change hasn't replaced the
  // loan.
  await page.locator('app-key-figures').getByText('Restgæld').waitFor();
});

test('calculates nothing before the consent', async () => {
  // The whole inner address is encoded, so its slashes, "?" and "=" stay in one segment and don't
  // become part of the outer address. The loans to calculate travel in it as JSON in Base64.
  const create = encodeURIComponent(`/calculation-scenarios?create=${btoa('{"bqLoanIds":["1"]}')}`);
  const page = await open(`brolanta-mortgage-calculation/${create}`, 'No consents');
  await press(page, 'Se samtykket');
  await press(page.getByRole('dialog'), 'Giv samtykke');
  // The tabs belong to a finished calculation, which goes ahead by itself once the consent is
  // given.
  await page.getByRole('tab', { name: 'Fast rente' }).waitFor();
});

test('a message from the adviser links to the calculation that he has shared', async () => {
  const page = await open('inbox');
  await page.getByRole('tab', { name: 'Beskeder' }).click();
  await page.getByRole('link', { name: 'omlægning' }).click();
  await press(page, 'Se beregningen');
  // The id in the dialog tells which calculation the link has led to.
  await page.getByRole('dialog').getByText('calculation-1').waitFor();
});
