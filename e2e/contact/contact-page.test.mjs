/*
 * Drives the contact and help pages in a browser, against one app that starts before the first
 * test and stops after the last. The booking test follows a second window and checks where the
 * first page goes once that window closes. The help test reads a phone link and then looks for the
 * request that a button causes.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openedBy } from '../helpers/opened-window.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

function open(path, user = '') {
  return app.openMockPage(path, user);
}

test("books a meeting on the booking service's page, which returns to the contact page", async () => {
  const page = await open('tmq/contact', 'Contact - online booking');
  await page.locator('tmq-ms-bookings-card kit-item').click();
  const booking = await openedBy(page, () => page.getByText('Bolig', { exact: true }).click());
  await booking.getByRole('heading', { name: 'Book et onlinemøde' }).waitFor();
  // While the booking window is open, the first page stays on a waiting address. Closing the
  // window brings it back to the contact page.
  assert.match(page.url(), /book-meeting\/webview/);
  await booking.close();
  await page.waitForURL('**/tmq/contact');
  await page.locator('tmq-support-section').waitFor();
});

test('the help page lists answers and phone numbers', async () => {
  const page = await open('tmq/help');
  const phone = page.locator('app-support-section a');
  assert.equal(await phone.getAttribute('href'), 'tel:85124000');
  assert.equal((await phone.textContent()).trim(), '85 12 40 00');
  // Starts to listen before the click, since a request sent at once would otherwise be missed. It
  // listens on the context because the request may come from another window than `page`.
  const answers = page.context().waitForEvent('request', (request) => request.url().endsWith('/mobilbank/hjaelp'));
  await page.getByRole('button', { name: 'vores hjemmeside' }).click();
  await answers;
});
