/*
 * Simulates script files that fail to load, and checks that the app explains this and recovers. A
 * route on the browser context fetches each script and aborts it if its content includes the text
 * in `lost`, so a test breaks and repairs loading by setting and clearing that variable. When it
 * is set matters: after opening a page to break a later step, before opening it to break the page
 * itself. The last tests also pretend that the server has a newer release.
 */
import assert from 'node:assert/strict';
import { after, afterEach, before, beforeEach, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app, page, lost;

before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());
afterEach(async () => {
  // Handlers are removed before the page closes, so that a route still waiting for its file
  // doesn't fail the next test.
  await page.context().unrouteAll({ behavior: 'ignoreErrors' }); // requests may still be running
  await page.close();
});
beforeEach(async () => {
  lost = undefined;
  page = await app.openPage({ viewport: { width: 1280, height: 900 } });
  await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
  // The file names of bundles are hashes, so a file is recognised by its content.
  await page.context().route(/\.(js|ts)(\?|$)/, async (route) => {
    // Read once, because a test may change `lost` while the file is being fetched.
    const wanted = lost;
    if (!wanted) return route.continue();
    const response = await route.fetch();
    if ((await response.text()).includes(wanted)) await route.abort();
    else await route.fulfill({ response });
  });
});

const open = async (path) => {
  await page.goto(app.url + path);
  await page.locator('h1:visible').waitFor();
};
const message = () => page.getByText('Vi kan ikke åbne det lige nu. Prøv igen.');
const button = (name) => page.getByRole('button', { name }).first();

for (const [what, path, press, file] of [
  ['a dialogue of the app', 'tmq/for-you', 'Tilpas', 'tmq-insights-editor'],
  [
    'a way into payments',
    'tmq/for-you/micro/transactions/q3V%2BLkd81wZrTn0a%2FYe5Pg%3D%3D',
    /^Overfør/,
    'tmq-transfer-and-paybill',
  ],
  ['a feature application', 'tmq/contact', 'Giv feedback', 'cx1_mf_contact'],
  ['a dialogue of a feature application', 'tmq/investment/core', 'Om Markedsværdi', 'cx3-info-text-modal'],
])
  test(`if the file of ${what} can't be loaded, shows a message, and the next press opens it`, async () => {
    // The page opens while all files are available, so that just the file behind the button is
    // lost.
    await open(path);
    lost = file;
    await button(press).click();
    await message().waitFor();
    // The failed press must not leave an empty dialog behind.
    assert.equal(await page.getByRole('dialog').count(), 0);
    lost = undefined;
    await button(press).click();
    await page.getByRole('dialog').waitFor();
  });

for (const [what, path, file, opened] of [
  ['the app', 'tmq/micro/cards', 'tmq-payment-card-list-page', 'Kort'],
  ['a feature application', 'tmq/risk-insurance', 'prg_mf_risk_insurance', 'Sygdom og død'],
  ['a feature application that runs already', 'e2e/planner/%2Flate', 'planner-late', 'Sen'],
])
  test(`if the file of a page of ${what} can't be loaded, the address stays, and the customer can try again`, async () => {
    // Set before the page opens, since here the file of the page itself has to fail.
    lost = file;
    await page.goto(app.url + path);
    const retry = button('Prøv igen');
    await retry.waitFor();
    assert.ok(page.url().endsWith(path), page.url());
    lost = undefined;
    await retry.click();
    await page.getByRole('heading', { name: opened }).waitFor();
    assert.ok(page.url().endsWith(path), page.url());
  });

test('shows a progress bar while the file of a page is loading', async () => {
  await open('tmq/for-you');
  const bar = page.getByRole('progressbar', { name: 'Henter' });
  let arrive;
  const arrived = new Promise((resolve) => (arrive = resolve));
  // Playwright asks the route added last first. This one holds every script until `arrive` is
  // called, then `fallback` passes it on to the route of `beforeEach`.
  await page.context().route(/\.(js|ts)(\?|$)/, (route) => arrived.then(() => route.fallback()));
  await page.getByRole('link', { name: 'Kort', exact: true }).click();
  await bar.waitFor();
  arrive();
  await page.getByRole('heading', { name: 'Kort' }).waitFor();
  await bar.waitFor({ state: 'detached' });
});

test('a reload opens the page that could not be loaded before', async () => {
  lost = 'tmq-payment-card-list-page';
  await page.goto(`${app.url}tmq/micro/cards`);
  await button('Prøv igen').click();
  // `lost` is still set, so this retry fails as well. Its end is awaited before the file comes
  // back, so that the reload is what opens the page.
  await page.locator('.is-busy').waitFor({ state: 'detached' });
  lost = undefined;
  await page.reload();
  await page.getByRole('heading', { name: 'Kort' }).waitFor();
});

test("if the file of a part of a page can't be loaded, the customer can try again there", async () => {
  lost = 'cx1_mf_tax_consent';
  await page.goto(`${app.url}tmq/settings/profile`);
  await page.getByText('Vi kan ikke hente dit samtykke til skatteoplysninger').waitFor();
  lost = undefined;
  await button('Prøv igen').click();
  await page.getByTestId('tax-consent').waitFor();
});

const question = () => page.getByRole('alertdialog', { name: 'Der er kommet en ny version' });

/** Replaces the server's entry page by that of a newer release. Returns the addresses that are loaded from now on. */
async function release() {
  const loads = [];
  // Counts whole page loads. Moves within the app send no navigation request and don't appear
  // here.
  page.on('request', (request) => request.isNavigationRequest() && loads.push(new URL(request.url()).pathname));
  const body = '<meta name="release" content="next/">';
  // A navigation still gets the real page, while a fetch of the same address gets the new release.
  // So the app that runs after a reload still finds a different release on the server.
  await page
    .context()
    .route(app.url, (route) =>
      route.request().isNavigationRequest() ? route.fallback() : route.fulfill({ contentType: 'text/html', body }),
    );
  return loads;
}

test('after a new release, reloads once if the file of a page no longer exists', async () => {
  await open('tmq/for-you');
  const loads = await release();
  lost = 'tmq-payment-card-list-page';
  await page.getByRole('link', { name: 'Kort', exact: true }).click();
  await question().getByRole('button', { name: 'Ikke nu' }).click();
  // One load, at the address of the page that was wanted: the app reloaded by itself, and then
  // asked instead of reloading again.
  assert.deepEqual(loads, ['/tmq/micro/cards']);
  lost = undefined;
  await button('Prøv igen').click();
  await page.getByRole('heading', { name: 'Kort' }).waitFor();
});

test('after a new release, asks before a reload if the customer is typing', async () => {
  await open('tmq/contact');
  await button('Giv feedback').click();
  const text = page.getByRole('dialog').getByRole('textbox').last();
  await text.fill('Hej');
  const loads = await release();
  lost = 'tmq-payment-card-list-page';
  // `void` drops the result of `go`, so `evaluate` doesn't wait for a navigation that the question
  // holds up.
  await page.evaluate(() => void window.go('/tmq/micro/cards'));
  await question().getByRole('button', { name: 'Ikke nu' }).click();
  // No load at all, as a reload would have lost the text in the dialog.
  assert.deepEqual(loads, []);

  await open('tmq/for-you');
  lost = 'tmq-insights-editor';
  await button('Tilpas').click();
  await question().getByRole('button', { name: 'Genindlæs' }).click();
  await page.waitForEvent('load');
  // The first load is the `open` above, the second the reload that the customer agreed to.
  assert.deepEqual(loads, ['/tmq/for-you', '/tmq/for-you']);
});
