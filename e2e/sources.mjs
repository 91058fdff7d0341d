import { basename } from 'node:path';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findChromium } from '../build/chromium.mjs';
import { root } from '../build/packages.mjs';

/** The app and the kit from their sources. The first visit compiles them: the page at `path` has been opened here. */
export async function serveSources(path) {
  const server = await createServer({
    configFile: `${root}/container/vite.config.mjs`,
    // Test files run side by side, also beside the fast loop, and two servers must not prepare the same libraries in one place.
    cacheDir: `${root}/node_modules/.cache/vite-${basename(process.argv[1], '.mjs')}`,
    server: { port: 0, watch: null },
    logLevel: 'error',
  });
  await server.listen();
  const [url] = server.resolvedUrls.local;
  const browser = await chromium.launch({ executablePath: findChromium(), args: ['--no-sandbox'] });
  const page = await browser.newPage();
  await page.goto(url + path, { waitUntil: 'networkidle', timeout: 240_000 });
  await browser.close();
  return { server, url };
}
