import { serve } from '../../serve.mjs';
import { openMenu, visitAll } from '../visit-menu.mjs';

export default {
  title: 'Memory that a second visit to every page of the menu adds',
  unit: 'MB',
  rounds: 1,
  /**
   * Opens the same pages for both columns. About 1 MB comes from the browser itself, which compiles frequently used
   * code.
   */
  async measure(visit) {
    const { page, session, close } = await visit();
    const { server, url } = await serve({ folders: ['dist'] });
    const addresses = await openMenu(page, url);
    const used = [];
    for (let round = 0; round < 2; round++) {
      await visitAll(page, addresses);
      await page.waitForTimeout(1000);
      await session.send('HeapProfiler.collectGarbage');
      used.push((await session.send('Runtime.getHeapUsage')).usedSize);
    }
    await close();
    server.close();
    return (used[1] - used[0]) / 1e6;
  },
};
