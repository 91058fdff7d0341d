import { readFileSync, readdirSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';
import { libraries, root } from './packages.mjs';

/**
 * When a file changes, Vite adds "?t=…" to its address and to those of all files that import it. A page that loads
 * during a save, or stays open in a browser test, would then get two copies of a file, with different classes and
 * injection tokens. This plugin keeps one address for each file; our pages reload after a change anyway.
 */
export const oneAddress = {
  name: 'one-address',
  configureServer({ environments }) {
    const { moduleGraph } = environments.client;
    const { invalidateModule, updateModuleInfo } = moduleGraph;
    // Passes no time either, so that Vite uses the current one: the given time may be older than the latest change.
    moduleGraph.invalidateModule = (module, seen, _time, _marked, soft) =>
      invalidateModule.call(moduleGraph, module, seen, undefined, false, soft);
    // Returns nothing: Vite would add the time to all modules that are returned here.
    moduleGraph.updateModuleInfo = async (...info) => void (await updateModuleInfo.apply(moduleGraph, info));
  },
};

const folderOf = (file) => relative(root, file).match(/^(?:(?:e2e\/)?features\/)?[^/]+/)?.[0];

/** Finds the file in a folder that exports a class. */
const findClass = (name, folder) =>
  readdirSync(join(root, folder), { recursive: true })
    .filter((file) => file.startsWith('src/') && file.endsWith('.ts'))
    .map((file) => join(root, folder, file))
    .find((file) => new RegExp(`^export class ${name}\\b`, 'm').test(readFileSync(file, 'utf8')));

/**
 * Corrects imports that the Angular compiler adds for a shared list of `imports`. It finds classes only by name, and
 * may choose a class of the same name in another feature application, which can't be imported. Replaces it by the class
 * of that name in the own folder or in a library.
 */
export const correctImports = {
  name: 'correct-imports',
  transform(code, id) {
    const file = id.split('?')[0];
    if (!file.endsWith('.ts') || file.includes('/node_modules/')) return;
    const own = folderOf(file);
    const corrected = code.replace(/^import \{ (\w+) \} from "(\.\.\/[^"]+)";$/gm, (line, name, path) => {
      const folder = folderOf(resolve(dirname(file), path));
      if (folder === own || libraries.includes(folder)) return line;
      for (const reachable of [own, ...libraries]) {
        const found = findClass(name, reachable);
        if (found) return `import { ${name} } from ${JSON.stringify(found)};`;
      }
      return line;
    });
    // the number of lines is unchanged, so no source map is needed
    if (corrected !== code) return { code: corrected, map: null };
  },
};
