import { serve } from '../../serve.mjs';

export default {
  title: 'Longest task while 5,000 rows scroll (at most 50)',
  unit: 'ms',
  /** Both columns show the page `long-list`: there is no scrolling without the app's own strategy. */
  async measure(visit) {
    const { page, close } = await visit();
    const { server, url } = await serve({ folders: ['build/bench/dist/long-list'] });
    await page.goto(url);
    await page.locator('kit-item').first().waitFor();
    await page.waitForTimeout(500);
    const longest = await page.evaluate(async () => {
      const tasks = [50]; // the browser tells only of longer ones
      new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
        type: 'longtask',
      });
      const list = document.querySelector('cdk-virtual-scroll-viewport');
      const end = list.scrollHeight - list.clientHeight;
      for (let frame = 0; frame <= 300; frame++) {
        list.scrollTop = (end * frame) / 300;
        await new Promise(requestAnimationFrame);
      }
      await new Promise((done) => setTimeout(done, 200)); // the browser is late in telling of them
      return Math.max(...tasks);
    });
    await close();
    server.close();
    return longest;
  },
};
