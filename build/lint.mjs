/*
 * Runs ESLint, the import rules, Prettier and the text check in parallel, and exits with 1 if one
 * fails.
 */
import { runSideBySide } from './side-by-side.mjs';

const eslintCache = ['--cache', '--cache-strategy', 'content', '--cache-location', 'node_modules/.cache/eslint/'];
const importRules = ['--config', '.dependency-cruiser.mjs', '--output-type', 'err-long'];
const folders = process.argv.slice(2);
const paths = folders.length > 0 ? folders : ['.'];
if (!folders.length) console.log('Checking all folders … For one of them: npm run lint -- container/src/cards');
/**
 * The text check gets `folders` instead of `paths`: it keeps messages that begin with an argument,
 * and none begins with ".".
 */
const wentWell = await runSideBySide([
  ['node_modules/eslint/bin/eslint.js', ...eslintCache, ...paths],
  ['node_modules/dependency-cruiser/bin/dependency-cruise.mjs', ...importRules, ...paths],
  ['node_modules/prettier/bin/prettier.cjs', '--cache', '--cache-strategy', 'content', '--check', ...paths],
  ['build/check-texts.mjs', ...folders],
]);
console.log(wentWell ? 'No problems found' : '\nThe problems are listed above');
process.exitCode = wentWell ? 0 : 1;
