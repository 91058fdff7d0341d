/*
 * Moves one purchase from the groceries category to another and follows the effect through nested
 * spending pages. The test goes down from the overview to a main category and then to a
 * subcategory, noting the sum on each page. After the move it walks back up the same way and
 * expects both category sums to be lower by the price, while the overview keeps its total. The app
 * is started once for the file and stopped after the test.
 */
import { after, before, test } from 'node:test';
import { textOf, øreOf } from '../helpers/amounts.mjs';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * Waits for the heading and for the chart, so that a balance read right afterwards belongs to the
 * page with this name.
 */
async function pageOf(page, kind, name) {
  const shown = page.locator(`tmq-spending-${kind}-page`);
  await shown.getByRole('heading', { name, level: 1, exact: true }).waitFor();
  await shown.locator('kit-chart').waitFor();
  return shown;
}
const sumOf = async (shown) => øreOf(await shown.locator('kit-balance').textContent());

test('the totals of all pages change when a purchase is moved to another category', async () => {
  const page = await app.openPage();
  await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
  await page.goto(`${app.url}tmq/spending/overview`);
  const overview = await pageOf(page, 'main-categories', 'Dit forbrug');
  const thisMonth = await overview.locator('kit-balance').textContent();
  // Uses last month, because it contains purchases on every day of the current month.
  await overview.getByRole('slider').press('ArrowLeft');
  // The balance must differ from the one of this month before it is read. Otherwise the old sum
  // could be taken for that of last month.
  await overview.locator('kit-balance').filter({ hasNotText: thisMonth }).waitFor();
  const spent = await sumOf(overview);

  await overview.getByText('Mad og dagligvarer').click();
  const food = await pageOf(page, 'sub-categories', 'Mad og dagligvarer');
  const spentOnFood = await sumOf(food);
  await food.getByText('Supermarked').click();
  const shop = await pageOf(page, 'category-transactions', 'Supermarked');
  const spentInShops = await sumOf(shop);

  await shop.getByRole('button', { name: 'Flere handlinger' }).click();
  await page.getByText('Vælg flere posteringer').click();
  const purchase = shop.locator('tmq-transaction-list-item').first();
  const price = øreOf(await purchase.locator('.kit-amount').first().textContent());
  await purchase.click();
  await shop.getByRole('button', { name: 'Skift kategori' }).click();
  await page.getByPlaceholder('Søg i kategorier').fill('gave');
  await page.locator('tmq-category-picker-drawer').getByText('Gaver').last().click();

  // Waits until the balance contains the expected sum, as the page may still be updating. With a
  // sum of 5000 and a price of 1200, it waits for the text of 3800.
  const becomes = (shown, sum) =>
    shown
      .locator('kit-balance')
      .filter({ hasText: textOf(sum) })
      .waitFor();
  await becomes(shop, spentInShops - price);
  await shop.getByRole('button', { name: 'Tilbage' }).click();
  await becomes(food, spentOnFood - price);
  await food.getByRole('button', { name: 'Tilbage' }).click();
  // The purchase moved between two categories of the same month, so the overall total is the one
  // noted at the start.
  await becomes(overview, spent);
});
