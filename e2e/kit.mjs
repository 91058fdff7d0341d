import { startApp } from './app.mjs';

/**
 * The kit's sources, which no release build serves: from the fast loop at APP_URL, from the one that `npm test` runs
 * for all files, else from one of its own.
 */
export async function startKit() {
  if (process.env.SOURCES_URL) process.env.APP_URL = process.env.SOURCES_URL;
  if (process.env.APP_URL) return startApp();
  const { createServer } = await import('vite');
  const server = await createServer({
    configFile: 'container/vite.config.mjs',
    server: { port: 0 },
    logLevel: 'error',
  });
  await server.listen();
  [process.env.APP_URL] = server.resolvedUrls.local;
  const app = await startApp();
  return { ...app, stop: () => Promise.all([app.stop(), server.close()]) };
}
