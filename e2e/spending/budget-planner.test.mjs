/*
 * Walks through the budget planner in a browser, with the app in its mock mode, which is switched
 * on through the session storage. `openPlanner` brings each test to the list of budgets or
 * straight to an inner page. From there, the tests act like a customer and wait for texts and sums
 * to appear, because results may show some time after a click. The app is started once for all
 * tests.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openPlanner({ user, path = '', width = 390 } = {}) {
  const page = await app.openPage({ viewport: { width, height: 844 } });
  // Runs before the app's own scripts, so the values are in place when it first reads them.
  // Without `user`, the second entry is skipped and the app is left to choose its mock customer.
  await page.addInitScript(
    (entries) => entries.forEach(([key, value]) => value && sessionStorage.setItem(key, value)),
    [
      ['dk.tmq.mock', 'true'],
      ['selectedMockUserId', user],
    ],
  );
  // The inner path becomes one encoded segment: '/categorygroups/1' turns into
  // '%2Fcategorygroups%2F1'. Its question mark is encoded too, so it doesn't start the query of
  // the outer address.
  await page.goto(`${app.url}tmq/budget-planner${path && `/${encodeURIComponent(path)}`}`);
  return page;
}
const rowOf = (page, name) => page.locator('app-budget-list kit-item', { hasText: name });

test('a new customer sees the introduction once, and creates a budget from a part of an account', async () => {
  const page = await openPlanner({ user: 'Budget - new customer', width: 1280 });
  const next = page.getByRole('button', { name: 'Næste' });
  await page.getByText('Budgetberegning med få klik').waitFor();
  await next.click();
  await page.getByText('Det hele sker automatisk').waitFor();
  await next.click();
  await page.getByText('Virker også uden automatik').waitFor();
  await page.locator('.kit-footer').getByRole('button', { name: 'Luk' }).click();

  await page.getByRole('button', { name: 'Opret budgetberegning' }).click();
  await page.getByLabel('Navn', { exact: true }).fill('Sommerferien');
  await next.click();
  await page.getByText('Ferie', { exact: true }).click();
  await page.getByRole('button', { name: 'Beregn', exact: true }).click();
  // The list behind this page may show the new budget earlier.
  await page.locator('cx5-mf-budget').getByText('Sommerferien').filter({ visible: true }).first().waitFor();

  await page.getByRole('link', { name: 'Budgetberegner' }).click();
  await rowOf(page, 'Sommerferien').getByText('Ferie', { exact: true }).waitFor();
  assert.equal(await page.getByRole('dialog').count(), 0);
});

test('the totals change when the customer edits categories, periods and amounts', async () => {
  const page = await openPlanner();
  await rowOf(page, 'Hverdagen').click();
  const [groups, categories, rule] = ['category-group', 'categories', 'rule-details'].map((name) =>
    page.locator(`app-${name}`),
  );
  const food = groups.locator('app-category-item', { hasText: 'Mad og dagligvarer' });
  const total = groups.locator('kit-balance');
  // Hides the imported `before` within this test. The total is kept as text, since the check below
  // only has to see that it changed.
  const before = await total.textContent();

  await groups.getByRole('button', { name: 'Rediger', exact: true }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Mad og dagligvarer' }).click();
  await dialog.getByText('Bager og kiosk').click();
  await dialog.getByText('26 af 27 valgt').waitFor();
  await dialog.getByRole('button', { name: 'Gem' }).click();
  await total.filter({ hasNotText: before }).waitFor();

  await food.click();
  await categories.getByText('Supermarked').click();
  await rule.getByText('Periode', { exact: true }).click();
  await dialog.getByText('3 mdr. tilbage', { exact: true }).click();
  await rule.getByText('3 mdr. tilbage', { exact: true }).waitFor();

  await rule.getByText('Opdater beløb automatisk').click();
  await rule.locator('input[type=button]').first().click();
  await dialog.getByText('Gentag').click();
  await dialog.locator('app-select-amount').click();
  // Clears the old amount, whose length the test doesn't know; extra presses do no harm in an
  // empty field.
  for (let digits = 0; digits < 12; digits++) await page.keyboard.press('Backspace');
  await page.keyboard.type('250,50');
  await dialog.getByRole('button', { name: 'OK' }).click();
  // Twelve months at 250,50 make 3.006,00. The same sum must then appear on both pages further up,
  // first for the category and then for its group.
  await rule.locator('kit-balance', { hasText: '−3.006,00' }).waitFor();

  await page.goBack();
  await categories.locator('app-category-item', { hasText: '−3.006,00' }).waitFor();
  await page.goBack();
  await food.filter({ hasText: '−3.006,00' }).waitFor();
});

test('deletes a budget after a confirmation', async () => {
  const page = await openPlanner();
  await rowOf(page, 'Hverdagen').getByRole('button', { name: 'Slet' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet' }).click();
  await rowOf(page, 'Hverdagen').waitFor({ state: 'detached' });
  await rowOf(page, 'Mad og hus').waitFor();
});

test('lists all transactions of a category, and opens one in the app', async () => {
  const page = await openPlanner({ path: '/categorygroups/1/transactions?categoryIds=466,467' });
  const list = page.locator('app-transactions cdk-virtual-scroll-viewport');
  await list.getByText('Seneste 12 måneder').waitFor();
  const end = list.getByText('Ikke flere kontobevægelser');
  // A virtual scroll viewport keeps only the rows near its visible part in the document, so the
  // end can't be found without scrolling. Each round moves by one visible height and then waits a
  // frame for new rows.
  while (!(await end.isVisible())) {
    await list.evaluate((viewport) => viewport.scrollBy(0, viewport.clientHeight));
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  const row = list.locator('app-transaction-item').last();
  // Read before the click, because the click leaves the list.
  const name = await row.locator('h3').textContent();
  await row.click();
  await page.waitForURL(/micro\/transactions\/.+\/details\//);
  await page.getByText(name).first().waitFor();
});
