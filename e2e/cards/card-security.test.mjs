/*
 * Drives a browser through two card flows, with an app started before and stopped after each group
 * of tests. The first adds cards to Apple Wallet from a modal opened directly by its address,
 * where the chosen radio button decides the outcome. The second runs against an app with a bank
 * and a phone: it enrols the phone, logs in again by code and opens the details of a card. Console
 * texts and requests are collected from before the enrolment, and are searched for the PIN at the
 * end.
 */
import assert from 'node:assert/strict';
import { after, before, describe, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { startAppWithBank } from '../helpers/bank.mjs';
import { enrollPhone, typeCode } from '../helpers/phone.mjs';

describe('Apple Wallet', () => {
  let app;
  before(async () => (app = await startApp()));
  after(() => app.stop());

  test('adds a card, reports a refused one, and lets the customer cancel', async () => {
    const page = await app.openPage({ viewport: { width: 390, height: 844 } });
    await page.goto(`${app.url}(tmq/for-you//modal:tmq/micro/cards/showapplepaymodal)`);
    const add = page.getByRole('button', { name: 'Add To Apple Wallet' });
    for (const [place, outcome] of [
      [0, 'Dit kort er klar'],
      [4, 'Kort ikke tilføjet'],
    ]) {
      await page.getByRole('radio').nth(place).click();
      await add.click();
      await page.getByRole('heading', { name: outcome }).waitFor();
      // count() looks at the page once without waiting, so the heading of the outcome has to be
      // awaited first.
      assert.equal(await add.count(), 0);
      await page.getByTestId('ok').click();
      await page.getByTestId('ok').waitFor({ state: 'detached' });
    }
    // This choice ends with no receipt: the button goes away while the wallet is busy and then
    // returns. The wait for its removal must come first, because the button just clicked would
    // satisfy the other wait at once.
    await page.getByRole('radio').nth(5).click();
    await add.click();
    await add.waitFor({ state: 'detached' });
    await add.waitFor();
    assert.equal(await page.getByTestId('ok').count(), 0);
  });
});

describe('The PIN of a card', () => {
  const CODE = '135790';
  let app;
  before(async () => (app = await startAppWithBank({ phone: true })));
  after(() => app.stop());

  test('is shown only after a login by code, while the button is held, and is stored nowhere', async () => {
    const page = await app.openPage();
    const traces = [];
    page.on('console', (message) => traces.push(message.text()));
    page.on('request', (request) => traces.push(request.url(), request.postData() ?? ''));
    await enrollPhone(page, app.url);
    await page.waitForURL('**/tmq/**');
    await page.waitForLoadState('networkidle'); // otherwise the app may still open another page
    // Ends the session in this tab, so the next load asks for the code.
    await page.evaluate(() => sessionStorage.clear());
    await page.goto(app.url);
    await typeCode(page, 'Indtast din kode');
    await page.waitForURL('**/tmq/**');

    await page.goto(`${app.url}tmq/menu/micro/card-details/ABC0000QAZ`);
    await page.getByTestId('show-pin').click();
    await page.getByTestId('hold').hover();
    const pin = page.getByRole('img', { name: '4 8 1 7' });
    // Hovering alone must not show the PIN; it appears when the mouse goes down and leaves when it
    // goes up.
    assert.equal(await pin.count(), 0);
    await page.mouse.down();
    await pin.waitFor();
    await page.mouse.up();
    await pin.waitFor({ state: 'detached' });
    await page.getByRole('button', { name: 'Luk' }).click();
    await page.getByTestId('hold').waitFor({ state: 'detached' });

    const kept = await page.evaluate(() =>
      JSON.stringify([document.body.innerHTML, { ...localStorage }, { ...sessionStorage }]),
    );
    // The optional spaces let the pattern find both 4817 and 4 8 1 7. The word boundaries keep it
    // from matching inside a longer number such as 148170.
    assert.doesNotMatch([...traces, kept].join('\n'), /\b4 ?8 ?1 ?7\b/);
  });
});
