import { build } from '../../build.mjs';
import { serve } from '../../serve.mjs';

if (!(await build(['tests']))) throw new Error('The row "feature" needs the release for the browser tests');

export default {
  title: "From the press on a feature's entry to its first paint",
  unit: 'ms',
  /** Opens the same application for both columns: it can't run without the container. */
  async measure(visit) {
    const { server, url } = await serve({ folders: ['e2e/dist'] });
    const { page, close } = await visit();
    await page.goto(`${url}e2e`);
    await page.locator('#to-planner').waitFor();
    await page.waitForTimeout(500); // the work that the app does at its start must not be measured here
    const time = await page.evaluate(async () => {
      const feature = () => document.querySelector('e2e-mf-planner')?.closest('ion-router-outlet > *');
      const start = performance.now();
      document.querySelector('#to-planner').click();
      while (!feature()?.innerText.trim() || feature().classList.contains('ion-page-invisible'))
        await new Promise(requestAnimationFrame);
      return performance.now() - start;
    });
    await close();
    server.close();
    return time;
  },
};
