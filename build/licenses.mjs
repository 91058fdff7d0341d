import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { readJson, root } from './packages.mjs';

/** Packages without a licence file, and the package from which the same maker's licence is taken instead. */
const sameMaker = {
  '@ionic/angular': '@ionic/core',
  '@microsoft/applicationinsights-cfgsync-js': '@microsoft/applicationinsights-web',
  '@microsoft/dynamicproto-js': '@microsoft/applicationinsights-web',
  '@open-draft/deferred-promise': 'msw',
  'is-node-process': 'msw',
  'strict-event-emitter': 'msw',
};

/** The packages in the release. It contains the first two without importing them: flags, and the bundler's functions. */
const packages = new Set(['node_modules/country-flag-icons', 'node_modules/@rspack/core']);

const findLicenses = (folder) =>
  readdirSync(join(root, folder))
    .filter((name) => /^(licen[sc]e|notice|copyright)/i.test(name))
    .map((name) => join(folder, name));

/** The name of the package and the text of its licence. Throws an error if it has none. */
function describe(folder) {
  const { name, version } = readJson(folder, 'package.json');
  const files = findLicenses(folder);
  if (!files.length && sameMaker[name]) files.push(...findLicenses(`node_modules/${sameMaker[name]}`));
  if (!files.length) throw new Error(`${folder} has no licence file. Add it to build/licenses.mjs`);
  return entry(`${name} ${version}`, files);
}

const entry = (title, files) =>
  [`${'='.repeat(80)}\n${title}`, ...files.map((file) => readFileSync(join(root, file), 'utf8').trim())].join('\n\n');

/** Writes the licences of all packages in the release, and of its font, into `licenses.txt`. */
export const licenses = {
  apply(compiler) {
    compiler.hooks.thisCompilation.tap('licenses', (compilation) =>
      // must run before the bundler joins small files into larger ones
      compilation.hooks.optimizeTree.tapPromise('licenses', async () => {
        for (const module of compilation.modules) {
          const file = module.nameForCondition()?.slice(root.length + 1);
          const folder = file?.match(/^node_modules\/(?!\.cache|@tx-q7700)(.*\/node_modules\/)?(@[^/]+\/)?[^/]+/)?.[0];
          if (folder) packages.add(folder);
        }
      }),
    );
    // The container and the feature applications are bundled at the same time. The last one writes the whole list.
    compiler.hooks.done.tap('licenses', () => {
      const texts = [...packages].map(describe).sort();
      const font = entry('Instrument Sans', ['kit/src/theme/fonts/LICENSE.txt']);
      writeFileSync(join(compiler.outputPath, 'licenses.txt'), `${[...texts, font].join('\n\n')}\n`);
    });
  },
};
