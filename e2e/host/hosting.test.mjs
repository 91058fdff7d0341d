/*
 * Drives one running app through a browser and checks how features live inside their container:
 * addresses, history, tabs, modals, calls between applications, notices and failed loading. The
 * app is shared by the tests, while a fresh page at the `e2e` address is opened before each of
 * them. A test moves by pressing a button or calling `window.go`, then waits for text that only
 * the expected page shows. Before it steps through the history or reloads, it usually pauses,
 * because visible text doesn't prove that the navigation is over.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

/**
 * The helpers below read `page` when they are called, so they act on the page of the current test.
 */
let app, page;

before(async () => {
  app = await startApp({ testPages: true });
});
after(() => app.stop());
beforeEach(async () => {
  await page?.close();
  page = await app.openPage({ viewport: { width: 400, height: 700 } });
  await page.goto(`${app.url}e2e`);
});

/**
 * Holds characters that an address has to escape, such as a space, "ø", "/", "%" and "&". If
 * "100%" were decoded twice or "&" ended the value, the page would show another text and `see`
 * would time out.
 */
const smorrebrod = 'smørrebrød (æ/ø) 100% a.b juni & juli';
/**
 * Matches a part of the text, so "liste" also finds "liste 1". Tests that care about the count
 * must ask for "liste 1".
 */
const see = (text) => page.locator('.page:visible', { hasText: text }).waitFor();
/**
 * A covered page stays in the document with the same ids, so only the visible element may be
 * clicked.
 */
const press = (id) => page.locator(`#${id}:visible`).click();
/**
 * The function runs in the browser and can't read variables of the test, so the path is passed as
 * an argument.
 */
const go = (path) => page.evaluate((path) => window.go(path), path);
/**
 * A fixed pause, because `see` returns as soon as the text is visible, which can be before the
 * address and the history are up to date.
 */
const settle = () => page.waitForTimeout(500);

test("the address of a feature's page works after reload, back and forward", async () => {
  await press('to-planner');
  await press('details');
  await see(smorrebrod);
  await settle();
  // The reload drops the state in memory, so the page has to be restored from its address, and the
  // steps back and forward use history entries from before the reload.
  await page.reload();
  await see(smorrebrod);
  await page.goBack();
  await see('liste');
  await settle();
  await page.goForward();
  await see(smorrebrod);
});

test('an address that was typed in opens the page', async () => {
  // "juli" is part of the path and "maj" is a query value. The page shows both, so losing either
  // one fails the test.
  await page.goto(`${app.url}e2e/planner/details/juli?måned=maj`);
  await see('juli maj');
  await settle();
  await page.reload();
  await see('juli maj');
});

test('an unknown address of a feature opens its first page', async () => {
  // "%2F" is an escaped slash, so the container sees one segment, which stands for the feature's
  // own path "/gone/since/2025".
  await page.goto(`${app.url}e2e/planner/%2Fgone%2Fsince%2F2025`);
  await see('liste');
  assert.match(page.url(), /planner$/);
});

test("a feature's link opens in a new tab", async () => {
  await press('to-planner');
  // The `href` property is the complete address, unlike the attribute, so it can be opened
  // directly. Loading it starts the app anew, as a new tab would.
  const address = await page.locator('#details').evaluate((link) => link.href);
  await page.goto(address);
  await see(smorrebrod);
});

test('"back" returns to the previous page even if the feature has redirected', async () => {
  await press('to-other');
  await see('andet');
  await go('/e2e/planner/%2Fnext');
  await see('næste');
  await settle();
  // A redirect that added its own history entry would make this single step end inside the feature
  // instead of at "andet".
  await page.goBack();
  await see('andet');
});

test('a covered feature keeps its page, and the page knows that it is covered', async () => {
  await press('to-planner');
  await press('plus');
  await press('details');
  await settle();
  await go('/e2e/other');
  await see('andet');
  await settle();
  // Reads the text without `see`, because the element is in the covered page and therefore not
  // visible.
  assert.equal(await page.locator('#in-view').textContent(), 'false');
  await page.goBack();
  await see(smorrebrod);
  await settle();
  assert.equal(await page.locator('#in-view').textContent(), 'true');
  await page.goBack();
  await see('liste 1');
});

test('a feature at two addresses of the app shows the right page at each', async () => {
  await press('to-planner');
  await see('liste');
  await settle();
  await go('/e2e/other');
  await see('andet');
  await settle();
  await go('/e2e/other-planner/%2Fdetails%2Fjuli');
  await see('juli');
  await settle();
  await page.goBack();
  await see('andet');
  await settle();
  await page.goBack();
  await see('liste');
  // Pressing a link here shows that the first instance still navigates after the second one was
  // opened and left.
  await press('details');
  await see(smorrebrod);
});

/**
 * Reopens the app as an Android phone and returns a function that changes the tab. The init script
 * takes effect only at the next navigation, so it must be added before `goto`.
 */
async function openPhone() {
  await page.addInitScript(() => {
    sessionStorage['dk.tmq.mock'] = 'true';
    window.CapacitorCustomPlatform = { name: 'android', plugins: {} };
  });
  await page.goto(`${app.url}tmq/menu`);
  await page.getByRole('tab', { name: 'Menu' }).waitFor();
  await settle();
  return async (tab, address) => {
    await page.getByRole('tab', { name: tab }).click();
    await page.waitForURL(address);
    await settle();
  };
}

test('a tab of the phone reopens the page that was open there', async () => {
  const pressTab = await openPhone();
  await go('/tmq/menu/planner');
  await press('plus');
  await press('details');
  await see(smorrebrod);
  await settle();
  await pressTab('Overblik', /for-you/);
  await pressTab('Menu', /menu/);
  await see(smorrebrod);
  await page.locator('.kit-back:visible').click();
  // The 1 comes from `plus`, pressed before the tab was left, so the list has kept its state too.
  await see('liste 1');
});

test('a feature that is open in two tabs has its own "back" history in each', async () => {
  const pressTab = await openPhone();
  await go('/tmq/menu/planner');
  await press('details');
  await see(smorrebrod);
  await settle();
  await pressTab('Overblik', /for-you/);
  await go('/tmq/for-you/planner');
  await press('plus');
  await see('liste 1');
  await pressTab('Menu', /menu/);
  await see(smorrebrod);
  await pressTab('Overblik', /for-you/);
  await see('liste 1');
  await press('details');
  await see(smorrebrod);
  await settle();
  // Both tabs now show the same details page, but only the list in "Overblik" was counted up.
  // Ending at "liste 1" proves that the history of this tab was used.
  await page.locator('.kit-back:visible').click();
  await see('liste 1');
});

test("the phone's back button goes back one page at a time", async () => {
  const back = () => page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await press('to-planner');
  await press('details');
  await settle();
  await back();
  await see('liste');
  await settle();
  await back();
  await see('hjem');
});

test('the customer can leave while the feature is still updating its address', async () => {
  await press('to-planner');
  await press('details');
  await settle();
  await page.evaluate(() => {
    // Starts the next navigation 5 ms after the step back, while the feature may still be reacting
    // to it. A call to `settle` here would remove the overlap that is tested.
    window.addEventListener('popstate', () => setTimeout(() => window.go('/e2e/other'), 5));
    history.back();
  });
  await see('andet');
});

test("a feature doesn't handle the container's other pages and modal routes", async () => {
  await press('to-planner');
  await settle();
  // This address begins with the same letters as the feature's, so comparing only the start of the
  // text would match it wrongly.
  await go('/e2e/planner-help');
  await see('andet');
  await page.goto(`${app.url}e2e/planner(modal:hilsen)`);
  await see('liste');
  await settle();
  assert.match(page.url(), /modal:hilsen/);
});

test("the container can close a feature's modal, and the focus returns", async () => {
  await press('to-planner');
  await settle();
  // The modal is opened with the keyboard, so that the button surely has the focus which must
  // return to it later.
  await page.focus('#modal-open');
  await page.keyboard.press('Enter');
  await page.getByText('Plan-kort 0').click();
  await page.getByText('Plan-kort 1').waitFor();
  await page.evaluate(() => window.closeModal());
  await settle();
  assert.equal(await page.evaluate(() => document.activeElement.id), 'modal-open');
});

test("answers of a feature's API arrive in the Angular zone of the caller", async () => {
  await press('to-other');
  await press('api');
  // Covers a single answer and a series of two, and "inside" has to follow each value.
  await page.getByText('total 42 inside, tick 0 inside, tick 1 inside').waitFor();
  await page.getByText('Plan-kort').click();
  await page.getByText('Plan-kort 1').waitFor();
});

test('applications that were built with different SDKs can call each other', async () => {
  await press('to-other');
  await page.getByRole('button', { name: 'Stil uret' }).click();
  await page.locator('#clock-answers', { hasText: 'total 42 inside, tick 0 inside, tick 1 inside' }).waitFor();
});

test('an application has its own texts and images', async () => {
  await press('to-other');
  await page.getByText('Klokken på').waitFor();
  // `naturalWidth` is 0 until an image has loaded, so 24 shows that the file was found and not
  // only that the element exists.
  await page.waitForFunction(() => document.querySelector('#dial').naturalWidth === 24);
});

test('a running feature gets changed toggles and notices', async () => {
  const shows = (text) => page.locator('#toggles', { hasText: text }).waitFor();
  await press('to-planner');
  await shows('med mål');
  // The page isn't reloaded between the changes, so each one has to reach the feature while it
  // runs.
  await page.evaluate(() => window.setToggle('planner.goals', false));
  await shows('uden mål');
  await page.evaluate(() => window.setNotice('planner.plans', 'notice'));
  await shows('Planer kan ikke ændres.');
});

test("a feature that the bank has closed shows a notice and doesn't open", async () => {
  // not awaited, because the navigation waits until the customer closes the notice
  const open = () => page.evaluate(() => void window.go('/e2e/other-planner'));
  const close = () => page.getByRole('dialog').getByRole('button', { name: 'Luk' }).click();
  await see('hjem');
  await page.evaluate(() => window.setNotice('tmq.help', 'blocking'));
  await open();
  await close();
  // "hjem" was visible before as well, so without this pause the check could pass before a wrongly
  // opened feature appears.
  await settle();
  await see('hjem');
  await page.evaluate(() => window.setNotice('tmq.help', 'notice'));
  await open();
  await close();
  await see('liste');
});

test("if an application can't be loaded, the others keep working, and the next call loads it", async () => {
  await page.context().route('**/planner/remoteEntry.js', (route) => route.abort());
  await press('to-other');
  const ask = page.getByRole('button', { name: 'Stil uret' });
  await ask.click();
  // The failure must also arrive inside the zone, just as an answer does.
  await page.locator('#clock-answers', { hasText: 'no answer inside' }).waitFor();
  await page.context().unroute('**/planner/remoteEntry.js');
  // Asks again without a reload, so the failed attempt must not be remembered.
  await ask.click();
  await page.locator('#clock-answers', { hasText: 'total 42 inside' }).waitFor();
  await page.getByText('Plan-kort').waitFor();
});

test('a feature that could not be loaded can be opened with "try again"', async () => {
  await see('hjem');
  // Lets the start page finish its own requests before all further ones are aborted.
  await settle();
  await page.context().route('**', (route) => route.abort());
  await press('to-planner');
  const retry = page.getByRole('button', { name: 'Prøv igen' });
  await retry.waitFor();
  // The address is already the feature's although loading failed, and "try again" has to open the
  // feature from there.
  assert.match(page.url(), /planner$/);
  await page.context().unroute('**');
  await retry.click();
  await see('liste');
});
