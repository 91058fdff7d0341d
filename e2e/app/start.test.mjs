/*
 * Checks the start of the app: what the customer sees while it loads, and whether it copes with a
 * full storage, missing browser functions or missing texts. Most tests use `openMockMode`, which
 * plants the mock flag and an optional script that run before the app's own code. The pages come
 * from one shared app, and each test closes its own.
 */
import assert from 'node:assert/strict';
import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import { root } from '../../build/packages.mjs';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openMockMode(path, prepare) {
  const page = await app.openPage();
  // Set as a property, the flag doesn't pass through `setItem`, so it is stored even if `prepare`
  // replaces that method.
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  if (prepare) await page.addInitScript(prepare);
  await page.goto(app.url + path);
  return page;
}

test("shows one loading indicator until the accounts are there, which don't move afterwards", async () => {
  const page = await openMockMode('', () => {
    window.seen = [];
    // Runs once per frame and notes what is on the screen, but only when that changes. A good
    // start leaves two entries, such as `start-up` and `content at 212`.
    const look = () => {
      const [mark, ...others] = [
        ...document.querySelectorAll('.start-up, .kit-spinner:not(.sm, .xs), .kit-placeholder'),
      ].filter((loader) => {
        const { x, y, width, height } = loader.getBoundingClientRect();
        // Asks which element lies at the loader's centre, so a loader that is covered by something
        // else doesn't count.
        const isShown =
          document.elementFromPoint(x + width / 2, y + height / 2)?.closest('.start-up, .kit-spinner') === loader;
        return isShown && !loader.closest('[data-may-follow]');
      });
      const account = document.querySelector('tmq-account-list-card kit-item')?.getBoundingClientRect();
      // The position is part of the text, so accounts that move from 212 to 240 add another entry.
      const shown = mark?.className ?? (account ? `content at ${account.y}` : 'nothing');
      if (window.seen.at(-1) !== shown) window.seen.push(shown);
      if (others.length > 0) window.seen.push('several');
      requestAnimationFrame(look);
    };
    // The script runs before the document has content, so the watching starts when the HTML is
    // parsed.
    addEventListener('DOMContentLoaded', look);
  });
  await page.setViewportSize({ width: 320, height: 1600 });
  await page.waitForFunction(() => window.seen.length > 1);
  // What loads late could push the accounts down, so the log is read only after it has arrived.
  await page.locator('[data-may-follow] .kit-placeholder').first().waitFor({ state: 'detached' });
  await page.waitForLoadState('networkidle');
  const seen = await page.evaluate(() => window.seen);
  assert.equal(seen[0], 'start-up');
  assert.match(seen[1], /^content/);
  // A third entry would be a gap, a second loader or a move; the message lists them all.
  assert.equal(seen.length, 2, seen.join());
  await page.close();
});

test("a customer can open his accounts even if the browser's storage is full", async () => {
  const page = await openMockMode('', () => {
    // Local and session storage share this prototype, so writing with `setItem` fails in both.
    Storage.prototype.setItem = () => {
      throw new DOMException('No room is left', 'QuotaExceededError');
    };
  });
  await page.getByText('Lønkonto').first().click();
  await page.waitForURL('**/transactions/**');
  // This also holds if the message never appeared. If it is there and stays, the wait times out.
  await page.getByText('Teknikken driller').waitFor({ state: 'detached' });
  await page.close();
});

test('the app also starts in older browsers, which lack some functions', async () => {
  const page = await openMockMode('', () => {
    for (const name of ['toReversed', 'toSorted', 'toSpliced', 'with']) delete Array.prototype[name];
    delete URL.canParse;
    delete Promise.withResolvers;
    delete AbortSignal.timeout;
  });
  await page.getByText('Lønkonto').first().click();
  await page.waitForURL('**/transactions/**');
  await page.close();
});

test("no script has a static class block, which Safari before 16.4 can't read", { skip: !!process.env.APP_URL }, () => {
  const folder = join(root, 'dist/static');
  const scripts = readdirSync(folder, { recursive: true }).filter((name) => name.endsWith('.js'));
  // Guards the next check, which would pass on an empty folder.
  assert.ok(scripts.length > 100);
  // The space is optional, because minified code has `static{`.
  assert.deepEqual(
    scripts.filter((name) => /\bstatic ?\{/.test(readFileSync(join(folder, name), 'utf8'))),
    [],
  );
});

test('if the texts can\'t be loaded, the app shows a built-in message with "try again"', async () => {
  const page = await app.openPage();
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'false'));
  await page.route(/^https:\/\//, (route) => route.abort());
  const texts = '**/assets/i18n/*.json*';
  // Playwright asks the route added last first, so the texts get a 404 even where the rule above
  // matches too.
  await page.route(texts, (route) => route.fulfill({ status: 404 }));
  await page.goto(app.url);
  await page.getByRole('heading', { name: 'Vi kan ikke åbne banken' }).waitFor();
  // Only the texts come back. Other `https` requests still fail, so the retry gets past the
  // built-in message and ends at `Ingen forbindelse`.
  await page.unroute(texts);
  await page.getByRole('button', { name: 'Prøv igen' }).click();
  await page.getByRole('heading', { name: 'Ingen forbindelse' }).waitFor();
  await page.close();
});
