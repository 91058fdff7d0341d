import { installLibraries } from './install.mjs';
import './options.mjs';

installLibraries();
const { startBank } = await import('../simulators/bank/start.mjs');

// The simulator listens on the loopback address: `startBank()` gives its `url`, which ends in "/". A host of the
// configuration is the first part of the path there, so any browser can use it as it is.
const { url, publicKey, pinPublicKey } = await startBank();
Object.assign(process.env, {
  ENVIRONMENT: 'simulated',
  BANK_SIMULATOR: JSON.stringify({ url, publicKey, pinPublicKey }),
});

const { startSourceServer } = await import('./source-server.mjs');
const server = await startSourceServer();
console.log(`\nThe app runs against the bank simulator at ${server.resolvedUrls.local[0]}\nCtrl+C ends it.`);
