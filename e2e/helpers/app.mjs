import { serve } from '../../build/serve.mjs';
import { launchBrowser } from './browser.mjs';

/**
 * Starts a browser for the app at `url`, for example the development server, or for the release if there is no address.
 * `testPages` adds the pages below "/e2e", which show the feature applications of this folder. The development server
 * always has them.
 */
export async function startApp({ url = process.env.APP_URL, testPages = false } = {}) {
  let server;
  if (!url) ({ server, url } = await serve({ folders: testPages ? ['e2e/dist', 'dist'] : ['dist'] }));
  const browser = await launchBrowser();

  /** Opens a page with its own cookies and storage. */
  async function openPage(options) {
    const page = await browser.newPage(options);
    page.setDefaultTimeout(60_000); // the tests may run on a slow machine
    // otherwise the development server reloads the page whenever a file is saved
    await page.routeWebSocket(/127\.0\.0\.1/, () => {});
    return page;
  }

  /**
   * Opens a page in mock mode, as wide as a phone. `user` is the name of a mock user, and `bank` the number of another
   * bank.
   */
  async function openMockPage(path, user = '', bank = '') {
    const page = await openPage({ viewport: { width: 390, height: 844 } });
    await page.addInitScript(
      ([user, bank]) => {
        sessionStorage.setItem('dk.tmq.mock', 'true');
        sessionStorage.setItem('dk.tmq.bank-number', bank);
        if (user) sessionStorage.setItem('selectedMockUserId', user);
      },
      [user, bank],
    );
    await page.goto(url + path);
    return page;
  }

  return {
    url,
    openPage,
    openMockPage,
    async stop() {
      await browser.close();
      server?.close();
    },
  };
}
