/*
 * Starts a Vite development server for a folder of test pages, using the container's configuration
 * without some of its plugins.
 */
import { join } from 'node:path';
import { createServer, mergeConfig } from 'vite';
import config from '../../container/vite.config.mjs';
import { root } from '../../build/packages.mjs';

/** Serves the pages of this folder from the kit's sources, whatever the app holds of it. */
export async function servePages(port = 0) {
  const folder = import.meta.dirname;
  // `plugins` is set outside `mergeConfig`, which joins arrays and would bring the removed plugins
  // back.
  const server = await createServer({
    ...mergeConfig(config, {
      root: folder,
      cacheDir: join(root, 'node_modules/.cache/vite-kit-frame'),
      logLevel: 'warn',
      server: { port, strictPort: port !== 0, watch: null },
    }),
    configFile: false,
    optimizeDeps: { entries: ['main.ts'] },
    plugins: config.plugins.filter((plugin) => !['scripts', 'feature-applications', 'templates'].includes(plugin.name)),
  });
  // `resolvedUrls` is filled only once the server listens.
  await server.listen();
  return { url: server.resolvedUrls.local[0], close: () => server.close() };
}
