/*
 * Serves the app from its sources. The server module is imported late, because it needs the
 * installed libraries and `ENVIRONMENT`.
 */
import { installLibraries } from './install.mjs';
import './options.mjs';

installLibraries();
process.env.ENVIRONMENT ??= 'staging';
const { startSourceServer } = await import('./source-server.mjs');
const server = await startSourceServer();
server.printUrls();
console.log('  The app shows mock data of Karla Vestermark. At /mock you can choose other customers.');
server.bindCLIShortcuts();
