/*
 * Tests the consent to fetch tax data, which the customer gives on the tax authority's page inside
 * an iframe. The first test uses mock data. The second logs in to an app with a bank and answers
 * for the tax authority itself, so it can record what the app sends there. In both, the app shows
 * its thanks once the framed page has reported the consent.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { startAppWithBank } from '../helpers/bank.mjs';

let app, appWithBank;
// The two apps don't depend on each other, so they start at the same time.
before(async () => ([app, appWithBank] = await Promise.all([startApp(), startAppWithBank()])));
after(() => Promise.all([app.stop(), appWithBank.stop()]));

/**
 * Searches inside the frame with this name. The search happens when a button is used, so the frame
 * needn't be there yet.
 */
const taxAuthority = (page) => page.frameLocator('iframe[name=tax-authority]');

test('the customer consents on the tax authority’s page and comes back', async () => {
  const page = await app.openPage();
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/settings/profile`);
  await page.getByText(/^Hentet \d/).click();
  await taxAuthority(page).getByRole('button', { name: 'Giv samtykke' }).click();
  await page.getByRole('heading', { name: 'Tak for dit samtykke' }).waitFor();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
});

test("sends the challenge only to the tax authority, which can't redirect the app to another address", async () => {
  const page = await appWithBank.openPage();
  const asked = [];
  const answer = { type: 'tax-consent', isGiven: true };
  await page.route('https://demo.skat.example/**', (route) => {
    asked.push({ url: route.request().url(), body: route.request().postData() });
    // Tries to move the whole window to another address. A browser that refuses this throws an
    // error, which the catch swallows.
    const attack = `try { top.location = 'https://demo.skat.example/elsewhere' } catch {}`;
    // The attribute stands in single quotes because the JSON inside it contains double quotes.
    const button = `<button onclick='parent.postMessage(${JSON.stringify(answer)}, "*")'>Ja</button>`;
    return route.fulfill({ contentType: 'text/html', body: `<script>${attack}</script>${button}` });
  });
  await page.goto(appWithBank.url);
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.getByText('Karla Vestermark').click();
  await page.waitForURL('**/tmq/for-you');
  await page.goto(`${appWithBank.url}tmq/settings/profile`);
  await page.getByText('Skatteoplysninger').click();
  await taxAuthority(page).getByRole('button', { name: 'Ja' }).click();
  await page.getByRole('heading', { name: 'Tak for dit samtykke' }).waitFor();
  const address = 'https://demo.skat.example/samtykke/anmodadgang.do';
  // The route records every request to this host. A successful move of the window would have added
  // a second entry, for /elsewhere, so a single entry rules that out and also fixes the exact
  // body.
  assert.deepEqual(asked, [{ url: address, body: 'challenge=mock-tax-challenge' }]);
});
