/*
 * Checks that the budget pages follow what a customer changes. The first two tests read the sums
 * that are shown, make a change, and expect a new sum calculated from them, so they don't depend
 * on most figures in the mock data; the third compares the number of budgets. Sums are whole
 * numbers of øre, with spending negative. The app is started once for all tests.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { textOf, øreOf } from '../helpers/amounts.mjs';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open(path) {
  const page = await app.openPage();
  await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
  await page.goto(`${app.url}tmq/${path}`);
  return page;
}
/**
 * Reads once and doesn't wait for a final sum, so callers first wait for a heading, a chart or a
 * row that shows that the page has loaded. `becomes` keeps looking instead, and suits sums that
 * are still changing.
 */
const sumOf = async (shown) => øreOf(await shown.locator('kit-balance').textContent());
const becomes = (shown, sum) =>
  shown
    .locator('kit-balance')
    .filter({ hasText: textOf(sum) })
    .waitFor();

test('the whole budget changes when the customer sets the amounts of a category', async () => {
  const page = await open('budget-overview');
  await page.getByRole('button', { name: 'Start Budget' }).click();
  await page.getByRole('dialog').getByText('Hverdagen').click();
  const budget = page.locator('tmq-budget-main-categories-page');
  await budget.getByRole('heading', { name: 'Hverdagen' }).waitFor();
  const whole = await sumOf(budget);

  await budget.getByText('Mad og dagligvarer').click();
  const food = page.locator('tmq-budget-categories-page');
  await food.locator('kit-chart').waitFor();
  const wholeFood = await sumOf(food);
  await food.getByText('Supermarked').click();
  const plan = page.locator('tmq-budget-plan-page');
  await plan.locator('kit-chart').waitFor();
  const planned = await sumOf(plan);

  await plan.getByText('Gennemsnit af seneste 12 måneder').click();
  await page.getByRole('dialog').getByText('Dine egne beløb').click();
  await becomes(plan, 0);
  // Repeats the amount every other month, starting with the first one.
  await plan
    .getByRole('button', { name: /: 0,00$/ })
    .first()
    .click();
  const amount = page.getByRole('dialog').filter({ hasText: 'Gentag beløbet' });
  await amount.getByRole('textbox').pressSequentially('995');
  await amount.getByRole('button', { name: '+10' }).click();
  await amount.getByRole('switch').click();
  await amount.getByText('Hver anden måned').click();
  await amount.getByRole('button', { name: 'OK' }).click();
  // Every other month of twelve is six months, and 600,000 øre are 6.000,00, so each gets
  // 1.000,00. This expects '+10' to lift 995 to the next multiple of ten, not to 1.005.
  await becomes(plan, -600_000);

  await plan.getByRole('button', { name: 'Tilbage' }).click();
  // Takes the old plan out and puts the new one in. If food was −900,000 and the plan −500,000,
  // the result is −900,000 + 500,000 − 600,000 = −1,000,000.
  await becomes(food, wholeFood - planned - 600_000);
  await food.getByRole('button', { name: 'Tilbage' }).click();
  await becomes(budget, whole - planned - 600_000);
});

test('the actual amounts change when a purchase is moved to another category', async () => {
  const page = await open('budget/12/3/301/transactions');
  const shop = page.locator('tmq-budget-category-transactions-page');
  const purchase = shop.locator('tmq-transaction-list-item').nth(3);
  await purchase.waitFor();
  const spent = await sumOf(shop);
  // Read before the move: `purchase` means whichever row is fourth at the time, and so another one
  // once this purchase has gone.
  const price = øreOf(await purchase.locator('.kit-amount').first().textContent());

  await shop.getByRole('button', { name: 'Flere handlinger' }).click();
  await page.getByText('Vælg flere posteringer').click();
  await purchase.click();
  await shop.getByRole('button', { name: 'Skift kategori' }).click();
  await page.getByPlaceholder('Søg i kategorier').fill('gave');
  await page.locator('tmq-category-picker-drawer').getByText('Gaver').last().click();
  // The price is negative, so subtracting it brings the sum nearer to zero: −100,000 − (−20,000) =
  // −80,000.
  await becomes(shop, spent - price);
});

test('creates a budget from an account, and deletes it', async () => {
  const page = await open('budget-overview');
  const start = page.getByRole('button', { name: 'Start Budget' });
  await start.click();
  const list = page.getByRole('dialog').filter({ hasText: 'Vælg budget' });
  await list.getByText('Hverdagen').waitFor();
  const count = await list.locator('kit-item').count();
  await list.getByRole('button', { name: 'Opret Budget' }).click();
  const picker = page.getByRole('dialog').filter({ hasText: 'Vælg konti' });
  await picker.getByRole('checkbox').first().click();
  await picker.getByRole('button', { name: 'Gem' }).click();
  // Positions count from zero, so with two budgets before, `nth(2)` is the third row: the new
  // budget is expected at the end.
  const created = list.locator('kit-item').nth(count);
  await created.click();

  const budget = page.locator('tmq-budget-main-categories-page');
  await budget.getByRole('button', { name: 'Flere handlinger' }).click();
  await page.getByText('Slet budget').first().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet' }).click();
  await start.click();
  // `count` doesn't wait, so the list must have its rows first.
  await list.getByText('Hverdagen').waitFor();
  assert.equal(await list.locator('kit-item').count(), count);
});
