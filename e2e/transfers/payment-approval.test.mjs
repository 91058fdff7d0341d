/*
 * Drives the app in a phone-sized page through payments that the bank holds back until an SMS code
 * arrives. Both tests share one app instance, but openStart gives each its own page and picks the
 * mock user before the app loads. From there a test reaches the approve button, either right after
 * sending or through the payment's details, and enterCode submits the code.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openStart(user = '') {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  // Init scripts run before the page's own scripts on each load, so the app finds the user at its
  // first read. With an empty user nothing is written.
  await page.addInitScript((id) => id && (sessionStorage['selectedMockUserId'] = id), user);
  await page.goto(app.url);
  return page;
}

async function enterCode(page, code) {
  await page.getByTestId('sms-code').pressSequentially(code);
  await page.getByTestId('verify').click();
}

test('sends a transfer that the bank holds back after the right code', async () => {
  const page = await openStart('Transfer - Awaiting SMS Approval');
  await page.getByText('Lønkonto').first().click();
  await page.getByRole('button', { name: 'Overfør' }).first().click();
  await page.getByTestId('transfer-amount').locator('input').pressSequentially('250');
  await page.getByTestId('button-continue').click();
  await page.getByTestId('own-accounts').getByText('Opsparingskonto').click();
  await page.getByTestId('button-transfer').click();
  await page.locator('#summary-confirm-button').click();

  await page.locator('#approveWithSms').click();
  await enterCode(page, '1234');
  // Waiting for the refusal makes sure that the second code is not typed while the first is still
  // being checked.
  await page.getByText('Koden passer ikke').waitFor();
  await enterCode(page, '0412');
  await page.getByTestId('show-summary').click();
  await page.getByRole('dialog').last().getByRole('button', { name: 'Luk' }).click();
  await page.getByTestId('show-receipt').waitFor();
  // count() doesn't wait, so it is read only after the receipt is visible.
  assert.equal(await page.locator('#approveWithSms').count(), 0);
});

test('a payment that is held back can be approved in its details, also after a reload', async () => {
  const page = await openStart();
  await page.getByText('Lønkonto').first().click();
  await page.getByText('M. Lindqvist').first().click();
  await page.locator('#approveWithSms').waitFor();
  // The reload drops what the app held in memory, so approval must also work from freshly loaded
  // details.
  await page.reload();
  await page.locator('#approveWithSms').click();
  await enterCode(page, '0412');
  await page.getByTestId('show-summary').waitFor();
  await page.getByRole('dialog').last().getByRole('button', { name: 'Luk' }).click();
  await page.locator('#approveWithSms').waitFor({ state: 'detached' });
  await page.locator('tmq-transaction-details').getByText('Detaljer').waitFor();
});
