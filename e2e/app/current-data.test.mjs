/*
 * Checks that pages drop data they have already loaded. Each row of `pages` is a script: the tests
 * show a page, have the bank swap one value of its answer for the next in the row, and wait until
 * the new value appears. The number passed as `visit` is an index into the row's values. Both
 * tests share one bank, and the phone test starts from value 3, which the browser test leaves
 * behind, so their order matters.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';
import { enrollPhone } from '../helpers/phone.mjs';

let app;
// The replacement ends in a second key, so the value that followed `"currentYearSum":` in the
// answer moves to `"today":` and the JSON stays well-formed.
before(async () => {
  app = await startAppWithBank();
  // The amount that was spent depends on the date, so the answer gets a fixed one.
  app.bank.change('GET …/spending/card', '"currentYearSum":', '"currentYearSum":-296241.53,"today":');
});
after(() => app.stop());

/** The page, its request, and the values that the bank returns in the first visit and after each change. */
const pages = [
  ['Overblik', 'GET …/frontpage/accountlist', 24318.65, 24018.65, 23718.65, 23418.65, 23118.65],
  ['Kort', 'GET …/micro/paymentcards', 'Hverdagskort', 'Rejsekort', 'Feriekort', 'Julekort', 'Påskekort'],
  ['Faste betalinger', 'GET …/micro/recurringpayments', 4500, 4600, 4700, 4800, 4900],
  ['Valuta', 'GET …/micro/currency/currencies', 'Euroområdet', 'Eurolandet', 'Eurozonen', 'Eurostaterne', 'Euroland'],
  ['Indbakke', 'GET …/inbox/documents', 'Fondsnota', 'Rentebrev', 'Gebyrbrev', 'Julebrev', 'Påskebrev'],
  ['Værdier i alt', 'GET …/my-finances/v1/overview', 84000, 84100, 84200, 84300, 84400],
  ['Forbrug', 'GET …/spending/card', 296241.53, 296341.53, 296441.53, 296541.53, 296641.53],
  ['Budgetberegner', 'GET …/micro/budget', 'Hverdagen', 'Ferien', 'Weekenden', 'Julen', 'Påsken'],
  ['Investering', 'GET …/accounts/overview', 52295, 52395, 52495, 52595, 52695],
  ['Pension', 'GET …/pension-savings/v1/savings', 402900, 403900, 404900, 405900, 406900],
  ['Realkreditlån', 'GET …/bq-loans', 1201600, 1201500, 1201400, 1201300, 1201200],
  ['Sygdom og død', 'GET …/risk-insurance/v1/risk-insurance', 250000, 260000, 270000, 280000, 290000],
  ['Forsikring', 'GET …/insurance-policies', 'Bilforsikring', 'Bådpolice', 'Flypolice', 'Slædepolice', 'Togpolice'],
  ['Kontakt', 'GET …/general/advisor', 'Signe Lindvang', 'Signe Holm', 'Signe Skov', 'Signe Eng', 'Signe Toft'],
  ['Profil', 'GET …/userprofiles/userprofile', 'karla.vestermark@', 'karla.v@', 'k.vestermark@', 'karla@'],
];
/**
 * Gives numbers the look they have on the page: 24318.65 becomes "24.318,65", and 4500 becomes
 * "4.500" without decimals.
 */
const inDanish = (value) =>
  typeof value === 'string'
    ? value
    : value.toLocaleString('da-DK', { minimumFractionDigits: Number.isInteger(value) ? 0 : 2 });

/**
 * Steps from one value of the row to the next, so `visit` starts at 1 and no step may be skipped.
 * For "Overblik", visit 1 passes "24318.65" and "24018.65", unformatted as in JSON.
 */
const change = ([, request, ...answers], visit) =>
  app.bank.change(request, `${answers[visit - 1]}`, `${answers[visit]}`);

/** Adds the page to `missing` if it doesn't show the value. */
const watch =
  (page, missing) =>
  async ([name, , ...answers], visit) => {
    const wanted = inDanish(answers[visit]);
    const text = page.locator('.ion-page:visible').getByText(wanted).first();
    // A timeout is noted instead of thrown, so one run names all pages that show old data.
    await text.waitFor({ timeout: 20_000 }).catch(() => missing.push(`${name}: ${wanted}`));
  };

test('every page loads the current data when it becomes visible', async () => {
  const page = await app.openPage();
  await page.goto(app.url);
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.getByText('Karla Vestermark').click();

  const open = (name) => page.locator('web-sidebar').getByRole('link', { name }).click();
  const show = (isShown) =>
    page.evaluate((isShown) => {
      // An own property hides the browser's getter. It has to be configurable, because each page
      // defines it twice.
      Object.defineProperty(document, 'hidden', { configurable: true, value: !isShown });
      document.dispatchEvent(new Event('visibilitychange'));
    }, isShown);
  const missing = [];
  const shows = watch(page, missing);

  for (const row of pages) {
    await open(row[0]);
    await shows(row, 0);
  }
  // All pages have been shown by now, so the second round meets pages that already loaded the
  // former values.
  for (const row of pages) change(row, 1);
  for (const row of pages) {
    await open(row[0]);
    await shows(row, 1);
  }
  for (const row of pages) change(row, 2);
  // The last row is the page that is open now, so the first step back leads to the row before it.
  for (const row of pages.slice(0, -1).reverse()) {
    await page.goBack();
    await shows(row, 2);
    await show(false);
    // The value changes while the page counts as hidden, so the new one can't show up before the
    // page is visible again.
    change(row, 3);
    await show(true);
    await shows(row, 3);
  }
  assert.deepEqual(missing, []);
});

test('a phone loads the current data when it wakes up', async () => {
  const page = await app.openPage({ isPhone: true });
  await enrollPhone(page, app.url);
  await page.waitForURL('**/tmq/**');
  const missing = [];
  const shows = watch(page, missing);
  // The last row has no value with index 4, and the first still has its third change behind it but
  // is left out here too.
  for (const row of pages.slice(1, -1)) {
    await page.goto(`${app.url}tmq/menu`);
    await page.getByText(row[0], { exact: true }).last().click();
    await shows(row, 3);
    await page.evaluate(() => window.phone.suspend());
    change(row, 4);
    await page.evaluate(() => window.phone.resume());
    await shows(row, 4);
  }
  assert.deepEqual(missing, []);
});
