import { installLibraries } from './install.mjs';
import './options.mjs';

installLibraries();
process.env.ENVIRONMENT ??= 'staging';
const { startSourceServer } = await import('./source-server.mjs');
const server = await startSourceServer();
server.printUrls();
server.bindCLIShortcuts();
