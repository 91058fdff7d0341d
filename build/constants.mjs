import { spawnSync } from 'node:child_process';
import { basename } from 'node:path';
import { environment, features, readJson, root } from './packages.mjs';

const git = (...words) => spawnSync('git', words, { cwd: root, encoding: 'utf8' }).stdout?.trim() ?? '';

/** What the build tells the app about itself; a build server gives its own number and address. */
export const buildInfo = {
  app: readJson('container/package.json').version,
  uiKit: readJson('kit/package.json').version,
  sdk: readJson('sdk/package.json').version,
  build: {
    number: process.env.BUILD_NUMBER ?? '0',
    branch: process.env.BUILD_BRANCH ?? git('rev-parse', '--abbrev-ref', 'HEAD'),
    url: process.env.BUILD_URL ?? '',
    date: new Date().toISOString(),
  },
};

const suffix = `${buildInfo.build.date.replace(/\D/g, '').slice(0, 14)}.${git('rev-parse', '--short', 'HEAD') || 'local'}`;

/** The `package.json` that lies beside a released feature application. */
export function releasedPackage(folder) {
  const { name, version } = readJson(folder, 'package.json');
  return { name, version: `${version}-${suffix}` };
}

/** Names that the sources use and the build replaces. */
export function constants(folders = features) {
  const applications = folders.map((folder) => {
    const { name, version } = releasedPackage(folder);
    return { packageName: name, version, location: `micro-frontends/${basename(folder)}/` };
  });
  return {
    BUILD_INFO: buildInfo,
    FEATURE_APPLICATIONS: applications,
    STORE_DEVTOOLS: environment !== 'production',
  };
}
