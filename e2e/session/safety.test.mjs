/*
 * Checks how the app protects a session: at logout, in documents that it opens, in telemetry, at
 * the login and through the headers of its release. Most of it runs against one app with a
 * simulated bank, where openBrowser gives a test a browser context of its own and openTab adds
 * tabs to it, which share cookies and the issuer's memory of the customer. The telemetry test
 * starts the sources instead, and the group at the end starts an app without the simulated bank to
 * examine the content security policy.
 */
import assert from 'node:assert/strict';
import { createServer } from 'node:http';
import { after, before, describe, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { startApp } from '../helpers/app.mjs';
import { startAppWithBank } from '../helpers/bank.mjs';
import { startKit } from '../helpers/kit.mjs';

let app;
before(async () => (app = await startAppWithBank()));
after(() => app.stop());

/** Opens a separate browser context, in which a test opens tabs. */
async function openBrowser() {
  const page = await app.openPage();
  // The browser is reached through a page, which is then closed. The new context starts without
  // cookies, so the issuer knows no customer yet, while tabs within the context share what they
  // store there.
  const browser = page.context().browser();
  await page.close();
  return browser.newContext({ viewport: { width: 1280, height: 800 } });
}
async function openTab(browser, path = '') {
  const page = await browser.newPage();
  page.setDefaultTimeout(60_000);
  await page.routeWebSocket(/127\.0\.0\.1/, () => {}); // otherwise the development server may reload the page
  await page.goto(app.url + path);
  return page;
}
/**
 * The exact match is needed, because "Log på igen" contains the same words.
 */
const startLogin = (page) => page.getByRole('button', { name: 'Log på', exact: true }).click();
/**
 * Works only while the issuer doesn't remember a customer, since it waits for the choice of a
 * name. Otherwise a test calls startLogin alone.
 */
async function logOn(page) {
  await startLogin(page);
  await page.getByText('Karla Vestermark').click();
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
}
/**
 * Counts from the start of the shared bank, so a test has to compare the number with an earlier
 * one.
 */
const countAccountRequests = () => app.bank.requests.filter(({ path }) => /accounts/.test(path)).length;

/**
 * One empty page of 99 by 99 points. The cross-reference table is left out, so the viewer has to
 * rebuild it.
 */
const PDF = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj 2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 99 99]>>endobj trailer<</Root 1 0 R>>`;

async function openDocument(page, content = PDF) {
  // The wait starts before the document is opened, because an event that has already fired would
  // be missed.
  const opened = page.waitForEvent('popup');
  // showPdf receives the content in Base64. btoa throws on characters above U+00FF, so the content
  // passed in has to stay below that.
  await page.evaluate((content) => window.showPdf('Oversigt', content), btoa(content));
  const shown = await opened;
  // Waits for the address, because on a slow machine the page is reported as aborted while the viewer opens.
  for (let tries = 0; tries < 50 && !shown.url().startsWith('blob:'); tries++) await setTimeout(100);
  // After 50 tries of 100 ms, about five seconds, the window is returned even without a blob
  // address, and the caller's checks decide.
  return shown;
}

test('logging out in one tab ends the session in all tabs, and closes documents', async () => {
  const browser = await openBrowser();
  const first = await openTab(browser);
  await logOn(first);
  const second = await openTab(browser);
  await startLogin(second); // the issuer remembers Karla and doesn't ask again
  await second.getByRole('heading', { name: 'Overblik' }).waitFor();

  const shown = await openDocument(first);

  // If the customer duplicates a tab, the copy contains the session as well.
  const session = await first.evaluate(() => ({ ...sessionStorage }));
  await second.getByText('Log af').first().click();
  await Promise.all([second, first].map((page) => page.waitForURL('**/login/logout')));
  await first.getByText('Log på igen').waitFor();
  // If the window is already closed, its event has passed and waiting for it would end in a
  // timeout.
  if (!shown.isClosed()) await shown.waitForEvent('close');

  const before = countAccountRequests();
  const copy = await browser.newPage();
  // Restores the session that was read before the logout, and does so before the app's scripts
  // run, as in a duplicated tab. The unchanged number of account requests shows that the app
  // doesn't use it any more.
  await copy.addInitScript((session) => Object.assign(sessionStorage, session), session);
  await copy.goto(`${app.url}tmq/for-you`);
  await copy.getByRole('button', { name: 'Log på', exact: true }).waitFor();
  assert.equal(countAccountRequests(), before);
});

test('logging out closes a document, even if the app was reloaded after it was opened', async () => {
  const page = await openTab(await openBrowser());
  await logOn(page);
  const shown = await openDocument(page);
  // The reload discards the page's variables, so the app can't depend on a reference to the window
  // that it kept in one of them.
  await page.reload();
  await page.getByText('Log af').first().click();
  await page.getByText('Log på igen').waitFor();
  if (!shown.isClosed()) await shown.waitForEvent('close', { timeout: 5000 });
});

test("a document has no access to the app or its session, and can't run scripts", async () => {
  const browser = await openBrowser();
  const page = await openTab(browser);
  await logOn(page);
  // The content is a web page instead of a PDF. An empty title proves that its script didn't run,
  // and a missing opener that it can't reach the app's window.
  const shown = await openDocument(page, '<script>document.title = "Log ind igen"</script>');
  assert.deepEqual(await shown.evaluate(() => [opener, document.title]), [null, '']);
  // A window opened by a page can start with a copy of that page's session storage. The login
  // button shows that this one has no session.
  await shown.goto(`${app.url}tmq/for-you`);
  await shown.getByRole('button', { name: 'Log på', exact: true }).waitFor();
});

test('after the bank has ended the session, the issuer asks for a new login', async () => {
  const page = await openTab(await openBrowser());
  await logOn(page);
  await page.waitForLoadState('networkidle'); // otherwise a running request would end the session before the reload
  app.bank.expireTokens();
  await page.reload();
  await page.getByText('Log på igen').click();
  await startLogin(page);
  // The issuer normally remembers the customer within this context, as the second tab in the
  // logout test shows. After the session has expired it must ask for the name again.
  await page.getByText('Who logs in?').waitFor();
});

test("an answer from the issuer without a customer's id logs no one in", async () => {
  const page = await openTab(await openBrowser());
  await page.route('**/web/token', async (route) => {
    const response = await route.fetch();
    // Drops the id token and passes on the rest unchanged, so that nothing but its absence can
    // cause the error.
    const { id_token: _, ...answer } = await response.json();
    await route.fulfill({ response, json: answer });
  });
  await startLogin(page);
  await page.getByText('Karla Vestermark').click();
  await page.waitForURL('**/login/auth-error');
});

test("telemetry doesn't contain the code and the state of a login, sets no cookies and loads no settings", async (t) => {
  const sources = await startKit(); // only the sources contain this service as a separate file
  t.after(() => sources.stop());
  // The banks here have no telemetry key, so the content security policy would block the requests.
  const page = await sources.openPage({ bypassCSP: true });
  await page.goto(`${sources.url}login`);
  const sent = [];
  const foreign = new Set();
  // Collects the addresses outside the app. The listener is attached after the login page has been
  // opened, to look at what telemetry requests.
  page.on('request', (request) => request.url().startsWith(sources.url) || foreign.add(request.url()));
  await page.route(/\/v2(\.1)?\/track/, (route) => {
    sent.push(route.request().postData());
    return route.fulfill({ json: { itemsReceived: 1, itemsAccepted: 1, errors: [] } });
  });
  await page.evaluate(async () => {
    // The address gets its code and state before the service is imported and created, so telemetry
    // could pick them up at any later step.
    history.replaceState({}, '', '/nemid/4711#code=secret-code&state=secret-state');
    const { AppInsightsService } = await import('/src/boot/app-insights.service.ts');
    const service = new AppInsightsService({
      instrumentationKey: '00000000-0000-0000-0000-000000000000',
      replayIdService: { getReplayId: () => 'replay' },
    });
    const client = await service.getInstance();
    client.trackEvent({ name: 'opened' });
    client.trackException({ exception: new Error('lost') });
    client.flush();
  });
  // flush doesn't wait for the request to arrive, so the test polls until the first batch is
  // there.
  while (sent.length === 0) await page.waitForTimeout(100);
  assert.doesNotMatch(sent.join(), /secret/);
  // The page /nemid/4711 must be reported as /nemid/{}: the number is replaced by a placeholder
  // and the fragment is left out.
  assert.match(sent.join(), /"ai\.operation\.name":"\/nemid\/\{\}"/);
  assert.equal(await page.evaluate(() => document.cookie), '');
  assert.deepEqual(
    [...foreign].filter((url) => !url.endsWith('/track')),
    [],
  );
});

test('a link in the heading of a consent opens in a new window', async () => {
  const browser = await openBrowser();
  // Routes of the context apply to new windows as well, whereas a route of the page would not
  // cover the one that the link opens.
  await browser.route('https://bank.example/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: 'Vilkår' }),
  );
  await browser.route('**/cvx/general/permissions/**', async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    const heading = { type: 'HEADER', text: '<a href="https://bank.example/x">Vilkår</a>' };
    // Puts the heading before the texts of each permission. For an answer that isn't a list the
    // expression is false, and the original answer is passed on below.
    const permissions = Array.isArray(answer) && answer.map((one) => ({ ...one, texts: [heading, ...one.texts] }));
    return route.fulfill({ response, json: permissions || answer });
  });
  const page = await openTab(browser);
  await logOn(page);
  await page.goto(`${app.url}tmq/settings/profile/permissions/credit`);
  const opened = browser.waitForEvent('page');
  await page.getByRole('link', { name: 'Vilkår' }).first().click();
  await (await opened).waitForURL('https://bank.example/x');
  assert.match(page.url(), /\/tmq\/settings/);
});

describe("the release's content security policy", () => {
  let release;
  before(async () => (release = await startApp({ testPages: true })));
  after(() => release.stop());

  test('blocks nothing that the app, its feature applications and the mock data need', async () => {
    const page = await release.openPage();
    const refused = [];
    page.on('console', (message) => /Content Security Policy/.test(message.text()) && refused.push(message.text()));
    const headings = {
      'tmq/for-you': 'Overblik',
      'tmq/settings': 'Indstillinger',
      'e2e/planner': 'Planer',
      'tmq/investment/core': 'Investering',
      'browser-update.html': 'Opdatering påkrævet',
    };
    for (const [path, name] of Object.entries(headings)) {
      const response = await page.goto(release.url + path);
      assert.match(response.headers()['content-security-policy'], /script-src 'self'.*frame-ancestors 'self'/);
      assert.equal(response.headers()['cross-origin-opener-policy'], 'same-origin-allow-popups');
      assert.equal(response.headers()['x-content-type-options'], 'nosniff');
      await page.getByRole('heading', { name, exact: true }).waitFor();
    }
    // The loop leaves its last page open, so browser-update.html has to stay the last entry of
    // headings.
    await page.getByText(/Chrome v\.:\d+/).waitFor(); // this text is written by the page's own script
    assert.deepEqual(refused, []);
    // A counter-check: a request to a foreign address must be refused and reported. Otherwise the
    // empty list above could also mean that the listener recognises no messages. The catch keeps
    // the failed request from failing the test.
    await page.evaluate(() => fetch('https://elsewhere.example/').catch(() => undefined));
    assert.match(refused.join(), /connect-src/);
  });

  test("doesn't start the app at the address of a missing file, where a foreign page could keep access to it", async () => {
    const page = await release.openPage();
    const statusOf = async (path) => (await page.goto(release.url + path)).status();
    // Unknown addresses such as "x" are answered with 200, while missing files below assets and
    // static must give 404.
    assert.deepEqual([await statusOf('assets/x'), await statusOf('static/x'), await statusOf('x')], [404, 404, 200]);
  });

  test('prevents other websites from showing the app in a frame', async () => {
    // The other port alone makes this server a foreign origin for the policy 'self'. Port 0 lets
    // the system choose a free one.
    const foreign = createServer((_, response) => {
      response.setHeader('content-type', 'text/html');
      response.end(`<iframe src="${release.url}login"></iframe>`);
    });
    await new Promise((listening) => foreign.listen(0, '127.0.0.1', listening));
    const page = await release.openPage();
    // The refusal is reported while the page loads, so the wait has to begin before the
    // navigation.
    const refused = page.waitForEvent('console', (message) => message.text().includes('frame-ancestors'));
    await page.goto(`http://127.0.0.1:${foreign.address().port}/`);
    await refused;
    assert.equal(await page.frameLocator('iframe').getByRole('button', { name: 'Log på' }).count(), 0);
    foreign.close();
  });
});
