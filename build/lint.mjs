import { runSideBySide } from './side-by-side.mjs';

const eslintCache = ['--cache', '--cache-strategy', 'content', '--cache-location', 'node_modules/.cache/eslint/'];
const wentWell = await runSideBySide([
  ['node_modules/eslint/bin/eslint.js', ...eslintCache, '.'],
  ['node_modules/dependency-cruiser/bin/dependency-cruise.mjs', '--config', '.dependency-cruiser.mjs', '.'],
  ['node_modules/prettier/bin/prettier.cjs', '--cache', '--cache-strategy', 'content', '--check', '.'],
]);
process.exitCode = wentWell ? 0 : 1;
