import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { runnerImport } from 'vite';
import { root, sources } from './packages.mjs';

/** The page for browsers too old to start the app, with the bank's name and hotline. */
export async function browserUpdatePage() {
  const { module } = await runnerImport(sources['@tx-q7700/config/bank'], { configFile: false, logLevel: 'error' });
  const facts = { ...module.bank, phoneInPairs: module.bank.hotlinePhone.replace(/..(?=.)/g, '$& ') };
  return readFileSync(join(root, 'container/browser-update.html'), 'utf8').replace(
    /\{\{ (\w+) \}\}/g,
    (_, field) => facts[field],
  );
}
