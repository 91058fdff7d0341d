import { join } from 'node:path';
import { createServer } from 'vite';
import { port } from './options.mjs';
import { root } from './packages.mjs';

/** Serves the app from its sources, or says why it can't and ends. */
export async function startSourceServer() {
  const server = await createServer({
    configFile: 'container/vite.config.mjs',
    // A build meanwhile must not load every page anew.
    server: { port: port ?? 4200, strictPort: true, watch: { ignored: ['**/dist/**'] } },
    // Two servers must not prepare the same libraries in one place.
    ...(port && { cacheDir: join(root, `node_modules/.cache/vite-${port}`) }),
  });
  // A file that changes while the server restarts makes it throw; it should go on.
  process.on('unhandledRejection', (error) => console.error(error));
  await server.listen().catch(({ message }) => {
    console.error(message);
    process.exit(1);
  });
  return server;
}
