import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdirSync, readFileSync, readdirSync, rmSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { dirname, join, relative } from 'node:path';
import { text } from 'node:stream/consumers';
import { run } from 'node:test';
import { spec } from 'node:test/reporters';
import { installLibraries } from './install.mjs';
import { root } from './packages.mjs';
import { reportFile } from './unit-report.mjs';

/** Failures outside of the tests: the first line names the step, the others say what it printed. */
const failures = [];
/** By file: how many tests passed, and what failed. */
const browserTests = new Map();
let isStopped = false;
rmSync(reportFile, { force: true });

process.on('SIGINT', () => {
  isStopped = true;
  process.exit();
});

// The last lines always name everything that failed, even if the run breaks off or is stopped by Ctrl+C.
process.on('exit', (status) => {
  const results = [readUnitTests(), ...browserTests.values()];
  const all = [...failures, ...results.flatMap((result) => result.failures)];
  for (const [file, { hasFailed, failures }] of browserTests)
    if (hasFailed && !failures.length) all.push(`${relative(root, file)} (stopped before its details were known)`);
  if (status !== 0 && !all.length) all.push('the tests could not run');
  for (const failure of all) console.log(`✖ ${failure.trim().split('\n').slice(0, 12).join('\n  ')}\n`);
  const passed = results.reduce((sum, result) => sum + result.passed, 0);
  console.log(isStopped ? `Stopped. Failed so far: ${all.length}` : `${passed} passed, ${all.length} failed`);
  process.exitCode = isStopped || all.length > 0 ? 1 : 0;
});

installLibraries();
mkdirSync(dirname(reportFile), { recursive: true });
const { build } = await import('./build.mjs');
const { provideChromium } = await import('./chromium.mjs');

function readUnitTests() {
  return existsSync(reportFile) ? JSON.parse(readFileSync(reportFile, 'utf8')) : { passed: 0, failures: [] };
}

async function runUnitTests() {
  const reporters = ['--reporter=dot', '--reporter=./build/unit-report.mjs'];
  const vitest = spawn(process.execPath, ['node_modules/vitest/vitest.mjs', 'run', ...reporters], {
    cwd: root,
    stdio: 'inherit',
  });
  const [status] = await once(vitest, 'exit');
  if (status !== 0 && !readUnitTests().failures.length) failures.push(`vitest ended with ${status}`);
}

/** Runs `lint` or `check`. They print problems to stderr, and everything else to stdout. */
async function runScript(name) {
  const script = spawn(process.execPath, [`build/${name}.mjs`], { cwd: root, stdio: ['ignore', 'inherit', 'pipe'] });
  const [problems, [status]] = await Promise.all([text(script.stderr), once(script, 'exit')]);
  if (status === 0) return;
  console.error(problems);
  failures.push(`npm run ${name}\n${problems}`);
}

const buildReleases = () =>
  build(['release', 'tests'], (complaint) => {
    console.error(complaint);
    failures.push(`npm run build\n${complaint}`);
  });

/** Serves the gallery of the control kit, which the kit's browser tests open without the app. */
async function serveSources() {
  const browser = await provideChromium();
  if (!browser) throw new Error('The browser tests need Chromium: install it, or set CHROME_PATH to its path');
  process.env.CHROME_PATH = browser;
  const { serveSources } = await import('../e2e/helpers/sources.mjs');
  const { server, url } = await serveSources('gallery');
  process.env.SOURCES_URL = url;
  return server;
}

async function runBrowserTests() {
  process.env.USE_RELEASE = 'true';
  const folder = join(root, 'e2e');
  const files = readdirSync(folder, { recursive: true })
    .filter((name) => name.endsWith('.test.mjs'))
    .map((name) => join(folder, name))
    .sort((one, other) => sizeOf(other) - sizeOf(one)); // the longest tests first, so that none runs alone at the end
  // Loading a page keeps more than one core busy, but tests also wait a lot.
  await runFiles(files, Math.ceil(availableParallelism() * 0.75), browserTests);

  // Runs up to five failed files again, one by one: they may have failed because the machine was busy. If more files
  // failed, they probably have a common cause.
  const failed = files.filter((file) => browserTests.get(file).failures.length > 0);
  if (!failed.length || failed.length > 5) return;
  const secondTry = new Map();
  await runFiles(failed, 1, secondTry);
  for (const [file, result] of secondTry) {
    const before = browserTests.get(file).failures;
    if (result.failures.length < before.length) console.log(`Passed at the second try:\n${before.join('\n')}\n`);
    browserTests.set(file, result);
  }
}

/** Estimates how long a test file runs: by its size and that of its helpers. */
function sizeOf(file) {
  const imports = readFileSync(file, 'utf8').matchAll(/ from '(\.\.\/helpers\/.+)'/g);
  return [file, ...Array.from(imports, ([, name]) => join(file, '..', name))]
    .map((each) => statSync(each).size)
    .reduce((sum, size) => sum + size);
}

/** Runs browser tests and writes the result of each file into `results`. */
async function runFiles(files, concurrency, results) {
  for (const file of files) results.set(file, { passed: 0, failures: [], hasFailed: false });
  const tests = run({ files, concurrency, timeout: 600_000 });
  let done = 0;
  // Node.js reports single tests in the order of the files, but says at once when a file is done.
  tests.on('test:complete', ({ name, file, details }) => {
    if (name !== file) return;
    results.get(file).hasFailed = !details.passed;
    const failed = details.passed ? '' : `, ${relative(root, file)} failed`;
    console.log(`Browser tests: ${++done} of ${files.length} files done${failed}`);
  });
  tests.on('test:pass', ({ file, skip, details }) => {
    if (!skip && details.type !== 'suite') results.get(file).passed++;
  });
  tests.on('test:fail', ({ name, file, details: { error } }) => {
    if (error.failureType === 'subtestsFailed') return;
    const place = relative(root, file);
    const failure = `${name === file ? place : `${place} > ${name}`}\n${(error.cause ?? error).message}`;
    results.get(file).failures.push(failure);
  });
  const report = tests.compose(new spec());
  report.pipe(process.stdout);
  await once(report, 'end');
}

/** If a step throws, that counts as a failure, and the other steps still run. */
async function attempt(step) {
  try {
    return await step();
  } catch (error) {
    console.error(error);
    failures.push(error.message);
  }
}

const scripts = process.argv.slice(2).map((name) => () => runScript(name));
const [isBuilt, sources] = await Promise.all([buildReleases, serveSources, runUnitTests, ...scripts].map(attempt));
if (isBuilt && sources) await attempt(runBrowserTests);
process.exit();
