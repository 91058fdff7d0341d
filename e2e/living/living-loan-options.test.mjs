/*
 * Takes the loan options from the consent through comparison and filtering, and checks the way out
 * when no calculation is possible. Most steps wait for a visible result before they read or press
 * on, because the cards are replaced while the page stays the same.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openOptions, press } from '../helpers/living.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test("the customer consents, compares loans, and follows the guide's advice", async () => {
  const page = await openOptions(app, 'No consents');
  await press(page, 'Giv samtykke');
  const payment = page.getByTestId('compare-monthlyPaymentBeforeTax');
  await payment.getByText('11.482 kr.').waitFor();
  // Read only after the amount is there. The text of an unfinished row would differ from the next
  // one in any case.
  const first = await payment.textContent();
  await press(page, 'Næste');
  // The function runs in the browser and can't see the variables of the test, so `first` is passed
  // as an argument. The row may be missing for a moment while the cards change.
  await page.waitForFunction((first) => {
    const row = document.querySelector('[data-testid=compare-monthlyPaymentBeforeTax]');
    return row && row.textContent !== first;
  }, first);

  await press(page, 'Tilpas');
  await page.getByTestId('loan-type').click();
  await page.getByTestId('loan-type-GUIDED_PRODUCT').click();
  await page.getByTestId('radio_true').click();
  await press(page, 'OK');
  await page.getByTestId('terms').click();
  await page.getByTestId('term').filter({ hasText: '30 år' }).click();
  await press(page, 'Vis lån');
  await page.locator('qzl-filter-flags').getByText('30 år').waitFor();
  await page.locator('qzl-filter-flags').getByText('Hjælp til valg af lån').waitFor();
  // The result has three loans, all with a fixed rate.
  await page.getByText('1 / 3').waitFor();
  // `count` doesn't wait, so the new total of three must be visible first.
  assert.equal(await page.locator('qzl-interest-reset-option').count(), 0);
});

test('after a failed calculation, the customer can go back', async () => {
  const page = await openOptions(app, 'Living - loan list options - out of hours');
  await page.getByText('Lukket lige nu').waitFor();
  await press(page, 'Tilbage');
  await page.waitForURL(/living\/site/);
});
