/*
 * Follows a customer through the list of cards and the page of a card, on mock data in a window
 * the size of a phone. The tests share one app, but each opens a page through openCards, which
 * puts the mock settings into the session storage before it loads the list. A test then picks a
 * card by digits in its row or by its place in the list, acts on it, and waits for the texts that
 * show the result.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * The init script runs before the app's own scripts at every load, so the app finds the mock
 * settings when it starts. An empty user leaves selectedMockUserId unset. The options are spread
 * last, so a caller can add a user agent or replace the viewport.
 */
async function openCards(user = '', options = {}) {
  const page = await app.openPage({ viewport: { width: 390, height: 844 }, ...options });
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    if (user) sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(`${app.url}tmq/micro/cards`);
  return page;
}
/**
 * hasText matches a part of the text, so the last four digits are enough to find a card.
 */
const row = (page, text) => page.locator('tmq-card-list-item kit-item', { hasText: text });
/**
 * Without exact, a name also matches longer names that contain it, and a click fails if it finds
 * two buttons.
 */
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
const status = (page, text) => page.locator('tmq-card-status').getByText(text, { exact: true }).waitFor();

test('blocks and unblocks a card, and updates the list', async () => {
  const page = await openCards();
  await row(page, '4410').click();
  await status(page, 'Aktivt');
  await page.getByText('Dankortnr.').waitFor();
  await page.getByText('Spær kort', { exact: true }).click();
  await press(page, 'Spær kort');
  await status(page, 'Spærret');
  // Goes back instead of loading the address again, so the list itself has to take in the change
  // made on the card's page.
  await page.goBack();
  await row(page, '4410').getByText('Spærret').waitFor();
  await row(page, '4410').click();
  await page.getByText('Ophæv spærring', { exact: true }).click();
  await press(page, 'Ophæv spærring');
  await status(page, 'Aktivt');
});

test("a card that can't be blocked stays active, and the customer can call the bank", async () => {
  const page = await openCards();
  await row(page, '3308').click();
  await page.getByText('Spær kort', { exact: true }).click();
  await press(page, 'Spær kort');
  await page.getByText('Kort kan ikke spærres').waitFor();
  await press(page, 'Luk');
  await status(page, 'Aktivt');
});

test('activates a new card', async () => {
  const page = await openCards();
  await row(page, '9035').click();
  await press(page, 'Aktiver kort');
  await press(page, 'Bekræft og aktiver');
  await page.getByRole('heading', { name: 'Dit kort er klar til brug!' }).waitFor();
  await press(page, 'OK');
  await status(page, 'Aktivt');
  await page.getByRole('button', { name: 'Aktiver kort' }).waitFor({ state: 'detached' });
});

test("the provider's page shows the number of each network, and is removed when the customer hides it", async () => {
  const page = await openCards();
  await row(page, '4410').click();
  await press(page, 'Vis kortoplysninger');
  // The picture lies in an iframe of its own for each network, and the class of the surrounding
  // element tells the two apart.
  const picture = (network) => page.frameLocator(`tmq-nets-card-image.${network} iframe`).locator('img');
  await picture('primary').waitFor();
  await press(page, 'Dankort');
  await picture('secondary').waitFor();
  assert.equal(await page.locator('tmq-nets-card-image.primary').isVisible(), false);
  await press(page, 'Skjul kortoplysninger');
  await page.locator('iframe').waitFor({ state: 'detached' });
});

test('loads a card again if the first request fails', async () => {
  const page = await openCards('Payment Card Details - BFF Error 500');
  await row(page, '4410').click();
  await press(page, 'Genindlæs');
  // The second press needs the button to be available after the first attempt too.
  await press(page, 'Genindlæs');
});

// The place is the zero-based row in the list. The last pattern matches a text only if "Denne
// telefon" occurs nowhere in it: the lookahead is tested before each character, and the s flag
// lets the dot cross line breaks. "Apple Pay" passes, while "Apple Pay Denne telefon" fails at the
// D.
for (const [what, place, outcome, devices] of [
  ['gets into Apple Pay', 10, 'Dit kort er klar', /Denne telefon/],
  ['that the wallet refuses stays out of it', 16, 'Kort ikke tilføjet', /^((?!Denne telefon).)*$/s],
])
  test(`a card ${what}`, async () => {
    // With this user agent the page presents itself as an iPhone.
    const page = await openCards('', { userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)' });
    await page.locator('tmq-card-list-item kit-item').nth(place).click();
    await page.getByTestId('apple-pay').click();
    await page.getByRole('button', { name: 'Add To Apple Wallet' }).click();
    await page.getByRole('heading', { name: outcome }).waitFor();
    await page.getByTestId('ok').click();
    await page.getByRole('heading', { name: outcome }).waitFor({ state: 'detached' });
    // Filtering by text makes the wait last until the list of devices is as expected, not merely
    // until the element exists.
    await page.getByTestId('apple-pay').filter({ hasText: devices }).waitFor();
  });
