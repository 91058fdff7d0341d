/*
 * Tests the app together with a simulated bank that records its requests, from the login to the
 * end of the session. The bank is shared by all tests in the file, so its list of requests keeps
 * growing and a delay lasts until it is set back. Tests that look at requests therefore take only
 * the newest ones, and some tests close their page so that it can't add more. `logOn` gives most
 * tests a new page with a customer on the overview; the others log on by themselves or stop before
 * the login.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';

let app;
before(async () => (app = await startAppWithBank()));
after(() => app.stop());

async function open(path = '') {
  const page = await app.openPage();
  // running from the sources loads many files
  await page.addInitScript(() => performance.setResourceTimingBufferSize(10_000));
  await page.goto(app.url + path);
  return page;
}

/**
 * Waits for the heading as well as the address, because the address can change before the page is
 * drawn.
 */
async function logOn() {
  const page = await open();
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.getByText('Karla Vestermark').click();
  await page.waitForURL('**/tmq/for-you');
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
  return page;
}
/** Changes the start page, which makes the settings page send a request. */
async function askTheGateway(page) {
  await page.getByRole('link', { name: 'Indstillinger' }).click();
  await page.getByRole('button', { name: 'Startside' }).click();
  // Without `exact`, a longer name that contains this word would match too, and a click needs a
  // single match.
  await page.getByRole('button', { name: 'Investering', exact: true }).click();
}

test("each request contains the app's version, the customer's token and the id of the visit", async () => {
  const page = await logOn();
  // Takes the newest match, since earlier tests may have left requests to the same path.
  const { headers } = app.bank.requests.findLast(({ path }) => path.endsWith('settings/usersettings'));
  assert.match(headers['authorization'], /^Bearer ./);
  assert.equal(headers['accept'], 'application/vnd.corvelle-v1.0+json');
  assert.equal(headers['accept-language'], 'da');
  for (const name of ['x-api-key', 'x-app-version', 'tx-correlation-id']) assert.ok(headers[name], name);
  // A set keeps equal ids once, so size 1 means that the last five requests belong to the same
  // visit.
  const visits = new Set(app.bank.requests.slice(-5).map((request) => request.headers['tx-correlation-id']));
  assert.equal(visits.size, 1);
  await page.close(); // the next test counts the requests
});

test('the start page sends each request only once, when it opens and when the customer comes back', async () => {
  /** Checks that no request was sent twice. A second one would follow within a moment. */
  const isAskedOnce = async (page, from) => {
    await page.waitForTimeout(1000);
    const asked = app.bank.requests.slice(from).map(({ method, path }) => `${method} ${path}`);
    const ofGateway = asked.filter((each) => each.includes('/cvx/'));
    // Makes sure that there is something to compare: an empty list would equal itself and pass the
    // next check.
    assert.ok(ofGateway.some((each) => each.endsWith('frontpage/accountlist')));
    // The set drops repeated entries but keeps the order. The lists differ as soon as one method
    // and path occurs twice.
    assert.deepEqual(ofGateway, [...new Set(ofGateway)]);
  };
  // Remembers how many requests came from earlier tests, so that only those of this page are
  // compared. Inside this test the name hides the imported `before`.
  const before = app.bank.requests.length;
  const page = await logOn();
  await page.getByText('Lønkonto').first().waitFor();
  await isAskedOnce(page, before);

  await page.getByText('Lønkonto').first().click();
  await page.waitForURL('**/transactions/**');
  // Counted before going back, so that the requests of the first visit aren't taken for repeated
  // ones.
  const { length } = app.bank.requests;
  const asksAgain = page.waitForRequest('**/frontpage/accountlist');
  await page.goBack();
  await asksAgain;
  await isAskedOnce(page, length);
});

test("the accounts don't move when the cards around them are loaded later", async () => {
  // Holds the cards back for 2.5 seconds, so that the accounts are drawn before them and would be
  // pushed away if no room was kept.
  app.bank.delay('GET …/dashboard/cards', 2500);
  const page = await open('login');
  // `elementFromPoint` finds nothing outside the window, so the window is high enough to show the
  // accounts without scrolling.
  await page.setViewportSize({ width: 320, height: 1600 });
  // Has no effect on the login page, which is already loaded, but runs in each document that the
  // login leads to.
  await page.addInitScript(() => {
    window.places = new Set();
    const look = () => {
      const account = document.querySelector('tmq-account-list-card kit-item');
      const { x, y, width } = account?.getBoundingClientRect() ?? {};
      // Looks at every frame whether the account is really on top at a point in its middle, 10
      // pixels below its upper edge, and notes its height on the page. While there is no account,
      // `?.` skips the whole call, including the missing coordinates.
      if (account?.contains(document.elementFromPoint(x + width / 2, y + 10))) window.places.add(y);
      requestAnimationFrame(look);
    };
    requestAnimationFrame(look);
  });
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.getByText('Karla Vestermark').click();
  await page.locator('tmq-customer-communication-overview-card h2').waitFor();
  await page.locator('tmq-account-list-card kit-item').first().waitFor();
  await page.waitForLoadState('networkidle');
  // One place means that the account was seen and never moved. With none, it was never seen, which
  // fails as well.
  assert.equal((await page.evaluate(() => [...window.places])).length, 1);
  app.bank.delay('GET …/dashboard/cards', 0);
  await page.close();
});

test("an expired session ends, but a 401 that is marked as a reminder doesn't end it", async () => {
  const page = await logOn();
  // The app runs at another origin than the gateway, so the browser lets it read the marking
  // header only if the answer exposes it. For requests with credentials `*` is not a wildcard,
  // which is why the header is also named and the origin is given in full.
  const remind = (route) =>
    route.fulfill({
      status: 401,
      headers: {
        'x-unauthorized-nag-token': 'true',
        'access-control-allow-origin': new URL(app.url).origin,
        'access-control-allow-credentials': 'true',
        'access-control-expose-headers': '*, x-unauthorized-nag-token',
      },
    });
  await page.context().route('**/settings/usersettings', remind);
  await askTheGateway(page);
  // Gives the app time to leave the page, which it must not do.
  await page.waitForTimeout(1000);
  assert.match(page.url(), /\/tmq\/settings$/);

  // Without the route, the next request reaches the bank again, where the token is no longer
  // accepted.
  await page.context().unroute('**/settings/usersettings');
  app.bank.expireTokens();
  await page.getByRole('button', { name: 'Startside' }).click();
  await page.getByRole('button', { name: 'Investering', exact: true }).click();
  await page.waitForURL('**/login/**');
  // The end of the session also removes the customer's tokens from the browser.
  assert.equal(await page.evaluate(() => Object.keys(sessionStorage).some((key) => key.startsWith('token_'))), false);
});

test('shows a notice while there is no connection', async () => {
  const page = await logOn();
  const notice = page.getByText('Ingen forbindelse til internettet');
  // The code of the notice must be loaded before the connection is lost. The app loads it a moment after the first
  // page.
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => name.includes('toast-controller')),
  );
  await page.waitForLoadState('networkidle');
  await page.context().setOffline(true);
  await notice.waitFor();
  await page.context().setOffline(false);
  await notice.waitFor({ state: 'hidden' });
});

test('warns an inactive customer, who can continue, and logs him out later', async () => {
  const page = await open();
  // The reload makes the app start its timers on the simulated clock. Timers that were set before
  // the installation would keep to the real one.
  await page.clock.install();
  await page.reload();
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.getByText('Karla Vestermark').click();
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();

  const warning = page.getByText('Er du der stadig?');
  // One second more than five minutes without any activity.
  await page.clock.runFor(301_000);
  await warning.waitFor();
  await page.getByRole('button', { name: 'Fortsæt' }).click();
  await warning.waitFor({ state: 'hidden' });
  // Continuing starts the five minutes anew. This time nobody answers the warning, and 61 seconds
  // later the customer is logged out.
  await page.clock.runFor(301_000);
  await warning.waitFor();
  await page.clock.runFor(61_000);
  await page.waitForURL((url) => !url.pathname.startsWith('/tmq'));
});

test('a closed bank blocks the login; the request for its status contains the platform and version', async () => {
  const page = await app.openPage();
  // Starts to wait before the app is opened, since the request is sent while it starts.
  const asked = page.waitForRequest('**/api/configuration*');
  await page.context().route('**/api/configuration*', (route) =>
    route.fulfill({
      json: { open: { status: 'CLOSED' } },
      headers: { 'access-control-allow-origin': new URL(app.url).origin, 'access-control-allow-credentials': 'true' },
    }),
  );
  await page.goto(app.url);
  await page.getByRole('heading', { name: 'Banken er lukket' }).waitFor();
  const request = await asked;
  assert.match(request.url(), /\?platform=web&osVersion=.+/);
  assert.match(request.headers()['x-app-version'], /^\d{4}\.\d+\.\d+\.\d+$/);
});
