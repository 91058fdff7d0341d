import { serve } from '../../serve.mjs';
import { openMenu, visitAll } from '../visit-menu.mjs';

let slowest = '';

export default {
  title: 'Slowest page of the menu, opened again (at most 200)',
  unit: 'ms',
  rounds: 1,
  tell: () => slowest,
  /** Opens the same pages for both columns. */
  async measure(visit) {
    const { page, close } = await visit();
    const { server, url } = await serve({ folders: ['dist'] });
    const addresses = await openMenu(page, url);
    await visitAll(page, addresses);
    const again = [await visitAll(page, addresses), await visitAll(page, addresses)];
    // Takes the shorter time of two visits, because the machine may have been busy during one of them.
    const times = addresses.map((address) => [address, Math.min(...again.map((found) => found.get(address)))]);
    const [[address, time]] = times.sort(([, one], [, other]) => other - one);
    slowest = address;
    await close();
    server.close();
    return time;
  },
};
