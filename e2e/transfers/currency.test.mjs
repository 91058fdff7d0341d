/*
 * Tests the currency converter with the exchange rates of the mock mode. The first test edits the
 * amount by keyboard, picks another currency and reloads the page to see that the choice is kept.
 * The second starts with a customer whose rates fail to load and recovers through the retry
 * button.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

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

test('converts an amount into a currency that the customer has searched for, and remembers the currency', async () => {
  const page = await openConverter();
  const amount = page.getByTestId('base-amount');
  // Polls the value of the field, because what is in an input isn't part of the page's text.
  const isWorth = (expected) =>
    page.waitForFunction((text) => document.querySelector('[data-testid=counter-amount]').value === text, expected);
  await amount.waitFor();
  await isWorth('746,08');

  // The cursor keeps its position in the middle of the number, even if a key has no effect.
  await amount.focus();
  await page.keyboard.press('Home');
  await page.keyboard.press('ArrowRight');
  // Starting from 100 with the cursor after the 1, "2" gives 1200, "x" changes nothing, "5" gives
  // 12500 and "." sets the decimal comma at the cursor: 125,00. Leaving the field shortens it to
  // 125, and the result grows by the same quarter, from 746,08 to 932,60.
  await page.keyboard.type('2x5.');
  assert.equal(await amount.inputValue(), '125,00');
  await page.keyboard.press('Tab');
  assert.equal(await amount.inputValue(), '125');
  await isWorth('932,60');

  await page.getByRole('button', { name: /Danske kroner/ }).click();
  const search = page.getByRole('searchbox');
  await search.waitFor();
  // The keyboard types into whatever has the focus, so the search field must have it before the
  // first letter.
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

test('loads the exchange rates again after a failure', async () => {
  const page = await openConverter('Currency - BFF Error 500');
  const retry = page.locator('tmq-error-display button');
  await retry.waitFor();
  // Changes the customer in the open page. A reload would run the init script again and bring back
  // the failing one.
  await page.evaluate(() => sessionStorage.setItem('selectedMockUserId', 'Default'));
  await retry.click();
  await page.getByTestId('base-amount').waitFor();
});
