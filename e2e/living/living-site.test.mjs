import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openLiving } from '../helpers/living.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openLoans(user) {
  const page = await openLiving(app, 'site', user);
  await page.getByRole('tab', { name: 'Boliglån' }).click();
  return page;
}

test('shows the figures of a loan from another lender after the consent', async () => {
  const page = await openLoans();
  await page.getByText('Fast rente 4,00 % 2053').waitFor();
  await page.getByRole('button', { name: 'Vis lån hos andre långivere' }).click();
  const loan = page.locator('qzl-loan-consent-missing', { hasText: 'Solsort Realkredit' });
  await loan.getByRole('button', { name: 'Giv samtykke' }).click();
  const consentPage = page.waitForEvent('popup');
  await page.getByTestId('give-e-consent-btn').click();
  assert.match((await consentPage).url(), /e-consent/);
  await page.getByTestId('close-btn').click();
  await loan.getByText('Har du givet samtykke, kommer lånet om lidt.').waitFor();
  await page.locator('qzl-loan', { hasText: 'Solsort Realkredit' }).getByText('712.000 kr.').waitFor();
});

test('loads the loans again after a failure', async () => {
  const page = await openLoans('Living site - loans - error 500');
  await page.getByText('Vi kan ikke hente dine boliglån').waitFor();
  await page.evaluate(() => sessionStorage.removeItem('selectedMockUserId'));
  await page.getByRole('button', { name: 'Prøv igen' }).click();
  await page.getByText('Fast rente 4,00 % 2053').waitFor();
});
