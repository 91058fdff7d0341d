import { resolve } from 'node:path';
import { startApp } from './app.mjs';

const root = resolve(import.meta.dirname, '..');

/** The kit's sources, which no release build serves: from the fast loop at APP_URL, else from one of its own. */
export async function startKit() {
  // `npm test` serves them once for all files, and warms them up: this line keeps its tests from running out of time.
  if (process.env.SOURCES_URL) process.env.APP_URL = process.env.SOURCES_URL;
  if (process.env.APP_URL) return startApp();
  const { createServer } = await import('vite');
  const server = await createServer({
    configFile: resolve(root, 'container/vite.config.mjs'),
    cacheDir: resolve(root, 'node_modules/.cache/vite-kit'), // the fast loop may be running beside it
    server: { port: 0 },
    logLevel: 'error',
  });
  await server.listen();
  [process.env.APP_URL] = server.resolvedUrls.local;
  const app = await startApp();
  return { ...app, stop: () => Promise.all([app.stop(), server.close()]) };
}
