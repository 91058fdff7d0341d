import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

/**
 * Pages for the daily run. `ADDRESSES=all node --test e2e/app/addresses.test.mjs` finds and opens all pages, which
 * takes some minutes.
 */
const sample = [
  'brolanta-mortgage-overview',
  'help',
  'investment-profiles',
  'micro/cards',
  'settings/profile/permissions/cookie',
  'spending/feed',
];
/** Pages that can't be opened by their address alone: they have parameters, belong to tests, or are not finished. */
const notOpenable = /:|\/(planner|feature-unavailable|loan-guide|brolanta-mortgage-calculation)/;
const isWhole = process.env.ADDRESSES === 'all';

let app;
before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());

async function open({ phone, bank }) {
  const page = await app.openPage(
    phone
      ? { viewport: { width: 390, height: 844 }, userAgent: 'Android' }
      : { viewport: { width: 1280, height: 900 } },
  );
  await page.addInitScript(
    ([phone, bank]) => {
      sessionStorage['dk.tmq.mock'] = 'true';
      sessionStorage['dk.tmq.bank-number'] = bank;
      if (phone) window.CapacitorCustomPlatform = { name: 'android', plugins: {} };
    },
    [phone, bank],
  );
  await page.goto(`${app.url}tmq/for-you`);
  await look(page);
  return page;
}

/** Waits until the page has loaded and no longer changes, and returns what the customer sees. */
async function look(page) {
  const read = () =>
    page.evaluate(() => {
      const shown = (selector, within = document) =>
        [...within.querySelectorAll(selector)].filter((each) => each.checkVisibility({ visibilityProperty: true }));
      const text = (element) => element?.innerText.replace(/\s+/g, ' ').trim() ?? '';
      const page = shown('.kit-page').at(-1);
      const row = document.querySelector('web-sidebar [aria-current=page]');
      return {
        address: location.pathname,
        isLoading: !page || shown('kit-placeholder, kit-spinner, .kit-loading-bar, ion-skeleton-text').length > 0,
        heading: text(shown('h1, .kit-empty-state.is-page > h2', page ?? document)[0]),
        row: text(row?.querySelector('h3')),
        rowAddress: row?.pathname,
        text: text(page?.querySelector('.kit-page-body')).replace(/[\d.,]+/g, '0'), // prices change all the time
        hasWayBack: !!page && shown('.kit-toolbar .kit-back', page).length > 0,
      };
    });
  const end = Date.now() + 20_000;
  let former;
  let now;
  do {
    former = now;
    await page.waitForTimeout(250);
    now = await read().catch(() => undefined); // fails while another page is loading
  } while ((!now?.text || now.isLoading || JSON.stringify(now) !== JSON.stringify(former)) && Date.now() < end);
  return now;
}

const go = (page, address) => page.evaluate((address) => window.go(address), address);
const goBack = (page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('.kit-toolbar .kit-back')].findLast((each) => each.checkVisibility()).click(),
  );

/** Opens the page from another one, then reloads it. Returns what differs or is missing. */
async function visit(page, address, phone) {
  await go(page, address);
  await look(page);
  await page.waitForTimeout(1000); // some content is loaded later, without a loading indicator
  const opened = await look(page);
  await page.reload();
  let loaded;
  let faults;
  for (let tries = 0; tries < 8 && (!faults || faults.length); tries++) {
    loaded = await look(page);
    faults = ['address', 'heading', 'row', 'text']
      .filter((key) => opened[key] !== loaded[key])
      .map((key) => `${key}: ${opened[key]} → ${loaded[key]}`);
  }
  if (!loaded.heading) faults.push('has no heading');
  if (!phone && !loaded.row) faults.push('is nowhere in the menu');
  if (loaded.hasWayBack) {
    await goBack(page);
    const above = await look(page);
    const tabOf = (path) => /^\/tmq(\/menu|\/for-you)?/.exec(path)?.[0];
    if (above.address === loaded.address || !above.heading || (phone && tabOf(above.address) !== tabOf(loaded.address)))
      faults.push(`back leads to ${above.address}`);
  } else {
    // An address that belongs to another bank leads to the start page.
    const first = phone ? ['/tmq/for-you'] : [loaded.rowAddress, `${loaded.rowAddress}/overview`];
    if (!first.includes(loaded.address)) faults.push('has no way back');
  }
  return { faults, address: loaded.address };
}

/** Replaces ids in an address, so that pages which differ only by an id are opened once. */
const kindOf = (address) =>
  decodeURIComponent(address)
    .split('/')
    .map((part) => (/[\d=]/.test(part) ? ':id' : part))
    .join('/');

/** Returns the addresses to which the first rows of the page lead. */
async function findRows(page, address) {
  const rows = page.locator('.kit-page-body :is(kit-item[selectable], a[href^="/tmq"]):visible');
  const found = [];
  for (let index = 0; index < Math.min(await rows.count(), 6); index++) {
    await rows
      .nth(index)
      .click({ timeout: 1000 })
      .catch(() => undefined);
    await page.waitForTimeout(500);
    const reached = await page.evaluate(() => location.pathname);
    if (reached !== address) found.push(reached);
    await page.goto(app.url + address.slice(1));
    await look(page);
  }
  return found;
}

for (const phone of [false, true])
  test(`pages look the same after a reload ${phone ? 'on a phone' : 'on the web'}`, async () => {
    const base = phone ? '/tmq/menu' : '/tmq';
    const waiting = isWhole ? [] : sample.map((path) => `${base}/${path}`);
    const seen = new Set();
    const faults = {};
    const work = async (bank) => {
      const page = await open({ phone, bank });
      /** Adds the routes that are known so far. Some pages load the routes of other pages. */
      const addKnown = async () => {
        const known = await page.evaluate(() => window.addresses());
        waiting.push(...known.filter((path) => path.startsWith(`${base}/`) && !notOpenable.test(path)));
      };
      if (isWhole) await addKnown();
      for (let address = waiting.shift(); address; address = waiting.shift()) {
        const kind = kindOf(address);
        if (seen.has(kind)) continue;
        seen.add(kind);
        const found = await visit(page, address, phone);
        seen.add(kindOf(found.address));
        if (found.faults.length) faults[address] = found.faults;
        if (!isWhole) continue;
        await addKnown();
        await go(page, address);
        await look(page);
        waiting.push(...(await findRows(page, found.address)));
      }
      await page.close();
    };
    await Promise.all([work(1), work(1), work(1)]);
    if (isWhole) console.log(`${seen.size} pages:\n${[...seen].sort().join('\n')}`);
    assert.deepEqual(faults, {});
  });
