/*
 * Compares two ways to reach the account overview, in a browser tab and on a phone. The first
 * opens it directly, the second goes through the contact page, which shows what the overview
 * really needs. A request of the direct way is a fault if it repeats an earlier one or is absent
 * from the second way.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';
import { enrollPhone, typeCode } from '../helpers/phone.mjs';

let app;
before(async () => (app = await startAppWithBank()));
after(() => app.stop());

for (const isPhone of [false, true])
  test(`${isPhone ? 'on a phone' : 'in a new tab'}, the first page sends no request twice, and none early that it doesn't need`, async () => {
    const page = await app.openPage({ isPhone });
    const showsAccounts = async () => {
      await page.locator('tmq-account-list-card kit-item').first().waitFor();
      await page.locator('.kit-placeholder').first().waitFor({ state: 'detached' });
      await page.waitForLoadState('networkidle');
    };
    if (isPhone) await enrollPhone(page, app.url);
    else {
      await page.context().addCookies([{ name: 'web-bank', value: 'karla', url: app.bank.url }]);
      await page.goto(app.url);
    }
    await showsAccounts(); // the campaign is now reported as seen

    const requestsAfter = async (path, openOverview) => {
      // Without stored answers, both ways start like a new session. The list of requests is
      // emptied in place, since the bank holds the same array.
      await page.evaluate(() => sessionStorage.clear());
      app.bank.requests.length = 0;
      await page.goto(app.url + path);
      if (isPhone) await typeCode(page, 'Indtast din kode');
      await openOverview?.();
      await showsAccounts();
      return app.bank.requests.map(({ method, path }) => `${method} ${path}`).filter((text) => text.includes('/cvx/'));
    };
    const sent = await requestsAfter('');
    // Opened from another page, the overview gets no early answers.
    const needed = await requestsAfter('tmq/contact', () => page.getByText('Overblik', { exact: true }).last().click());
    // With A, B, A sent, the last A is reported because its first index, 0, is below its own, 2.
    assert.deepEqual(
      sent.filter((request, index) => sent.indexOf(request) < index || !needed.includes(request)),
      [],
    );
    await page.close();
  });
