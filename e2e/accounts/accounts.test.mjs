/*
 * Tests an account's page in a browser: loading older transactions, searching, selecting by long
 * press, moving between an account and its parts, and reloading. `openAccount` starts on the start
 * page in mock mode and returns once the first transaction row is there, so the tests can work
 * with the list at once. The list is a virtual one that holds only some rows in the document, so
 * its growth is measured by scroll height and not by counting rows.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Opens an account in mock mode from the start page, as a customer does. */
async function openAccount(name, { phone = false, width = 390, height = 844 } = {}) {
  const page = await app.openPage({ viewport: { width, height }, hasTouch: phone });
  // The function runs in the page and can't see variables of the test, so `phone` is handed over
  // as an argument. The custom platform makes Capacitor take the browser for an Android app.
  await page.addInitScript((isPhone) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    if (isPhone) window.CapacitorCustomPlatform = { name: 'android', plugins: {} };
  }, phone);
  await page.goto(`${app.url}tmq/for-you`);
  await page.getByText(name, { exact: true }).first().click();
  await page.locator('tmq-transaction-vs-row').first().waitFor();
  return page;
}

const rows = (page) => page.locator('tmq-transaction-vs-row');
/**
 * The browser limits `scrollTop` to the largest possible value, so the full height leads to the
 * end.
 */
const scrollToEnd = (page) =>
  page.locator('cdk-virtual-scroll-viewport').evaluate((list) => (list.scrollTop = list.scrollHeight));
/**
 * Includes the space of rows that aren't in the document at the moment.
 */
const heightOf = (page) => page.locator('cdk-virtual-scroll-viewport').evaluate((list) => list.scrollHeight);

test('loads older transactions when the customer scrolls, and keeps the account visible', async () => {
  const page = await openAccount('Foreningskonto');
  for (let part = 0; part < 3; part++) {
    // Measured before scrolling: if the older rows came first, the height would already include
    // them and the wait for growth could fail.
    const height = await heightOf(page);
    await scrollToEnd(page);
    await page.waitForFunction(
      (before) => document.querySelector('cdk-virtual-scroll-viewport').scrollHeight > before + 1000,
      height,
    );
  }
  await page.getByRole('banner').getByText('Foreningskonto').waitFor();
  // After three more loads the document must still hold fewer than 100 rows, or the list would no
  // longer be virtual.
  assert.ok((await rows(page).count()) < 100, 'only the rows near the window are in the page');
});

test('loads older transactions without scrolling if the window is taller than the list', async () => {
  // In a window this tall the first rows may not fill the list, and then no scrolling is possible
  // that could ask for more.
  const page = await openAccount('Lønkonto', { height: 9000 });
  await page.waitForFunction(() => {
    const { clientHeight, scrollHeight } = document.querySelector('cdk-virtual-scroll-viewport');
    // The first condition proves that the list really fills the tall window, the second that
    // enough was loaded to exceed it.
    return clientHeight > 8000 && scrollHeight > clientHeight;
  });
});

test('finds transactions by text, amount and period, and shows their total', async () => {
  const page = await openAccount('Lønkonto', { width: 1280 });
  await page.getByRole('button', { name: 'Søg', exact: true }).click();
  await page.getByLabel('Tekst').fill('apotek');
  await page.getByLabel('Beløb fra').fill('100');
  // Amounts are entered the Danish way, with a comma before the decimals.
  await page.getByLabel('Beløb til').fill('250,50');
  await page.getByLabel('Fra dato').click();
  // Goes back a month and takes the first day that can be chosen, so the test works whatever day
  // it runs. The exact date therefore isn't known, and only its form is checked.
  await page.locator('kit-calendar').getByRole('button', { name: 'Forrige', exact: true }).click();
  await page.locator('.kit-calendar-grid button:enabled').first().click();
  await page.locator('kit-calendar').waitFor({ state: 'detached' });
  assert.match(await page.getByLabel('Fra dato').inputValue(), /^\d\d\.\d\d\.\d{4}$/);
  await page.getByLabel('Tekst').press('Enter');

  await page.getByText(/^\s*\d+\s+fundet/).waitFor();
  await rows(page).first().waitFor();
  const texts = await rows(page).allInnerTexts();
  assert.ok(texts.length > 0);
  for (const text of texts) assert.match(text, /apotek/i);

  await page.getByRole('button', { name: 'Luk søgning' }).click();
  // The count disappears with the search, and the ordinary list has to come back.
  await page.getByText(/^\s*\d+\s+fundet/).waitFor({ state: 'detached' });
  await rows(page).first().waitFor();
});

test('a long press on a phone starts a selection, which can be marked as checked', async () => {
  const page = await openAccount('Lønkonto', { phone: true });
  const row = rows(page).filter({ hasText: 'Restaurant Pakhuset' }).first();
  await row.hover();
  await page.mouse.down();
  // The button is still held down here: the selection must start during the press, not on release.
  await page.getByRole('heading', { name: /^1 valgt/ }).waitFor();
  await page.mouse.up();
  // Checked again after the release, which must not count as a tap that deselects the row.
  await page.getByRole('heading', { name: /^1 valgt/ }).waitFor();
  const isChecked = () => row.locator('ion-checkbox').evaluate(({ checked }) => checked);
  assert.equal(await isChecked(), true);
  await page.mouse.down();
  // A second long press deselects the row, but the selection stays open with 0 chosen, so that a
  // tap can select again below.
  await page.getByRole('heading', { name: /^0 valgt/ }).waitFor();
  await page.mouse.up();
  assert.equal(await isChecked(), false);
  await page.waitForTimeout(500); // taps are ignored for so long after a long press
  await row.click();
  await page.getByRole('heading', { name: /^1 valgt/ }).waitFor();
  await page.getByRole('button', { name: 'Tjek af', exact: true }).click();
  // Marking the rows ends the selection, and its heading goes away.
  await page.getByRole('heading', { name: /valgt/ }).waitFor({ state: 'detached' });
  await row.getByRole('img', { name: 'Tjekket af' }).waitFor();
});

test('an account links to its parts', async () => {
  const page = await openAccount('Budgetkonto');
  await page.getByRole('button', { name: 'Budgetkonto', exact: true }).click();
  await page.locator('tmq-account-switcher').getByText('Ferie').click();
  await page.getByText('Del af Budgetkonto').waitFor();
  await page.getByRole('button', { name: 'Ferie', exact: true }).click();
  await page.locator('tmq-account-switcher [aria-current]', { hasText: 'Ferie' }).waitFor();
});

test('after a reload, renames a part of an account, and offers no search for an account in another bank', async () => {
  const page = await openAccount('Ferie');
  // After the reload the page has to find the account, and the one it is part of, without coming
  // from the start page.
  await page.reload();
  await page.getByText('Del af Budgetkonto').waitFor();
  await page.getByRole('button', { name: 'Mere om kontoen' }).click();
  await page.getByText('Omdøb konto').click();
  await page.getByLabel('Navn').fill('Rejser');
  await page.getByRole('button', { name: 'Gem', exact: true }).click();
  await page.getByRole('button', { name: 'Rejser', exact: true }).waitFor();
  await page.getByText('Del af Budgetkonto').waitFor();

  const other = await openAccount('Feriekonto');
  await other.reload();
  // `count` doesn't wait, so a page that hasn't loaded would also give 0; the rows must be there
  // first.
  await rows(other).first().waitFor();
  assert.equal(await other.getByRole('button', { name: 'Søg', exact: true }).count(), 0);
});
