import { installLibraries } from './install.mjs';
import './options.mjs';

installLibraries();
const { startBank } = await import('../simulators/bank/start.mjs');

// The bank simulator runs on the loopback address. Its `url` ends in "/" and is followed by a host of the
// configuration, so every browser can use it without further setup.
const { url, publicKey, pinPublicKey } = await startBank();
Object.assign(process.env, {
  ENVIRONMENT: 'simulated',
  BANK_SIMULATOR: JSON.stringify({ url, publicKey, pinPublicKey }),
});

const { startSourceServer } = await import('./source-server.mjs');
const server = await startSourceServer();
console.log(`\nThe app runs against the bank simulator at ${server.resolvedUrls.local[0]}\nCtrl+C ends it.`);
