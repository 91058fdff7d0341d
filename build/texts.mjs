import { readFileSync, readdirSync } from 'node:fs';
import { join, relative } from 'node:path';
import { root } from './packages.mjs';

export const languages = ['da', 'en'];

/** The container's dictionary: the `texts/da.json` (or `en.json`) of all its folders as one. */
export function mergeTexts(language) {
  const texts = {};
  const owners = {};
  const files = readdirSync(join(root, 'container/src'), { recursive: true })
    .filter((file) => file.endsWith(`texts/${language}.json`))
    .sort();
  for (const file of files) {
    const path = join(root, 'container/src', file);
    for (const [key, text] of Object.entries(parse(path))) {
      if (key in texts) throw new Error(`The text "${key}" stands in ${owners[key]} and in ${relative(root, path)}`);
      texts[key] = text;
      owners[key] = relative(root, path);
    }
  }
  return texts;
}

function parse(path) {
  try {
    return JSON.parse(readFileSync(path, 'utf8'));
  } catch (error) {
    throw new Error(`${relative(root, path)}: ${error.message}`);
  }
}
