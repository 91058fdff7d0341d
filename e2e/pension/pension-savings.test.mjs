/*
 * Drives the pension pages of one running app in mock mode: the details of a scheme, the payout
 * age, the order of a report and the recovery from a failed list. The tests share the app, but
 * each calls open for its own page, whose session storage selects the mock customer before the
 * app's scripts run. Elements are found by their Danish labels, so a changed text fails a test,
 * too.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openedBy } from '../helpers/opened-window.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open(user = '', viewport = { width: 390, height: 844 }) {
  const page = await app.openPage({ viewport });
  // The script runs again on each navigation or reload of this page, so the chosen mock customer
  // comes back even if the key was removed meanwhile. An empty user sets no key and leaves the
  // choice to the app.
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    if (user) sessionStorage.setItem('selectedMockUserId', `Pension - ${user}`);
  }, user);
  await page.goto(`${app.url}tmq/pension-savings`);
  return page;
}
const press = (page, name) => page.getByRole('button', { name }).click();
const heading = (page, name) => page.getByRole('heading', { name, exact: true }).waitFor();

test('shows a pension scheme with its return and its costs of this year', async () => {
  const page = await open();
  await press(page, /^Quillmar Ratepension/);
  await heading(page, 'Afkast i år');
  await page.getByText('+19,31%').waitFor();
  await press(page, 'Sådan har vi regnet');
  await page.getByRole('dialog').getByText('det højeste beløb, du kan trække fra').waitFor();
  await press(page, 'Luk');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  await page.getByRole('link', { name: 'Se året indtil nu' }).click();
  await heading(page, 'Året indtil nu');
  assert.doesNotMatch(page.url(), /1284650/); // addresses are stored in the bank's logs
  await press(page, /^Omkostninger/);
  await page.getByText('Administration').waitFor();
  await press(page, 'Om Udvalgte tal');
  // press accepts a locator as well as a page, so the search for the button is limited to the
  // dialog here.
  await press(page.getByRole('dialog'), /^Udbetalingssikring$/);
  await page.getByText('Sikrer din opsparing').waitFor();
});

test('shows the age at which the pension can be paid out, and sends a message to the adviser', async () => {
  const page = await open('', { width: 1280, height: 800 });
  await page.getByRole('link', { name: /^Pensionsalder/ }).click();
  await heading(page, 'Fra du er 62 år');
  await heading(page, 'Fra du er 65 år');
  await page.getByText('når du er 70 år').waitFor();
  await press(page, 'Skriv til Signe Lindvang');
  await page.getByRole('dialog').waitFor();
});

test('a customer without a report orders one, and sees his pensions in other companies', async () => {
  const page = await open('no report');
  await heading(page, 'Se alle dine pensioner samlet');
  // count doesn't wait, so this check has a meaning only after the heading above has appeared.
  assert.equal(await page.getByText('Halmora Pension').count(), 0);
  await press(page, 'Hent oplysninger');
  const service = await openedBy(page, () => press(page, 'Fortsæt til PensionsInfo'));
  await service.getByRole('button', { name: 'Hent oplysninger' }).click();
  await press(page, 'Nej tak');
  await page.getByText('Halmora Pension').waitFor();
  await page.getByText('402.900').first().waitFor();
  await page.getByRole('heading', { name: 'Se alle dine pensioner samlet' }).waitFor({ state: 'detached' });
});

test("shows an error if the list can't be loaded, and the customer can try again", async () => {
  const page = await open('cannot be read');
  await page.getByText('Vi kan ikke vise dine pensioner lige nu').waitFor();
  // The page must not be reloaded here, because the init script would select the failing customer
  // again. The button has to load the list within the running page.
  await page.evaluate(() => sessionStorage.removeItem('selectedMockUserId'));
  await press(page, 'Prøv igen');
  await page.getByText('Halmora Pension').waitFor();
  await press(page, /^Sygdom og død/);
  await page.waitForURL('**/risk-insurance');
});
