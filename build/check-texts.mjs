import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { features, readJson, root } from './packages.mjs';
import { languages } from './texts.mjs';

// Lists texts that no code uses, and keys in the code that have no text.

/** Everything in quotes that could be a key. */
const quoted = /(?<=['"])[\w-]+(\.[\w-]+)*(?=['"])/g;
/** Keys that the code certainly translates. */
const translated = /(?<!\+ )'([^'\s]+)'\)?\s*\|\s*translate\b|\btranslate\.(?:instant|stream|get)\(\s*'([^']+)'/g;
/** Names of toggles, addresses and settings, which look like keys. */
const declared = /(?<=^\s*')[\w.-]+(?=':)|(?<=^ +\w+ = ')[\w.-]+(?=',$)/gm;
const groupOf = (key) => key.slice(0, key.lastIndexOf('.') + 1);

const applications = ['container', ...features].map((application) => {
  const files = readdirSync(join(root, application, 'src'), { recursive: true })
    .map((file) => `${application}/src/${file.replaceAll('\\', '/')}`)
    .sort();
  const code = files
    .filter(
      (file) => /\.(ts|html)$/.test(file) && !/\.spec\.ts$|\/testing[./]|(?<!container\/src)\/mock[./]/.test(file),
    )
    .map((file) => ({ file, text: readFileSync(join(root, file), 'utf8') }));
  return { files, code };
});
const names = new Set(applications.flatMap(({ code }) => code.flatMap(({ text }) => text.match(declared) ?? [])));

function compare({ files, code }, language) {
  const texts = files
    .filter((file) => file.endsWith(`/${language}.json`))
    .map((file) => ({ file, keys: Object.keys(readJson(file)) }));
  const used = new Set(code.flatMap(({ text }) => text.match(quoted) ?? []));
  // The ends of these keys are codes from the bank's answers.
  const beginnings = files.filter((file) => file.endsWith('/texts/codes.json')).flatMap((file) => readJson(file));
  const isUsed = (key) => used.has(key) || beginnings.some((beginning) => key.startsWith(beginning));
  const known = new Set(texts.flatMap(({ keys }) => keys));
  const groups = new Set([...known].map(groupOf).filter(Boolean));
  /** Whether a key has no text although others of its group have one. */
  const isMissing = (key) => !known.has(key) && groups.has(groupOf(key)) && !groups.has(`${key}.`) && !names.has(key);

  const unused = texts.flatMap(({ file, keys }) =>
    keys.filter((key) => !isUsed(key)).map((key) => `${file}: no code uses "${key}"`),
  );
  const missing = code.flatMap(({ file, text }) => {
    const keys = [...text.matchAll(translated)].map(([, piped, called]) => piped ?? called);
    const others = [...text.matchAll(/'([\w.-]+)'(?!\)?\s*\|\s*(?!translate)\w)/g)].map(([, key]) => key);
    return [...new Set([...keys.filter((key) => !known.has(key)), ...others.filter(isMissing)])].map(
      (key) => `${file}: ${language}.json has no "${key}"`,
    );
  });
  return [...unused, ...missing];
}

const paths = process.argv.slice(2);
const isAsked = (fault) => paths.length === 0 || paths.some((path) => fault.startsWith(path));
const faults = applications
  .flatMap((application) => languages.flatMap((language) => compare(application, language)))
  .filter(isAsked);
if (faults.length > 0) console.error(faults.join('\n'));
process.exitCode = faults.length > 0 ? 1 : 0;
