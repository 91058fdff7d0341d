import { runSideBySide } from './side-by-side.mjs';

const eslintCache = ['--cache', '--cache-strategy', 'content', '--cache-location', 'node_modules/.cache/eslint/'];
const paths = process.argv.length > 2 ? process.argv.slice(2) : ['.'];
const wentWell = await runSideBySide([
  ['node_modules/eslint/bin/eslint.js', ...eslintCache, ...paths],
  ['node_modules/dependency-cruiser/bin/dependency-cruise.mjs', '--config', '.dependency-cruiser.mjs', ...paths],
  ['node_modules/prettier/bin/prettier.cjs', '--cache', '--cache-strategy', 'content', '--check', ...paths],
  ['build/check-texts.mjs', ...process.argv.slice(2)],
]);
process.exitCode = wentWell ? 0 : 1;
