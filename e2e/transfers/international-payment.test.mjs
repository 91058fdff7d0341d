/*
 * Goes through the steps of a payment abroad, from the choice of the country to the receipt.
 * `startPayment` opens the app at a fixed time and picks the country, and `goOn` leads from one
 * step to the next. The first test enters each step itself and also goes back, while
 * `payToGermany` does the same work for the tests about a held payment and a cancelled signature.
 * A country without IBANs leaves this path and opens another site.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { becomes } from '../helpers/becomes.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Starts a payment from the menu, as a customer does. */
async function startPayment(country, { day = '2026-11-04' } = {}) {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  // Fixes the date before the app loads, so that the expected payment dates don't depend on the
  // day of the test run.
  await page.clock.setFixedTime(`${day}T12:00`);
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(new URL('/tmq/payment', app.url).href);
  await page.getByTestId('international-transfer').click();
  await page.getByPlaceholder('Søg efter land').fill(country);
  // The exact match excludes countries whose names merely contain the text.
  await page.getByTestId('creditor-country-item').getByText(country, { exact: true }).first().click();
  return page;
}
const goOn = (page) => page.getByTestId('button-next').click();

test('pays to a country with IBANs, from an account in euro and on a day on which banks are closed', async () => {
  const page = await startPayment('Sverige', { day: '2026-11-07' });
  await page.getByTestId('debtor-account-card').click();
  await page.getByTestId('debtor-account-list-item').getByText('Valutakonto').click();
  await page.getByTestId('debtor-account-card').getByText('Valutakonto').waitFor();
  await goOn(page);

  await page.getByLabel('Beløb').fill('1000');
  await page.getByLabel('Beløb').blur();
  // `\s` also matches a no-break space, which a formatted amount can contain.
  await page.getByText(/Svarer til ca\. 88,47\sEUR/).waitFor();
  await goOn(page);
  // 7 November 2026 is a Saturday, so the payment is moved to Monday the 9th.
  await page.getByText('9. november 2026').waitFor();
  await goOn(page);

  const iban = page.getByLabel('IBAN');
  // Types 16 of the 24 characters, not counting spaces, to provoke the error. The eight digits
  // typed further below complete the number.
  await iban.pressSequentially('SE45 5000 0000 0583');
  // The error is shown at the field.
  await page.getByTestId('button-next').click({ force: true });
  await page.getByText('IBAN for Sverige har 24 tegn, landekoden medregnet.').waitFor();
  await becomes(() => iban.getAttribute('aria-invalid'), 'true');
  await iban.pressSequentially(' 9825 7466');
  await page.getByText('Europa Kreditbank').waitFor();

  // Goes back once with the button of the app and once with that of the browser. Both must lead to
  // the previous step and keep what was entered.
  await page.getByTestId('stepper-back').click();
  await page.getByText('9. november 2026').waitFor();
  await page.goBack();
  await becomes(() => page.getByLabel('Beløb').inputValue(), '1.000');
  await goOn(page);
  await page.getByText('9. november 2026').waitFor();
  await goOn(page);
  // The field holds the number without the country code and the spaces: SE45 5000 … becomes 455000
  // …, which leaves 22 of the 24 characters.
  await becomes(() => iban.inputValue(), '4550000000058398257466');
  await goOn(page);

  await page.getByLabel('Modtagerens fulde navn').fill('Maja Lind');
  await goOn(page);
  await page.getByLabel('Adresse').fill('Havnegatan 4\n11129 Stockholm');
  await page.getByTestId('country-selector-button').click();
  await page.getByTestId('creditor-country-item').getByText('Sverige', { exact: true }).first().click();
  await page.getByTestId('selected-country-code').waitFor();
  await goOn(page);
  await page.getByLabel('Formål').fill('Husleje');
  await goOn(page);
  await page.getByRole('radio', { name: 'Jeg betaler alt' }).click();
  await goOn(page);
  await page.getByLabel('Besked til modtageren').fill('November');
  await goOn(page);

  await page.getByRole('heading', { name: 'Betalingen er godkendt' }).waitFor();
  await page.getByTestId('button-view-summary').click();
  const summary = page.getByRole('dialog').last();
  // The receipt shows the IBAN with its country code and in groups of four, and the date that was
  // moved to Monday.
  for (const text of ['Maja Lind', 'SE45 5000 0000 0583 9825 7466', 'Mandag 09. nov', 'Jeg betaler alt', 'Valutakonto'])
    await summary.getByText(text).first().waitFor();
});

test('for a country without IBANs, opens the old web bank', async () => {
  const page = await startPayment('Japan');
  await page.getByText('Du kan ikke betale til Japan her.').waitFor();
  // Starts waiting for the new window before the click, because the event could otherwise be
  // missed.
  const [opened] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByTestId('fallback-navigation-button').click(),
  ]);
  assert.notEqual(new URL(opened.url()).host, new URL(app.url).host);
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

/** Enters everything that the bank needs, up to the signature. */
async function payToGermany(page, iban) {
  // Accepts the account that is already selected. The steps for the date and the costs are also
  // left at their defaults, after a wait that makes sure they are shown.
  await goOn(page);
  await page.getByLabel('Beløb').fill('1250,5');
  await goOn(page);
  await page.getByTestId('date-card').waitFor();
  await goOn(page);
  // The callers pass the IBAN without "DE". The receipt adds it: 6237… is shown as DE62 37….
  await page.getByLabel('IBAN').fill(iban);
  await page.getByText('Europa Kreditbank').waitFor();
  await goOn(page);
  await page.getByLabel('Modtagerens fulde navn').fill('Jonas Berger');
  await goOn(page);
  await page.getByLabel('Adresse').fill('Uferweg 1\n10115 Berlin');
  await page.getByTestId('country-selector-button').click();
  await page.getByTestId('creditor-country-item').getByText('Tyskland', { exact: true }).first().click();
  await page.getByTestId('selected-country-code').waitFor();
  await goOn(page);
  await page.getByLabel('Formål').fill('Cykel');
  await goOn(page);
  await page.getByTestId('cost-distribution').first().waitFor();
  await goOn(page);
  await page.getByLabel('Besked til modtageren').fill('Faktura 17');
  // This last step starts the signature, so a test has to set the behavior of the mock before it
  // calls this function.
  await goOn(page);
}

test('continues a payment that the bank holds back after the right code', async () => {
  const page = await startPayment('Tyskland');
  await payToGermany(page, '62370400440532013001');
  await page.getByRole('heading', { name: 'Er betalingen din?' }).waitFor();
  // The amount was entered as "1250,5". The anchors require an element that contains nothing but
  // the complete amount.
  await page.getByText(/^1\.250,50\sEUR$/).waitFor();
  await page.getByTestId('approve-with-sms-button').click();

  const code = page.getByLabel('Kode');
  await code.fill('111111');
  await goOn(page);
  await page.getByText('Koden er forkert.').waitFor();
  // Asks for another code after the wrong one, and then enters a code that is accepted in the same
  // field.
  await page.getByTestId('code-not-received-button').click();
  await page.getByText('20 30 40 50').waitFor();
  await page.getByTestId('resend-code-button').click();
  await code.fill('0412');
  await goOn(page);
  await page.getByRole('heading', { name: 'Betalingen er godkendt' }).waitFor();

  await page.getByTestId('button-view-summary').click();
  const summary = page.getByTestId('receipt-key-value-list');
  for (const text of ['DE62 3704 0044 0532 0130 01', 'Jonas Berger', 'Faktura 17', 'Onsdag 04. nov. 2026'])
    await summary.getByText(text, { exact: true }).waitFor();
});

test('keeps the input after a cancelled signature, so that the customer can sign again', async () => {
  const page = await startPayment('Tyskland');
  // Changes an object in the open page, so it can be called once the app has loaded, and its
  // effect lasts until the next call or a reload.
  const sign = (type) => page.evaluate((type) => (globalThis.internationalPaymentMock.sign.behavior = { type }), type);
  await sign('CANCEL');
  await payToGermany(page, '89370400440532013000');
  await page.getByText('Du har ikke godkendt betalingen').waitFor();
  // Escape would leave the payment, so the app asks first. "Bliv her" must lead back to the last
  // step with its text unchanged.
  await page.keyboard.press('Escape');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Bliv her' }).click();
  assert.equal(await page.getByLabel('Besked til modtageren').inputValue(), 'Faktura 17');
  await sign('SUCCESS');
  // Signs again from the same step, without entering anything anew.
  await goOn(page);
  await page.getByRole('heading', { name: 'Betalingen er godkendt' }).waitFor();
});
