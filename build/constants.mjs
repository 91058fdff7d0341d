import { spawnSync } from 'node:child_process';
import { basename } from 'node:path';
import { bankNames } from './bank-files.mjs';
import { environment, features, readJson, root } from './packages.mjs';

const git = (...words) => spawnSync('git', words, { cwd: root, encoding: 'utf8' }).stdout?.trim() ?? '';

const date = new Date().toISOString();
const [year, month, day, hour, minute] = date.split(/\D/).map(Number);
/** Build servers set these variables. Otherwise hour and minute distinguish the builds of one day. */
const { BUILD_NUMBER = `${hour * 100 + minute}`, BUILD_URL = '' } = process.env;

/** Version and origin of the build, which the app can read. */
export const buildInfo = {
  app: [year, month, day, BUILD_NUMBER].join('.'),
  uiKit: readJson('kit/package.json').version,
  sdk: readJson('sdk/package.json').version,
  build: { number: BUILD_NUMBER, branch: git('rev-parse', '--abbrev-ref', 'HEAD'), url: BUILD_URL, date },
};

const suffix = `${date.replace(/\D/g, '').slice(0, 14)}.${git('rev-parse', '--short', 'HEAD') || 'local'}`;

/** The `package.json` that is released with a feature application. */
export function releasedPackage(folder) {
  const { name, version } = readJson(folder, 'package.json');
  return { name, version: `${version}-${suffix}` };
}

/**
 * The folder of this release below "static", for files without a hash in their names: browsers cache everything there
 * for a year, so each release needs other addresses. Empty for the development server.
 */
export const releaseFolder = process.env.RELEASE ? `static/${process.env.RELEASE}/` : '';

/** Global constants of the sources, which the build replaces by these values. */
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
