/*
 * Tests what the bank keeps for a customer, and the questions that it asks before the app opens.
 * The first two tests change something, load the page again and look for the change, so that it
 * can't come from the page's memory. The third replaces the bank's answer about pending questions,
 * and changes it halfway.
 */
import { after, before, test } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';

let app;
before(async () => (app = await startAppWithBank()));
after(() => app.stop());

/**
 * Doesn't wait for a page after the login, because that page depends on the customer's settings
 * and on pending questions. Each test waits for the one it expects.
 */
async function logIn(page) {
  await page.goto(app.url);
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.getByText('Karla Vestermark').click();
}

test('the bank stores the language and the start page, and the app opens with both', async () => {
  const page = await app.openPage();
  await logIn(page);
  await page.waitForURL('**/tmq/for-you');

  await page.getByRole('link', { name: 'Indstillinger' }).click();
  await page.getByRole('button', { name: 'Sprog Dansk' }).click();
  await page.getByRole('button', { name: 'English' }).click();
  // The language has changed by now, so the names are English from here on.
  const startPage = page.getByRole('button', { name: 'Start page' });
  await startPage.click();
  await page.getByRole('button', { name: 'Investment' }).click();
  // The button must show the new choice before the page is left.
  await startPage.getByText('Investment').waitFor();

  // The plain address contains no page, so the app has to open the stored start page.
  await page.goto(app.url);
  await page.waitForURL('**/tmq/investment/**');
  await page.goto(`${app.url}tmq/settings`);
  await page.getByRole('button', { name: 'Language English' }).waitFor();
  await page.getByRole('button', { name: 'Start page Investment' }).waitFor();
});

test('the bank stores how it may contact the customer', async () => {
  const page = await app.openPage();
  await logIn(page);
  await page.waitForURL('**/tmq/for-you');
  await page.goto(`${app.url}tmq/settings/profile`);
  await page.getByText('karla.vestermark@mail.example').click();
  const field = page.getByRole('textbox', { name: 'E-mail' });
  await field.fill('karla@mail.example');
  // The field disappears when the change is accepted, and the reload must come after that.
  await field.press('Enter');
  await field.waitFor({ state: 'hidden' });
  await page.reload();
  await page.getByText('karla@mail.example', { exact: true }).waitFor();
});

test("shows the bank's questions before the app, and optional ones only once", async () => {
  const page = await app.openPage();
  // The route reads this variable at each request. A new value therefore changes the next answer
  // without a new route.
  let pending = { navigationType: 'TAXCONSENT', status: 'INPROGRESS' };
  await page.route('**/cvx/general/navigation', async (route) => {
    // Only the question is answered here. The real response lends its headers, while status and
    // content are replaced; requests with other methods go on to the bank.
    if (route.request().method() === 'GET')
      await route.fulfill({ response: await route.fetch(), status: 200, json: pending });
    else await route.continue();
  });
  await logIn(page);
  await page.waitForURL('**/enrollment/nationalityandtax?MODE=POSTPONE_ALLOWED');
  // The answer is still the same, but a question that can be postponed must not appear a second
  // time.
  await page.goto(`${app.url}tmq/settings`);
  await page.getByRole('heading', { name: 'Indstillinger' }).waitFor();

  pending = { navigationType: 'USERAGREEM', status: 'INPROGRESS', isBlocking: true };
  // A blocking question returns at each visit, so one visit would not be enough to tell it from an
  // optional one.
  for (let visit = 0; visit < 2; visit++) {
    await page.goto(`${app.url}tmq/settings`);
    await page.waitForURL('**/login/terms-and-conditions');
  }
});
