/*
 * Takes orders through the order screens on a phone: one test changes and deletes an existing
 * order, the other places a new one while its price changes. Prices are worked out from the page,
 * and the last day is picked from the calendar, so that no test depends on a fixed price or date.
 * In both tests the costs must be visible before the step that leads to signing. The first test
 * finds its order by name throughout, before and after the change.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openInvestments(path, { toggles = {}, user = '' } = {}) {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(
    ({ toggles, user }) => {
      sessionStorage['dk.tmq.mock'] = 'true';
      localStorage['dk.tmq.feature-toggles'] = JSON.stringify(toggles);
      // `??=` keeps a user that is already stored in this tab, so a reload doesn't overwrite it.
      if (user) sessionStorage['selectedMockUserId'] ??= user;
    },
    { toggles, user },
  );
  await page.goto(`${app.url}tmq/investment/core/${path}`);
  return page;
}
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
const costs = (page) => page.locator('cx3-trading-costs-summary').getByText('I alt med omkostninger');
const orders = (page) => page.locator('cx3-ongoing-trades kit-item');
/** Chooses a last day for the order, because the app doesn't know how long the current order is valid. */
async function chooseDay(page) {
  await page.getByTestId('stock-exchange-type').click();
  // The same text can also be present in a hidden element, and a click on several matches fails.
  await page.getByText('Gælder til og med en valgt dag').filter({ visible: true }).click();
  await page.getByLabel('Køb senest').click();
  // Picks the last day that is enabled in the calendar as shown.
  await page.locator('kit-calendar button:not([disabled]):not(.plain)').last().click();
  await page.locator('kit-calendar').waitFor({ state: 'detached' });
}
/** Calculates a price from the latest one, because the mock prices change every day. */
const ownPrice = async (page, factor) => {
  const text = await page.locator('cx3-trade-price').textContent();
  // Reads a Danish number: "1.234,50" loses its dot and gets a decimal point, which gives 1234.5.
  // Without a comma and two decimals there is no match, and the line throws.
  const latest = Number(/[\d.]+,\d\d/.exec(text)[0].replaceAll('.', '').replace(',', '.'));
  // With a factor of 0.9, 1234.5 becomes 1111.05, written as "1.111,05", the format that the price
  // field takes.
  return (latest * factor).toLocaleString('da', { minimumFractionDigits: 2, maximumFractionDigits: 2 });
};

test('changes an open order, and then deletes it', async () => {
  const page = await openInvestments('trade-overview');
  // A locator is a query, not a fixed element, so after the change it finds the new version of the
  // order.
  const order = orders(page).filter({ hasText: 'Nordvind' });
  await order.click();
  await press(page, 'Ret ordre');
  const quantity = page.getByLabel('Antal stk.');
  // The current order must be on the screen before the fields are changed.
  await page.getByText(/Din ordre nu: .*25 stk\./).waitFor();
  const price = page.getByLabel('Din kurs i DKK');
  // A price this far from the latest one is meant to be refused. The form first asks how to trade
  // the order, and complains about the price once a day is chosen.
  await price.fill('5');
  await quantity.fill('30');
  await press(page, 'Næste');
  await page.getByText('Vælg, hvordan ordren skal handles.').waitFor();
  await chooseDay(page);
  await page.getByText('Kursen er for lav.').waitFor();
  // Ten percent below the latest price is low enough for a buyer's limit, and is still accepted.
  await price.fill(await ownPrice(page, 0.9));
  await press(page, 'Næste');
  await costs(page).waitFor();
  await press(page, 'Næste');
  await press(page, 'Sign (mock)');
  await page.getByRole('heading', { name: 'Din ordre er ændret' }).waitFor();
  await press(page, 'Færdig');

  // The drawer still shows the old order. The list shows the new one.
  await page.locator('cx3-edit-trade-modal').waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  await order.getByText('30 stk.').waitFor();
  // The changed order has replaced the old one instead of being listed beside it.
  assert.equal(await order.count(), 1);

  await order.click();
  await press(page, 'Mere');
  await page.getByText('Slet ordre', { exact: true }).click();
  // The menu item has the same words, so the button is looked up inside the confirmation.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet ordre' }).click();
  await page.getByText('Ordren er slettet.').waitFor();
  await order.waitFor({ state: 'detached' });
  // The other order is still listed, so only the chosen one was deleted.
  await orders(page).filter({ hasText: 'Klintholm' }).waitFor();
});

test('the order screen without a store places an order with a last day, although the price changes meanwhile', async () => {
  // The toggle selects the order screen under test, and the mock user makes the price change on
  // the way to signing.
  const page = await openInvestments('securities/security/klintholm', {
    toggles: { 'cx3.trading-without-store.DEV': true },
    user: 'Order with new price',
  });
  await press(page, 'Køb');
  await page.getByRole('tab', { name: 'Din egen kurs' }).click();
  await page.getByLabel('Din kurs i DKK').fill(await ownPrice(page, 0.9));
  await page.getByLabel('Køb senest').click();
  await page.locator('kit-calendar button:not([disabled]):not(.plain)').last().click();
  await page.locator('kit-calendar').waitFor({ state: 'detached' });
  await press(page, 'Næste');
  await page.getByLabel('Antal stk.').fill('2');
  await press(page, 'Næste');
  await costs(page).waitFor();
  // This leads to the message about the new price instead of the signature. The customer has to
  // accept it with "Fortsæt" before signing.
  await press(page, 'Næste');
  await page.getByText('Kursen har ændret sig').waitFor();
  await press(page, 'Fortsæt');
  await press(page, 'Sign (mock)');
  const receipt = page.locator('cx3-trading-modal cx3-trading-receipt');
  await receipt.getByRole('heading', { name: 'Din ordre er afgivet' }).waitFor();
  await receipt.getByText('Gælder til og med').waitFor();
});
