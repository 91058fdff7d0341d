/*
 * Tests the risk insurance page as an adviser sees it, with the mock app id "advisor". openAdvice
 * stores the mock user and the feature toggles before the page starts. The amounts are mostly
 * checked with says, which looks in the table of a graph and is content when the row exists,
 * visible or not. It also makes the tests wait for a new calculation before they read values that
 * don't wait by themselves.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * addInitScript hands over a single argument, so both values travel in an array. The script runs
 * again on a reload and writes the same user and toggles, but leaves other stored data alone. That
 * is why a corrected income can be tested across a reload.
 */
async function openAdvice({ user = '', toggles = {} } = {}) {
  const page = await app.openPage();
  await page.addInitScript(
    ([user, toggles]) => {
      sessionStorage.setItem('dk.tmq.mock', 'true');
      sessionStorage.setItem('dk.tmq.mock-app-id', 'advisor');
      sessionStorage.setItem('selectedMockUserId', user);
      localStorage.setItem('dk.tmq.feature-toggles', JSON.stringify(toggles));
    },
    [user, toggles],
  );
  await page.goto(`${app.url}tmq/risk-insurance`);
  return page;
}
const tab = (page, name) => page.getByRole('tab', { name, exact: true }).click();
/** Waits for a text in the graph's table, which screen readers read aloud. */
const says = (page, graph, text) =>
  page.locator(graph).locator('kit-chart tr', { hasText: text }).first().waitFor({ state: 'attached' });

test('the graphs change when an adviser corrects an income, which is kept after a reload', async () => {
  const page = await openAdvice();
  const income = page.getByRole('textbox', { name: 'Årsindkomst før skat, Karla Vestermark' });
  // The graph shows a month: 462.000 a year / 12 = 38.500. After the correction it is 600.000 / 12
  // = 50.000, and the graph for death shows 5 × 600.000 = 3.000.000.
  await says(page, 'advisor-illness-graphs', '38.500');
  await income.fill('600000');
  await income.press('Enter');
  await says(page, 'advisor-illness-graphs', '50.000');
  await says(page, 'advisor-death-graphs', '3.000.000');
  await page.getByText('Månedlig nedgang i indkomsten: 22.000 kr.').waitFor();

  await page.reload();
  await says(page, 'advisor-illness-graphs', '50.000');
  // inputValue() reads the field once it exists, without waiting for a certain value, so the graph
  // is awaited first. The field shows the number with separators, although it was typed without
  // them.
  assert.equal(await income.inputValue(), '600.000');
  // The button in the form of this income takes back the correction: the yearly income is 462.000
  // again.
  await page.locator('income-form', { has: income }).getByRole('button').click();
  await says(page, 'advisor-illness-graphs', '38.500');
  assert.equal(await income.inputValue(), '462.000');
});

test('an adviser sees a couple and each of them, and opens an insurance', async () => {
  const page = await openAdvice();
  await tab(page, 'Dækning af gæld');
  await says(page, 'advisor-death-graphs', '8.364.000');
  await says(page, 'advisor-death-graphs', '95.000');
  await tab(page, 'Jonas Vestermark');
  await says(page, 'advisor-death-graphs', '2.040.000');
  await says(page, 'advisor-death-graphs', '95.000');
  // The amounts above have to come first, because they show that the page has changed to Jonas.
  // Karla's name may then occur only once.
  assert.equal(await page.getByText('Karla Vestermark').count(), 1);

  await tab(page, 'Karla Vestermark');
  const group = page.locator('accordion-list', { hasText: 'Om måneden' });
  // Two levels to open: the amount unfolds the insurances behind it, and the company then leads to
  // the details.
  await group.getByText('24.000').click();
  await group.getByText('Quillmar').click();
  await page.getByText('Quillsafe ved sygdom').waitFor();
  await page.getByRole('button', { name: 'Tilbage' }).click();
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
});

test('an adviser is logged in to the portal of the pension partner, and sends feedback', async () => {
  const page = await openAdvice({
    user: 'Risk insurance - adviser portal',
    toggles: { 'prg.show-go-to-advisorportal-button': true, 'prg.show-feedback-button-advisory': true },
  });
  let sent;
  // The route is set on the context, because the portal opens in a new page that a route on this
  // page wouldn't cover. It answers the request itself and keeps the method and the body for the
  // check below.
  await page.context().route('https://raadgiver.quillmar.example/**', (route) => {
    sent = `${route.request().method()} ${route.request().postData()}`;
    return route.fulfill({ contentType: 'text/html', body: `<h1>Portal</h1><p></p>` });
  });
  // Start to listen before the click and await it afterwards. Otherwise the popup could open
  // before anyone waits for it.
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Gå til rådgiverportalen' }).click();
  const portal = await opened;
  await portal.getByRole('heading', { name: 'Portal' }).waitFor();
  // The portal's heading has been seen by now, so the request has been made and sent is filled.
  // The ticket must go in the body of a POST.
  assert.equal(sent, 'POST ticket=4f1c-signe');
  // The portal must get no reference to the window of the adviser.
  assert.equal(await portal.evaluate(() => window.opener), null);
  await portal.close();

  await page.getByRole('button', { name: 'Giv feedback' }).click();
  const title = page.getByRole('textbox', { name: 'Overskrift' });
  // The "&" brings up the message about special characters. The same title with "og" can be sent.
  await title.fill('Gæld & formue');
  await page.getByText('Skriv en tekst uden specialtegn').waitFor();
  await title.fill('Gæld og formue');
  await page.getByRole('textbox', { name: 'Beskrivelse' }).fill('Vis også friværdien.');
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await page.getByText('Din feedback er sendt.').waitFor();
  await title.waitFor({ state: 'detached' });
});

test('an adviser can try again if the cover could not be loaded', async () => {
  const page = await openAdvice({ user: 'Risk insurance - unavailable' });
  await page.getByText('Vi kan ikke vise forsikringerne').waitFor();
  // Changes the user in the running page, so "Prøv igen" has to load the cover without reloading
  // the page. A reload would run the init script again and bring back the failing user.
  await page.evaluate(() => sessionStorage.setItem('selectedMockUserId', 'none'));
  await page.getByRole('button', { name: 'Prøv igen' }).click();
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
});
