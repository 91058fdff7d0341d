/*
 * Checks the app as it is delivered: how it starts when a file is broken or missing, what it loads
 * first, how the built files are named and what old browsers are told. `page` and `errors` are
 * shared by the tests and renewed before each one, which works because the tests run one after
 * another. The tests that read `dist/static` need a finished build, and are skipped if `APP_URL`
 * is set.
 */
import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { after, afterEach, before, beforeEach, test } from 'node:test';
import { root } from '../../build/packages.mjs';
import { startApp } from '../helpers/app.mjs';

let app, page, errors;

before(async () => {
  app = await startApp();
});
after(() => app.stop());
beforeEach(() => open());
afterEach(() => page.close());

/**
 * A test that needs other options calls this again: the page from `beforeEach` is closed, and
 * `errors` starts empty. Before the first test there is no page yet, hence `?.`.
 */
async function open(options) {
  await page?.close();
  page = await app.openPage(options);
  errors = [];
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
}
const starts = () => page.locator('ion-app').waitFor();

test('the app starts without a device type', async () => {
  // `Android` without quotes is not valid JSON, so the file arrives but can't be parsed.
  await page.route('**/assets/device_type.json', (route) => route.fulfill({ body: 'Android' }));
  await page.goto(app.url);
  await starts();
  assert.ok(errors.includes('Failed to load assets/device_type.json'), errors.join('\n'));
});

test("if a shared bundle is missing, the app doesn't start, but the customer can try again", async () => {
  // `\b` ends the number: `sdk-37.js` is blocked, `sdk-370.js` is not.
  await page.route(/(shared-deps\/|sdk-)37\b/, (route) => route.abort());
  await page.goto(app.url);
  const retry = page.getByRole('button', { name: 'Prøv igen' });
  await retry.waitFor();
  assert.ok(errors.some((text) => text.startsWith('The app could not start')));
  // Must come before the click, or the second attempt would lose the same bundle.
  await page.unrouteAll();
  await retry.click();
  await starts();
});

test('mock mode is on only if the tab\'s flag is exactly "true"', async () => {
  const picker = page.getByRole('heading', { name: 'Testbrugere' });
  await page.goto(`${app.url}mock`);
  await picker.waitFor();
  // Storage of the tab survives the reload, so the app starts with a flag that differs only in its
  // capitals.
  await page.evaluate(() => sessionStorage.setItem('dk.tmq.mock', 'TRUE'));
  await page.reload();
  await starts();
  // Nothing signals that the list of users stays away, so it gets half a second to appear before
  // it is counted.
  await page.waitForTimeout(500);
  assert.equal(await picker.count(), 0);
});

test('the first load contains no feature application, and the release no test pages', async () => {
  const asked = [];
  // Listens before `goto`, so that the earliest requests are included. `pathname` drops the query,
  // so `a.js?v=1` still ends in `.js` for the pattern below.
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  await page.goto(app.url);
  await starts();
  assert.deepEqual(
    asked.filter((path) => /\/(micro-frontends|features)\/.*\.(js|ts)$/.test(path)),
    [],
  );
  if (process.env.APP_URL) return;
  const manifests = await (await fetch(`${app.url}micro-frontends/manifests.json`)).json();
  assert.ok(manifests.every(({ name }) => !name.includes('e2e')));
});

test('files that browsers cache forever have a hash in their name', { skip: !!process.env.APP_URL }, () => {
  const files = readdirSync(join(root, 'dist/static'), { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
  // An almost empty folder would pass the next check without proving anything.
  assert.ok(files.length > 100);
  // The hash is at least eight hex digits between dots or slashes: `main.3fa9c01b.js` passes,
  // `main.js` is reported.
  assert.deepEqual(
    files.filter((file) => !/[./][\da-f]{8,}[./]/.test(file)),
    [],
  );
});

test("an iPhone doesn't enlarge texts when it is turned sideways", { skip: !!process.env.APP_URL }, () => {
  const folder = join(root, 'dist/static');
  const name = readdirSync(folder).find((file) => file.endsWith('.css'));
  assert.match(readFileSync(join(folder, name), 'utf8'), /-webkit-text-size-adjust:100%/);
});

/**
 * Each user agent with the text it must lead to. The first also names Safari, but Chrome has to
 * win; the iPhone's version is the 12 from `Version/12.1`, not the 604 after `Safari/`.
 */
const agents = {
  'Mozilla/5.0 (Linux; Android 9) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/71.0.3578.99 Mobile Safari/537.36':
    '(Chrome v.:71)',
  'Mozilla/5.0 (iPhone) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/12.1 Mobile/15E148 Safari/604.1':
    '(Safari v.:12)',
  'Mozilla/4.0 (compatible; MSIE 8.0; Windows NT 6.1)': '(Microsoft Internet Explorer v.:8)',
  'Mozilla/5.0 (Linux; Android 9) Wanderer/44.2': '(Wanderer v.:44)',
};
for (const [userAgent, shown] of Object.entries(agents)) {
  test(`an old browser sees its own name and version: ${shown}`, async () => {
    // The user agent is fixed when a page is opened, so the page from `beforeEach` can't be used.
    await open({ userAgent });
    await page.goto(`${app.url}browser-update.html`);
    assert.equal(await page.locator('#version').textContent(), shown);
    // Eight digits, with or without spaces between the pairs, such as `12 34 56 78`.
    assert.match(await page.locator('[href^="tel:+45"]').textContent(), /^(\d\d ?){4}$/);
    assert.doesNotMatch(await page.content(), /\{\{|undefined/, "the bank's facts and colours are filled in");
  });
}
