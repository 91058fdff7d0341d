/*
 * Checks what customers see of their investments on the start page and in the overview, depending
 * on the feature toggle and the mock user. `open` writes both to the browser's storage before the
 * app starts, and each test closes its page at the end. The tests read figures from the page and
 * compare them with each other or with a pattern, so they don't rely on fixed amounts.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Without `newReturns`, the overview groups investments by classification. */
async function open(address, { newReturns = false, user = '', width = 1280 } = {}) {
  const page = await app.openPage({ viewport: { width, height: 844 } });
  // The function is sent to the browser as text and can't see the variables around it, so its
  // values are passed as an argument.
  await page.addInitScript(
    ([newReturns, user]) => {
      localStorage['dk.tmq.feature-toggles'] = JSON.stringify({ 'cx3.new-returns.RELEASE.v2': newReturns });
      sessionStorage['dk.tmq.mock'] = 'true';
      // Without a user, the key stays unset.
      if (user) sessionStorage['selectedMockUserId'] = user;
    },
    [newReturns, user],
  );
  await page.goto(app.url + address);
  return page;
}

test('the start page shows the total of the investments, and links to them', async () => {
  const page = await open('tmq/for-you', { newReturns: true });
  const card = page.locator('tmq-insight-overview-card');
  await card.getByText('Afkast siden').waitFor();
  // The figure must begin with a digit, so a dash in place of a number fails, and so does a
  // negative total.
  assert.match(await card.locator('.figure').textContent(), /^\d/);
  await card.locator('.figure').click();
  await page.getByRole('heading', { name: 'Investering', exact: true }).waitFor();
  await page.close();
});

test('shows investments by classification, and the customer chooses what is shown', async () => {
  const page = await open('tmq/investment/core');
  const overview = page.locator('cx3-overview');
  const accounts = overview.locator('cx3-custody-accounts-section-table tbody tr');
  const total = overview.locator('kit-balance');
  await overview.getByRole('button', { name: 'Aktiesparekonto' }).waitFor();
  // Read once an account button is visible, and kept for comparison with the total of the pension
  // tab.
  const all = await total.textContent();
  await overview.getByRole('tab', { name: 'Pension' }).click();
  // The disappearance of this account shows that the tab has changed. Only then is it meaningful
  // to count the rows and read the total, because neither `count()` nor `textContent()` waits for
  // new values.
  await overview.getByRole('button', { name: 'Aktiesparekonto' }).waitFor({ state: 'detached' });
  await accounts.first().waitFor();
  assert.equal(await accounts.count(), 1);
  assert.notEqual(await total.textContent(), all);

  await overview.getByRole('button', { name: 'Tilpas overblikket' }).click();
  const settings = page.getByRole('dialog');
  await settings.locator('ion-toggle').nth(1).click(); // the switch for securities
  await settings.getByRole('button', { name: 'Luk' }).click();
  await settings.waitFor({ state: 'detached' });
  await overview.locator('cx3-security-table-with-holding').waitFor({ state: 'detached' });
  await accounts.first().waitFor();
  // Still one account: hiding the securities has not reset the choice of the pension tab.
  assert.equal(await accounts.count(), 1);
  await page.close();
});

test('explains how to start to customers without investments, and shows them no card on the start page', async () => {
  const page = await open('tmq/investment/core', { user: 'No investments', width: 390 });
  await page.getByRole('button', { name: 'Kontakt din rådgiver' }).click();
  await page.getByRole('dialog').waitFor();
  // The init script runs again on this navigation, so the start page gets the same user.
  await page.goto(`${app.url}tmq/for-you`);
  await page.getByRole('heading', { name: 'Konti' }).waitFor();
  assert.equal(await page.locator('tmq-my-investment-overview-card').count(), 0);
  await page.close();
});
