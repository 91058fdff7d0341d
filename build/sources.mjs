import { readFileSync, readdirSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';
import { libraries, root } from './packages.mjs';

/**
 * Vite marks the addresses of a changed file and of all that import it ("?t=…"), for pages that take updates in place.
 * Ours load anew instead, and one that loads during a save, or stays open as in browser tests, would get files under
 * two addresses: two copies, whose classes and injection tokens do not meet. So each file keeps one address.
 */
export const oneAddress = {
  name: 'one-address',
  configureServer({ environments }) {
    const { moduleGraph } = environments.client;
    const { invalidateModule, updateModuleInfo } = moduleGraph;
    // The time is left out as well: a later change may already have been noted.
    moduleGraph.invalidateModule = (module, seen, _time, _marked, soft) =>
      invalidateModule.call(moduleGraph, module, seen, undefined, false, soft);
    // The original returns the modules that nobody imports any longer, to be marked too.
    moduleGraph.updateModuleInfo = async (...info) => void (await updateModuleInfo.apply(moduleGraph, info));
  },
};

const folderOf = (file) => relative(root, file).match(/^(?:(?:e2e\/)?features\/)?[^/]+/)?.[0];

/** The file of a folder that has a class. */
const findClass = (name, folder) =>
  readdirSync(join(root, folder), { recursive: true })
    .filter((file) => file.startsWith('src/') && file.endsWith('.ts'))
    .map((file) => join(root, folder, file))
    .find((file) => new RegExp(`^export class ${name}\\b`, 'm').test(readFileSync(file, 'utf8')));

/**
 * For the members of a shared list of `imports` the compiler adds imports of its own. It knows classes by their names
 * alone, and so may take one of a feature application that nobody else can import: then the one is meant that the
 * folder itself or a library has under that name.
 */
export const classesWithinReach = {
  name: 'classes-within-reach',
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
    if (corrected !== code) return { code: corrected, map: null }; // no line has moved
  },
};
