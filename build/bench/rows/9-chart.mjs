import { serve } from '../../serve.mjs';

export default {
  title: 'Longest task while years of prices are drawn and moved, 4 times slower (at most 50)',
  unit: 'ms',
  /** Shows the same chart for both columns. */
  async measure(visit) {
    const { page, session, close } = await visit();
    const { server, url } = await serve({ folders: ['dist'] });
    await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
    await page.goto(`${url}tmq/investment/core/securities/security/klintholm`);
    const chart = page.locator('cx3-chart canvas');
    await chart.waitFor();
    await page.waitForTimeout(2000); // the work that the page does at its start must not be measured here
    const all = page.getByRole('tab', { name: 'Alt' });
    await all.scrollIntoViewIfNeeded();
    // Finds both positions before measuring: finding an element by its role takes longer than drawing the chart.
    const [tab, { x, y, width }] = [await all.boundingBox(), await chart.boundingBox()];
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
    await page.evaluate(() => {
      window.tasks = [50]; // the browser reports only tasks longer than 50 ms
      const observer = new PerformanceObserver((entries) =>
        window.tasks.push(...entries.getEntries().map(({ duration }) => duration)),
      );
      observer.observe({ type: 'longtask' });
    });
    await page.mouse.click(tab.x + tab.width / 2, tab.y + tab.height / 2);
    await page.waitForTimeout(2000);
    for (let step = 10; step < 80; step++) await page.mouse.move(x + (width * step) / 100, y + 100);
    await page.waitForTimeout(500); // the browser reports long tasks with a delay
    const longest = await page.evaluate(() => Math.max(...window.tasks));
    await close();
    server.close();
    return longest;
  },
};
