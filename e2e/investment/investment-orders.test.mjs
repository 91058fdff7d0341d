/*
 * Places orders for shares, foreign shares and a bond, from the page of the security to the
 * receipt. The tests differ in how they fill in the order and which refusals they meet, and all
 * end in `sign`, which requires the costs, signs and checks the receipt. Amounts are read from the
 * page with `numberIn` and compared within limits, because the mock prices vary. The last test
 * changes the mock user halfway, to close the exchange under an order in progress.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openSecurity(id, user = '') {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript((user) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    // A user already stored in the tab is kept, so a reload doesn't undo a later choice. An empty
    // `user` stores nothing.
    if (user) sessionStorage['selectedMockUserId'] ??= user;
  }, user);
  await page.goto(`${app.url}tmq/investment/core/securities/security/${id}`);
  return page;
}
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
const costs = (page) => page.locator('cx3-trading-costs-summary').getByText('I alt med omkostninger');
const receipt = (page) => page.locator('cx3-trading-receipt');
const numberIn = (text) => Number(/[\d.]+,\d\d/.exec(text)[0].replaceAll('.', '').replace(',', '.'));
/** Returns a price above the latest one, because the mock prices change every day. */
const ownPrice = async (page) =>
  (numberIn(await page.locator('cx3-trade-price').textContent()) * 1.1).toLocaleString('da', {
    minimumFractionDigits: 2,
    maximumFractionDigits: 2,
  });

/** Waits for the costs, which must be shown before the customer signs. */
async function sign(page) {
  await costs(page).waitFor();
  await press(page, 'Næste');
  await press(page, 'Sign (mock)');
  await receipt(page).getByRole('heading', { name: 'Din ordre er afgivet' }).waitFor();
  // `y` is measured from the top of the viewport, so a negative value would mean that the page is
  // scrolled past the start of the receipt.
  assert.ok((await receipt(page).boundingBox()).y > 0, 'the receipt begins in sight');
}

test('buys shares by quantity, after the costs are shown and the order is signed', async () => {
  const page = await openSecurity('klintholm');
  await press(page, 'Køb');
  // With both fields empty, the form must ask for one of them and stay where it is.
  await press(page, 'Næste');
  await page.getByText('Skriv et beløb eller et antal.').waitFor();

  await page.getByLabel('Antal stk.').fill('3');
  await press(page, 'Næste');
  const total = numberIn(await costs(page).textContent());
  // The test typed only a quantity, so the form has worked out this amount itself.
  const amount = numberIn(await page.getByLabel('Beløb i DKK').inputValue());
  // The total has to exceed the price of the shares, but by less than 5 percent: for 3,000 kroner
  // it must lie between 3,000 and 3,150.
  assert.ok(total > amount && total < amount * 1.05, `${total} for ${amount}`);

  // After a change, the old costs disappear.
  await page.getByLabel('Antal stk.').fill('4');
  // The new quantity makes the displayed costs invalid. Waiting for them to go ensures that `sign`
  // finds newly calculated ones.
  await costs(page).waitFor({ state: 'detached' });
  await press(page, 'Næste');
  await sign(page);
  await receipt(page).getByText('4 stk.', { exact: true }).waitFor();
});

test('buys foreign shares at the market price for an amount in kroner', async () => {
  const page = await openSecurity('ostersund');
  await press(page, 'Køb');
  const amount = page.getByLabel('Beløb i DKK');
  await amount.fill('10000');
  // Worked out by the form from the amount, and kept to check that the receipt shows the same
  // number.
  const quantity = await page.getByLabel('Antal stk.').inputValue();
  await press(page, 'Næste');
  const total = numberIn(await costs(page).textContent());
  // The total may stay up to 1,000 below the amount typed, or exceed it by up to 200.
  assert.ok(total > 9_000 && total < 10_200, `${total} for 10,000`);
  await sign(page);
  await receipt(page).getByText(`${quantity} stk.`, { exact: true }).waitFor();
});

test('buys a bond by nominal value, for an amount that the customer chooses', async () => {
  const page = await openSecurity('state-2029');
  await press(page, 'Køb');
  await page.getByLabel('Beløb i DKK').fill('10000');
  // "10.000" becomes 10000. The value must be a multiple of 1,000, so 9.000 passes and 9.500
  // doesn't. A decimal comma would give `NaN`, which fails each comparison.
  const nominal = Number((await page.getByLabel('Nominel værdi').inputValue()).replaceAll('.', ''));
  assert.ok(nominal >= 5_000 && nominal <= 20_000 && nominal % 1000 === 0, `nominal ${nominal} for 10,000`);
  await press(page, 'Næste');
  await sign(page);
});

test('sells shares at a minimum price', async () => {
  const page = await openSecurity('klintholm');
  await press(page, 'Sælg');
  await page.getByRole('tab', { name: 'Din egen kurs' }).click();
  const price = page.getByLabel('Din kurs i DKK');
  await price.fill('5');
  await press(page, 'Næste');
  await page.getByText('Kursen er for lav.').waitFor();
  // Ten percent above the latest price, so 1.000,00 gives 1.100,00. The text is kept, because the
  // receipt must repeat it exactly.
  const wanted = await ownPrice(page);
  await price.fill(wanted);
  await page.getByLabel('Sælg senest').click();
  await page.locator('kit-calendar button:not([disabled]):not(.plain)').last().click();
  await page.locator('kit-calendar').waitFor({ state: 'detached' });
  // The calendar also closes without a choice, so the field itself is checked.
  assert.notEqual(await page.getByLabel('Sælg senest').inputValue(), '');

  await press(page, 'Næste');
  const quantity = page.getByLabel('Antal stk.');
  // More than the customer owns, which brings up the message with the highest possible number.
  await quantity.fill('100000');
  await press(page, 'Næste');
  await page.getByText(/Du kan højst sælge \d+/).waitFor();
  await quantity.fill('2');
  await press(page, 'Næste');
  await sign(page);
  await receipt(page).getByText(`til ${wanted}`).last().waitFor();
  await receipt(page).getByText('Gælder til og med').waitFor();
});

test("if the exchange closes meanwhile, nothing is signed, but an order with the customer's own price still works", async () => {
  const page = await openSecurity('klintholm');
  await press(page, 'Køb');
  await page.getByLabel('Antal stk.').fill('1');
  await press(page, 'Næste');
  await costs(page).waitFor();
  // Switches the mock user without a reload, after the costs are shown but before the next step,
  // so that the exchange closes in the middle of the order.
  await page.evaluate(() => (sessionStorage['selectedMockUserId'] = 'Market closed'));
  await press(page, 'Næste');
  await page.getByText('Børsen er lukket. Du kan lægge en ordre med din egen kurs.').waitFor();
  await press(page, 'OK');
  // `count()` doesn't wait. The check comes after the message has been answered, when the attempt
  // to go on is over.
  assert.equal(await page.getByRole('button', { name: 'Sign (mock)' }).count(), 0);

  await page.getByRole('tab', { name: 'Din egen kurs' }).click();
  await page.getByLabel('Din kurs i DKK').fill(await ownPrice(page));
  await press(page, 'Næste');
  // The quantity is typed again, because the order now goes through the steps for the customer's
  // own price.
  await page.getByLabel('Antal stk.').fill('1');
  await press(page, 'Næste');
  await sign(page);
});
