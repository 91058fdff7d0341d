import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { readJson, root } from './packages.mjs';

export const languages = ['da', 'en'];

/**
 * Merges all texts of the container or of a feature application: `texts/da.json` (or `en.json`) of every folder below
 * `src`. Leaves out unreadable files and duplicate keys, and reports them as `faults`.
 */
export function mergeTexts(folder, language) {
  const texts = {};
  const faults = [];
  const owners = {};
  for (const file of textFiles(folder, language)) {
    try {
      for (const [key, text] of Object.entries(readJson(file))) {
        if (key in owners) faults.push(`The text "${key}" is both in ${owners[key]} and in ${file}`);
        else [texts[key], owners[key]] = [text, file];
      }
    } catch (error) {
      faults.push(error.message);
    }
  }
  return { texts, faults };
}

const textFiles = (folder, language) =>
  readdirSync(join(root, folder, 'src'), { recursive: true })
    .filter((file) => file.replaceAll('\\', '/').endsWith(`texts/${language}.json`))
    .sort()
    .map((file) => `${folder}/src/${file}`);

/** A Vite plugin that provides the container's texts as the module `container-texts/da.json`. */
export const textsModules = {
  name: 'texts-modules',
  resolveId: (id) => (id.startsWith('container-texts/') ? `\0${id}.js` : undefined),
  load(id) {
    if (!id.startsWith('\0container-texts/')) return undefined;
    return `export default ${JSON.stringify(mergeTexts('container', id.match(/(\w+)\.json/)[1]).texts)}`;
  },
};
