import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { runnerImport } from 'vite';
import { findWeakPair, themeOf } from '../kit/src/theme/palette.mjs';
import { bank as bankName, environment, root } from './packages.mjs';

/** Files of the release that contain facts of the bank: path in the release, and the template it is made from. */
export const bankFiles = {
  'browser-update.html': 'container/browser-update.html',
  'assets/js/initialise_sign.js': 'container/initialise-sign.js',
};

const { module } = await runnerImport(join(root, 'build/banks.ts'), { configFile: false, logLevel: 'error' });
const { banks } = module;
const bank = banks[bankName];
const fault = findFault();
if (fault) {
  console.error(`config/src/banks/${bankName}.ts ${fault}`);
  process.exit(1);
}

function findFault() {
  const [type] = readFileSync(join(root, 'config/src/bank-config.ts'), 'utf8').match(/interface BankConfig \{.*?\n\}/s);
  const fields = [...type.matchAll(/^  readonly (\w+):/gm)].map(([, field]) => field);
  const missing = fields.filter((field) => !(field in bank));
  if (missing.length > 0) return `lacks ${missing.join(', ')}`;
  const weak = findWeakPair(bank.theme);
  return weak && `has a theme that is hard to read: ${weak}`;
}

/** The name of each bank as customers know it, by bank id. */
export const bankNames = Object.fromEntries(Object.values(banks).map(({ bankId, name }) => [bankId, name]));

const simulator = process.env.BANK_SIMULATOR && JSON.parse(process.env.BANK_SIMULATOR).url;
const ofEnvironment = (values) => values?.[environment === 'production' ? 'production' : 'staging'];

const signingService = ofEnvironment(bank.sign)
  .baseUrl.replace('https://', simulator || 'https://')
  .replace(/\/$/, '');
const theme = themeOf(bank);
const facts = { ...theme, ...bank, phoneInPairs: bank.hotlinePhone.replace(/..(?=.)/g, '$& '), signingService };

/**
 * Writes the style sheet with the bank's theme and returns its path. `withOthers` adds the themes of all other banks,
 * for pages that name a bank in `data-bank`.
 */
export function writeTheme({ withOthers = false } = {}) {
  const rule = (place, tokens) => {
    const lines = Object.entries(tokens).map(([name, value]) => `  --kit-${name}: ${value};\n`);
    return `${place} {\n${lines.join('')}}\n`;
  };
  const others = withOthers ? Object.values(banks).filter((other) => other.theme) : [];
  const sheet = [
    rule(':root', theme),
    ...others.map((other) => rule(`:root[data-bank='${other.bankId}']`, themeOf(other))),
  ];
  const folder = join(root, 'node_modules/.cache/themes');
  const file = join(folder, `${bankName}${withOthers ? '-and-others' : ''}.css`);
  mkdirSync(folder, { recursive: true });
  writeFileSync(`${file}.${process.pid}`, sheet.join(''));
  renameSync(`${file}.${process.pid}`, file); // another process may be reading the file
  return file;
}

/** Returns a template of `bankFiles` with "{{ name }}" replaced by the bank's facts. */
export const fillIn = (file) =>
  readFileSync(join(root, file), 'utf8').replace(/\{\{ ([\w-]+) \}\}/g, (_, field) => facts[field]);

/** The address of the telemetry service, for banks that have a key for it. */
const telemetry = ofEnvironment(bank.appInsightsInstrumentationKey) ? 'https://dc.services.visualstudio.com' : '';

/**
 * The header `Content-Security-Policy`. Scripts may come from the app and the signing service, requests may go to the
 * bank's own hosts, and only the app itself may show the app in a frame. `ownScripts`: hashes of inline scripts that a
 * local server adds.
 */
export function contentPolicy(ownScripts = '') {
  const { origin } = new URL(signingService);
  const anywhere = `'self' blob: data: https: ${simulator ?? ''}`;
  const { domains } = ofEnvironment(bank.oauth);
  const bankHosts = domains.map((domain) => `https://*.${domain} wss://*.${domain}`).join(' ');
  return Object.entries({
    'default-src': `'self'`,
    'script-src': `'self' ${origin} ${ownScripts}`,
    'style-src': `'self' 'unsafe-inline' ${origin}`, // each component adds its own style element
    'img-src': anywhere,
    'font-src': `'self' data:`,
    'media-src': anywhere,
    'connect-src': `'self' blob: data: ${bankHosts} ${telemetry} ${simulator ?? ''} ${simulator?.replace('http', 'ws') ?? ''}`,
    'worker-src': `'self' blob:`,
    // Pages of partners are shown in the app, and forms are sent to them.
    'frame-src': anywhere,
    'form-action': `'self' https: ${simulator ?? ''}`,
    'object-src': `'none'`,
    'base-uri': `'self'`,
    'frame-ancestors': `'self'`,
  })
    .map(([name, sources]) => `${name} ${sources.replace(/ +/g, ' ').trim()}`)
    .join('; ');
}
