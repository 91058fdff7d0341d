/*
 * Tests the simulated bank by itself, over HTTP and without the app. The helpers follow a login:
 * `askForCode` sends the hash of a verifier and gets a code, `redeem` trades the code and the
 * plain verifier for a token, and `ask` calls the gateway with the headers it is given. All tests
 * talk to the same running bank.
 */
import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { after, before, test } from 'node:test';
import { runnerImport } from 'vite';

// The simulated bank refuses what the real one would refuse; else the app's own journeys against it prove little.
let bank, host;
before(async () => {
  // The bank is written in TypeScript, so Vite loads it; `configFile: false` keeps the app's own
  // configuration out.
  const { module } = await runnerImport('simulators/bank/server.ts', { configFile: false });
  bank = await module.startBank();
  host = (name) => `${bank.url}${name}.bank.example`;
});
after(() => bank.stop());

const verifier = 'a-code-verifier-that-only-the-asking-page-knows';
const redirect_uri = 'http://127.0.0.1:4200/nemid';

/**
 * `more` is spread last, so a test can add parameters or replace the usual ones.
 */
async function askForCode(more = {}) {
  const code_challenge = createHash('sha256').update(verifier).digest('base64url');
  const asked = new URLSearchParams({ client_id: 'app', redirect_uri, state: 's', code_challenge, ...more });
  // The answer is the redirect itself. If `fetch` followed it, the `location` header would be
  // lost.
  const answer = await fetch(`${host('auth')}/web/authorization?${asked}`, { redirect: 'manual' });
  // The result stands in the fragment: `#code=abc&state=s` without its first character reads as
  // parameters.
  return new URLSearchParams(new URL(answer.headers.get('location')).hash.slice(1));
}
const redeem = (code, code_verifier = verifier) => {
  const body = new URLSearchParams({ grant_type: 'authorization_code', code, code_verifier, redirect_uri });
  return fetch(`${host('auth')}/web/token`, { method: 'POST', body });
};
const ask = (headers) => fetch(`${host('api')}/cvx/general/userprofiles/userprofile`, { headers });
const key = { 'x-api-key': 'key', 'x-app-version': '1' };

test('a code is good once, and only for who asked', async () => {
  const code = (await askForCode({ login_hint: 'stub' })).get('code');
  assert.equal((await redeem(code)).status, 200);
  assert.equal((await redeem(code)).status, 400);
  // Needs a new code, since the first is spent and would be refused whatever the verifier.
  const stolen = (await askForCode({ login_hint: 'stub' })).get('code');
  assert.equal((await redeem(stolen, 'guessed')).status, 400);
  assert.equal((await askForCode({ prompt: 'none' })).get('error'), 'login_required');
});

test('the gateway wants key, version and a token that lives', async () => {
  const { access_token } = await (await redeem((await askForCode({ login_hint: 'stub' })).get('code'))).json();
  const authorization = `Bearer ${access_token}`;
  // The token is good here, so the 403 comes from the missing key and version. With those but no
  // token, the answer is 401.
  assert.equal((await ask({ authorization })).status, 403);
  assert.equal((await ask(key)).status, 401);
  assert.equal((await ask({ ...key, authorization })).status, 200);
  bank.expireTokens();
  assert.equal((await ask({ ...key, authorization })).status, 401);
});

test('it fails on demand, once', async () => {
  bank.fail('GET …/userprofile', 503);
  assert.equal((await ask(key)).status, 503);
  bank.fail('GET …/userprofile', 'lost');
  await assert.rejects(ask(key));
  // Without a token 401 is the normal answer, so it shows that neither fault is left over.
  assert.equal((await ask(key)).status, 401);
});
