import { installLibraries } from './install.mjs';
import './options.mjs';

installLibraries();
process.env.ENVIRONMENT ??= 'staging';
const { startSourceServer } = await import('./source-server.mjs');
const server = await startSourceServer();
server.printUrls();
console.log('  Mock data, logged in as Karla Vestermark. Choose other customers at /mock.');
server.bindCLIShortcuts();
