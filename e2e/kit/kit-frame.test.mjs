/*
 * Checks how pages, tabs, toolbars, footers, lists and slides of the kit behave while a customer
 * moves between them. Each test gets a new phone-sized page with touch, whose document is the HTML
 * below and whose code comes from the kit's server. The pages note what happens to them in
 * `window.events`, such as `+konti` for a page that was entered and `-konti` for one that was
 * left, and most tests compare that list step by step.
 */
import assert from 'node:assert/strict';
import { resolve } from 'node:path';
import { after, afterEach, before, beforeEach, test } from 'node:test';
import { becomes } from '../helpers/becomes.mjs';
import { startKit } from '../helpers/kit.mjs';

const main = resolve(import.meta.dirname, 'kit-frame/main.ts');
const html = `<!doctype html><html lang="da" data-bank="mirenta"><head><base href="/kit-frame/"><title>Sider</title>
  <meta name="viewport" content="width=device-width, initial-scale=1"></head>
  <body><test-root></test-root><script type="module" src="/@fs${main}"></script></body></html>`;

let app, page;

before(async () => {
  app = await startKit();
});
after(() => app?.stop());
beforeEach(async () => {
  page = await app.openPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  // Scripts under the same path must still reach the server, so only the document is replaced.
  await page.route('**/kit-frame/**', (route) =>
    route.request().resourceType() === 'document'
      ? route.fulfill({ contentType: 'text/html', body: html })
      : route.continue(),
  );
});
afterEach(() => page.close());

const open = (path) => page.goto(`${app.url}kit-frame${path}`);
const events = () => page.evaluate(() => window.events);
/**
 * Waits for enough events and then compares the whole list, so the expected events include those
 * of earlier steps. A timeout is swallowed on purpose: the comparison then fails and shows which
 * events did come. Surplus events make it fail as well.
 */
const eventsBecome = (...expected) =>
  page
    .waitForFunction((count) => window.events.length >= count, expected.length)
    .catch(() => {})
    .then(async () => assert.deepEqual(await events(), expected));
/**
 * Covered pages can stay in the document with their own back button, so hidden ones are left out.
 */
const visibleBack = () => page.locator('.kit-back:visible');
/** During a page transition two pages are visible, so this waits until there is only one back button. */
const pressBack = async () => {
  await becomes(() => visibleBack().count(), 1);
  await visibleBack().click();
};

test('a page emits `enter` and `leave`, whichever page stack has changed', async () => {
  await open('/');
  await eventsBecome('+konti');
  await page.getByRole('tab', { name: 'Kort' }).click();
  await eventsBecome('+konti', '-konti', '+kort');
  await page.getByRole('tab', { name: 'Konti' }).click();
  await eventsBecome('+konti', '-konti', '+kort', '-kort', '+konti');

  // Empties the array itself instead of replacing it, so code that holds a reference keeps adding
  // to the same list.
  await page.evaluate(() => (window.events.length = 0));
  await page.getByRole('link', { name: 'konto' }).click(); // in the same stack
  await eventsBecome('-konti', '+konto');
  await page.getByRole('link', { name: 'dækker' }).last().click(); // covers the page that contains the tabs
  // Here the outer stack changes and not the one inside the tabs, yet the page within the tabs
  // must report that it was left, and below that it was entered again.
  await eventsBecome('-konti', '+konto', '-konto', '+betal');
  await pressBack();
  await eventsBecome('-konti', '+konto', '-konto', '+betal', '-betal', '+konto');
  await pressBack();
  await eventsBecome('-konti', '+konto', '-konto', '+betal', '-betal', '+konto', '-konto', '+konti');
});

test('the keyboard focus is restored when the customer comes back to a page', async () => {
  await open('/');
  await eventsBecome('+konti');
  // Goes back once through the browser's history and once with the toolbar's button. Both must
  // return the focus to the link that opened the page.
  for (const goBack of [() => page.goBack(), () => visibleBack().press('Enter')]) {
    await page.evaluate(() => (window.events.length = 0));
    await page.getByRole('link', { name: 'dækker' }).press('Enter');
    await eventsBecome('-konti', '+betal');
    await goBack();
    await page.waitForFunction(() => document.activeElement.textContent === 'dækker');
  }
});

test('the back button goes back in the page stack, or to the default address', async () => {
  await open('/');
  await eventsBecome('+konti');
  assert.equal(await visibleBack().count(), 0);
  await page.getByRole('link', { name: 'dækker' }).click();
  await eventsBecome('+konti', '-konti', '+betal');
  await pressBack();
  await page.waitForURL('**/kit-frame/tabs/accounts');

  // Opened directly, the page has nothing below it in the stack, so the button must use the
  // default address. That is the cards tab, while the way back above led to the accounts tab,
  // which tells the two cases apart.
  await open('/cover');
  await pressBack();
  await page.waitForURL('**/kit-frame/tabs/cards');
});

test('a footer inside the content is shown at the bottom, and above the on-screen keyboard', async () => {
  await open('/cover');
  const button = page.getByRole('button', { name: 'Betal' });
  // Gives the distance from the lower edge of the element to the bottom of the 844 px high window.
  const bottom = async (locator) => {
    const { y, height } = await locator.boundingBox();
    return 844 - y - height;
  };
  assert.equal(await bottom(button), 16);

  await page.getByRole('textbox').focus();
  // Imitates an on-screen keyboard of 300 px by giving `visualViewport` a height of its own, 544,
  // and announcing the change. The button must move up by the same 300 px, from 16 to 316.
  await page.evaluate(() => {
    Object.defineProperty(visualViewport, 'height', { configurable: true, value: 844 - 300 });
    visualViewport.dispatchEvent(new Event('resize'));
  });
  assert.equal(await bottom(button), 316);
  await page.evaluate(() => {
    // Removes only the property added above, so the browser's real height is visible again.
    delete visualViewport.height;
    visualViewport.dispatchEvent(new Event('resize'));
  });
  assert.equal(await bottom(button), 16);

  // The new footer must find its place too, although it wasn't there when the page opened.
  await button.click(); // replaces the footer
  await page.getByRole('button', { name: 'Luk' }).waitFor();
  assert.equal(await button.count(), 0);
  assert.equal(await bottom(page.getByRole('button', { name: 'Luk' })), 16);
});

test('the large title appears in the toolbar when it is scrolled away', async () => {
  await open('/');
  await page.getByRole('link', { name: 'konto' }).click();
  const inToolbar = page.locator('.kit-toolbar p:visible', { hasText: 'Lønkonto' });
  const opacity = () => inToolbar.evaluate((title) => +getComputedStyle(title).opacity);
  await page.getByRole('heading', { name: 'Lønkonto' }).waitFor();
  // The title is already in the toolbar but transparent. Playwright counts an element with opacity
  // 0 as visible, so the locator finds it before scrolling.
  assert.equal(await opacity(), 0);
  await page.getByText('Række 30').last().scrollIntoViewIfNeeded();
  await becomes(opacity, 1);
});

/**
 * Reads the first child of each row, from top to bottom. The `>` steps keep the rows of the inner
 * list out of the result for the outer one.
 */
const order = (list, row) => page.locator(`${list} > ion-reorder-group > ${row} > :first-child`).allTextContents();

test('rows can be moved by arrow keys and by a screen reader, and the handle keeps the focus', async () => {
  await open('/tabs/cards');
  const handle = page.getByRole('button', { name: 'Flyt Dankort' });
  await handle.focus();
  await page.keyboard.press('ArrowUp'); // ignored: it is the first row
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('ArrowDown');
  assert.deepEqual(await order('.outer', '.row'), ['Visa', 'Mastercard', 'Dankort']);
  await page.keyboard.press('ArrowUp');
  assert.deepEqual(await order('.outer', '.row'), ['Visa', 'Dankort', 'Mastercard']);
  // A click without a drag moves the row up by one place, here from second to first.
  await handle.evaluate((button) => button.click()); // as a screen reader does
  assert.deepEqual(await order('.outer', '.row'), ['Dankort', 'Visa', 'Mastercard']);
  // Moving an element in the document can cost it the focus, so this waits until the handle has it
  // again.
  await becomes(() => handle.evaluate((button) => button === document.activeElement), true);
});

test('rows can be dragged only within their own list', async () => {
  await open('/tabs/cards');
  await eventsBecome('+kort');
  // Takes the row 20 px inside its handle and moves in small steps, first to just below the top of
  // the target's handle and then 14 px further, before letting go.
  const drag = async (from, to) => {
    const start = await page.getByRole('button', { name: `Flyt ${from}` }).boundingBox();
    const end = await page.getByRole('button', { name: `Flyt ${to}` }).boundingBox();
    await page.mouse.move(start.x + 20, start.y + 20);
    await page.mouse.down();
    await page.mouse.move(end.x + 20, end.y + 10, { steps: 5 });
    await page.mouse.move(end.x + 20, end.y + 24, { steps: 5 });
    await page.mouse.up();
  };
  await drag('Privat', 'Arbejde');
  // The event holds the old and the new position, counted from 0: the first row became the third.
  // The outer list must not change, although the inner one lies within it.
  await eventsBecome('+kort', '0>2');
  assert.deepEqual(await order('.inner', '.sub-row'), ['Ferie', 'Arbejde', 'Privat']);
  assert.deepEqual(await order('.outer', '.row'), ['Dankort', 'Visa', 'Mastercard']);
  await drag('Mastercard', 'Dankort');
  await eventsBecome('+kort', '0>2', '2>0');
  assert.deepEqual(await order('.outer', '.row'), ['Mastercard', 'Dankort', 'Visa']);
});

test('a long list fills the page, asks for more rows, and still works if the phone was rotated while it was covered', async () => {
  await open('/list');
  await page.getByText('Postering 5', { exact: true }).waitFor();
  // Only the rows near the visible part are in the document, which keeps the count far below the
  // length of the list.
  assert.ok((await page.getByText('Postering').count()) < 100);
  const list = page.locator('cdk-virtual-scroll-viewport');
  // Jumps to 42,144 px, far down the list, where new rows must be drawn and more must be asked
  // for.
  await list.evaluate((viewport) => (viewport.scrollTop = 200 + 56 * 749));
  await page.getByText('Postering 755', { exact: true }).waitFor();
  await eventsBecome('mere');
  await page.locator('.kit-toolbar p.is-shown', { hasText: 'Budgetkonto' }).waitFor();

  await list.evaluate((viewport) => (viewport.scrollTop = 0));
  await page.getByRole('link', { name: 'dækker' }).click();
  await eventsBecome('mere', '+betal');
  // The window must turn only after the list is hidden, because then the list can't measure
  // itself.
  await page.waitForFunction(() => document.querySelector('test-list').classList.contains('ion-page-hidden'));
  await page.setViewportSize({ width: 844, height: 390 });
  await page.waitForTimeout(300);
  await pressBack();
  // Back on the page, the list must use its new size, both at the top and after another jump.
  await page.getByText('Postering 1', { exact: true }).waitFor();
  await list.evaluate((viewport) => (viewport.scrollTop = 56 * 300));
  await page.getByText('Postering 300', { exact: true }).waitFor();
});

test('slides report only the slide that the customer chooses, not those that they pass', async () => {
  await open('/slides');
  const next = page.getByRole('button', { name: 'Næste' });
  await next.click();
  await next.click();
  await next.click();
  // Gives a late or surplus report time to arrive before the exact list is compared.
  await page.waitForTimeout(1000);
  await eventsBecome('1', '2', '3');
  const track = page.locator('.kit-slides-track');
  // The wheel acts where the mouse is, so the mouse must be over the slides first.
  await track.hover();
  await page.mouse.wheel(-2000, 0);
  // The text counts from 1 and the events from 0, so "1 / 5" belongs to the event "0".
  await page.getByText('1 / 5').waitFor();
  assert.equal((await events()).at(-1), '0');
});

test("each new page sets the document's title and focuses its heading", async () => {
  const focused = () => page.evaluate(() => document.activeElement.textContent.trim());
  await open('/');
  await eventsBecome('+konti');
  assert.equal(await page.title(), 'Konti – Sider');
  await page.getByRole('link', { name: 'konto' }).click();
  await eventsBecome('+konti', '-konti', '+konto');
  // The focus is on the large heading "Lønkonto", while the document's title uses the page's
  // shorter name.
  assert.deepEqual([await page.title(), await focused()], ['Konto – Sider', 'Lønkonto']);
  await page.getByRole('link', { name: 'dækker' }).last().click();
  await page.waitForFunction(() => document.title === 'Betal – Sider');
  await pressBack();
  await page.waitForFunction(() => document.title === 'Konto – Sider');
  assert.notEqual(await focused(), '');
});
