import { serve } from '../../serve.mjs';
import { ACCOUNT, openAccounts } from '../open-account.mjs';

export default {
  title: 'Longest task while 10,000 transactions scroll (at most 50)',
  unit: 'ms',
  /** Shows the same account for both columns. */
  async measure(visit) {
    const { page, close } = await visit();
    const { server, url } = await serve({ folders: ['dist'] });
    await openAccounts(page, url);
    await page.getByText(ACCOUNT, { exact: true }).first().click();
    await page.locator('tmq-transaction-vs-row').first().waitFor();
    const longest = await page.evaluate(async () => {
      const list = document.querySelector('cdk-virtual-scroll-viewport');
      const frame = () => new Promise(requestAnimationFrame);
      // Loads all rows first, because creating the mock answers takes longer than showing them.
      for (let still = 0, height = 0; still < 60; still = list.scrollHeight === height ? still + 1 : 0) {
        height = list.scrollHeight;
        list.scrollTop = height;
        await frame();
      }
      await new Promise((done) => setTimeout(done, 500));
      const tasks = [50]; // the browser reports only tasks longer than 50 ms
      new PerformanceObserver((entries) => tasks.push(...entries.getEntries().map(({ duration }) => duration))).observe(
        {
          type: 'longtask',
        },
      );
      const end = list.scrollHeight - list.clientHeight;
      for (let step = 300; step >= 0; step--) {
        list.scrollTop = (end * step) / 300;
        await frame();
      }
      await new Promise((done) => setTimeout(done, 200)); // the browser reports long tasks with a delay
      return Math.max(...tasks);
    });
    await close();
    server.close();
    return longest;
  },
};
