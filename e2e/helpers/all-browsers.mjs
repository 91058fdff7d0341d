import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import puppeteer from 'puppeteer-core';
import { findChromium } from '../../build/chromium.mjs';

/** The size of each browser's window. */
const width = 1280;
const height = 900;
/** The app starts slowly in these browsers while other tests run. */
const TIMEOUT = 90_000;

const findProgram = (name) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find(existsSync);

/**
 * The engine of Safari, driven by the WebDriver protocol. It opens a window only while it handles a press, as Safari does.
 * Its windows need a screen, which Xvfb simulates.
 */
async function startWebKit() {
  const port = await findFreePort();
  const display = `:${port}`;
  const options = { stdio: 'ignore', env: { ...process.env, DISPLAY: display } };
  const programs = [
    spawn('Xvfb', [display, '-screen', '0', '1600x1200x24'], options),
    spawn('WebKitWebDriver', [`--port=${port}`], options),
  ];
  for (const program of programs) program.unref(); // otherwise they keep a failed test running
  process.on('exit', () => programs.forEach((program) => program.kill()));
  process.on('SIGTERM', () => process.exit(1)); // the test has taken too long

  async function call(method, path, body = {}) {
    const response = await fetch(`http://127.0.0.1:${port}/session${path}`, {
      method,
      body: method === 'POST' ? JSON.stringify(body) : undefined,
      signal: AbortSignal.timeout(TIMEOUT),
    });
    const { value } = await response.json();
    if (!response.ok) throw new Error(`${method} ${path}: ${value.message}`);
    return value;
  }
  async function startSession(triesLeft = 20) {
    try {
      return await call('POST', '', { capabilities: {} });
    } catch (error) {
      if (!triesLeft || error.name === 'TimeoutError') throw error;
      await setTimeout(500); // the screen and the driver are still starting
      return startSession(triesLeft - 1);
    }
  }
  const { sessionId } = await startSession();
  const command = (method, path, body) => call(method, `/${sessionId}${path}`, body);
  const act = (type, actions) => command('POST', '/actions', { actions: [{ type, id: type, actions }] });
  await command('POST', '/window/rect', { width, height, x: 0, y: 0 });
  return {
    open: (url) => command('POST', '/url', { url }),
    getAddress: () => command('GET', '/url'),
    run: (action, ...args) => command('POST', '/execute/sync', { script: `return (${action})(...arguments)`, args }),
    press: (x, y) =>
      act('pointer', [
        { type: 'pointerMove', x, y },
        { type: 'pointerDown', button: 0 },
        { type: 'pointerUp', button: 0 },
      ]),
    type: (text) =>
      act(
        'key',
        [...text].flatMap((value) => [
          { type: 'keyDown', value },
          { type: 'keyUp', value },
        ]),
      ),
    getWindow: () => command('GET', '/window'),
    findWindows: () => command('GET', '/window/handles'),
    closeWindow: () => command('DELETE', '/window'),
    switchToWindow: (handle) => command('POST', '/window', { handle }),
    stop: () => command('DELETE', '').catch(() => undefined), // it may have crashed
  };
}

async function findFreePort() {
  const server = createServer().listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  const { port } = server.address();
  await new Promise((resolve) => server.close(resolve));
  return port;
}

const startFirefox = () =>
  startWithPuppeteer({
    browser: 'firefox',
    executablePath: findFirefox(),
    args: [`--width=${width}`, `--height=${height}`],
    // Without these two, Firefox lets a page open as many windows as it likes.
    extraPrefsFirefox: { 'remote.prefs.recommended': false, 'dom.disable_open_during_load': true },
  });
const findFirefox = () => findProgram('firefox') ?? findProgram('firefox-esr');

const startChromium = () =>
  startWithPuppeteer({
    executablePath: findChromium(),
    headless: 'shell',
    args: ['--no-sandbox', `--window-size=${width},${height}`],
    ignoreDefaultArgs: ['--disable-popup-blocking'],
  });

async function startWithPuppeteer(options) {
  // Firefox 140 can't change the size of a page, so the options set that of the window.
  const browser = await puppeteer.launch({ ...options, defaultViewport: null });
  let [page] = await browser.pages();
  let download;
  if (options.headless === 'shell') {
    const events = await browser.target().createCDPSession();
    events.on('Browser.downloadWillBegin', ({ url }) => (download = url));
    await events.send('Browser.setDownloadBehavior', { behavior: 'deny', eventsEnabled: true });
  }
  return {
    open: (url) => page.goto(url),
    /** Chromium without a user interface downloads a document instead of showing it in the new window. */
    getAddress: async () => download ?? page.url(),
    run: (action, ...args) => page.evaluate(action, ...args),
    press: (x, y) => page.mouse.click(x, y),
    type: (text) => page.keyboard.type(text),
    getWindow: async () => page,
    findWindows: () => browser.pages(),
    closeWindow: () => page.close(),
    switchToWindow: async (window) => (page = window),
    stop: () => browser.close(),
  };
}

/** All other tests run in Chromium only. */
export const allBrowsers = [
  {
    name: 'WebKit',
    isInstalled: Boolean(findProgram('WebKitWebDriver') && findProgram('Xvfb')),
    packages: 'webkit2gtk-driver xvfb',
    start: startWebKit,
  },
  { name: 'Firefox', isInstalled: Boolean(findFirefox()), packages: 'firefox-esr', start: startFirefox },
  { name: 'Chromium', isInstalled: Boolean(findChromium()), packages: 'chromium', start: startChromium },
];

/** A customer in one of these browsers. He finds elements by their visible text. */
export class Customer {
  constructor(browser) {
    this.browser = browser;
  }

  /**
   * Waits until something with this text or label can be pressed, and has stopped moving. `findIn` runs in the page. It
   * can find something else, and `name` is then only for the error message.
   */
  async find(name, findIn = findPlace) {
    let last;
    for (const end = Date.now() + TIMEOUT; Date.now() < end; await setTimeout(250)) {
      const place = await this.browser.run(findIn, name).catch(() => undefined); // a new page may be opening
      if (place && place.x === last?.x && place.y === last.y) return place;
      last = place;
    }
    const shown = await this.browser.run(() => document.body.innerText.replace(/\s+/g, ' ').slice(-600));
    throw new Error(`Can't find "${name}" in: ${shown}`);
  }

  async press(name) {
    const { x, y } = await this.find(name);
    await this.browser.press(x, y);
  }

  /** Switches to the window that the app has opened. If the browser has blocked it, presses the app's button for it. */
  async goToNewWindow() {
    const app = await this.browser.getWindow();
    for (const end = Date.now() + TIMEOUT; ; await setTimeout(500)) {
      const opened = (await this.browser.findWindows()).find((window) => window !== app);
      if (opened) return this.browser.switchToWindow(opened);
      if (await this.browser.run(findPlace, 'Vis vinduet')) await this.press('Vis vinduet');
      if (Date.now() > end) throw new Error('No window has opened');
    }
  }

  /** Waits until the other window has closed, and switches back to the app. */
  async returnToApp() {
    for (const end = Date.now() + TIMEOUT; ; await setTimeout(250)) {
      const windows = await this.browser.findWindows();
      if (windows.length === 1) return this.browser.switchToWindow(windows[0]);
      if (Date.now() > end) throw new Error('The other window is still open');
    }
  }
}

/** Runs in the page: the middle of the last visible element with this text or label, unless that is being animated. */
function findPlace(name) {
  const clean = (text) => (text ?? '').replace(/\s+/g, ' ').trim();
  const isAnimated = (element) =>
    !!element &&
    (element.getAnimations().some(({ playState }) => playState === 'running') || isAnimated(element.parentElement));
  const places = [...document.querySelectorAll('body *')]
    .filter((element) => clean(element.getAttribute('aria-label')) === name || clean(element.textContent) === name)
    .map((element) => {
      const isInView = () => {
        const { top, bottom } = element.getBoundingClientRect();
        return top >= 0 && bottom <= innerHeight;
      };
      if (!isInView()) element.scrollIntoView({ block: 'center', behavior: 'instant' });
      const { x, y, width, height } = element.getBoundingClientRect();
      const place = { x: Math.round(x + width / 2), y: Math.round(y + height / 2) };
      const hit = width && document.elementFromPoint(place.x, place.y);
      return hit && (element.contains(hit) || hit.contains(element)) && !isAnimated(element) ? place : undefined;
    });
  return places.filter(Boolean).at(-1);
}
