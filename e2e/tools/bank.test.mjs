/*
 * Sends requests straight to the simulated bank and checks its answers, without the app. The first
 * tests log in as a browser, with a code that is exchanged for a token, and then call the gateway.
 * The later ones register a phone, whose own key signs what it sends to log in or to sign a text.
 * Most checks change one part of a valid request and expect a refusal, so the valid request next
 * to them shows that this part was the reason. All tests share one running bank, including its
 * issued tokens and planned failures.
 */
import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { after, before, test } from 'node:test';
import { CompactEncrypt, exportSPKI, generateKeyPair, importSPKI, SignJWT } from 'jose';
import { startBank } from '../../simulators/bank/start.mjs';

// Checks that the simulated bank refuses the same requests as the real one. Otherwise the tests of the app against it
// would prove little.
let bank, host;
before(async () => {
  bank = await startBank();
  // The host name is appended to the address of the simulator, so requests for `auth`, `api` and
  // `sign` all reach the same server.
  host = (name) => `${bank.url}${name}.bank.example`;
});
after(() => bank.stop());

const verifier = 'a-code-verifier-that-only-the-asking-page-knows';
const redirect_uri = 'http://127.0.0.1:4200/nemid';

/**
 * Sends the hash of the verifier, which `redeem` later has to match with the verifier itself. The
 * redirect isn't followed, because the code or the error is in the fragment of its address.
 * `slice(1)` removes the "#" before the fragment is parsed.
 */
async function askForCode(more = {}) {
  const code_challenge = createHash('sha256').update(verifier).digest('base64url');
  const asked = new URLSearchParams({ client_id: 'app', redirect_uri, state: 's', code_challenge, ...more });
  const answer = await fetch(`${host('auth')}/web/authorization?${asked}`, { redirect: 'manual' });
  return new URLSearchParams(new URL(answer.headers.get('location')).hash.slice(1));
}
/**
 * The default verifier is the one whose hash was sent. A test passes another one to act as a
 * different browser.
 */
const redeem = (code, code_verifier = verifier) => {
  const body = new URLSearchParams({ grant_type: 'authorization_code', code, code_verifier, redirect_uri });
  return fetch(`${host('auth')}/web/token`, { method: 'POST', body });
};
async function logIn() {
  const answer = await redeem((await askForCode({ login_hint: 'stub' })).get('code'));
  return (await answer.json()).access_token;
}
const ask = (headers) => fetch(`${host('api')}/cvx/general/userprofiles/userprofile`, { headers });
const key = { 'x-api-key': 'key', 'x-app-version': '1' };

test('a login code works only once, and only for the browser that requested it', async () => {
  const code = (await askForCode({ login_hint: 'stub' })).get('code');
  assert.equal((await redeem(code)).status, 200);
  assert.equal((await redeem(code)).status, 400);
  // Needs a fresh code, because the first one is already used up and would be refused for that
  // reason.
  const stolen = (await askForCode({ login_hint: 'stub' })).get('code');
  assert.equal((await redeem(stolen, 'guessed')).status, 400);
  // Without a login hint and without a prompt, the answer is an error in the redirect instead of a
  // code.
  assert.equal((await askForCode({ prompt: 'none' })).get('error'), 'login_required');
});

test('the gateway requires the API key and a valid token', async () => {
  const authorization = `Bearer ${await logIn()}`;
  // The two refusals differ: a missing key gives 403, a missing token 401. The same token is
  // accepted with the key and refused after it has expired.
  assert.equal((await ask({ authorization })).status, 403);
  assert.equal((await ask(key)).status, 401);
  assert.equal((await ask({ ...key, authorization })).status, 200);
  bank.expireTokens();
  assert.equal((await ask({ ...key, authorization })).status, 401);
});

test('allows a simulated phone to read every header, like a real one', async () => {
  const answer = await ask({ ...key, authorization: `Bearer ${await logIn()}`, origin: 'http://127.0.0.1:4200' });
  assert.match(answer.headers.get('access-control-expose-headers'), /\bcontent-type\b/);
});

// A planned failure is used up by one request. The first request gets the status 503, the second
// gets no answer, so `fetch` rejects, and the third reaches the normal check, which answers 401
// because the token is missing.
test('a request can be made to fail once', async () => {
  bank.fail('GET …/userprofile', 503);
  assert.equal((await ask(key)).status, 503);
  bank.fail('GET …/userprofile', 'lost');
  await assert.rejects(ask(key));
  assert.equal((await ask(key)).status, 401);
});

const PIN = '135790';
const post = (url, body, headers) => fetch(url, { method: 'POST', body, headers });

/** Registers a phone at the issuer. `seal` signs with the phone's key and encrypts for the issuer. */
async function registerPhone() {
  const { publicKey, privateKey } = await generateKeyPair('RS256', { extractable: true });
  const issuerKey = await importSPKI(bank.publicKey, 'RSA-OAEP-256');
  // Signs first and encrypts the signed text afterwards, so the issuer has to decrypt it before it
  // can check the signature. A test can pass a foreign key to get a message that is encrypted
  // correctly but signed by somebody else.
  const seal = async (claims, key = privateKey) => {
    const signed = await new SignJWT(claims).setProtectedHeader({ alg: 'RS256' }).sign(key);
    const header = { alg: 'RSA-OAEP-256', enc: 'A256GCM' };
    return new CompactEncrypt(new TextEncoder().encode(signed)).setProtectedHeader(header).encrypt(issuerKey);
  };
  // Removes the first and last line of the PEM text and all line breaks, which leaves the bare
  // base64 of the key.
  const spki = (await exportSPKI(publicKey)).replace(/-.*-|\n/g, '');
  const registration = await seal({ password: PIN, publicKey: spki });
  const authorization = `Bearer ${await logIn()}`;
  const url = `${host('auth')}/native/registration`;
  const answer = await post(url, new URLSearchParams({ registration }), { authorization });
  // Returns `seal` together with the fields of the answer, so a test can sign with exactly the key
  // that belongs to these credentials.
  return { seal, ...(await answer.json()) };
}

test('a phone needs its own key, a new challenge and a new counter for every login', async () => {
  const { seal, client_id, client_secret, key_id } = await registerPhone();
  const getChallenge = async () => (await (await fetch(`${host('auth')}/challenge/${key_id}`)).json()).challenge;
  // Gives the error code if there is one, otherwise the HTTP status, so one comparison covers both
  // success and refusal.
  const logInWith = async (password, secret = client_secret) => {
    const authorization = `Basic ${btoa(`${client_id}:${secret}`)}`;
    const form = new URLSearchParams({ grant_type: 'password', password });
    const answer = await post(`${host('auth')}/native/token`, form, { authorization });
    return (await answer.json()).error ?? answer.status;
  };
  // Fetches a new challenge for each call. `more` comes last and can therefore replace it with a
  // wrong one.
  const claims = async (counter, more) => ({
    password: PIN,
    counter,
    clientId: client_id,
    keyid: key_id,
    challenge: await getChallenge(),
    ...more,
  });

  const sealed = await seal(await claims('1'));
  assert.equal(await logInWith(sealed), 200);
  assert.equal(await logInWith(sealed), 'invalid_grant');
  // The challenge is new this time, so the repeated counter is what gets refused.
  assert.equal(await logInWith(await seal(await claims('1'))), 'invalid_grant');
  assert.equal(await logInWith(await seal(await claims('2', { challenge: 'guessed' }))), 'invalid_grant');
  const { privateKey: foreign } = await generateKeyPair('RS256');
  assert.equal(await logInWith(await seal(await claims('2'), foreign)), 'invalid_grant');
  assert.equal(await logInWith(await seal(await claims('2')), 'guessed'), 'invalid_client');
  // The counter 2 is still accepted after three refused logins that used it, so a failed attempt
  // doesn't use up a counter.
  assert.equal(await logInWith(await seal(await claims('2'))), 200);
});

test('a signature is valid only for the displayed text, with PIN and second factor', async () => {
  const { seal, access_token } = await registerPhone();
  const load = (headers) => fetch(`${host('sign')}/sign/v1/load/rent?lang=DA`, { headers });
  assert.equal((await load(key)).status, 401);
  const loaded = await load({ ...key, authorization: `Bearer ${access_token}` });
  const { signText, signAdditionalAutenticationUrl: eid } = await loaded.json();
  // Keeps the name and value of the first cookie and drops its attributes, which don't belong in a
  // request.
  const cookie = loaded.headers.getSetCookie()[0].split(';')[0];
  const hash = (text) => createHash('sha256').update(text).digest('base64');
  const claims = { sid: 'rent', sih: hash(signText), pwd: hash(PIN), soty: 'OTPCARD', sore: '123456' };
  // Gives "signed", the error code of the bank or, if the request itself is refused, the HTTP
  // status. An empty `headers` object leaves out the cookie that ties the request to the loaded
  // text.
  const validate = async (more, headers = { cookie }) => {
    const body = JSON.stringify({ signId: 'rent', signResult: await seal({ ...claims, ...more }) });
    const answer = await post(`${host('sign')}/sign/v1/validate?lang=DA`, body, headers);
    return answer.ok ? ((await answer.json()).errorCode ?? 'signed') : answer.status;
  };

  assert.equal(await validate({}, {}), 401);
  assert.equal(await validate({ sih: hash('another text') }), 'BACKEND_FAULT_500');
  assert.equal(await validate({ pwd: hash('000000') }), 'USER_PASSWORD_INVALID');
  assert.equal(await validate({ sore: '000000' }), 'OTP_INVALID');
  // An undefined claim is dropped when the claims are turned into JSON, so no code is sent here.
  // The call to `eid` below makes the same claims valid.
  assert.equal(await validate({ soty: 'MITID', sore: undefined }), 'OTP_INVALID');
  await post(eid);
  assert.equal(await validate({ soty: 'MITID', sore: undefined }), 'signed');
});
