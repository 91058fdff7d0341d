import { afterEach } from 'node:test';
import { chromium } from 'playwright-core';
import { findChromium } from '../../build/chromium.mjs';

let browser;

/** Starts a browser that blocks windows as a customer's browser does. By default, Playwright allows all of them. */
export const launchBrowser = async () =>
  (browser = await chromium.launch({
    executablePath: findChromium(),
    args: ['--no-sandbox'],
    ignoreDefaultArgs: ['--disable-popup-blocking'],
  }));

// Adds what the last page showed to the error of a failed test, the topmost layer first.
afterEach(async ({ passed, error }) => {
  const page = browser?.contexts().at(-1)?.pages().at(-1);
  if (passed || !error || !page) return;
  const layers = page.evaluate(() =>
    [...(document.querySelector('ion-app') ?? document.body).children]
      .map(
        (layer) =>
          `<${layer.localName} class="${layer.className}"> ${layer.innerText?.replace(/\s+/g, ' ').slice(0, 200)}`,
      )
      .reverse(),
  );
  const shown = await layers.catch(({ message }) => [message]);
  const failure = error.cause ?? error;
  failure.message = `Shown at ${page.url()}:\n${shown.join('\n')}\n${failure.message}`;
});
