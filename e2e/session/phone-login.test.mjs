/*
 * Tests the login by code and by face on a simulated phone, against a simulated bank that the
 * tests share. enroll gives a test a page with a registered code, and restart then ends the
 * session but keeps the permanent storage, so the following steps show what the app remembers
 * between two starts. window.phone plays the device, which tests suspend, wake, send links to or
 * give a new face. The last two tests need no enrolment: one compares the phone's plugins with the
 * sources and the README, the other closes the bank.
 */
import assert from 'node:assert/strict';
import { readdirSync, readFileSync } from 'node:fs';
import { after, before, test } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';
import { enrollPhone, PIN, typeCode } from '../helpers/phone.mjs';

let app;
before(async () => (app = await startAppWithBank({ phone: true })));
after(() => app.stop());

/**
 * Enrols a phone for the customer Karla. `traces` contains the console messages and addresses, which must not reveal
 * her code.
 */
async function enroll(options) {
  const page = await app.openPage(options);
  const traces = [];
  // Both listeners are attached before the enrolment, so the traces include the moment at which
  // the code is chosen.
  page.on('console', (message) => traces.push(message.text()));
  page.on('request', (request) => traces.push(request.url()));
  await enrollPhone(page, app.url);
  await page.waitForURL('**/tmq/**');
  return { page, traces };
}

/** Ends the session and restarts the app. The phone's permanent storage is kept. */
async function restart(page) {
  await page.waitForLoadState('networkidle'); // otherwise the app may still open another page
  await page.evaluate(() => sessionStorage.clear());
  await page.goto(app.url);
  await page.getByRole('heading', { name: 'Indtast din kode' }).waitFor();
}

test('after the enrolment, the customer logs in with his code', async () => {
  const { page, traces } = await enroll();
  await restart(page);
  await typeCode(page, 'Indtast din kode');
  await page.waitForURL('**/tmq/**');

  // Both storages are read while the customer is still logged in, because the logout below may
  // clear them.
  const kept = await page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]));
  await page.goto(`${app.url}tmq/menu`);
  await page.getByText('Log af').click();
  await page.getByText('Du er logget af').waitFor();
  await page.getByRole('heading', { name: 'Indtast din kode' }).waitFor();

  // Checked last, so that the traces also cover the logout. The code must not occur anywhere in
  // the joined text, not even inside a longer string.
  assert.doesNotMatch([...traces, kept].join('\n'), new RegExp(PIN));
});

test('shows how many tries are left after a wrong code, until the code is blocked', async () => {
  const { page } = await enroll();
  await restart(page);
  // The first two wrong codes get no count, the third leaves 2 tries and the fourth 1, so the
  // fifth, typed after the loop, blocks the code. The exact match matters: without it, "Forkert
  // kode." would also be found in the messages with a count.
  for (const left of ['', '', ' Du har 2 forsøg tilbage.', ' Du har 1 forsøg tilbage.']) {
    await typeCode(page, 'Indtast din kode', '000000');
    await page.getByText(`Forkert kode.${left}`, { exact: true }).waitFor();
  }
  await typeCode(page, 'Indtast din kode', '000000');
  await page.getByRole('heading', { name: 'Koden er spærret' }).waitFor();
  await restart(page);
  // Without a third argument, typeCode enters the right code. It must be refused as well, which
  // shows that neither a restart nor the right code lifts the block.
  await typeCode(page, 'Indtast din kode');
  await page.getByRole('heading', { name: 'Koden er spærret' }).waitFor();
  await page.getByRole('button', { name: 'Vælg en ny kode' }).click();
  await typeCode(page, 'Vælg din kode', '246800');
  await typeCode(page, 'Bekræft din kode', '246800');
  await page.waitForURL('**/tmq/**');
});

test('if the connection is lost right after the code was accepted, the customer gets in when it is back', async () => {
  const { page } = await enroll();
  await restart(page);
  // The order creates the situation: the bank answers first, then the browser claims to be
  // offline, and only then does the app receive the answer. The property is set on navigator
  // itself and hides the browser's own value. It has to be configurable, or the delete below would
  // not bring that value back.
  await page.route('**/native/token', async (route) => {
    const response = await route.fetch();
    await page.evaluate(() => Object.defineProperty(navigator, 'onLine', { configurable: true, value: false }));
    await route.fulfill({ response });
  });
  await typeCode(page, 'Indtast din kode');
  await page.getByText('Ingen forbindelse').waitFor();
  await page.evaluate(() => {
    delete navigator.onLine;
    window.phone.device.isLineValidated = false; // some Wi-Fi networks block Android's connection check
  });
  await page.getByRole('button', { name: 'Prøv igen' }).click();
  await page.waitForURL('**/tmq/**');
});

test("a code that was sent twice because of a bad connection isn't reported as wrong", async () => {
  const { page } = await enroll();
  await restart(page);
  await page.route(
    '**/native/token',
    async (route) => {
      // The bank receives the same request twice. The answer to the first is dropped, and the page
      // sees only the answer to the second. Because of the limit of one time, the next login isn't
      // disturbed.
      await route.fetch();
      await route.continue();
    },
    { times: 1 },
  );
  await typeCode(page, 'Indtast din kode');
  await page.getByText('Vi kan ikke logge dig på lige nu').waitFor();
  await typeCode(page, 'Indtast din kode');
  await page.waitForURL('**/tmq/**');
});

test('the enrolment continues after the phone has closed the app, and after the back button', async () => {
  const page = await app.openPage({ userAgent: 'Android' });
  await page.goto(app.url);
  await page.getByRole('button', { name: 'Log på' }).click();
  const issuer = page.locator('iframe');
  // This is the address behind the issuer's frame, with the customer already chosen. It is read
  // before the storage is cleared, as the restarted app would not have it any more.
  const address = `${await issuer.getAttribute('src')}&customer=Karla%20Vestermark`;
  await page.evaluate(() => {
    sessionStorage.clear();
    window.name = ''; // the window's name, in which the simulated phone stores its open pages, is lost, too
  });
  // Fetched outside the page, so the app doesn't notice the answer. The pattern takes the first
  // address with a fragment, which is the link back to the app. Without a match, the destructuring
  // throws and the test fails here.
  const [link] = (await (await page.request.get(address)).text()).match(/https:[^"'\s]+#[^"'\s]+/);
  await page.goto(app.url);
  await page.evaluate((link) => window.phone.openLink(link), link);
  await typeCode(page, 'Vælg din kode');
  await page.getByRole('heading', { name: 'Bekræft din kode' }).waitFor();
  // The first step back leads from the confirmation to the choice of a code. After the second one,
  // the customer must still be able to choose a code and finish.
  await page.evaluate(() => window.phone.pressBack());
  await page.getByRole('heading', { name: 'Vælg din kode' }).waitFor();
  await page.evaluate(() => window.phone.pressBack());
  await typeCode(page, 'Vælg din kode');
  await typeCode(page, 'Bekræft din kode');
  await page.waitForURL('**/tmq/**');
});

test('the session lasts longer while a partner’s page is open, and its end closes the page', async () => {
  const { page } = await enroll();
  const start = Date.now();
  /** Moves the clock forward and wakes the phone, which makes the app check the time. */
  const wakeAfter = async (minutes) => {
    // Sets the time that the page reads, but doesn't fire its timers, hence the wake-up below. The
    // minutes count from the start of the test and don't add up: the calls with 10 and 17 are
    // seven minutes apart.
    await page.clock.setSystemTime(start + 60_000 * minutes);
    await page.evaluate(() => window.phone.resume());
  };
  const partner = `${app.bank.url}partner`;
  for (const [api, title] of [
    ['browserApi', 'Browser'],
    ['web-view-api', 'Partner'],
  ]) {
    await page.evaluate(
      async ([api, url]) => {
        const windows = await window.getApi(api);
        if (api === 'browserApi') windows.open(url, 'partner');
        else void windows.openWebView({ title: 'Partner', openUrl: url, targetBaseUrl: '', parameterNames: [] });
      },
      [api, partner],
    );
    await page.locator(`iframe[title=${title}]`).waitFor();
  }
  await wakeAfter(10);
  // The checks below expect that nothing has happened, and count doesn't wait. Without this pause
  // they could pass before the app has reacted to the new time.
  await page.waitForTimeout(500);
  assert.equal(await page.locator('iframe').count(), 2);
  assert.equal(await page.getByText('Er du der stadig?').count(), 0);
  await wakeAfter(17);
  await page.getByRole('heading', { name: 'Indtast din kode' }).waitFor();
  assert.equal(await page.locator('iframe').count(), 0);
});

test('hides the balances while the app is in the background', async () => {
  const { page } = await enroll();
  const cover = page.locator('#launch-screen');
  // Shows that the cover isn't left over from the start, so the one found after suspend is new.
  assert.equal(await cover.count(), 0);
  await page.evaluate(() => window.phone.suspend());
  await cover.waitFor();
  await page.evaluate(() => window.phone.resume());
  await cover.waitFor({ state: 'detached' });
});

test('face recognition replaces the code after the customer has switched it on, but not with a new face', async () => {
  const { page } = await enroll({ userAgent: 'Android' });
  await page.goto(`${app.url}tmq/menu/settings`);
  await page.getByText('ansigtsgenkendelse').click();
  await restart(page);
  // A locator is evaluated again at each use, so this one stays valid across the restarts below.
  const face = page.getByRole('button', { name: 'Log på med ansigtsgenkendelse' });
  // Switching the setting on isn't enough: the customer has to log in with the code once more
  // before the button is offered.
  assert.equal(await face.count(), 0);
  await typeCode(page, 'Indtast din kode');
  await page.waitForURL('**/tmq/**');

  await restart(page);
  // After a refusal the button disappears, but only until the next start, where the face works
  // again without the code.
  await page.evaluate(() => (window.phone.customer.biometrics = 'refuse'));
  await face.click();
  await face.waitFor({ state: 'detached' });
  await restart(page);
  await face.click();
  await page.waitForURL('**/tmq/**');

  await restart(page);
  // Unlike a refusal, a new face requires the code once. The login with it makes the face usable
  // again at the next start.
  await page.evaluate(() => window.phone.customer.changeFace());
  await face.click();
  await face.waitFor({ state: 'detached' });
  await typeCode(page, 'Indtast din kode');
  await page.waitForURL('**/tmq/**');
  await restart(page);
  await face.click();
  await page.waitForURL('**/tmq/**');
});

test('a customer who cancels a new code logs in with the old one', async () => {
  const { page } = await enroll();
  await restart(page);
  // Replaces the issuer's page by one that reports a cancellation at once. The state is copied
  // from the request, so that the app can match the answer to its own question, and the message
  // goes to the parent because the page is shown in a frame.
  await page.route('**/authorization?*', (route) => {
    const asked = new URL(route.request().url()).searchParams;
    const appLink = `${asked.get('redirect_uri')}#error=access_denied&state=${asked.get('state')}`;
    return route.fulfill({
      contentType: 'text/html',
      body: `<script>parent.postMessage({ appLink: '${appLink}' }, '*')</script>`,
    });
  });
  await page.getByRole('button', { name: 'Hjælp' }).click();
  await page.getByText('Vælg en ny kode').click();
  await page.getByRole('heading', { name: 'Fejl ved login' }).waitFor();
  await page.getByRole('button', { name: 'Tilbage' }).click();
  await typeCode(page, 'Indtast din kode');
  await page.waitForURL('**/tmq/**');
});

/** Matches plugins that the app registers itself, and plugins that are imported from a library. */
const REGISTRATION = /\bregisterPlugin(?:<.*?>)?\(\s*'(\w+)'|^import \{ (\w+) \} from '@capacitor\/(?!core')/gms;

test('the simulated phone has every plugin that the app registers, and its README lists them', async () => {
  const plugins = {};
  // Both platforms fill the same object, so a plugin that exists on both ends up with the methods
  // read last, those for Android.
  for (const userAgent of ['iPhone', 'Android']) {
    const page = await app.openPage({ userAgent });
    await page.goto(app.url);
    const headers = await page.evaluate(() => window.Capacitor.PluginHeaders);
    // Listeners are handled by the native bridge, so only methods that return a promise are compared.
    for (const { name, methods } of headers)
      plugins[name] = methods.filter(({ rtype }) => rtype === 'promise').map((method) => method.name);
    await page.close();
  }
  const registered = ['container/src', 'sdk/src', 'features'].flatMap((folder) =>
    readdirSync(folder, { recursive: true })
      .filter((file) => /(?<!\.spec)\.ts$/.test(file) && !file.includes('node_modules'))
      .flatMap((file) => [...readFileSync(`${folder}/${file}`, 'utf8').matchAll(REGISTRATION)])
      .map(([, own, official]) => own ?? official),
  );
  // Several files may name the same plugin, so the set removes duplicates. The comparison works in
  // both directions: a surplus plugin in the simulation fails it, too.
  assert.deepEqual(Object.keys(plugins).sort(), [...new Set(registered)].sort());

  const rows = readFileSync('simulators/phone/README.md', 'utf8').matchAll(/^\| `(\w+)`[^|]*\|([^|]*)\|/gm);
  // A row "| `Foo` | open, close |" becomes ['Foo', ['open', 'close']]. The methods must be listed
  // in the phone's order, because arrays are compared element by element. An empty cell gives
  // null, which doesn't equal an empty list.
  const described = [...rows].map(([, name, operations]) => [name, operations.match(/\w+/g)]);
  assert.deepEqual(Object.fromEntries(described), plugins);
});

test("a phone reads from the bank's server that the bank is closed", async () => {
  // The tests share this bank and nothing here takes the change back, so a test added below may
  // find the bank closed.
  app.bank.change('GET …/ops-toggles.json', '{}', '{ "tmq": { "blocking": true } }');
  const page = await app.openPage();
  await page.goto(app.url);
  await page.getByRole('dialog').getByText('Midlertidige problemer').waitFor();
  assert.equal(await page.getByRole('button', { name: 'Log på' }).count(), 0);
});
