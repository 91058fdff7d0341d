import { readFileSync, readdirSync } from 'node:fs';
import { join, relative } from 'node:path';
import { root } from './packages.mjs';

export const languages = ['da', 'en'];

/** The container's dictionary: the `texts/da.json` (or `en.json`) of all its folders as one. */
export function mergeTexts(language) {
  const texts = {};
  const owners = {};
  const files = readdirSync(join(root, 'container/src'), { recursive: true })
    .filter((file) => file.endsWith(`/texts/${language}.json`))
    .sort();
  for (const file of files) {
    for (const [key, text] of Object.entries(parse(file))) {
      if (key in texts) throw new Error(`The text "${key}" stands in ${owners[key]} and in ${file}`);
      texts[key] = text;
      owners[key] = file;
    }
  }
  return texts;
}

function parse(file) {
  const path = join(root, 'container/src', file);
  try {
    return JSON.parse(readFileSync(path, 'utf8'));
  } catch (error) {
    throw new Error(`${relative(root, path)}: ${error.message}`);
  }
}

/** For Vite: `container-texts/da.json` is the merged dictionary. */
export const textsModules = {
  name: 'texts-modules',
  resolveId: (id) => (id.startsWith('container-texts/') ? `\0${id}.js` : undefined),
  load: (id) =>
    id.startsWith('\0container-texts/')
      ? `export default ${JSON.stringify(mergeTexts(id.match(/(\w+)\.json/)[1]))}`
      : undefined,
};
