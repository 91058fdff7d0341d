import { mock } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { startAppWithBank } from './bank.mjs';

/** How long to wait for a page, in milliseconds. No page needs so long. */
const PATIENCE = 30_000;

/**
 * Opens several pages of the app at the same time, each for a new customer of the simulated bank. A place is an
 * address, followed by the buttons to press there: "tmq/micro/cards > Bestil kort".
 */
export async function startVisits({ sideBySide }) {
  // Sets a fixed time, so that values such as share prices are the same at each visit.
  const now = Date.parse('2026-12-24T20:00:00Z');
  mock.timers.enable({ apis: ['Date'], now });
  const app = await startAppWithBank();
  const first = await app.openPage();
  const browser = first.context().browser();
  const context = await browser.newContext({ viewport: { width: 1280, height: 1600 }, reducedMotion: 'reduce' });
  await first.close();
  context.setDefaultTimeout(90_000);
  await context.addCookies([{ name: 'web-bank', value: 'karla', url: app.bank.url }]);
  await context.addInitScript(hurry, now);
  await context.addInitScript(`window.findPressables = ${findPressables}`);
  context.on('page', async (page) => (await page.opener()) && page.close()); // closes windows that the app opens

  let visitors = 0;

  /**
   * Opens the place, waits until it has loaded, and returns what it shows. `alter` can return another response to a
   * request, or 'cut' to break the connection.
   */
  async function visit(place, { alter = () => undefined, then } = {}) {
    const visitor = ++visitors; // each visit has its own customer, so its changes don't affect others
    const [address, ...presses] = place.split(' > ');
    const page = await context.newPage();
    const faults = [];
    /** The requests since the last press, with their answers. */
    let asked = new Map();
    const pending = new Set();
    page.on('request', (request) => request.url().startsWith(app.bank.url) && pending.add(request));
    for (const end of ['requestfinished', 'requestfailed']) page.on(end, (request) => pending.delete(request));
    page.on('pageerror', ({ message }) => faults.push(message));
    page.on('console', (message) => {
      // Counts only errors in the code, because the console also reports failed requests.
      if (message.type() === 'error' && /\b[A-Z]\w*Error: /.test(message.text())) faults.push(message.text());
    });
    // `page.route` would switch off the cache, and every page would load the whole app again.
    const devtools = await context.newCDPSession(page);
    devtools.on('Fetch.requestPaused', async ({ requestId, request, responseStatusCode, responseHeaders }) => {
      // Doesn't change the browser's preflight requests.
      if (request.method === 'OPTIONS')
        return devtools.send('Fetch.continueRequest', { requestId }).catch(() => undefined);
      const name = nameOf(request, app.bank.url);
      const isAnswered = responseStatusCode !== undefined;
      try {
        const altered = !isAnswered && alter(name);
        if (altered === 'cut') await devtools.send('Fetch.failRequest', { requestId, errorReason: 'ConnectionReset' });
        else if (altered)
          await devtools.send('Fetch.fulfillRequest', {
            requestId,
            responseCode: altered.status,
            responseHeaders: altered.headers ?? plainHeaders(app.url),
            body: Buffer.from(altered.body ?? '').toString('base64'),
          });
        else {
          if (isAnswered) {
            const { body, base64Encoded } = await devtools.send('Fetch.getResponseBody', { requestId });
            asked.set(name, {
              status: responseStatusCode,
              headers: responseHeaders,
              body: base64Encoded ? `${Buffer.from(body, 'base64')}` : body,
            });
          }
          const cookie = { name: 'cookie', value: `web-bank=${visitor}` };
          const headers = Object.entries(request.headers).map(([name, value]) => ({ name, value }));
          await devtools.send('Fetch.continueRequest', {
            requestId,
            ...(!isAnswered && { headers: [...headers, cookie] }),
          });
        }
      } catch (error) {
        if (!page.isClosed() && !/closed|Invalid InterceptionId/.test(error.message))
          faults.push(`test: ${error.message}`);
      }
    });
    const urlPattern = `${app.bank.url}*`;
    await devtools.send('Fetch.enable', {
      patterns: [{ urlPattern }, { urlPattern, requestStage: 'Response' }],
    });
    const stand = async () => {
      const end = performance.now() + PATIENCE;
      let before;
      // If a loading indicator is still visible although no request is running, waits longer for it.
      for (let same = 0; same < (before?.busy.length ? 60 : 5) && performance.now() < end;) {
        await wait(100);
        // fails while another page is loading
        const now = await page.evaluate(look).catch(() => ({ lines: [], busy: [] }));
        same = !pending.size && now.lines.length > 0 && `${now.lines}` === `${before?.lines}` ? same + 1 : 0;
        before = now;
      }
      return before;
    };
    try {
      await page.goto(app.url + address);
      let shown = await stand();
      for (const name of presses) {
        asked = new Map();
        if (!(await page.evaluate(press, name))) return { ...shown, faults, asked, lacks: name };
        shown = await stand();
      }
      return { ...shown, faults, asked, more: await then?.(page, stand) };
    } finally {
      await page.close();
    }
  }

  return {
    visit,
    /** Runs `work` for all things, up to `sideBySide` at the same time, and returns the results in their order. */
    async forEach(things, work) {
      const waiting = [...things.entries()];
      const results = [];
      const worker = async () => {
        for (let next; (next = waiting.shift());) results[next[0]] = await work(next[1]);
      };
      await Promise.all(Array.from({ length: sideBySide }, worker));
      return results;
    },
    bank: app.bank,
    stop: async () => {
      await context.close();
      await app.stop();
    },
  };
}

const plainHeaders = (url) => [
  { name: 'access-control-allow-origin', value: new URL(url).origin },
  { name: 'access-control-allow-credentials', value: 'true' },
];

function nameOf({ url, method, postData = '' }, bank) {
  return `${method} ${url.slice(bank.length).replace(/^[^/]+\//, '')} ${postData.slice(0, 200)}`.trim();
}

/**
 * Runs in the page before the app. Sets the clock to `now`, and shortens the pauses of 1, 2 and 4 seconds before a
 * failed request is repeated.
 */
function hurry(now) {
  if (window.origin === 'null') return; // this frame has no access to storage
  const ahead = now - Date.now();
  window.Date = class extends Date {
    constructor(...parts) {
      super(...(parts.length ? parts : [window.Date.now()]));
    }
    static now = () => super.now() + ahead;
  };
  sessionStorage['dk.tmq.mock'] = 'false';
  for (const name of ['setInterval', 'setTimeout']) {
    const original = window[name];
    window[name] = (work, delay, ...rest) =>
      original(work, [1000, 2000, 4000].includes(delay) ? delay / 100 : delay, ...rest);
  }
}

/** Runs in the page. Returns its visible text line by line, without the menu, and other details. */
function look() {
  const shown = (selector) =>
    [...document.querySelectorAll(selector)].filter((each) =>
      each.checkVisibility({ opacityProperty: true, visibilityProperty: true }),
    );
  const menu = document.querySelector('web-sidebar');
  const hidden = menu?.style.display;
  const lines = (() => {
    if (menu) menu.style.display = 'none';
    const text = document.body.innerText;
    if (menu) menu.style.display = hidden;
    return text;
  })()
    .split('\n')
    .map((line) => line.replace(/[\s\u00ad]+/g, ' ').trim())
    .filter((line) => line && !line.startsWith('Version |'));
  const toasts = [...document.querySelectorAll('ion-toast')].map(({ message }) => message);
  return {
    address: (location.pathname + location.search).slice(1),
    lines,
    toasts,
    /** Ignores the spinner at the end of a long list, which is not visible yet. */
    busy: shown('kit-placeholder, kit-spinner, .kit-loading-bar, ion-spinner, ion-skeleton-text, .start-up')
      .filter((each) => each.getBoundingClientRect().top < innerHeight)
      .map((each) => each.localName),
    /** Notices that something could not be loaded. */
    excuses: shown('kit-failed, .kit-failed, kit-lacking')
      .map((each) => each.innerText.trim())
      .filter(Boolean),
    retries: shown('button, [role=button]')
      .map((each) => each.innerText.trim())
      .filter((name) => /^(Prøv igen|Hent igen|Genindlæs|Opdater)/.test(name)),
    fatal: shown('tmq-fatal-error, tmq-not-found-page, tmq-feature-unavailable-page').map((each) => each.localName),
  };
}

/** Runs in the page. Finds everything that can be pressed in the topmost layer, without the menu. */
function findPressables() {
  const layers = [...document.querySelectorAll('ion-modal, ion-popover, ion-action-sheet, ion-alert')];
  const layer = layers.filter((each) => each.checkVisibility()).at(-1) ?? document.body;
  const pressable = 'a, button, [role=button], [role=link], [role=tab], [tabindex="0"]';
  return [...layer.querySelectorAll(pressable)]
    .filter((each) => each.checkVisibility({ visibilityProperty: true }))
    .filter((each) => !each.closest('web-sidebar') && !each.matches(':disabled, [aria-disabled=true]'))
    .map((element) => {
      const parents = [];
      for (let each = element; each && each !== layer; each = each.parentElement)
        if (each.localName.includes('-')) parents.push(each.localName);
      const name = (element.innerText.trim() || element.ariaLabel || '').split('\n')[0].trim().slice(0, 60);
      return { element, name, kind: parents.slice(0, 6).join(' '), href: element.getAttribute('href') ?? undefined };
    })
    .filter(({ name }) => name);
}

function press(name) {
  const found = window.findPressables().find((each) => each.name === name);
  found?.element.click();
  return !!found;
}
