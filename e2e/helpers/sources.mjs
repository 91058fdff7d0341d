import { basename } from 'node:path';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findChromium } from '../../build/chromium.mjs';
import { root } from '../../build/packages.mjs';

/**
 * Serves the app and the kit from their sources. The first visit compiles them, so this function opens the page at
 * `path` once.
 */
export async function serveSources(path) {
  const server = await createServer({
    configFile: `${root}/container/vite.config.mjs`,
    // Each test file needs its own cache, because two servers must not write to the same one at the same time.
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
