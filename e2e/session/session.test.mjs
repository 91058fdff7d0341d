/*
 * Tests the life of a session in a browser, from the login through the renewal of its token to the
 * logout. The first test uses mock mode and compares the tab's memory before and after. The others
 * call openWithIssuer, which answers the requests to the bank's hosts inside the browser, hands
 * out numbered codes and tokens, and records in seen what arrived, so that a test can tell which
 * token was used and how often the issuer was asked.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Returns the keys in the tab's storage, and a mark that is lost when the page is reloaded. */
const memory = (page) =>
  page.evaluate(() => ({ keys: Object.keys(sessionStorage).sort(), mark: window.formerCustomer }));

test('logging out in mock mode leaves no data for the next customer', async () => {
  const page = await app.openPage();
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}login`);
  const logOn = page.getByRole('button', { name: 'Log på' });
  await logOn.waitFor();
  const before = await memory(page);
  await logOn.click();
  await page.waitForURL('**/tmq/**');
  // A variable of the window survives navigation inside the app but not a reload, so it reveals
  // whether the logout discards the page's memory.
  await page.evaluate(() => (window.formerCustomer = 'Karla'));

  await page.getByText('Log af').first().click();
  await page.waitForURL('**/login/logout');
  await page.getByText('Log på igen').click();
  await page.getByRole('button', { name: 'Log på', exact: true }).waitFor();
  // The app remembers that the next login must open the start page.
  const keys = [...before.keys, 'dk.tmq.opened-address'].sort();
  assert.deepEqual(await memory(page), { keys, mark: undefined });
});

/**
 * Simulates the bank's issuer inside the browser. Its first token is valid for `expiresIn` seconds. The gateway is
 * open, but answers most requests with 404. `seen` contains the tokens that it received.
 */
async function openWithIssuer({ expiresIn = 600 } = {}) {
  const page = await app.openPage();
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'false'));
  const seen = { tokens: new Set(), frames: 0, logouts: 0 };
  // Keeps the query of each authorization request under its code, because the token answer needs
  // the nonce and the client from it. The number of entries also numbers the tokens: the first
  // login gets code-0 and token-1, the renewal code-1 and token-2.
  const codes = new Map();
  // The origin is named explicitly, because browsers don't accept a wildcard for requests with
  // credentials.
  const json = (route, body) =>
    route.fulfill({
      json: body,
      headers: {
        'access-control-allow-origin': new URL(app.url).origin,
        'access-control-allow-credentials': 'true',
      },
    });
  const redirect = (route, location) => route.fulfill({ status: 302, headers: { location } });

  await page.route(/^https:\/\/[\w.-]+\.example\//, (route) => {
    const request = route.request();
    const url = new URL(request.url());
    const issuer = `${url.origin}/web`;
    const ask = Object.fromEntries(url.searchParams);
    if (url.pathname.endsWith('/openid-configuration')) {
      // For example, "token" becomes the pair token_endpoint and the issuer's address followed by
      // /token.
      const endpoint = (name) => [`${name}_endpoint`, `${issuer}/${name}`];
      return json(route, {
        issuer,
        ...Object.fromEntries(['authorization', 'token', 'revocation', 'end_session'].map(endpoint)),
      });
    }
    if (url.pathname === '/web/authorization') {
      const code = `code-${codes.size}`;
      codes.set(code, ask);
      // A request with this prompt must not involve the customer, so it counts as a renewal in the
      // background and not as a login.
      if (ask.prompt === 'none') seen.frames++;
      // The state goes back unchanged, which lets the app recognise the answer to its own request.
      return redirect(route, `${ask.redirect_uri}#code=${code}&state=${ask.state}`);
    }
    if (url.pathname === '/web/token') {
      const { nonce, client_id } = codes.get(new URLSearchParams(request.postData()).get('code'));
      const now = Math.floor(Date.now() / 1000);
      // The audience and the nonce come from the login request, because the client compares them
      // with its own values. The id token has its own lifetime of 600 seconds, whatever expiresIn
      // says.
      const claims = { iss: issuer, aud: client_id, sub: 'karla', nonce, iat: now, exp: now + 600 };
      // The third part, the signature, is empty, so the token ends with a dot.
      const idToken = ['{"alg":"none"}', JSON.stringify(claims), ''].map((part) =>
        Buffer.from(part).toString('base64url'),
      );
      const answer = { access_token: `token-${codes.size}`, id_token: idToken.join('.') };
      return json(route, { ...answer, expires_in: codes.size === 1 ? expiresIn : 600 });
    }
    if (url.pathname === '/web/end_session') {
      seen.logouts++;
      return redirect(route, ask.post_logout_redirect_uri);
    }
    if (url.pathname.endsWith('/session/refresh')) return route.fulfill({ status: 401 });
    // The issuer's own paths have returned by now, so only tokens sent with the remaining requests
    // are recorded.
    const token = request.headers()['authorization'];
    if (token) seen.tokens.add(token);
    if (/configuration$|\/validate\//.test(url.pathname)) return json(route, { open: { status: 'OPEN' }, valid: true });
    // Without this header, the browser would hide the status from the app and report a network
    // error.
    return route.fulfill({ status: 404, headers: { 'access-control-allow-origin': new URL(app.url).origin } });
  });
  return { page, seen };
}

test('a browser logs in at the issuer, renews the token in the background, and logs out there, too', async () => {
  const { page, seen } = await openWithIssuer({ expiresIn: 4 });
  await page.goto(`${app.url}login`);
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.waitForURL('**/tmq/**');
  // on a slow machine the token is renewed before the first page sends a request
  assert.match([...seen.tokens][0], /^Bearer token-[12]$/);

  // Runs inside the page, so it must not use variables of the test. It returns undefined if no
  // token is stored.
  const stored = () => Object.entries(sessionStorage).find(([key]) => key.startsWith('token_'))?.[1];
  while (!(await page.evaluate(stored))?.includes('token-2')) await page.waitForTimeout(100);
  assert.equal(seen.frames, 1);

  await page.getByText('Log af').first().click();
  await page.waitForURL('**/login/logout');
  assert.equal(seen.logouts, 1);
  assert.equal(await page.evaluate(stored), undefined);
  // The browser's history must not lead back into the session that has ended.
  await page.goBack();
  await page.getByRole('button', { name: 'Log på', exact: true }).waitFor();
});

test('ignores a login answer that the app has not requested', async () => {
  const { page, seen } = await openWithIssuer();
  // The app has started no login here, so no stored state can match the guessed one. It has to
  // show the login page without sending a token to the gateway.
  await page.goto(`${app.url}nemid#code=foreign&state=guessed`);
  await page.getByRole('button', { name: 'Log på' }).waitFor();
  assert.equal(new URL(page.url()).pathname, '/login');
  assert.equal(seen.tokens.size, 0);
});
