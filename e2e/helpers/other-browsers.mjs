import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createServer } from 'node:net';
import { delimiter, join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import puppeteer from 'puppeteer-core';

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
  const screen = spawn('Xvfb', [display, '-screen', '0', '1600x1200x24'], options);
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], options);

  async function call(method, path, body = {}) {
    const response = await fetch(`http://127.0.0.1:${port}/session${path}`, {
      method,
      body: method === 'POST' ? JSON.stringify(body) : undefined,
    });
    const { value } = await response.json();
    if (!response.ok) throw new Error(`${method} ${path}: ${value.message}`);
    return value;
  }
  async function startSession(triesLeft = 20) {
    try {
      return await call('POST', '', { capabilities: {} });
    } catch (error) {
      if (!triesLeft) throw error;
      await setTimeout(500); // the screen and the driver are still starting
      return startSession(triesLeft - 1);
    }
  }
  const { sessionId } = await startSession();
  const command = (method, path, body) => call(method, `/${sessionId}${path}`, body);
  const act = (type, actions) => command('POST', '/actions', { actions: [{ type, id: type, actions }] });
  return {
    resize: (width, height) => command('POST', '/window/rect', { width, height, x: 0, y: 0 }),
    open: (url) => command('POST', '/url', { url }),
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
    async stop() {
      await command('DELETE', '').catch(() => undefined); // it may have crashed
      driver.kill();
      screen.kill();
    },
  };
}

async function findFreePort() {
  const server = createServer().listen(0, '127.0.0.1');
  await new Promise((resolve) => server.once('listening', resolve));
  const { port } = server.address();
  await new Promise((resolve) => server.close(resolve));
  return port;
}

async function startFirefox() {
  const browser = await puppeteer.launch({
    browser: 'firefox',
    executablePath: findFirefox(),
    // Without these two, Firefox lets a page open as many windows as it likes.
    extraPrefsFirefox: { 'remote.prefs.recommended': false, 'dom.disable_open_during_load': true },
  });
  let [page] = await browser.pages();
  return {
    resize: (width, height) => page.setViewport({ width, height }),
    open: (url) => page.goto(url),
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
const findFirefox = () => findProgram('firefox') ?? findProgram('firefox-esr');

export const otherBrowsers = [
  {
    name: 'WebKit',
    isInstalled: Boolean(findProgram('WebKitWebDriver') && findProgram('Xvfb')),
    packages: 'webkit2gtk-driver xvfb',
    start: startWebKit,
  },
  { name: 'Firefox', isInstalled: Boolean(findFirefox()), packages: 'firefox-esr', start: startFirefox },
];

/** The app starts slowly in these browsers while other tests run. */
const TIMEOUT = 90_000;

/** A customer in another browser. He finds elements by their visible text. */
export class Customer {
  constructor(browser) {
    this.browser = browser;
  }

  /** Waits until something with this text or label can be pressed, and has stopped moving. */
  async find(name) {
    let last;
    for (const end = Date.now() + TIMEOUT; Date.now() < end; await setTimeout(250)) {
      const place = await this.browser.run(findPlace, name).catch(() => undefined); // a new page may be opening
      if (place && place.x === last?.x && place.y === last.y) return place;
      last = place;
    }
    const shown = await this.browser.run(() => document.body.innerText.replace(/\s+/g, ' ').slice(0, 600));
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

/** Runs in the page: the middle of the last visible element with this text or label. */
function findPlace(name) {
  const clean = (text) => (text ?? '').replace(/\s+/g, ' ').trim();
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
      return hit && (element.contains(hit) || hit.contains(element)) ? place : undefined;
    });
  return places.filter(Boolean).at(-1);
}
