import { serve } from '../../serve.mjs';
import { openMenu, visitAll } from '../visit-menu.mjs';

let slowest = '';

export default {
  title: 'Slowest page of the menu, opened again (at most 200)',
  unit: 'ms',
  rounds: 1,
  tell: () => slowest,
  /** Both columns open the same pages. */
  async measure(visit) {
    const { page, close } = await visit();
    const { server, url } = await serve({ folders: ['dist'] });
    const addresses = await openMenu(page, url);
    await visitAll(page, addresses);
    const again = [await visitAll(page, addresses), await visitAll(page, addresses)];
    // The better of two: a busy moment of the machine is not the page's time.
    const times = addresses.map((address) => [address, Math.min(...again.map((found) => found.get(address)))]);
    const [[address, time]] = times.sort(([, one], [, other]) => other - one);
    slowest = address;
    await close();
    server.close();
    return time;
  },
};
