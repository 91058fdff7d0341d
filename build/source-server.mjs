import { join } from 'node:path';
import { createServer } from 'vite';
import { port } from './options.mjs';
import { root } from './packages.mjs';

/** Serves the app from its sources. If it can't start, it prints the reason and exits. */
export async function startSourceServer() {
  const server = await createServer({
    configFile: 'container/vite.config.mjs',
    // Ignores `dist/`, so that a build doesn't reload every open page.
    server: { port: port ?? 4200, strictPort: true, watch: { ignored: ['**/dist/**'] } },
    // Gives a server with its own port its own cache: two servers must not write to the same one.
    ...(port && { cacheDir: join(root, `node_modules/.cache/vite-${port}`) }),
  });
  // Vite throws if a file changes while the server restarts. Logs the error and goes on.
  process.on('unhandledRejection', (error) => console.error(error));
  await server.listen().catch(({ message }) => {
    console.error(message);
    process.exit(1);
  });
  return server;
}
