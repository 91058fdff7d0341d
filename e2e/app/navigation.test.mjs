/*
 * Opens pages by the menu, links, ids and addresses in mock mode, and checks that each arrives
 * complete. Most tests give `walk` a list of ways, each with a name, the expected start of the
 * address and a function that opens the page. `walk` passes them to `faultsOf`, which polls the
 * page until it looks finished or has failed. Console errors gather in `page.faults` on the test's
 * side, and each way takes out those that arose up to its end.
 */
import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());

/** Only this bank has pages about homes and loans. */
const KELVORA_BANK = 51;

/** Opens a page in mock mode, and collects the errors in the console. */
async function open(path, { phone = false, user = '', bank = '', width = 1280 } = {}) {
  const page = await app.openPage(
    phone ? { viewport: { width: 390, height: 844 }, userAgent: 'Android' } : { viewport: { width, height: 900 } },
  );
  page.faults = [];
  page.on('console', (message) => message.type() === 'error' && page.faults.push(message.text()));
  page.on('pageerror', ({ message }) => page.faults.push(message));
  await page.addInitScript(
    ({ phone, user, bank }) => {
      // Init scripts run before the page's own scripts in each new document, so these settings are
      // there when the app starts, also after a reload. Session storage keeps text, so bank 51 is
      // stored as "51".
      sessionStorage['dk.tmq.mock'] = 'true';
      sessionStorage['dk.tmq.bank-number'] = bank;
      if (user) sessionStorage['selectedMockUserId'] = user;
      if (phone) window.CapacitorCustomPlatform = { name: 'android', plugins: {} };
    },
    { phone, user, bank },
  );
  await page.goto(app.url + path);
  return page;
}

/**
 * Runs `open`, waits until the new page has loaded, and returns what is wrong. The list is empty if the address begins
 * as expected, and the page has one heading, no notice about failures and no errors in the console. On a large screen,
 * its tabs, cards and lists must start at the left edge of the heading, or in a second column.
 */
async function faultsOf(page, address, open) {
  const look = () =>
    page.evaluate(() => {
      const shown = (selector) => [...document.querySelectorAll(selector)].filter((each) => each.checkVisibility());
      const block = '.kit-segments, .kit-card, .kit-section-header, .cdk-virtual-scroll-content-wrapper > *';
      // Leaves out blocks inside other blocks, as a card within a list is indented on purpose by
      // its parent.
      const blocks = shown(block)
        .filter((each) => !each.parentElement.closest(block))
        .map((each) => ({ name: each.className, box: each.getBoundingClientRect() }));
      // True if `other` ends to the left of `box` and they overlap in height. With `other` ending
      // at 600 and `box` starting at 620 on the same row, `box` belongs to a further column, and
      // its left edge becomes an allowed one.
      const isBeside = (box, other) => other.right <= box.left && other.top < box.bottom && box.top < other.bottom;
      const columns = blocks.filter(({ box }) => blocks.some((other) => isBeside(box, other.box)));
      const edges = [
        ...shown('h1').map((heading) => heading.getBoundingClientRect()),
        ...columns.map(({ box }) => box),
      ];
      // The alignment check needs a window at least 1920 wide, so of these tests the one for the
      // large menu uses it. Differences below 2 pixels are accepted.
      return {
        address: decodeURIComponent(location.pathname).replace('//', '/'),
        headings: shown('h1')
          .filter((heading) => !heading.isOld)
          .map(({ textContent }) => textContent.trim()),
        old: shown('h1').filter((heading) => heading.isOld).length,
        misplaced: blocks
          .filter(({ box }) => innerWidth >= 1920 && !edges.some((edge) => Math.abs(edge.left - box.left) < 2))
          .map(({ name }) => name),
        loading: shown('kit-placeholder, kit-spinner, .kit-loading-bar').length,
        failed: shown('tmq-not-found-page, tmq-feature-unavailable-page, kit-failed').map(({ localName }) => localName),
      };
    });
  // Marks the headings of the current page, so that they aren't taken for those of the next one.
  // The mark is a property of the element, so it is gone when the app renders a new heading or
  // loads a new document.
  await page.evaluate(() => document.querySelectorAll('h1').forEach((heading) => (heading.isOld = true)));
  await open();
  const end = Date.now() + 45_000;
  let now;
  let isReady;
  do {
    // Loading and layout settle at different times, so the state is read again every 50 ms until
    // all conditions hold at once.
    await page.waitForTimeout(50);
    // Fails for a moment if another document is loading, for example the app's error page.
    now = await look().catch(() => ({ address: '', failed: [] }));
    // The substitute for a failed look has an empty address, so the first condition is false and
    // its absent `headings` are never read.
    isReady =
      now.address.startsWith(address) && now.headings.length === 1 && !now.old && !now.loading && !now.misplaced.length;
  } while (!isReady && !now.failed.length && Date.now() < end);
  // `splice` also empties the list, so that errors of this way aren't blamed on the next. If the
  // page never became ready, its last state is added as JSON to show which condition failed.
  return [...page.faults.splice(0), ...now.failed, ...(isReady ? [] : [JSON.stringify(now)])];
}

/** Tries all ways before the test fails. */
async function walk(page, ways) {
  // Faults are kept under the name of their way, so a name used twice would show just the later
  // result.
  const faults = {};
  for (const [name, address, open] of ways) {
    const found = await faultsOf(page, address, open);
    if (found.length) faults[name] = found;
  }
  assert.deepEqual(faults, {});
}

test('each row of the menu opens its page', async () => {
  const page = await open('tmq/for-you', { width: 1920 });
  // Leaves out the row of the page that is open already, because pressing it would bring no new
  // heading.
  const rows = page.locator('web-sidebar a[href^="/tmq"]:not([aria-current])');
  // Waits for the eleventh row, since reading the menu too early would give a shorter list and
  // skip pages unnoticed.
  await rows.nth(10).waitFor();
  // A page may be linked more than once in the menu, and is visited once.
  const addresses = await rows.evaluateAll((links) => [...new Set(links.map((link) => link.getAttribute('href')))]);
  const press = (address) => page.locator(`web-sidebar a[href="${address}"]`).last().click();
  await walk(
    page,
    addresses.map((address) => [address, address, () => press(address)]),
  );
  await page.close();
});

test('on a phone, each row of the menu opens its page', async () => {
  const page = await open('tmq/menu', { phone: true });
  const rows = page.locator('tmq-menu-link-item');
  await rows.nth(10).waitFor();
  // The rows are read as names without addresses, so the expected address is just "/tmq/", and a
  // row is found again by its position. The menu must therefore keep its order during the test.
  const names = await rows.allInnerTexts();
  await walk(
    page,
    names.map((name, index) => [
      name,
      '/tmq/',
      async () => {
        await page.evaluate(() => window.go('/tmq/menu'));
        await rows.nth(index).click();
      },
    ]),
  );
  await page.close();
});

test('accounts and insights on the start page open their pages', async () => {
  const page = await open('tmq/for-you', { user: 'Start page - every card', bank: KELVORA_BANK });
  const start = page.getByRole('link', { name: 'Overblik' });
  // Returns a function, because `walk` must run the press later, after the old headings are
  // marked. Each press first returns to the start page, so the ways don't depend on each other.
  const press = (text) => async () => {
    await start.click();
    await page.locator('tmq-overview').getByText(text, { exact: true }).first().click();
  };
  await walk(page, [
    ['an account', '/tmq/for-you/micro/transactions/', press('Lønkonto')],
    ['investments', '/tmq/investment/core', press('Investeringer')],
    ['homes', '/tmq/living/site', press('Bolig')],
  ]);
  await page.close();
});

const account = { publicId: 'q3V+Lkd81wZrTn0a/Ye5Pg==' };
/**
 * The ids by which feature applications open pages, and the addresses of these pages. "*" is "/tmq", or "/tmq/menu" on
 * a phone.
 */
const ids = [
  ['micro.transactions', '/tmq/for-you/micro/transactions/', account],
  ['micro.transactions.details', '*/micro/transactions/', { ...account, transactionId: 'awaiting-1' }],
  ['card-dispute-mf/paymentcards', '*/micro/cards'],
  ['settings.notifications', '*/settings/notifications'],
  ['total-values', '*/my-finances'],
  ['pension-savings', '*/pension-savings'],
  ['risk-insurance', '*/risk-insurance'],
  ['wea-mf/wealth/pensions', '*/pension-savings'],
  ['prg-mf/wealth/pensions', '*/pension-savings'],
  ['investment.profiles', '*/investment-profiles'],
  ['investment.profiles.details', '*/investment-profiles/details/124', { url: '124' }],
  ['ZIV.trading-accesses', '/tmq/investment/core/trading-access'],
  ['for-you', '/tmq/for-you'],
  ['HWQ.trading-accesses', '/tmq/investment/core'],
];

for (const phone of [false, true])
  test(`feature applications can open pages by their ids ${phone ? 'on a phone' : 'on the web'}`, async () => {
    const page = await open('tmq/settings', { phone });
    await page.locator('h1').first().waitFor();
    await walk(
      page,
      ids.map(([id, address, params]) => [
        id,
        address.replace('*', phone ? '/tmq/menu' : '/tmq'),
        () =>
          page.evaluate(async ([id, params]) => (await getApi('NAVIGATE_API')).navigateToId(id, params), [id, params]),
      ]),
    );
    // For the two transaction pages, "Tilbage" has to lead to the page from which they were
    // opened, even after a reload has cleared the app's memory.
    for (const [id, , params] of ids.slice(0, 2)) {
      await page.evaluate(() => window.go('/tmq/investment/core'));
      await page.waitForURL('**/tmq/investment/core');
      await page.evaluate(
        async ([id, params]) => (await getApi('NAVIGATE_API')).navigateToId(id, params),
        [id, params],
      );
      await page.waitForURL('**/micro/transactions/**');
      await page.reload();
      await page.getByRole('button', { name: 'Tilbage' }).click();
      await page.waitForURL('**/tmq/investment/core');
    }
    await page.close();
  });

test('an address without its required parameters opens the page above it', async () => {
  for (const [path, above] of [
    ['tmq/living/loan-list-options', /living\/site$/],
    ['tmq/settings/notifications/nowhere', /settings\/notifications$/],
  ]) {
    const page = await open(path, { bank: KELVORA_BANK });
    // The patterns end in "$", so the address that was asked for doesn't match, and the wait ends
    // after the app has moved up.
    await page.waitForURL(above);
    await page.locator('h1').first().waitFor();
    await page.close();
  }
});

test("pages of other banks can't be opened", async () => {
  for (const [path, bank] of [
    ['tmq/living/site', 1],
    ['tmq/mit-hjem', KELVORA_BANK],
    ['tmq/loan-guide', KELVORA_BANK],
    ['tmq/brolanta-mortgage-calculation', KELVORA_BANK],
  ]) {
    // Tests both directions: a page of bank 51 opened with bank 1, and pages that bank 51 doesn't
    // offer.
    const page = await open(path, { bank });
    await page.getByText('Siden findes ikke').waitFor();
    await page.close();
  }
});

test('"back" after a valuable item was added skips the modal', async () => {
  const page = await open('tmq/settings');
  await page.getByRole('link', { name: 'Værdier i alt' }).click();
  const dialog = page.getByRole('dialog');
  // The encoded part reads "/(modal:add-wealth-item)", which opens the dialog as part of the
  // address. That gives the dialog a place in the history, which "back" has to skip later.
  await page.evaluate(() => window.go('/tmq/my-finances/%2F%28modal:add-wealth-item%29'));
  await dialog.getByText('Køretøj', { exact: true }).click();
  await page.locator('#registration-number-input').fill('ek41207');
  await page.locator('#search-button').click();
  await page.locator('#add-item-button').click();
  await page.waitForURL('**/tmq/my-finances');
  await page.goBack();
  await page.waitForURL('**/tmq/settings');
  assert.equal(await dialog.count(), 0);
  await page.close();
});

test('the APIs that applications offer each other are available', async () => {
  const page = await open('tmq/settings');
  await page.locator('h1').first().waitFor();
  const folder = new URL('../../sdk/src/host-apis/', import.meta.url);
  const sources = readdirSync(folder).map((name) => readFileSync(new URL(name, folder), 'utf8'));
  // Takes the first identifier of each source file. Files without one give an empty list, which
  // `flatMap` drops.
  const apis = sources
    .flatMap((source) => /new ApiIdentifier<\w+>\(\s*'([^']+)'/.exec(source)?.[1] ?? [])
    .filter((id) => id !== 'bancassurance'); // belongs to the insurance pages, and only they need it
  // Guards against a pattern that no longer fits the sources: with an empty list the loop below
  // would pass without checking anything.
  assert.ok(apis.length > 30);
  const missing = {};
  // Calls them one after the other, because each call may start an application.
  for (const id of apis) {
    // An API that arrives gives an empty text, an empty result gives "nothing", and a rejection
    // gives its error as text. So one failing API doesn't stop the loop.
    const fault = await page.evaluate((id) => getApi(id).then((api) => (api ? '' : 'nothing'), String), id);
    if (fault) missing[id] = fault;
  }
  assert.deepEqual(missing, {});
  await page.close();
});

test("the pension page shows the container's link to the pension partner", async () => {
  const page = await open('tmq/pension-savings');
  // The wait is the whole check: if the link never becomes visible, it times out and the test
  // fails.
  await page.locator('#go-to-quillmar-link').waitFor();
  await page.close();
});
