/*
 * Drives the finances page in a browser and checks what a customer or an adviser sees there.
 * openFinances seeds the session before the page loads, so each test picks its own user and role,
 * and may start with a modal already open. The tests share one running app but each opens a page
 * of its own. Most steps wait for the text or element that proves the previous one done, since the
 * page updates some time after a click.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Opens the page, with a modal above it if `modal` is given. */
async function openFinances({ modal, user, role } = {}) {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  // The script runs before the page's own scripts, so it has to be registered ahead of goto.
  // Entries without a value are skipped, as setItem would store the text "undefined".
  await page.addInitScript(
    (entries) => entries.forEach(([key, value]) => value && sessionStorage.setItem(key, value)),
    [
      ['dk.tmq.mock', 'true'],
      ['selectedMockUserId', user],
      ['dk.tmq.mock-app-id', role],
    ],
  );
  await page.goto(`${app.url}tmq/my-finances${modal ? `/%2F%28modal:${modal}%29` : ''}`);
  return page;
}
/** Waits for the overview, and returns the total. */
async function totalOf(page) {
  const total = page.locator('my-finances-overview .kit-balance');
  await total.waitFor({ state: 'attached' });
  // Keeps the digits alone, so "1.234.000 kr." gives 1234000. This holds for whole amounts only:
  // decimals would run into the number, and a minus sign would be lost.
  return Number((await total.textContent()).replace(/\D/g, ''));
}

test('finds a car by its number and adds it to the total; an old car must be described by the customer', async () => {
  const page = await openFinances({ modal: 'add-wealth-item' });
  // Read before anything is added, so that the last step can compare with the difference and needs
  // no fixed total.
  const before = await totalOf(page);
  await page.getByText('Køretøj', { exact: true }).click();
  await page.locator('#registration-number-input').fill('zz10000');
  await page.keyboard.press('Enter');
  await page.getByText('Vi kan ikke finde køretøjets værdi').waitFor();
  await page.getByText('Skriv oplysningerne selv', { exact: true }).click();
  // What stands in an input is its value and not text, so getByText would not find it.
  await page.waitForFunction(() => document.querySelector('#description-input')?.value === 'Norvik Fjeld, veteranbil');
  assert.equal(await page.locator('#registration-number-input').inputValue(), 'ZZ10000');

  await page.locator('#back-button').click();
  await page.locator('#search-button').waitFor();
  await page.locator('#registration-number-input').fill('ek41207');
  await page.locator('#search-button').click();
  await page.getByRole('dialog').getByText('356.000').waitFor();
  await page.locator('#add-item-button').click();
  // The sum is passed as an argument because the function runs in the browser, where the test's
  // variables do not exist. A total of 1.000.000 before has to become "1356000".
  await page.waitForFunction(
    (sum) => document.querySelector('my-finances-overview .kit-balance').textContent.replace(/\D/g, '') === `${sum}`,
    before + 356_000,
  );
});

test('tells a customer that he has no agreement', async () => {
  const page = await openFinances({ user: 'My finances - no agreement' });
  await page.getByText('Du har ingen aftale om netbank').waitFor();
});

test('an adviser creates a draft for two customers, offers it, withdraws it and deletes it', async () => {
  const page = await openFinances({ user: 'My finances - shared with the bank', role: 'advisor' });
  const choose = async (type) => {
    await page.locator('#advisor-menu').click();
    await page.locator(`#${type}-menu-item`).click();
  };
  // The badge tells the state of the draft: "edit" while the adviser holds it, "clock" once it is
  // offered.
  const draft = (badge) => page.locator(`my-finances-view-item-button .icon-${badge}`);
  await choose('CREATE_SHARED');
  await page.locator('my-finances-cpr-number-input-form input').fill('3009790001');
  await page.locator('#create-shared-view-button').click();
  await draft('edit').waitFor();

  await choose('MAKE_TO_CUSTOMER_VIEW');
  await page.getByRole('button', { name: 'Fortsæt' }).click();
  await draft('clock').waitFor();
  await choose('CANCEL_DRAFT');
  await page.getByRole('button', { name: 'Fortsæt' }).click();
  await draft('edit').waitFor();

  await choose('DELETE_SELECTED');
  await page.locator('button', { hasText: 'Slet kladden' }).click();
  // count() does not wait, so the draft has to be gone before the buttons are counted.
  await draft('edit').waitFor({ state: 'detached' });
  assert.equal(await page.locator('my-finances-view-item-button').count(), 3);
});

test('remembers the selected chart, and a bar links to its card', async () => {
  const page = await openFinances();
  await page.getByRole('tab', { name: 'Værdi', exact: true }).click();
  await page.locator('my-finances-doughnut').getByRole('button', { name: 'Pension' }).click();
  await page.locator('.hole').getByText('% af').waitFor();

  // Session storage outlives a reload of the same tab. The doughnut has to appear without another
  // press on its tab, which shows that the choice was kept.
  await page.reload();
  await page.locator('#total-values-value-doughnut').waitFor();
  await page.getByRole('tab', { name: 'Overblik' }).click();
  await page.locator('#pension-graph').click();
  await page.locator('.PENSION-card [aria-expanded=true]').first().waitFor();
  await page.waitForFunction(() => document.activeElement?.closest('.PENSION-card'));
});
