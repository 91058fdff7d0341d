/*
 * Tests notices that are switched on from outside, and the switches of single features. `open`
 * writes the notice to the local storage before the app starts, and the app reads it from there. A
 * notice may be one that the customer closes or one that blocks everything behind it; without a
 * notice the app opens as usual.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open(path, notice) {
  const page = await app.openPage({ viewport: { width: 390, height: 800 } });
  await page.addInitScript((value) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    // Written again on each load, so a reload doesn't remove the notice. Without a notice,
    // `JSON.stringify` leaves out the undefined value and stores `{}`.
    localStorage['dk.tmq.ops-toggles'] = JSON.stringify({ tmq: value });
  }, notice);
  await page.goto(app.url + path);
  return page;
}

test('shows a notice about the whole app once, then the customer can log on', async () => {
  const page = await open('login', 'notice');
  await page.getByRole('dialog').getByRole('button', { name: 'Luk' }).click();
  await page.getByRole('button', { name: 'Log på' }).waitFor();
  await page.reload();
  // `count` doesn't wait, so the page must be drawn before the dialogs are counted.
  await page.getByRole('button', { name: 'Log på' }).waitFor();
  assert.equal(await page.getByRole('dialog').count(), 0);
});

test('nothing can be opened behind the notice that closes the app', async () => {
  const page = await open('login', 'blocking');
  const notice = page.getByRole('dialog');
  await notice.getByText('Midlertidige problemer').click(); // the notice is not covered by anything
  await page.keyboard.press('Escape');
  await page.mouse.click(5, 5);
  assert.equal(await notice.getByRole('button').count(), 0);
  // Searching by role skips what is hidden from assistive technology, so the login button must be
  // out of reach there too.
  assert.equal(await page.getByRole('button', { name: 'Log på' }).count(), 0);
  assert.equal(await notice.isVisible(), true);
});

test('a tester switches a feature off and resets it', async () => {
  const page = await open('tmq/settings');
  // The reload below lets the app start with this value, which makes the button for the reset
  // available.
  await page.evaluate(() => (localStorage['dk.tmq.feature-toggles'] = '{"feature-toggling.device-override":true}'));
  await page.reload();
  const version = page.getByText('©');
  await version.click({ clickCount: 4 });
  const reset = page.getByRole('button', { name: 'Reset feature toggles' });
  await reset.click();
  await page.getByRole('button', { name: 'Reset feature toggles', disabled: true }).waitFor();
  // Reading a missing key as a property gives `undefined`, whereas `getItem` would give null.
  assert.equal(await page.evaluate(() => localStorage['dk.tmq.feature-toggles']), undefined);
});
