/*
 * Tests how the app reaches its server in two special cases: through a phone's native plugin, and
 * after a lost request for its texts. For the first, `phone` builds the native side of Capacitor
 * in the page, and the test reads back what the app handed to it. Everything it needs must be in
 * place before the app's first script runs, so both tests prepare the page before they open it.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * Runs in the page before the app. Simulates a phone whose native HTTP plugin records every request, and answers that
 * the bank is closed.
 */
function phone() {
  sessionStorage['dk.tmq.mock'] = 'false';
  // The plugin hands over the body in Base64, hence `btoa` around the JSON text.
  const closed = { status: 200, headers: {}, body: btoa(JSON.stringify({ open: { status: 'CLOSED' } })) };
  const listeners = {};
  const plugins = {
    NativeHttp: {
      // Notes the request first; the value after the comma is the answer.
      send: async (request) => (window.sent.push(request), closed),
      setServerTrustMode: async ({ mode }) => (window.trustMode = mode),
    },
    Network: { getStatus: async () => ({ connected: true }) },
    Device: {
      getId: async () => ({ identifier: 'phone-1' }),
      getInfo: async () => ({ platform: 'android', osVersion: '15' }),
    },
  };
  window.sent = [];
  // Gives `undefined` until the app has registered its listener, and `true` once the event has
  // been delivered. The test can therefore repeat the call until it works.
  window.resume = () => listeners.appStateChange && (listeners.appStateChange({ isActive: true }), true);
  window.CapacitorCustomPlatform = { name: 'android' };
  // Capacitor learns from these headers which methods exist natively. A `promise` method goes
  // through `nativePromise`, a `callback` method through `nativeCallback`. The list is derived
  // from `plugins`, so a method added there is announced too.
  window.Capacitor = {
    PluginHeaders: [
      ...Object.entries(plugins).map(([name, plugin]) => ({
        name,
        methods: Object.keys(plugin).map((method) => ({ name: method, rtype: 'promise' })),
      })),
      { name: 'App', methods: [{ name: 'addListener', rtype: 'callback' }] },
    ],
    nativePromise: (plugin, method, options) => plugins[plugin][method](options),
    nativeCallback: (plugin, method, { eventName }, callback) => ((listeners[eventName] = callback), eventName),
  };
}

test('a phone sends requests through its native HTTP plugin, and shows that the bank is closed', async () => {
  const page = await app.openPage({ userAgent: 'Android' });
  // Only the source text of `phone` reaches the browser, so the function can't use variables of
  // this module.
  await page.addInitScript(phone);
  await page.goto(app.url);
  await page.waitForFunction(() => window.resume?.());
  await page.getByRole('heading', { name: 'Banken er lukket' }).waitFor();

  const { sent, trustMode } = await page.evaluate(() => ({ sent: window.sent, trustMode: window.trustMode }));
  assert.equal(trustMode, 'pinned');
  const { url, headers } = sent.find((request) => request.url.includes('/api/configuration'));
  assert.match(url, /^https:\/\/.+\/api\/configuration\?platform=android&osVersion=15$/);
  // Compares the complete list, so any further header makes the test fail. Sorting makes their
  // order irrelevant.
  assert.deepEqual(Object.keys(headers).sort(), ['tx-correlation-id', 'x-api-key', 'x-app-version']);
});

test('loads the texts again if the first request is lost, instead of showing translation keys', async () => {
  const page = await app.openPage();
  // mock mode would load the texts without a request
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'false'));
  // Only the first request is lost; a second one gets through. The Danish name of the button below
  // appears only if that happens.
  await page.route('**/assets/i18n/da.json*', (route) => route.abort(), { times: 1 });
  await page.goto(`${app.url}login/disconnected`);
  await page.getByRole('button', { name: 'Prøv igen' }).waitFor();
});
