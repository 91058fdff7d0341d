import { relative } from 'node:path';
import { gzipSync } from 'node:zlib';
import { rspack } from '@rspack/core';
import { environment } from './packages.mjs';

/** The limit for the scripts that load before the first screen, in bytes after gzip. */
const LIMIT = 288_000;

/** The chunks that the entry script loads one after the other. */
const steps = ['35', '36', '37', '38', '39'].map((major) => `shared-deps/${major}`).concat('start');

/**
 * Adds preload links, so that the browser fetches the whole first load at once. If the first load exceeds the limit, it
 * writes a message into the file `.first-load`.
 */
export const firstLoad = {
  apply: (compiler) =>
    compiler.hooks.thisCompilation.tap('first-load', (compilation) => {
      const scriptsOf = (names) =>
        [...new Set(names.flatMap((name) => compilation.namedChunkGroups.get(name).getFiles()))].filter((file) =>
          file.endsWith('.js'),
        );
      let largest = [];
      // must run before the bundler joins small files into larger ones
      compilation.hooks.optimizeTree.tapPromise('first-load', async () => {
        largest = findLargest(compilation);
      });
      compilation.hooks.processAssets.tap(
        { name: 'first-load', stage: rspack.Compilation.PROCESS_ASSETS_STAGE_REPORT },
        () => {
          const links = scriptsOf(steps).map((file) => `<link rel="preload" as="script" href="${file}">`);
          compilation.updateAsset(
            'index.html',
            (source) =>
              new rspack.sources.RawSource(`${source.source()}`.replace('</head>', `${links.join('')}</head>`)),
          );

          // Other environments also load the developer tools of the store.
          if (environment !== 'production') return;
          const size = scriptsOf(['polyfills', 'main', ...steps])
            .map((file) => gzipSync(compilation.getAsset(file).source.buffer()).length)
            .reduce((sum, bytes) => sum + bytes);
          if (size <= LIMIT) return;
          const complaint = `The scripts of the first load have ${kilobytes(size)}, but build/first-load.mjs allows only
${kilobytes(LIMIT)}. These files are the largest, uncompressed and with the files that only they import:
${largest.map(({ file, bytes }) => `  ${kilobytes(bytes).padStart(7)}  ${file}`).join('\n')}
Load code that the first screen doesn't need by \`import()\`.\n`;
          compilation.emitAsset('.first-load', new rspack.sources.RawSource(complaint));
        },
      );
    }),
};

const kilobytes = (bytes) => `${Math.round(bytes / 1000)} kB`;

/**
 * Finds our largest files in the first load. The size of a file includes the files that only it imports. The entry files
 * are left out, because they import everything.
 */
function findLargest({ modules, chunkGraph, moduleGraph, compiler }) {
  const chunks = new Set(['polyfills', 'main', 'vendor', 'framework', 'start']);
  const loaded = new Set(
    [...modules].filter((module) =>
      [...chunkGraph.getModuleChunksIterable(module)].some(({ name }) => chunks.has(name)),
    ),
  );
  const imports = new Map(
    [...loaded].map((module) => [
      module,
      moduleGraph
        .getOutgoingConnections(module)
        .map((connection) => connection.module)
        .filter((imported) => loaded.has(imported)),
    ]),
  );
  const fileOf = (module) => relative(compiler.context, module.nameForCondition() ?? '');
  const entries = [...loaded].filter((module) => /^container\/dist\/(entry|polyfills)\.js$/.test(fileOf(module)));
  const sizeWithout = (left) => {
    const seen = new Set([left]);
    const waiting = [...entries];
    let size = 0;
    while (waiting.length > 0) {
      const module = waiting.pop();
      if (seen.has(module)) continue;
      seen.add(module);
      size += module.size();
      waiting.push(...imports.get(module));
    }
    return size;
  };
  const whole = sizeWithout();
  return [...loaded]
    .map((module) => ({ module, file: fileOf(module) }))
    .filter(({ file }) => /^(?!container\/dist\/(app\/|\w+\.js))\w+\/dist\//.test(file))
    .map(({ module, file }) => ({
      file: file.replace('/dist/', '/src/').replace(/\.js$/, '.ts'),
      bytes: whole - sizeWithout(module),
    }))
    .sort((one, other) => other.bytes - one.bytes)
    .slice(0, 12);
}
