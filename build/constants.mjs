import { spawnSync } from 'node:child_process';
import { basename } from 'node:path';
import { bankNames } from './bank-files.mjs';
import { environment, features, readJson, root } from './packages.mjs';

const git = (...words) => spawnSync('git', words, { cwd: root, encoding: 'utf8' }).stdout?.trim() ?? '';

const date = new Date().toISOString();
const [year, month, day, hour, minute] = date.split(/\D/).map(Number);
/** A build server gives its own number and address; else the time of day tells the builds of a day apart. */
const { BUILD_NUMBER = `${hour * 100 + minute}`, BUILD_URL = '' } = process.env;

/** What the build tells the app about itself. */
export const buildInfo = {
  app: [year, month, day, BUILD_NUMBER].join('.'),
  uiKit: readJson('kit/package.json').version,
  sdk: readJson('sdk/package.json').version,
  build: { number: BUILD_NUMBER, branch: git('rev-parse', '--abbrev-ref', 'HEAD'), url: BUILD_URL, date },
};

const suffix = `${date.replace(/\D/g, '').slice(0, 14)}.${git('rev-parse', '--short', 'HEAD') || 'local'}`;

/** The `package.json` that lies beside a released feature application. */
export function releasedPackage(folder) {
  const { name, version } = readJson(folder, 'package.json');
  return { name, version: `${version}-${suffix}` };
}

/**
 * Browsers keep for ever what lies below "static". There each release has a folder for the files that have no hash in
 * their names; the fast loop has none.
 */
export const releaseFolder = process.env.RELEASE ? `static/${process.env.RELEASE}/` : '';

/** Names that the sources use and the build replaces. */
export function constants(folders = features) {
  const applications = folders.map((folder) => {
    const { name, version } = releasedPackage(folder);
    return { packageName: name, version, location: `${releaseFolder}micro-frontends/${basename(folder)}/` };
  });
  return {
    BUILD_INFO: buildInfo,
    RELEASE_FOLDER: releaseFolder,
    FEATURE_APPLICATIONS: applications,
    BANK_NAMES: bankNames,
    STORE_DEVTOOLS: environment !== 'production',
  };
}
