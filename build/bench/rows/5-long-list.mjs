import { serve } from '../../serve.mjs';

export default {
  title: 'Longest task while 5,000 rows scroll (at most 50)',
  unit: 'ms',
  /**
   * Shows the page `long-list` for both columns: without the app's own code for scrolling there is nothing to compare.
   */
  async measure(visit) {
    const { page, close } = await visit();
    const { server, url } = await serve({ folders: ['build/bench/dist/long-list'] });
    await page.goto(url);
    await page.locator('kit-item').first().waitFor();
    await page.waitForTimeout(500);
    const longest = await page.evaluate(async () => {
      const tasks = [50]; // the browser reports only tasks longer than 50 ms
      new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
        type: 'longtask',
      });
      const list = document.querySelector('cdk-virtual-scroll-viewport');
      const end = list.scrollHeight - list.clientHeight;
      for (let frame = 0; frame <= 300; frame++) {
        list.scrollTop = (end * frame) / 300;
        await new Promise(requestAnimationFrame);
      }
      await new Promise((done) => setTimeout(done, 200)); // the browser reports long tasks with a delay
      return Math.max(...tasks);
    });
    await close();
    server.close();
    return longest;
  },
};
