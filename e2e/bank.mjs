import { basename, join } from 'node:path';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findChromium } from '../build/chromium.mjs';
import { root } from '../build/packages.mjs';
import { startBank } from '../simulators/bank/start.mjs';

/** The app from its sources against a bank of its own; with `phone` each page is a simulated phone. */
export async function startAppWithBank({ phone = false } = {}) {
  const bank = await startBank();
  const { url, publicKey, pinPublicKey } = bank;
  Object.assign(process.env, {
    ENVIRONMENT: 'simulated',
    BANK_SIMULATOR: JSON.stringify({ url, publicKey, pinPublicKey }),
  });
  if (phone) process.env.PHONE = '1';
  const server = await createServer({
    configFile: join(root, 'container/vite.config.mjs'),
    // Test files run side by side, and two servers must not prepare the same libraries in one place.
    cacheDir: join(root, `node_modules/.cache/vite-bank/${basename(process.argv[1], '.test.mjs')}-${phone}`),
    server: { port: 0, watch: null },
    logLevel: 'error',
  });
  await server.listen();
  const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
  const [appUrl] = server.resolvedUrls.local;
  // The first visit compiles everything; no test should wait for that.
  const visit = await browser.newPage();
  await visit.goto(appUrl, { waitUntil: 'networkidle', timeout: 240_000 });
  await visit.close();
  return {
    bank,
    url: appUrl,
    /** A customer with cookies and storage of his own. */
    async openPage(options) {
      const viewport = phone ? { width: 390, height: 844 } : { width: 1280, height: 800 };
      const page = await browser.newPage({ viewport, ...options });
      page.setDefaultTimeout(90_000); // pages that nobody has opened yet are compiled as they come
      // Else the server reloads the page when it has news; those of the bank have to arrive.
      await page.routeWebSocket(
        ({ host }) => host === new URL(appUrl).host,
        () => {},
      );
      return page;
    },
    async stop() {
      await browser.close();
      await server.close();
      await bank.stop();
    },
  };
}
