/*
 * Runs the app in a browser against a simulated bank and issuer, and checks how sessions begin,
 * end and stay apart between customers, tabs and the old web bank. The tests share one app and one
 * bank, so the token lifetime and the list of requests carry over until a test sets or empties
 * them. Each test takes its own browser context, whose tabs share cookies like those of one real
 * browser. Waits for a request or a response are created before the step that causes it, or a
 * quick one would be missed.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';

let app;
before(async () => (app = await startAppWithBank()));
after(() => app.stop());

/**
 * The routes are set before `goto`, because a socket that is already open isn't caught. `path` has
 * no leading slash, as in 'tmq/payment'.
 */
async function openTab(context, path = '') {
  const page = await context.newPage();
  page.setDefaultTimeout(60_000); // the first page compiles all sources
  await page.routeWebSocket(/127\.0\.0\.1/, () => {}); // otherwise the development server may reload the page
  await page.goto(app.url + path);
  return page;
}
/** Opens a separate browser context, in which a test opens tabs. */
async function openBrowser() {
  const page = await app.openPage();
  const browser = page.context().browser();
  await page.close();
  return browser.newContext({ viewport: { width: 1280, height: 800 } });
}

const startLogin = (page) => page.getByRole('button', { name: 'Log på', exact: true }).click();
/**
 * Works only while the issuer asks for the customer. If it still remembers one, no name appears
 * and the click times out, so such tests call `startLogin` alone.
 */
async function logOn(page, customer = 'Karla Vestermark') {
  await startLogin(page);
  await page.getByText(customer).click();
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
}

test("logging out hides all data even if the issuer doesn't answer, and the next login asks who the customer is", async () => {
  const browser = await openBrowser();
  const page = await openTab(browser);
  await logOn(page);
  app.bank.delay('GET …/end_session', 3000);
  app.bank.fail('GET …/end_session', 503);
  // Looks at the page every 100 ms from before the click. The promise lives in the current
  // document: if that were replaced while 'Overblik' is still shown, `evaluate` would reject and
  // the test would fail. So it passes only if the app itself removes the data, without waiting for
  // the next page.
  const isHidden = page.evaluate(
    () => new Promise((done) => setInterval(() => document.body.innerText.includes('Overblik') || done(true), 100)),
  );
  const isToldIssuer = page.waitForRequest('**/end_session**');
  await page.getByText('Log af').first().click();
  assert.ok(await isHidden); // hidden before the next page has loaded
  await isToldIssuer;
  await page.close();

  const next = await openTab(browser);
  await startLogin(next);
  await next.getByText('Who logs in?').waitFor();
});

test('logging out works without a connection, and the customer can log in again later', async () => {
  const browser = await openBrowser();
  const page = await openTab(browser);
  await startLogin(page);
  await page.getByText('Karla Vestermark').waitFor();
  const isLoaded = page.waitForResponse(/toast-controller/); // the last file that the app loads
  await page.getByText('Karla Vestermark').click();
  await isLoaded;
  await page.waitForLoadState('networkidle');
  await browser.setOffline(true);
  await page.getByText('Log af').first().click();
  await page.getByText('Du er logget af').waitFor();
  assert.doesNotMatch(await page.locator('body').innerText(), /Overblik/);
  await browser.setOffline(false);
  await page.getByText('Log på igen').waitFor();
});

test('the login works from a page that was open while a new release replaced its files', async () => {
  const browser = await openBrowser();
  // Matches 'a.js' and 'a.ts?v=1' but not 'a.json', since '?' or the end of the address must
  // follow the ending.
  const scripts = /\.(js|ts)(\?|$)/;
  const isLoaded = browser.waitForEvent('response', {
    predicate: async (response) => scripts.test(response.url()) && (await response.text()).includes('PKCE_verifier'),
    timeout: 60_000,
  });
  const page = await openTab(browser);
  await isLoaded;
  // From here on, each further script gets a 404, so the login must manage with the code that is
  // already loaded. That's why the test first waits for the script with the text 'PKCE_verifier'.
  await page.route(scripts, (route) => route.fulfill({ status: 404 }));
  await startLogin(page);
  await page.getByText('Karla Vestermark').waitFor();
});

test('a login can be repeated if its last answer is lost', async () => {
  const page = await openTab(await openBrowser());
  app.bank.fail('POST …/web/token', 'lost');
  await startLogin(page);
  await page.getByText('Karla Vestermark').click();
  await page.waitForURL('**/login/auth-error');
  await page.getByRole('button', { name: 'Prøv igen' }).click();
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
});

test('a tab ends its session if another customer has logged in elsewhere in the browser', async () => {
  const browser = await openBrowser();
  // Lifetimes are in seconds. The first tab's token runs out after 20, well within the 60 seconds
  // that `waitForURL` waits below, so this tab has to find out by itself that Karla's session is
  // over. The return to 600 applies to the second tab and to later tests.
  app.bank.tokenLifetime = 20;
  const first = await openTab(browser);
  await logOn(first);
  app.bank.tokenLifetime = 600;
  const second = await openTab(browser);
  await startLogin(second); // the issuer remembers Karla and doesn't ask again
  await second.getByText('Log af').first().click();
  await second.waitForURL('**/login/logout');
  await second.getByText('Log på igen').click();
  await logOn(second, 'Jonas Vestermark');
  await first.waitForURL('**/login/logout');
  assert.match(second.url(), /\/tmq\//);
});

/** Logs a customer in to the old web bank in this browser. */
const enterWebBank = (browser, customer = 'karla') =>
  browser.addCookies([{ name: 'web-bank', value: customer, url: app.bank.url }]);
const isLoggedOff = (page) => page.getByRole('button', { name: 'Log på', exact: true }).waitFor();
/** Returns the requests for a customer's data that were sent without a token, only with the browser's cookies. */
const withoutToken = () =>
  app.bank.requests
    .filter(({ path, headers }) => /\/cvx\/(?!shared\/)/.test(path) && !headers['authorization'])
    .map(({ path }) => path.split('/').at(-1));

test('the next customer starts on the start page, and "back" shows nothing of the previous customer', async () => {
  const browser = await openBrowser();
  // The route reads this variable for each answer, so the account is called 'Karlas konto' at
  // first and 'Jonass konto' after the change. The name thus tells whose data a page shows,
  // provided that the variable changes before Jonas logs in.
  let customer = 'Karla';
  await browser.route('**/cvx/**', async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll('Lønkonto', `${customer}s konto`);
    await route.fulfill({ response, body });
  });
  const page = await openTab(browser);
  await logOn(page);
  await page.getByText('Karlas konto').first().click();
  await page.locator('tmq-transaction-vs-row').first().waitFor();
  await page.getByText('Log af').first().click();
  await page.getByText('Log på igen').click();

  customer = 'Jonas';
  await logOn(page, 'Jonas Vestermark');
  // Steps back through the history, in which Karla's account page lies. Where the history ends,
  // `goBack` returns null and the same page is checked again.
  for (let times = 0; times < 5; times++) {
    await page.goBack({ waitUntil: 'commit' });
    await page.waitForLoadState('networkidle');
    assert.doesNotMatch(await page.locator('body').innerText(), /Karlas konto/, page.url());
  }
});

test("a session that can't be renewed doesn't continue with the web bank's session", async () => {
  const browser = await openBrowser();
  const page = await openTab(browser);
  // Jonas's token lasts 100 seconds, and the clock below is moved by 101, so it expires without a
  // real wait. Raising the lifetime again affects only tokens that are issued later.
  app.bank.tokenLifetime = 100;
  await logOn(page, 'Jonas Vestermark');
  app.bank.tokenLifetime = 600;
  await enterWebBank(browser);
  app.bank.requests.length = 0;
  await page.route('**/web/token', (route) => route.abort());
  await page.clock.setSystemTime(Date.now() + 101_000);
  await page.getByText('Kort', { exact: true }).first().click();
  const retry = page.getByRole('button', { name: 'Prøv igen' });
  await retry.waitFor();
  // An entry here would be a request for data that carries Karla's cookie while Jonas is logged
  // in.
  assert.deepEqual(withoutToken(), []);

  await browser.clearCookies({ name: 'issuer-session' });
  // A renewal that was already running may fail without ending the session, so press again.
  const isLeft = page.waitForURL('**/login/logout');
  // Swallows a failed click, because the button may have gone with the page. The result is
  // undefined, so only `isLeft` can end the loop: with true when the log-out page opens, or with
  // an error when its time is up.
  const press = () => retry.click({ timeout: 1000 }).catch(() => undefined);
  while (!(await Promise.race([isLeft.then(() => true), press()])));
  await page.getByText('Log på igen').click();
  await isLoggedOff(page);
});

test('after a log-out, only the link in the web bank logs the customer in again', async () => {
  const browser = await openBrowser();
  await enterWebBank(browser);
  const page = await openTab(browser);
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
  await page.getByText('Log af').first().click();
  await page.getByText('Log på igen').click();
  await isLoggedOff(page);
  // The web bank's cookie is still there in these steps. Neither "back" nor a new tab may use it
  // for a login; only a visit whose referrer is the web bank may.
  await page.goBack();
  await isLoggedOff(page);
  await isLoggedOff(await openTab(browser));
  await page.goto(app.url, { referer: app.bank.url });
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
});

test("a customer who logs in after a customer of the web bank doesn't get her session in new tabs", async () => {
  const browser = await openBrowser();
  await enterWebBank(browser);
  const page = await openTab(browser);
  await page.getByText('Log af').first().click();
  await page.getByText('Log på igen').click();
  await logOn(page, 'Jonas Vestermark');
  // Emptied only after Jonas's login, because Karla's automatic session before it rightly sends
  // requests without a token.
  app.bank.requests.length = 0;
  const second = await openTab(browser);
  await startLogin(second); // the issuer remembers Jonas and doesn't ask again
  await second.getByRole('heading', { name: 'Overblik' }).waitFor();
  assert.deepEqual(withoutToken(), []);
});

test('when another customer logs in to the web bank, all tabs end and show nothing of his data', async () => {
  const browser = await openBrowser();
  await enterWebBank(browser);
  const tabs = [await openTab(browser), await openTab(browser)];
  for (const tab of tabs) {
    await tab.getByText('Kort', { exact: true }).first().click();
    await tab.waitForURL('**/cards');
    await tab.waitForLoadState('networkidle');
  }
  await enterWebBank(browser, 'jonas');
  // his other data arrives long before this answer, which contains his name
  app.bank.delay('GET …/userprofile', 60_000);
  const seen = [];
  await tabs[0].exposeFunction('tell', (text) => seen.push(text));
  // Recording, focus and click run in one go inside the page, so the app is already opening the
  // next page before it can know that the customer has changed. `seen` lives in the test and
  // survives the move to the log-out page.
  await tabs[0]
    .getByText('Overblik', { exact: true })
    .first()
    .evaluate((link) => {
      setInterval(() => window.tell(document.body.innerText), 100);
      // a real browser fires this event when the customer returns to the window
      window.dispatchEvent(new Event('focus'));
      link.click();
    });
  await tabs[0].getByText('Et øjeblik').waitFor();
  app.bank.delay('GET …/userprofile', 0); // for the next request
  await Promise.all(tabs.map((tab) => tab.waitForURL('**/login/logout')));
  assert.doesNotMatch(seen.join(), /31\.905/); // the balance of Jonas must never be shown
});

test('when a customer of the web bank returns, the app is covered until the bank has confirmed who he is, and keeps his input', async () => {
  const browser = await openBrowser();
  await enterWebBank(browser);
  const page = await openTab(browser, 'tmq/payment');
  await page.getByRole('button', { name: 'Overfør penge' }).click();
  const amount = page.locator('tmq-select-amount');
  await amount.locator('input:focus').waitFor({ state: 'attached' });
  await page.waitForLoadState('networkidle');
  app.bank.delay('GET …/userprofile', 60_000);
  await page.evaluate(() => window.dispatchEvent(new Event('focus')));
  // The keys are pressed while the app is covered, some before and some after a click on the
  // cover. Both '12' and '345' must reach the field, which then shows 12.345.
  await page.keyboard.type('12');
  await page.getByText('Et øjeblik').click({ position: { x: 10, y: 10 } });
  // "Escape" would close the form, and "Enter" would continue
  for (const key of ['Escape', 'Enter']) await page.keyboard.press(key);
  await page.keyboard.type('345');
  // The point lies in the middle of the window's 1280 pixels. The topmost element there must be
  // the cover, with the role 'alert', and not the form.
  assert.equal(await page.evaluate(() => document.elementFromPoint(640, 200).role), 'alert');
  app.bank.delay('GET …/userprofile', 0);
  await page.getByText('Et øjeblik').waitFor({ state: 'detached' });
  await amount.getByText('12.345', { exact: true }).waitFor();
});

test('a visitor without a session causes only one request to the web bank', async () => {
  app.bank.requests.length = 0;
  await isLoggedOff(await openTab(await openBrowser()));
  assert.deepEqual(app.bank.requests.map(({ path }) => path.split('/').at(-1)).sort(), ['configuration', 'refresh']);
});

test('a customer of the web bank is logged in automatically, and logged out when he leaves the web bank', async () => {
  const browser = await openBrowser();
  await enterWebBank(browser);
  app.bank.requests.length = 0;
  const page = await openTab(browser);
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
  assert.equal(app.bank.requests.filter(({ path }) => path.endsWith('session/refresh')).length, 1);
  const { headers } = app.bank.requests.findLast(({ path }) => path.endsWith('settings/usersettings'));
  assert.equal(headers['authorization'], undefined);
  await page.waitForLoadState('networkidle');
  await browser.clearCookies();
  await page.reload();
  await page.waitForURL(/\/login(\/logout)?$/); // a late request may have ended the session already
});

test('a customer of the web bank is logged in even if the first request fails', async () => {
  const browser = await openBrowser();
  await enterWebBank(browser);
  // Only the first request is cut off, so the app must ask again by itself.
  await browser.route('**/session/refresh', (route) => route.abort(), { times: 1 });
  await (await openTab(browser)).getByRole('heading', { name: 'Overblik' }).waitFor();
});

test('a page that was requested before the login opens once after it', async () => {
  const page = await openTab(await openBrowser(), 'tmq/settings/profile');
  await startLogin(page);
  await page.getByText('Karla Vestermark').click();
  await page.waitForURL('**/tmq/settings/profile');
  await page.goto(app.url);
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
});

test('after a long absence, a reloaded page leads to the login', async () => {
  const page = await openTab(await openBrowser());
  await logOn(page);
  await page.getByText('Kort', { exact: true }).first().click();
  await page.waitForURL('**/cards');
  // Seven minutes are fewer than the token's ten, so an expired token can't be the reason for the
  // new login; the absence is.
  await page.clock.setSystemTime(Date.now() + 7 * 60_000); // the token is valid for ten minutes
  await page.reload();
  await startLogin(page);
  await page.getByText('Jonas Vestermark').click(); // the issuer asks which customer logs in
  await page.getByRole('heading', { name: 'Overblik' }).waitFor();
});

test('a customer can log in although his device has the wrong time', async () => {
  for (const hours of [-1, 1]) {
    const browser = await openBrowser();
    // Runs in each page before its own scripts, also after the reload. With `hours` at 1, `new
    // Date()` and `Date.now()` are 3,600,000 ms ahead, while `new Date(0)` keeps its value,
    // because given arguments are passed on unchanged.
    await browser.addInitScript((offset) => {
      const { Date: RightDate } = window;
      window.Date = class extends RightDate {
        constructor(...parts) {
          super(...(parts.length > 0 ? parts : [RightDate.now() + offset]));
        }
        static now = () => RightDate.now() + offset;
      };
    }, hours * 3_600_000);
    const page = await openTab(browser);
    await logOn(page);
    await page.reload();
    await page.getByRole('heading', { name: 'Overblik' }).waitFor();
    await browser.close();
  }
});

test("explains that the login doesn't work if the browser blocks storage", async () => {
  const browser = await openBrowser();
  await browser.addInitScript(() => {
    // Throws as soon as a script reads `window.localStorage`, as browsers do when storage is
    // blocked, and not only when it calls `getItem`.
    const get = () => {
      throw new DOMException('The browser keeps nothing', 'SecurityError');
    };
    for (const name of ['localStorage', 'sessionStorage']) Object.defineProperty(window, name, { get });
  });
  const page = await openTab(browser);
  await startLogin(page);
  await page.getByText('Din browser gemmer ikke data fra siden').waitFor();
});
