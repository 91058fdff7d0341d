/*
 * Walks through the insurance page of a payment card in one long test on a narrow screen: a link
 * inside the partner's text, a document, large text and the way to all insurances. The steps share
 * one page, so each drawer has to be closed before the next step.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test('shows the insurance of a payment card as its partner describes it', async () => {
  const page = await app.openPage({ viewport: { width: 320, height: 700 } });
  // Runs before the app's scripts. It turns on the mock data and replaces `window.open`, so that
  // addresses are recorded instead of opened.
  await page.addInitScript(() => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    window.opened = [];
    window.open = (address) => void window.opened.push(address);
  });
  await page.goto(`${app.url}tmq/bancassurance/overview/mastercard/1`);
  await page.getByRole('heading', { name: 'Rejseforsikring' }).waitFor();

  // The link is inside the partner's text, in a group that is closed at first.
  await page.getByRole('button', { name: 'Hvad gør jeg, hvis jeg bliver syg på rejsen?' }).click();
  await page.getByRole('link', { name: 'alarmcentralen' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '70 10 50 50' }).waitFor();
  await page.keyboard.press('Escape');
  // Waits until the drawer is gone, because it could otherwise cover the text that is clicked
  // next.
  await page.locator('ban-emergency-help-drawer').waitFor({ state: 'detached' });

  await page.getByText('Forsikringskort', { exact: true }).click();
  await page.waitForFunction(() => window.opened.length === 1);
  assert.deepEqual(await page.evaluate(() => window.opened), ['https://rejseforsikring.example/kort.pdf']);

  await page.addStyleTag({ content: 'html { font-size: 200% !important; }' });
  // Collects the markup of elements that end beyond the right edge of the 320 pixels, so a failure
  // shows which ones they are.
  const tooWide = await page
    .locator('ban-insurance-policy-details .kit-stack *')
    .evaluateAll((all) =>
      all.filter((one) => one.getBoundingClientRect().right > innerWidth).map((one) => one.outerHTML),
    );
  assert.deepEqual(tooWide, []);

  await page.getByRole('button', { name: 'Flere muligheder' }).click();
  await page.getByText('Se alle dine forsikringer').click();
  await page.waitForURL(/\/bancassurance\/overview$/);
});
