/*
 * Fills in dynamic forms in a phone-sized browser with touch, and checks which pages appear, what
 * is sent, and that code inside a form has no effect. Each test gets a new page, whose document is
 * the short HTML below; that loads `main.ts` from the kit's server by its path on disk. The query
 * chooses form and language, and sent answers are read from `window.told`.
 */
import assert from 'node:assert/strict';
import { resolve } from 'node:path';
import { after, afterEach, before, beforeEach, test } from 'node:test';
import { startKit } from '../helpers/kit.mjs';

const main = resolve(import.meta.dirname, 'kit-forms/main.ts');
const html = `<!doctype html><html data-bank="mirenta"><head><base href="/kit-forms/"><title>Forms</title>
  <meta name="viewport" content="width=device-width, initial-scale=1"></head>
  <body><test-root></test-root><script type="module" src="/@fs${main}"></script></body></html>`;

let app, page;

before(async () => {
  app = await startKit();
});
after(() => app?.stop());
beforeEach(async () => {
  page = await app.openPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  // The path of `main.ts` matches this pattern too, so only the document is answered here.
  // Otherwise the script would receive HTML.
  await page.route('**/kit-forms/**', (route) =>
    route.request().resourceType() === 'document'
      ? route.fulfill({ contentType: 'text/html', body: html })
      : route.continue(),
  );
});
afterEach(() => page.close());

const open = (query) => page.goto(`${app.url}kit-forms/?${query}`);
const button = (name) => page.getByRole('button', { name, exact: true });
const press = (text) => page.getByText(text, { exact: true }).click();

test('shows questions by their conditions, and sends the answers once', async () => {
  await open('lang=en');
  await press('Salary and daily spending');
  await button('Next').click();
  await press('Something else');
  assert.equal(await button('Next').isDisabled(), true);
  await page.getByRole('textbox', { name: 'What is it?' }).fill('Alms');
  await button('Back').click();

  // The choice of a loan skips the income page, but its earlier answers are still sent.
  await press('Loans only');
  await button('Next').click();
  await page.getByText('Payments abroad').waitFor();
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Never' }).click();
  // Sending takes half a second, so a second press that got through would add another entry to
  // `told`.
  await button('Send').dblclick();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  assert.deepEqual(await page.evaluate(() => window.told), [
    { use: 'loan', income: ['other'], source: 'Alms', abroad: 'never' },
  ]);
});

test('a double tap opens only the next page, even if that page is already answered', async () => {
  await open('lang=en');
  await press('Salary and daily spending');
  await button('Next').click();
  await press('Salary or pension');
  await button('Back').click();
  await button('Next').hover(); // waits until the button can be pressed
  const { x, y, width, height } = await button('Next').boundingBox();
  // Uses the touchscreen, because browsers count double clicks only for a mouse.
  for (const pause of [150, 300]) {
    await page.touchscreen.tap(x + width / 2, y + height / 2);
    await page.waitForTimeout(pause);
  }
  assert.equal(await page.getByText('Where does the money come from?').isVisible(), true);
});

test("a malicious form can't run code or open pages", async () => {
  await open('form=hostile');
  await press('Tryk her');
  assert.equal(await page.locator('a').count(), 0);
  assert.equal(await page.getByText('Aldrig').count(), 0);
  await button('Videre').click(); // leads to a page whose condition is program code
  // Nothing should happen here, so there is no event to wait for.
  await page.waitForTimeout(300);
  assert.equal(await button('Videre').isVisible(), true);
  assert.deepEqual([await page.evaluate(() => window.hit), page.context().pages().length], [undefined, 1]);
});
