import { join } from 'node:path';
import { build } from 'vite';
import { root } from '../../build/packages.mjs';
import { serve } from '../../build/serve.mjs';
import { startBank } from '../../simulators/bank/start.mjs';
import { launchBrowser } from './browser.mjs';

/**
 * Starts the app together with a simulated bank, from its sources. `npm test` sets USE_RELEASE, so that it tests the
 * release that it has just built. With `phone`, every page is a simulated phone.
 */
export async function startAppWithBank({ phone = false } = {}) {
  const bank = await startBank();
  const { server, url } = process.env.USE_RELEASE
    ? await serve({ folders: ['e2e/dist', 'dist'], bank })
    : await serveSources(bank);
  const browser = await launchBrowser();
  return {
    bank,
    url,
    /** Opens a page with its own cookies and storage. */
    async openPage({ isPhone = phone, ...options } = {}) {
      const viewport = isPhone ? { width: 390, height: 844 } : { width: 1280, height: 800 };
      const page = await browser.newPage({ viewport, ...options });
      page.setDefaultTimeout(90_000); // sources are compiled when they are opened for the first time
      // Blocks the messages of the development server, which would reload the page, but not those of the bank.
      await page.routeWebSocket(
        ({ host }) => host === new URL(url).host,
        () => {},
      );
      if (isPhone) await page.addInitScript(await bundlePhone());
      return page;
    },
    async stop() {
      await browser.close();
      await server.close();
      await bank.stop();
    },
  };
}

async function serveSources({ url, publicKey, pinPublicKey }) {
  Object.assign(process.env, {
    ENVIRONMENT: 'simulated',
    BANK_SIMULATOR: JSON.stringify({ url, publicKey, pinPublicKey }),
  });
  return (await import('./sources.mjs')).serveSources('');
}

/**
 * Bundles the simulated phone into one script. It runs when the page has a body, but before the app. It doesn't run in
 * frames, because they show pages of others.
 */
async function bundlePhone() {
  const input = join(root, 'simulators/phone/index.ts');
  const { output } = await build({
    configFile: false,
    logLevel: 'error',
    build: { write: false, rollupOptions: { input, output: { format: 'iife' } } },
  });
  return `if (window === top) document.addEventListener('readystatechange', () => { ${output[0].code} }, { once: true })`;
}
