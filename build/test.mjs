import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync, readdirSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { run } from 'node:test';
import { spec } from 'node:test/reporters';
import { installLibraries } from './install.mjs';
import { root } from './packages.mjs';
import { reportFile } from './unit-report.mjs';

installLibraries();
const { build, findComplaint } = await import('./build.mjs');
const { provideChromium } = await import('./chromium.mjs');
let passed = 0;
let failed = 0;
/** Told once more at the end, where they are found. */
let unitFailures = [];

async function runUnitTests() {
  rmSync(reportFile, { force: true });
  const reporters = ['--reporter=dot', '--reporter=./build/unit-report.mjs'];
  const vitest = spawn(process.execPath, ['node_modules/vitest/vitest.mjs', 'run', ...reporters], {
    cwd: root,
    stdio: 'inherit',
  });
  const [status] = await once(vitest, 'exit');
  const report = JSON.parse(readFileSync(reportFile, 'utf8'));
  unitFailures = report.failures;
  if (status !== 0 && !unitFailures.length) unitFailures.push(`vitest ended with ${status}`);
  passed += report.passed;
  failed += unitFailures.length;
}

async function runBrowserTests() {
  const browser = provideChromium();
  if (!browser) {
    console.error('The browser tests need Chromium: install it, or name it in CHROME_PATH');
    failed++;
    return;
  }
  process.env.CHROME_PATH = browser;
  const sources = await serveSources(browser);
  const files = readdirSync(join(root, 'e2e')).filter((name) => name.endsWith('.test.mjs'));
  // Each file has a browser, and many a server that compiles the sources: more at once only wait for each other.
  const concurrency = Math.max(2, Math.floor(availableParallelism() / 3));
  const tests = run({ files: files.map((name) => join(root, 'e2e', name)), concurrency, timeout: 600_000 });
  tests.on('test:diagnostic', ({ message }) => {
    const [, kind, count] = message.match(/^(pass|fail|cancelled) (\d+)$/) ?? [];
    if (kind === 'pass') passed += Number(count);
    else if (kind) failed += Number(count);
  });
  const report = tests.compose(new spec());
  report.pipe(process.stdout);
  await once(report, 'end');
  await sources.close();
}

/** For the tests of the kit, which see it without the app. */
async function serveSources(executablePath) {
  const { createServer } = await import('vite');
  const server = await createServer({
    configFile: join(root, 'container/vite.config.mjs'),
    server: { port: 0, watch: null },
    logLevel: 'error',
  });
  await server.listen();
  [process.env.SOURCES_URL] = server.resolvedUrls.local;
  // The first visit compiles everything; no test should wait for that.
  const { chromium } = await import('playwright-core');
  const browser = await chromium.launch({ executablePath, args: ['--no-sandbox'] });
  const page = await browser.newPage();
  await page.goto(`${process.env.SOURCES_URL}gallery`, { waitUntil: 'networkidle', timeout: 120_000 });
  await browser.close();
  return server;
}

/** What breaks a step counts as a failure, and the next ones still run. */
async function attempt(step) {
  try {
    return await step();
  } catch (error) {
    console.error(error);
    failed++;
  }
}

// Side by side: the compiler leaves most cores to the unit tests.
const [, stands] = await Promise.all([attempt(runUnitTests), attempt(() => build(['release', 'tests']))]);
if (stands) await attempt(runBrowserTests);
else if (stands === false) failed++; // what was thrown is counted already
if (stands && findComplaint()) failed++; // has been printed

for (const failure of unitFailures) console.log(`✖ ${failure}\n`);
console.log(`${passed} passed, ${failed} failed`);
process.exit(failed > 0 ? 1 : 0);
