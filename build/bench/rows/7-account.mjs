/*
 * Opens the start page with mock data, clicks the account and returns the time until a transaction
 * row is visible. The clock starts and stops inside the page, so the traffic between the test
 * driver and the browser isn't counted.
 */
import { serve } from '../../serve.mjs';
import { ACCOUNT, openAccounts } from '../open-account.mjs';

export default {
  title: 'From the press on an account to its painted transactions',
  unit: 'ms',
  /** Opens the same account for both columns. */
  async measure(visit) {
    const { page, close } = await visit();
    const { server, url } = await serve({ folders: ['dist'] });
    await openAccounts(page, url);
    const time = await page.evaluate(async (name) => {
      const account = [...document.querySelectorAll('tmq-account-list-card kit-item')].find((item) =>
        item.textContent.includes(name),
      );
      const start = performance.now();
      account.click();
      // A row may exist while its page is still hidden, so its visibility is checked too, once per
      // frame.
      while (!document.querySelector('tmq-transaction-vs-row')?.checkVisibility({ visibilityProperty: true }))
        await new Promise(requestAnimationFrame);
      return performance.now() - start;
    }, ACCOUNT);
    await close();
    server.close();
    return time;
  },
};
