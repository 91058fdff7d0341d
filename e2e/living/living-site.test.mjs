/*
 * Checks what the page of homes does around its loans: which dialog comes first, how a loan from
 * another lender arrives, and how a failed load is repeated. The mock user sets the starting
 * point, and tests then alter the browser's storage to change what the page meets next.
 */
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

test('asks for the consent only after a notice was closed', async () => {
  const page = await openLiving(app, 'site', 'No consents');
  // Both dialogs have the same role, so the name has to tell the consent from the notice.
  const consent = page.getByRole('dialog', { name: 'Kreditsamtykke' });
  await consent.waitFor();
  // The toggle stays in `localStorage` across the navigation below, which loads the page anew with
  // the notice switched on.
  await page.evaluate(() => (localStorage['dk.tmq.ops-toggles'] = '{"qz.living":"notice"}'));
  await page.goto(`${app.url}tmq/living/site`);
  const notice = page.getByRole('dialog', { name: 'Midlertidige problemer' });
  await notice.waitFor();
  await page.waitForTimeout(1000); // the consent would appear after the notice
  assert.equal(await consent.count(), 0);
  await notice.getByRole('button', { name: 'Luk' }).click();
  await consent.waitFor();
});

test('shows the figures of a loan from another lender after the consent', async () => {
  const page = await openLoans();
  await page.getByText('Fast rente 4,00 % 2053').waitFor();
  await page.getByRole('button', { name: 'Vis lån hos andre långivere' }).click();
  const loan = page.locator('qzl-loan-consent-missing', { hasText: 'Solsort Realkredit' });
  await loan.getByRole('button', { name: 'Giv samtykke' }).click();
  // The wait starts before the click and is awaited after it. Started later, it could miss a
  // window that opens quickly.
  const consentPage = page.waitForEvent('popup');
  await page.getByTestId('give-e-consent-btn').click();
  assert.match((await consentPage).url(), /e-consent/);
  await page.getByTestId('close-btn').click();
  await loan.getByText('Har du givet samtykke, kommer lånet om lidt.').waitFor();
  // The loan now has its own element with figures, no longer the one that asks for a consent.
  await page.locator('qzl-loan', { hasText: 'Solsort Realkredit' }).getByText('712.000 kr.').waitFor();
});

test('loads the loans again after a failure', async () => {
  const page = await openLoans('Living site - loans - error 500');
  await page.getByText('Vi kan ikke hente dine boliglån').waitFor();
  // Takes away the failing user without a reload, so that the button itself has to fetch the
  // loans.
  await page.evaluate(() => sessionStorage.removeItem('selectedMockUserId'));
  await page.getByRole('button', { name: 'Prøv igen' }).click();
  await page.getByText('Fast rente 4,00 % 2053').waitFor();
});
