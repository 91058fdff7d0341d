import { port } from './options.mjs';
import { createServer } from 'vite';

process.env.ENVIRONMENT ??= 'staging';
const server = await createServer({ configFile: 'container/vite.config.mjs', server: { port: port ?? 4200 } });
await server.listen();
server.printUrls();
server.bindCLIShortcuts();
