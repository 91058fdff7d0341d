/*
 * Tests signatures in a browser, where a separate window of the signing service asks for the
 * approval, and on a phone, where the app asks for a PIN and a second method itself. startSign
 * begins a signature and leaves its promise in the page, the test then acts as the customer, and
 * result waits for the outcome. What the simulated bank does with a signature is set in
 * app.bank.signings under its id. Each group shares one logged-in page, so its tests run in order
 * and must leave no dialog open for the next.
 */
import assert from 'node:assert/strict';
import { after, before, describe, test as testWithin } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';
import { openedBy } from '../helpers/opened-window.mjs';
import { enrollPhone, PIN } from '../helpers/phone.mjs';

/**
 * The simulated bank accepts this code for the card and the token, while 999999 is refused.
 */
const CODE = '123456';

/** Limits the time of each test. A missing result would block it and all tests after it. */
const test = (name, run) => testWithin(name, { timeout: 120_000 }, run);
/**
 * Five tests that reach their own limit of 120 seconds use up this one.
 */
const SUITE = { timeout: 600_000 };

/** Starts a signature in the way feature applications do. `window.signed` resolves to its result. */
async function startSign(page, request) {
  await page.evaluate(async (request) => {
    // evaluate ends as soon as the signature has started, because the promise is stored and not
    // returned. It resolves to the first value that arrives and ignores later ones.
    const api = await window.getApi('sign');
    window.signed = new Promise((resolve) =>
      api.startSign({ title: 'Godkend betaling', ...request }).subscribe(resolve),
    );
  }, request);
}
/**
 * Returns only when there is an outcome. The promise lives in the page, so a navigation before
 * that would lose it.
 */
const result = (page) => page.evaluate(() => window.signed);
/** The bank processes the request, but the next answers about the outcome don't reach the page. */
const loseOutcomes = (page, times) =>
  page.route(
    '**/signing-events',
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times },
  );
/**
 * Counts from the start of the shared bank, so requests of earlier tests are included.
 */
const countRequests = ({ bank }, path) =>
  bank.requests.filter(({ method, path: asked }) => method === 'POST' && asked.endsWith(path)).length;

let app;
before(async () => {
  app = await startAppWithBank();
});
after(() => app.stop());

describe('in a browser', SUITE, () => {
  let page;
  before(async () => {
    page = await app.openPage();
    await page.goto(app.url);
    await page.getByRole('button', { name: 'Log på' }).click();
    await page.getByText('Karla Vestermark').click();
    await page.waitForURL('**/tmq/**');
  });
  after(() => page.close());

  /** Opens the window of the signing service. */
  async function openWindow(signId) {
    return openedBy(page, () => startSign(page, { signId }));
  }

  for (const [button, type] of [
    ['Godkend', 'completed'],
    ['Fortryd', 'canceled'],
  ])
    test(`"${button}" in the signing window returns ${type}`, async () => {
      // The space and the ampersand have to survive the way through the window's address. If they
      // weren't encoded, the id would be cut off at the ampersand.
      const window = await openWindow(`web ${type}&`);
      await window.getByRole('button', { name: button }).click();
      assert.equal((await result(page)).type, type);
      await page.getByRole('dialog').waitFor({ state: 'detached' });
      assert.equal(window.isClosed(), true);
    });

  test('a closed window can be opened again, or the signature cancelled', async () => {
    const window = await openWindow('web-closed');
    await window.close();
    await page.getByText('Vinduet er lukket').waitFor();
    const again = page.waitForEvent('popup');
    await page.getByRole('button', { name: 'Åbn igen' }).click();
    // The window is closed a second time, so the test also covers cancelling from the dialog after
    // another attempt.
    await (await again).close();
    await page.getByRole('button', { name: 'Afbryd' }).click();
    assert.deepEqual(await result(page), { type: 'canceled', signId: 'web-closed' });
  });

  test('if the customer cancels after he has signed, the signature is valid', async () => {
    await openWindow('web-late');
    // Set after the window has opened, as if the customer had signed there. Closing the dialog
    // must therefore ask the bank for the outcome instead of assuming a cancellation.
    app.bank.signings.set('web-late', { status: 'signed' });
    await page.getByRole('button', { name: 'Luk' }).click();
    assert.equal((await result(page)).type, 'completed');
  });

  test('if the bank doesn\'t answer, the outcome is unknown and not "cancelled"', async () => {
    await openWindow('web-lost');
    // Has to cover all the app's questions about the outcome. If one answer came through, the
    // outcome would be known.
    await loseOutcomes(page, 4);
    await page.getByRole('button', { name: 'Luk' }).click();
    assert.equal((await result(page)).errorCode, 1);
  });

  test('the window returns its result even if its address contains unusual characters, and closes without the app', async () => {
    const opened = page.waitForEvent('popup');
    // Not awaited yet. The page listens on the channel before it opens the window, so the message
    // can't be missed. The lone percent sign in the text is no valid escape sequence and would
    // make decodeURIComponent throw, while the id "a%20b=" has to be decoded to the channel's name
    // "a b=".
    const told = page.evaluate(
      () =>
        new Promise((resolve) => {
          new BroadcastChannel('a b=').onmessage = ({ data }) => resolve(data);
          window.open('/assets/js/callback_sign.html#state&text=100%&signid=a%20b=');
        }),
    );
    const window = await opened;
    assert.deepEqual(await told, { type: 'signStatus', payload: 'done' });
    if (!window.isClosed()) await window.waitForEvent('close');
  });

  test("the window's start page accepts only the bank's own signing service and the app's own address", async () => {
    const other = await app.openPage();
    const asked = [];
    other.on('request', (request) => asked.push(request.url()));
    const { origin } = new URL(app.url);
    const signBase = `${app.bank.url}sign.test.mirenta.example/`;
    // Each pair has one wrong part. In the first, the expected host is only the beginning of a
    // longer name, which a comparison of prefixes would accept.
    for (const query of [
      { base: origin, signBase: 'https://sign.mirenta.example.attacker.example/' },
      { base: origin, signBase: 'https://sign.test.ulvanta.example/' }, // another bank's signing service
      { base: origin, signBase: 'https://sign.mirenta.example/' }, // the production service
      { base: 'https://attacker.example', signBase },
    ]) {
      await other.goto(`${app.url}assets/js/initialise_sign.html?${new URLSearchParams({ ...query, signId: 'x' })}`);
      // A refusal gives no sign to wait for, so the page gets a moment in which it could request
      // the script.
      await other.waitForTimeout(100);
    }
    const scripts = () => asked.filter((url) => url.endsWith('/sign/v1/js/sign.js'));
    assert.deepEqual(scripts(), []);

    // A counter-check with both parts right: exactly one request for the script must follow, which
    // shows that the filter above recognises it.
    await other.goto(
      `${app.url}assets/js/initialise_sign.html?${new URLSearchParams({ base: origin, signBase, signId: 'x' })}`,
    );
    await other.getByRole('button', { name: 'Godkend' }).waitFor();
    assert.deepEqual(scripts(), [`${signBase}sign/v1/js/sign.js`]);
    await other.close();
  });
});

describe('on a phone', SUITE, () => {
  let page;
  before(async () => {
    page = await app.openPage({ isPhone: true });
    await enrollPhone(page, app.url);
    await page.waitForURL('**/tmq/**');
  });
  after(() => page.close());

  async function type(digits, label) {
    await page.getByText(label, { exact: true }).waitFor();
    // The keypad ignores digits while the last code is being checked or the next method is being prepared.
    const busyDots = page.locator('tmq-pincode-dots:visible .is-filled, [inert] tmq-pincode-dots:visible');
    // This state is also reached if nothing matches from the start, so an idle keypad causes no
    // delay.
    await busyDots.first().waitFor({ state: 'detached' });
    await page.keyboard.type(digits);
  }
  const press = (name) => page.getByRole('button', { name, exact: true }).click();

  async function approve(signId, signing) {
    // The bank has to know the kind of signature before startSign, because the app loads it from
    // there.
    app.bank.signings.set(signId, signing);
    await startSign(page, { signId });
    await press('Godkend');
  }
  async function assertSigned(signId) {
    // If the result has no metadata, the optional access gives undefined and the comparison shows
    // the difference instead of throwing.
    const { type: kind, signMetaData } = await result(page);
    assert.deepEqual([kind, signMetaData?.signId], ['completed', signId]);
  }

  test('by PIN alone, at the second try', async () => {
    // This type asks for no second method, so the PIN completes the signature. The text contains a
    // tag and Danish letters, which have to arrive as formatted, readable text.
    await approve('pin', { signType: 'nativeropcnootp', text: '<p>Tak for kaffe på Ærø</p>' });
    await page.getByText('Tak for kaffe på Ærø').waitFor();
    await type('111111', 'Din kode');
    await page.getByText('Forkert kode').waitFor();
    await type(PIN, 'Din kode');
    await assertSigned('pin');
  });

  test('by code card, at the second try, then by code token', async () => {
    await approve('card', { signOtpType: 'OTPCARD' });
    await type(PIN, 'Din kode');
    await type('999999', 'Tast de seks cifre');
    await page.getByText('koden passer ikke').waitFor();
    await type(CODE, 'Tast de seks cifre');
    await assertSigned('card');

    await approve('token', { signOtpType: 'GEMALTO' });
    await type(PIN, 'Din kode');
    await type(CODE, 'Tast de seks cifre');
    await assertSigned('token');
  });

  test('by code app; for a payment, first explains where to approve it', async () => {
    // approve can't be used here, because it presses "Godkend" at once and a payment shows its
    // explanation first.
    await startSign(page, { signId: 'app', signType: 'PAYBILL' });
    await press('Fortsæt');
    await press('Godkend');
    await type(PIN, 'Din kode');
    await page.getByText('Vi venter på din godkendelse').waitFor();
    // Nothing is typed after the PIN: without a codeApp setting, the simulated bank approves by
    // itself.
    await assertSigned('app');
  });

  test("by another method if the code app doesn't answer", async () => {
    await approve('change', { codeApp: 'waits' });
    await type(PIN, 'Din kode');
    await press('Skift metode');
    await press('Nøglekort');
    await type(CODE, 'Tast de seks cifre');
    await assertSigned('change');
    // Changing the method must withdraw the request to the code app, and do so once. The count
    // covers the whole file, so another test that cancels the code app would change it.
    assert.equal(countRequests(app, 'cancel/otp/CODEAPP'), 1);
  });

  test('by e-ID, whose page returns to the app', async () => {
    const signAdditionalAutenticationUrl = `${app.url}assets/js/callback_sign.html`;
    await approve('mitid', { signOtpType: 'MITID', signOtpTypes: ['MITID'], signAdditionalAutenticationUrl });
    // The app tells the bank its return address in a header when it loads the e-ID method, so this
    // can be read only after approve. The last matching request is the one for this signature.
    const wayBack = app.bank.requests.findLast(({ path }) => path.endsWith('load/mitid')).headers.redirecturl;
    await type(PIN, 'Din kode');
    await page.locator('iframe').waitFor();
    // Plays the part of the e-ID page, which would open this link to hand control back to the app.
    await page.evaluate((url) => window.phone.openLink(url), wayBack);
    await assertSigned('mitid');
    await page.locator('iframe').waitFor({ state: 'detached' });
  });

  test('returns to the text if the approval was too late, and closing cancels the signature', async () => {
    await approve('late', { codeApp: 'expires' });
    await type(PIN, 'Din kode');
    await page.getByText('Tiden løb ud').waitFor();
    // The customer is back at the text and could approve again. Closing at this point counts as a
    // cancellation and not as an error.
    await page.getByRole('button', { name: 'Godkend', exact: true }).waitFor();
    await press('Luk');
    assert.deepEqual(await result(page), { type: 'canceled', signId: 'late' });
  });

  test('asks again after a lost answer, and reports an unknown outcome only if all answers are lost', async () => {
    const approveWithout = async (signId, lostAnswers) => {
      // The route has to be in place before the PIN is typed, because the first question about the
      // outcome may follow immediately.
      await loseOutcomes(page, lostAnswers);
      await approve(signId, { signType: 'nativeropcnootp' });
      await type(PIN, 'Din kode');
    };
    const before = countRequests(app, 'validate');
    await approveWithout('lost once', 1);
    await assertSigned('lost once');
    // With five lost answers the app gives up, while a single one is made good by asking again.
    await approveWithout('lost', 5);
    await page.getByText('Se efter, om det er gået igennem').waitFor();
    const { type: kind, errorMessage } = await result(page);
    // The first 12 characters are exactly "Sign failed:", so the rest of the message may vary.
    assert.deepEqual([kind, errorMessage.slice(0, 12)], ['error', 'Sign failed:']);
    // One validation for each of the two signatures: after a lost answer the app repeats the
    // question about the outcome, but must not send the approval again.
    assert.equal(countRequests(app, 'validate'), before + 2);
  });

  test('loads the text again after a failure', async () => {
    // The failure hits one request, so the reload that the customer asks for succeeds.
    app.bank.fail('GET …/load/again', 500);
    await startSign(page, { signId: 'again' });
    await press('Genindlæs');
    await page.getByRole('button', { name: 'Godkend', exact: true }).waitFor();
    await press('Luk');
    assert.equal((await result(page)).type, 'canceled');
  });

  test('logs out a customer whose access is blocked, and explains why', async () => {
    // This logs the customer out of the page that the group shares, so the test has to stay the
    // last one here. It checks the page and not the result, because the app leaves the signature
    // for the login.
    await approve('locked', { signType: 'nativeropcnootp', errorCode: 'USER_LOCKED' });
    await type(PIN, 'Din kode');
    await page.waitForURL('**/login/**');
    await page.getByText('Din adgang er spærret').waitFor();
  });
});
