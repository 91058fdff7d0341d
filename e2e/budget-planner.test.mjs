/*
 * Takes customers through the budget planner: the introduction and a first budget, deleting a
 * budget, and reading the bookings of a category down to the oldest. `openPlanner` starts each
 * test on a page of its own in mock mode, as a chosen mock user if one is given, and `rowOf` finds
 * a budget in the list by its name.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from './app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openPlanner({ user, path = '', width = 390 } = {}) {
  const page = await app.openPage({ viewport: { width, height: 844 } });
  page.setDefaultTimeout(60_000);
  // `user` may be missing, and `setItem` would store that as the text `undefined`; `value &&`
  // leaves the entry out.
  await page.addInitScript(
    (entries) => entries.forEach(([key, value]) => value && sessionStorage.setItem(key, value)),
    [
      ['dk.tmq.mock', 'true'],
      ['selectedMockUserId', user],
    ],
  );
  // The inner path is encoded into one segment: `/categorygroups/1` becomes
  // `%2Fcategorygroups%2F1`, and its `?` doesn't start the query of the outer address.
  await page.goto(`${app.url}tmq/budget-planner${path && `/${encodeURIComponent(path)}`}`);
  return page;
}
const rowOf = (page, name) => page.locator('app-budget-list kit-item', { hasText: name });

test('a new customer is introduced once, and makes a budget from a part of an account', async () => {
  const page = await openPlanner({ user: 'Budget - new customer', width: 1280 });
  // A locator is looked up anew at each use, so this one serves the introduction and the form
  // alike.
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
  await page.locator('cx5-mf-budget').getByText('Sommerferien').first().waitFor();

  await page.getByRole('link', { name: 'Budgetplan' }).click();
  await rowOf(page, 'Sommerferien').getByText('Ferie', { exact: true }).waitFor();
  // Back in the list, the introduction must not open a second time.
  assert.equal(await page.getByRole('dialog').count(), 0);
});

test('a budget is deleted after a question', async () => {
  const page = await openPlanner();
  await rowOf(page, 'Hverdagen').getByRole('button', { name: 'Slet' }).click();
  // The row and the question both have a button `Slet`, so the search is limited to the question.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet' }).click();
  await rowOf(page, 'Hverdagen').waitFor({ state: 'detached' });
  await rowOf(page, 'Mad og hus').waitFor();
});

test('what was booked in a category is read to its end, and opens in the app', async () => {
  const page = await openPlanner({ path: '/categorygroups/1/transactions?categoryIds=466,467' });
  const list = page.locator('app-transactions cdk-virtual-scroll-viewport');
  await list.getByText('Seneste 12 måneder').waitFor();
  const end = list.getByText('Ikke flere kontobevægelser');
  // The list keeps only the rows near the visible part in the document, so its end can't be found
  // without scrolling there.
  while (!(await end.isVisible())) {
    await list.evaluate((viewport) => viewport.scrollBy(0, viewport.clientHeight));
    // Gives the list a frame to draw before the end is looked for again.
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  const row = list.locator('app-transaction-item').last();
  // Read before the click, because the list may be gone once the details are open.
  const name = await row.locator('h3').textContent();
  await row.click();
  await page.waitForURL(/micro\/transactions\/.+\/details\//);
  await page.getByText(name).first().waitFor();
});
