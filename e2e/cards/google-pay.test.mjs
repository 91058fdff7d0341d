/*
 * Tests the Google Pay drawer by itself, on a test page that receives the card in its address, so
 * the app must be started with its test pages. The cards differ only in their id, and the id
 * decides how the attempt ends. The first test adds a card and removes it again; the others expect
 * the message that it was not added, and then the button for a new attempt.
 */
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());

/** Opens the Google Pay drawer of a mock card. */
async function openGooglePay(id) {
  const page = await app.openPage();
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  const card = {
    id,
    maskedPanNumber: '•••• •••• •••• 1118',
    cardProductName: 'Visa Basis',
    cardNetworkGoogle: 'CARD_NETWORK_VISA',
    tokenServiceProviderGoogle: 'TOKEN_PROVIDER_VISA',
  };
  // The JSON contains quotes, spaces and bullets, so it is encoded to pass through the query as
  // one value.
  await page.goto(`${app.url}e2e/element/cad-mf-xpays?input=${encodeURIComponent(JSON.stringify({ card }))}`);
  await page.getByTestId('google-pay').click();
  return page;
}

const add = (page) => page.getByRole('button', { name: 'Føj til Google Pay' });
const ok = (page) => page.getByRole('button', { name: 'OK' });

test('adds a card to Google Pay, and removes it', async () => {
  const page = await openGooglePay('XYZ4352PR');
  await add(page).click();
  await page.getByRole('heading', { name: 'Kortet er klar i Google Pay' }).waitFor();
  await ok(page).click();
  // A locator searches anew each time it is used, so this one finds the button for the click and
  // later confirms that it is gone.
  const remove = page.getByRole('button', { name: 'Fjern kortet fra Denne telefon' });
  await remove.click();
  // The name must match exactly, because "Fjern kort" is also the start of the name of the button
  // pressed just before.
  await page.getByRole('button', { name: 'Fjern kort', exact: true }).click();
  await add(page).waitFor();
  await remove.waitFor({ state: 'detached' });
});

for (const [what, id] of [
  ['the bank can not prepare the card', 'ABC1005GRS'],
  ['the customer changes his mind in the wallet', 'ABC1006GRS'],
  ['the wallet refuses the card', 'ABC66400KQA'],
])
  test(`when ${what}, the card is not added, and the customer can try again`, async () => {
    const page = await openGooglePay(id);
    await add(page).click();
    await page.getByRole('heading', { name: 'Kortet blev ikke tilføjet' }).waitFor();
    await ok(page).click();
    await add(page).waitFor();
  });
