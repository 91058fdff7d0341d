/*
 * Takes one customer through a long visit in several browsers, against an app with a bank behind
 * it. The visit is a single sequence in which later steps build on the page that earlier ones left
 * open. `Customer` finds and presses what is on screen, while `browser` types, runs code in the
 * page and handles windows.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';
import { becomes } from '../helpers/becomes.mjs';
import { Customer, allBrowsers } from '../helpers/all-browsers.mjs';

let app;
before(async () => {
  // Without an installed browser the tests are skipped and nothing is started, so `app` may be
  // undefined when it is stopped.
  if (allBrowsers.some(({ isInstalled }) => isInstalled)) app = await startAppWithBank();
});
after(() => app?.stop());

for (const { name, isInstalled, packages, start } of allBrowsers)
  test(
    `in ${name} a customer signs a transfer, reads a document, deletes a recurring transfer, keeps his place in a list, and logs off`,
    { skip: !isInstalled && `${name} is not installed: apt-get install ${packages}` },
    async () => {
      const browser = await start();
      try {
        await visitBank(browser);
      } finally {
        // Runs after a failed visit too, so that no browser is left behind.
        await browser.stop();
      }
    },
  );

async function visitBank(browser) {
  const customer = new Customer(browser);
  await browser.open(app.url);
  await customer.press('Log på');
  await customer.press('Karla Vestermark');
  await customer.find('Lønkonto');

  await customer.press('Overfør og betal');
  await customer.press('Overfør penge');
  await customer.find('Vælg modtager');
  // No field is named, so the amount goes to whatever has the focus when the form opens.
  await browser.type('125,50');
  await customer.press('Vælg modtager');
  await customer.press('Anden konto');
  await customer.press('Reg.nr.');
  await browser.type('5479');
  await customer.press('Kontonummer');
  await browser.type('1234567');
  await customer.press('Vælg kontoen');
  await customer.press('Fortsæt');
  await customer.goToNewWindow();
  await customer.press('Godkend');
  await customer.returnToApp();
  await customer.find('Godkendt');
  await customer.press('Luk');

  await customer.press('Indbakke');
  await customer.press('Årsopgørelse');
  await customer.goToNewWindow();
  // The new window may not have the document's address yet, so this waits until it is a blob.
  await becomes(async () => new URL(await browser.getAddress()).protocol, 'blob:');
  await browser.closeWindow();
  await customer.returnToApp();

  await customer.press('Faste betalinger');
  await customer.press('Madkonto');
  await customer.press('Slet fast overførsel');
  // "Behold" shows that the question is open; the second press on the same words then confirms the
  // deletion.
  await customer.find('Behold');
  await customer.press('Slet fast overførsel');
  await becomes(() => browser.run(() => document.body.innerText.includes('Madkonto')), false);
  // Turned into text, so that the entries can be compared outside the page.
  const readEntry = () => JSON.stringify(history.state);
  const entry = await browser.run(readEntry);
  await browser.run(() => history.back()); // must not open the deleted transfer
  // `history.back` returns before the move is done, so the next press has to wait for a different
  // entry.
  await becomes(async () => (await browser.run(readEntry)) === entry, false);
  await customer.press('Liv Sandager');
  await customer.find('Slet fast overførsel');

  await customer.press('Overblik');
  await customer.press('Lønkonto');
  await customer.find('Afventer');
  const readPlace = () => document.querySelector('cdk-virtual-scroll-viewport')?.scrollTop;
  await browser.run(() => document.querySelector('cdk-virtual-scroll-viewport').scrollBy(0, 2000));
  const row = await customer.find('a transaction', () => {
    const rows = [...document.querySelectorAll('tmq-transaction-vs-row')].map((row) => row.getBoundingClientRect());
    // Takes the first row more than 300 pixels down and presses a point inside it: a row at x 0
    // and y 312 is pressed at 100, 332.
    const first = rows.find(({ top }) => top > 300);
    return first && { x: first.x + 100, y: first.y + 20 };
  });
  const place = await browser.run(readPlace);
  await browser.press(row.x, row.y);
  await customer.find('Detaljer');
  await customer.press('Tilbage');
  // The list may not be back at once, and `readPlace` gives undefined until then; in the end it
  // must stand exactly where it was.
  await becomes(() => browser.run(readPlace), place);
  await customer.press('Log af');
  await customer.find('Du er logget af');
}
