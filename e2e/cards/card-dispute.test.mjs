/*
 * Follows one dispute through the whole app: from an account to a card payment, through the
 * questions, to the signature and the receipt. It then tries to dispute the same payment again,
 * which must be refused. The steps build on each other, so each must be reached before the next
 * press.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test('a customer disputes a card payment, from the transaction to his signature', async () => {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(app.url);
  await page.getByText('Lønkonto').first().click();
  const purchases = page.locator('tmq-transaction-list-vs-item kit-item', { hasText: /Café|kiosk|Apotek|Bager/ });
  await purchases.first().click();
  await page.getByRole('button', { name: 'Gør indsigelse mod kortbetalingen' }).click();

  // If several buttons have the name, the one that comes last in the document is pressed.
  const press = (name) => page.getByRole('button', { name, exact: true }).last().click();
  const choose = (name) => page.getByRole('radio', { name }).click();
  await press('Opret indsigelse');
  await page.getByText('Gebyr for uberettiget indsigelse').waitFor();
  await press('Fortsæt');

  await choose('Jeg har ikke fået det, jeg har betalt for');
  await press('Fortsæt');
  await choose('Varen er ikke kommet');
  // Goes a step back on purpose: the customer must be able to answer again and reach the same
  // question.
  await press('Tilbage');
  await choose('Jeg har ikke fået det, jeg har betalt for');
  await press('Fortsæt');
  await choose('Varen er ikke kommet');
  await press('Fortsæt');

  // More payments are loaded when the customer scrolls.
  const payments = page.locator('card-dispute-transaction-list kit-option');
  await payments.first().click();
  // The payments come in tens: scrolling to the 10th must bring the 11th, which has index 10, and
  // scrolling to the 20th the 21st.
  for (const loaded of [10, 20]) {
    await payments.nth(loaded - 1).scrollIntoViewIfNeeded();
    await payments.nth(loaded).waitFor();
  }
  await page.getByText('Ældre betalinger kan du ikke gøre indsigelse mod.').waitFor();
  await press('Fortsæt');

  await choose('Ja');
  await press('Fortsæt');
  // This question follows from the answer `Ja`. The test goes on without changing the date.
  await page.getByText('Hvornår skrev du til dem?').waitFor();
  await press('Fortsæt');
  await page.getByLabel('Vare eller ydelse').fill('Telt');
  // Typed key by key, as a customer would. The field drops `<` and `>` and keeps the rest of the
  // text.
  await page.getByLabel('Beskrivelse').pressSequentially('Det kom <aldrig>.');
  assert.equal(await page.getByLabel('Beskrivelse').inputValue(), 'Det kom aldrig.');
  await press('Fortsæt');
  await press('Underskriv');
  await page.getByText('Tro og love erklæring').waitFor();
  await press('Sign (mock)');
  await page.getByRole('heading', { name: 'Indsigelse oprettet' }).waitFor();

  // A payment can be disputed only once.
  await page.getByRole('dialog').last().getByRole('button', { name: 'Luk' }).first().click();
  // The transaction is still open behind the closed dialog, so the second attempt concerns the
  // same payment.
  await page.getByRole('button', { name: 'Gør indsigelse mod kortbetalingen' }).click();
  await press('Opret indsigelse');
  await press('Fortsæt');
  // The refusal comes straight after the page about the fee, before any question is asked.
  await page.getByRole('dialog').getByText('Du har allerede gjort indsigelse mod denne betaling').waitFor();
});
