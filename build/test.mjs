import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync, readdirSync, rmSync, statSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join, relative } from 'node:path';
import { text } from 'node:stream/consumers';
import { run } from 'node:test';
import { spec } from 'node:test/reporters';
import { installLibraries } from './install.mjs';
import { root } from './packages.mjs';
import { reportFile } from './unit-report.mjs';

let passed = 0;
/** Each has a name on its first line, and below it what was said. */
const failures = [];

// However it ends: the last lines name all that failed, with the beginning of what has been printed about it above.
process.on('exit', (status) => {
  if (status !== 0 && !failures.length) failures.push('the tests could not run');
  for (const failure of failures) console.log(`✖ ${failure.trim().split('\n').slice(0, 12).join('\n  ')}\n`);
  console.log(`${passed} passed, ${failures.length} failed`);
  process.exitCode = failures.length > 0 ? 1 : 0;
});

installLibraries();
const { build } = await import('./build.mjs');
const { provideChromium } = await import('./chromium.mjs');

async function runUnitTests() {
  rmSync(reportFile, { force: true });
  const reporters = ['--reporter=dot', '--reporter=./build/unit-report.mjs'];
  const vitest = spawn(process.execPath, ['node_modules/vitest/vitest.mjs', 'run', ...reporters], {
    cwd: root,
    stdio: 'inherit',
  });
  const [status] = await once(vitest, 'exit');
  const report = JSON.parse(readFileSync(reportFile, 'utf8'));
  passed += report.passed;
  failures.push(...report.failures);
  if (status !== 0 && !report.failures.length) failures.push(`vitest ended with ${status}`);
}

/** `lint` or `check`, which say what is wrong and nothing else. */
async function runScript(name) {
  const script = spawn(process.execPath, [`build/${name}.mjs`], { cwd: root, stdio: ['ignore', 'inherit', 'pipe'] });
  const [told, [status]] = await Promise.all([text(script.stderr), once(script, 'exit')]);
  if (status === 0) return;
  console.error(told);
  failures.push(`npm run ${name}\n${told}`);
}

const buildReleases = () =>
  build(['release', 'tests'], (complaint) => {
    console.error(complaint);
    failures.push(`npm run build\n${complaint}`);
  });

/** For the tests of the kit, which see it without the app. */
async function serveSources() {
  const browser = await provideChromium();
  if (!browser) throw new Error('The browser tests need Chromium: install it, or name it in CHROME_PATH');
  process.env.CHROME_PATH = browser;
  const { serveSources } = await import('../e2e/sources.mjs');
  const { server, url } = await serveSources('gallery');
  process.env.SOURCES_URL = url;
  return server;
}

async function runBrowserTests() {
  const folder = join(root, 'e2e');
  const files = readdirSync(folder)
    .filter((name) => name.endsWith('.test.mjs'))
    .map((name) => join(folder, name))
    .sort((one, other) => sizeOf(other) - sizeOf(one)); // no long one is left alone at the end
  // A browser with its pages keeps more than one core busy while it loads, and none while it waits.
  const outcomes = await runFiles(files, Math.ceil(availableParallelism() * 0.75));
  // A test that fails among many others has another try alone, and is named also if it passes then. Many failures have a
  // cause in common.
  const unsteady = [...outcomes.keys()].filter((file) => outcomes.get(file).failures.length > 0);
  const again = unsteady.length > 0 && unsteady.length <= 5 ? await runFiles(unsteady, 1) : new Map();
  for (const [file, { failures: former }] of outcomes) {
    const outcome = again.get(file) ?? outcomes.get(file);
    passed += outcome.passed;
    failures.push(...outcome.failures);
    if (outcome.failures.length < former.length) console.log(`Passed at the second try:\n${former.join('\n')}\n`);
  }
}

/** Tests with much to do have large helpers. */
function sizeOf(file) {
  const imports = readFileSync(file, 'utf8').matchAll(/ from '(\.\/.+)'/g);
  return [file, ...Array.from(imports, ([, name]) => join(file, '..', name))]
    .map((each) => statSync(each).size)
    .reduce((sum, size) => sum + size);
}

/** How many tests of each file passed, and what failed. */
async function runFiles(files, concurrency) {
  const outcomes = new Map(files.map((file) => [file, { passed: 0, failures: [] }]));
  const tests = run({ files, concurrency, timeout: 600_000 });
  tests.on('test:pass', ({ file, skip, details }) => {
    if (!skip && details.type !== 'suite') outcomes.get(file).passed++;
  });
  tests.on('test:fail', ({ name, file, details: { error } }) => {
    if (error.failureType === 'subtestsFailed') return;
    const place = relative(root, file);
    const failure = `${name === file ? place : `${place} > ${name}`}\n${(error.cause ?? error).message}`;
    outcomes.get(file).failures.push(failure);
  });
  const report = tests.compose(new spec());
  report.pipe(process.stdout);
  await once(report, 'end');
  return outcomes;
}

/** A step that breaks off counts as a failure, and the others still run. */
async function attempt(step) {
  try {
    return await step();
  } catch (error) {
    console.error(error);
    failures.push(error.message);
  }
}

const scripts = process.argv.slice(2).map((name) => () => runScript(name));
const [stands, sources] = await Promise.all([buildReleases, serveSources, runUnitTests, ...scripts].map(attempt));
if (stands && sources) await attempt(runBrowserTests);
process.exit();
