import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { runnerImport } from 'vite';
import { themeOf } from '../kit/src/theme/palette.mjs';
import { bank as bankName, environment, root } from './packages.mjs';

/** Files beside the bundles that hold facts of the bank: by their address in the release, what they are made from. */
export const bankFiles = {
  'browser-update.html': 'container/browser-update.html',
  'assets/js/initialise_sign.js': 'container/initialise-sign.js',
};

const { module } = await runnerImport(join(root, 'build/banks.ts'), { configFile: false, logLevel: 'error' });
/** All of config/src/banks. */
export const { banks } = module;
const bank = banks[bankName];
/** What customers call each bank, by its id. */
export const bankNames = Object.fromEntries(Object.values(banks).map(({ bankId, name }) => [bankId, name]));

const simulator = process.env.BANK_SIMULATOR && JSON.parse(process.env.BANK_SIMULATOR).url;
const ofEnvironment = (values) => values?.[environment === 'production' ? 'production' : 'staging'];

const signingService = ofEnvironment(bank.sign)
  .baseUrl.replace('https://', simulator || 'https://')
  .replace(/\/$/, '');
const theme = themeOf(bank);
const facts = { ...theme, ...bank, phoneInPairs: bank.hotlinePhone.replace(/..(?=.)/g, '$& '), signingService };

/** Gives a style sheet with the bank's theme, and with those of others for pages that name one in `data-bank`. */
export function writeThemes(others = []) {
  const declare = (tokens) => Object.entries(tokens).map(([name, value]) => `--kit-${name}: ${value};`);
  const sheet = [
    `:root { ${declare(theme).join(' ')} }`,
    ...others.map((other) => `:root[data-bank='${other.bankId}'] { ${declare(themeOf(other)).join(' ')} }`),
  ];
  const folder = join(root, 'node_modules/.cache/themes');
  const file = join(folder, `${bankName}-${others.length}.css`);
  mkdirSync(folder, { recursive: true });
  writeFileSync(`${file}.${process.pid}`, sheet.join('\n'));
  renameSync(`${file}.${process.pid}`, file); // others may be reading it
  return file;
}

/** One of `bankFiles`, with the facts in place of "{{ name }}". */
export const fillIn = (file) =>
  readFileSync(join(root, file), 'utf8').replace(/\{\{ ([\w-]+) \}\}/g, (_, field) => facts[field]);

/**
 * The header `Content-Security-Policy`: scripts come from the app and from the signing service, and only the app may show
 * itself in a frame. `ownScripts` are marks of inline scripts that a local server adds.
 */
export function contentPolicy(ownScripts = '') {
  const { origin } = new URL(signingService);
  const anywhere = `'self' blob: data: https: ${simulator ?? ''}`;
  return Object.entries({
    'default-src': `'self'`,
    'script-src': `'self' ${origin} ${ownScripts}`,
    'style-src': `'self' 'unsafe-inline' ${origin}`, // each component brings its styles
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
