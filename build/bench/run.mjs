import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { build } from '../build.mjs';
import { provideChromium } from '../chromium.mjs';
import { serve } from '../serve.mjs';

// Measures the release, and for comparison an almost empty page with the same libraries.
// Each file in `rows` is a row of the table: `title`, `unit` and `measure(visit, column)`. Slow ones have fewer
// `rounds`, and `tell()` may return a line to print below the row.
// `npm run bench -- scroll` measures only the files of `rows` whose names contain "scroll".
const ROUNDS = 7;

if (!(await build(['release', 'bench']))) process.exit(1);
const executablePath = await provideChromium();
if (!executablePath) {
  console.error('The measurement needs Chromium: install it, or set CHROME_PATH to its path');
  process.exit(1);
}

/** This page sends no request to the bank, so only the app itself is measured. */
const app = await serve({ folders: ['dist'] });
const plain = await serve({ folders: ['build/bench/dist/plain'] });
const subjects = { app: `${app.url}login/disconnected`, plain: plain.url };

/**
 * Opens the address in a new browser, without cache, and waits for the first screen. Returns the page and the
 * measurements.
 */
async function visit(address, { slowdown = 1 } = {}) {
  const browser = await chromium.launch({ executablePath, args: ['--no-sandbox', '--js-flags=--expose-gc'] });
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await context.addInitScript(() => {
    sessionStorage.setItem('dk.tmq.mock', 'false');
    const look = () => {
      const page = document.querySelector('ion-router-outlet > :not(.ion-page-invisible)');
      if (page?.innerText.trim()) window.firstScreen = performance.now();
      else requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  const scripts = new Set();
  let scriptBytes = 0;
  session.on('Network.responseReceived', ({ requestId, type }) => type === 'Script' && scripts.add(requestId));
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) scriptBytes += encodedDataLength;
  });
  await page.goto(address);
  const firstScreen = await (
    await page.waitForFunction(() => window.firstScreen, null, { timeout: 60_000 })
  ).jsonValue();
  return { page, session, scriptBytes, firstScreen, close: () => browser.close() };
}

const median = (values) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];
const folder = join(import.meta.dirname, 'rows');
const wanted = process.argv[2] ?? '';
const print = (title, ...cells) => console.log(title.padEnd(66), ...cells.map((cell) => cell.padStart(12)));
print('', 'app', 'plain', 'ratio');
for (const file of readdirSync(folder)
  .filter((name) => name.includes(wanted))
  .sort((one, other) => parseInt(one) - parseInt(other))) {
  const { title, unit, measure, tell, rounds = ROUNDS } = (await import(join(folder, file))).default;
  const found = { app: [], plain: [] };
  // Measures both in turn, so that a busy moment of the machine affects both.
  for (let round = 0; round < rounds; round++) {
    for (const name of ['app', 'plain'])
      found[name].push(await measure((options) => visit(subjects[name], options), name));
  }
  const [ours, theirs] = [median(found.app), median(found.plain)];
  print(title, `${ours.toFixed(1)} ${unit}`, `${theirs.toFixed(1)} ${unit}`, (ours / theirs).toFixed(2));
  if (tell) console.log(`  ${tell()}`);
}
process.exit();
