/*
 * Tests the currency converter with mock rates: typing an amount, looking up a currency, finding
 * the choice again after a reload, and trying again after an error. `openConverter` stores the
 * mock user before the app starts, and does so on every load. The amounts are compared as the
 * customer sees them, with a Danish decimal comma.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from './app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openConverter(user = 'Default') {
  const page = await app.openPage();
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(`${app.url}tmq/currency`);
  return page;
}

test('the customer converts an amount into a currency that he looks up, and finds it again next time', async () => {
  const page = await openConverter();
  const amount = page.getByTestId('base-amount');
  // Waits for the converted amount, because it may follow the typing a moment later.
  const isWorth = (expected) =>
    page.waitForFunction((text) => document.querySelector('[data-testid=counter-amount]').value === text, expected);
  await amount.waitFor();
  await isWorth('746,08');

  // In the middle of the number the caret stays where it is, also when a key does nothing.
  await amount.focus();
  // The caret goes behind the first digit, so "100" becomes "125,00": 2 and 5 are inserted, x does
  // nothing and the point becomes the decimal comma.
  await page.keyboard.press('Home');
  await page.keyboard.press('ArrowRight');
  await page.keyboard.type('2x5.');
  assert.equal(await amount.inputValue(), '125,00');
  await page.keyboard.press('Tab');
  assert.equal(await amount.inputValue(), '125');
  // The rate is the same as above: 746,08 for 100 means 7,4608 for one, and 125 times that is
  // 932,60.
  await isWorth('932,60');

  await page.getByRole('button', { name: /Danske kroner/ }).click();
  const search = page.getByRole('searchbox');
  await search.waitFor();
  // The keyboard types into whatever has the focus, so the search field must have it first.
  await page.waitForFunction(() => document.activeElement.type === 'search');
  await page.keyboard.type('sek');
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /Sverige/ })
    .click();
  await isWorth('1.414,75');

  await page.reload();
  await page.getByRole('button', { name: /Svenske kroner/ }).waitFor();
  await page.getByRole('tab', { name: 'Kurser' }).click();
  await page.getByText('687,41').waitFor();
});

test('without rates the customer can try again', async () => {
  const page = await openConverter('Currency - BFF Error 500');
  const retry = page.locator('tmq-error-display button');
  await retry.waitFor();
  // Changed without a reload, which would store the failing user again.
  await page.evaluate(() => sessionStorage.setItem('selectedMockUserId', 'Default'));
  await retry.click();
  await page.getByTestId('base-amount').waitFor();
});
