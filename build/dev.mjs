import { join } from 'node:path';
import { installLibraries } from './install.mjs';
import { port } from './options.mjs';

installLibraries();
process.env.ENVIRONMENT ??= 'staging';
const { createServer } = await import('vite');
const { root } = await import('./packages.mjs');
const server = await createServer({
  configFile: 'container/vite.config.mjs',
  server: { port: port ?? 4200, strictPort: true },
  // Two servers must not prepare the same libraries in one place.
  ...(port && { cacheDir: join(root, `node_modules/.cache/vite-${port}`) }),
});
// A file that changes while the server restarts must not end it.
process.on('unhandledRejection', (error) => console.error(error));
await server.listen().catch(({ message }) => {
  console.error(message);
  process.exit(1);
});
server.printUrls();
server.bindCLIShortcuts();
