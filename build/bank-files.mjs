import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { runnerImport } from 'vite';
import { environment, root, sources } from './packages.mjs';

/** Files beside the bundles that hold facts of the bank: by their address in the release, what they are made from. */
export const bankFiles = {
  'browser-update.html': 'container/browser-update.html',
  'assets/js/initialise_sign.js': 'container/initialise-sign.js',
};

const { module } = await runnerImport(sources['@tx-q7700/config/bank'], { configFile: false, logLevel: 'error' });
const { bank } = module;
const simulator = process.env.BANK_SIMULATOR && JSON.parse(process.env.BANK_SIMULATOR).url;
const ofEnvironment = (values) => values?.[environment === 'production' ? 'production' : 'staging'];

const signingService = ofEnvironment(bank.sign)
  .baseUrl.replace('https://', simulator || 'https://')
  .replace(/\/$/, '');
/** The bank's colours, for browsers too old for custom properties. */
const theme = readFileSync(join(root, 'kit/src/theme/banks.css'), 'utf8')
  .split(`[data-bank='${bank.bankId}']`)[1]
  .split('}')[0];
const colors = Object.fromEntries([...theme.matchAll(/--([\w-]+): (#\w+);/g)].map(([, name, color]) => [name, color]));
const facts = { ...colors, ...bank, phoneInPairs: bank.hotlinePhone.replace(/..(?=.)/g, '$& '), signingService };

/** One of `bankFiles`, with the facts in place of "{{ name }}". */
export const fillIn = (file) =>
  readFileSync(join(root, file), 'utf8').replace(/\{\{ ([\w-]+) \}\}/g, (_, field) => facts[field]);

/**
 * The header `Content-Security-Policy`: scripts come from the app and from the services that it starts, and only the app
 * may show itself in a frame. `ownScripts` are marks of inline scripts that a local server adds.
 */
export function contentPolicy(ownScripts = '') {
  const services = [
    signingService,
    ofEnvironment(bank.pensionsInfoWebSsoScriptUrl),
    ofEnvironment(bank.ci360)?.scriptUrl,
  ].map((address) => (address ? new URL(address).origin : ''));
  const anywhere = `'self' blob: data: https: ${simulator ?? ''}`;
  return Object.entries({
    'default-src': `'self'`,
    'script-src': `'self' ${services.join(' ')} ${ownScripts}`,
    'style-src': `'self' 'unsafe-inline' ${services[0]}`, // each component brings its styles
    'img-src': anywhere,
    'font-src': `'self' data:`,
    'media-src': anywhere,
    'connect-src': `${anywhere} wss: ${simulator?.replace('http', 'ws') ?? ''}`,
    'worker-src': `'self' blob:`,
    // Partners show their pages in the app, and take forms there.
    'frame-src': anywhere,
    'form-action': `'self' https: ${simulator ?? ''}`,
    'object-src': `'none'`,
    'base-uri': `'self'`,
    'frame-ancestors': `'self'`,
  })
    .map(([name, sources]) => `${name} ${sources.replace(/ +/g, ' ').trim()}`)
    .join('; ');
}
