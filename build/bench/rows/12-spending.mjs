import { serve } from '../../serve.mjs';
import { ACCOUNT, answerAtOnce } from '../open-account.mjs';

export default {
  title: 'Longest task in spending, 10,000 transactions (at most 50)',
  unit: 'ms',
  rounds: 1,
  /** Shows the same months for both columns, and one category for a year. */
  async measure(visit) {
    const { page, close } = await visit();
    const { server, url } = await serve({ folders: ['dist'] });
    await answerAtOnce(page);
    await page.goto(`${url}tmq/spending`);
    const front = page.locator('tmq-spending-frontpage');
    await front.getByRole('button', { name: '2 konti' }).click();
    for (const name of ['Lønkonto', 'Madkonto', ACCOUNT])
      await page.getByRole('dialog').getByRole('checkbox', { name }).first().click();
    await page.getByRole('button', { name: 'Gem' }).click();
    await front.getByRole('button', { name: '1 konto' }).waitFor();
    await page.waitForTimeout(1500); // creating the mock transactions must not be measured

    await watchTasks(page);
    await front.getByRole('button', { name: 'Se alle måneder' }).click();
    const category = page.locator('tmq-spending-feed tmq-spending-category-item').first();
    await category.waitFor();
    await scroll(page, 'tmq-spending-feed');
    const months = await longestTask(page);

    await category.click();
    await page.getByRole('button', { name: 'Vis år for år' }).click();
    await page.locator('tmq-spending-feed-transactions-page tmq-transaction-list-item').first().waitFor();
    // loads everything first, because creating the mock transactions must not be measured
    await scroll(page, 'tmq-spending-feed-transactions-page');
    await watchTasks(page);
    await scroll(page, 'tmq-spending-feed-transactions-page');
    const transactions = await longestTask(page);
    await close();
    server.close();
    return Math.max(months, transactions);
  },
};

const watchTasks = (page) =>
  page.evaluate(async () => {
    // the browser reports long tasks with a delay: waits for the earlier ones
    await new Promise((done) => setTimeout(done, 500));
    window.tasks = [50]; // the browser reports only tasks longer than 50 ms
    window.observer?.disconnect();
    window.observer = new PerformanceObserver((entries) =>
      window.tasks.push(...entries.getEntries().map(({ duration }) => duration)),
    );
    window.observer.observe({ type: 'longtask' });
  });

async function longestTask(page) {
  await page.waitForTimeout(200); // the browser reports long tasks with a delay
  return page.evaluate(() => Math.max(...window.tasks));
}

/** Scrolls to the end, until no more rows are loaded, and back to the top. */
const scroll = (page, selector) =>
  page.evaluate(async (selector) => {
    const list = await document.querySelector(`${selector} ion-content`).getScrollElement();
    const frame = () => new Promise(requestAnimationFrame);
    for (let still = 0, height = 0; still < 60; still = list.scrollHeight === height ? still + 1 : 0) {
      height = list.scrollHeight;
      list.scrollTop = height;
      await frame();
    }
    for (let step = 100; step >= 0; step--) {
      list.scrollTop = (list.scrollHeight * step) / 100;
      await frame();
    }
  }, selector);
