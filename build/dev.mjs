import { installLibraries } from './install.mjs';
import { port } from './options.mjs';

installLibraries();
process.env.ENVIRONMENT ??= 'staging';
const { createServer } = await import('vite');
const server = await createServer({ configFile: 'container/vite.config.mjs', server: { port: port ?? 4200 } });
await server.listen();
server.printUrls();
server.bindCLIShortcuts();
