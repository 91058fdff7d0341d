/*
 * Checks that the mock customer has the same amounts and addresses on the pages that show them.
 * `facts` pairs each text with its pages; the list of pages is drawn from it, and each page gets
 * one test that looks for all its facts. A last test renames an account and follows the sidebar to
 * see the new name elsewhere. The tests share one running app, but each opens a page of its own.
 */
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

const KELVORA = '51';
const SALARY = 'for-you/micro/transactions/q3V%2BLkd81wZrTn0a%2FYe5Pg%3D%3D';

/** Facts about the mock customer, and the pages that must all show them. The last pages belong to Kelvora Bank. */
const facts = [
  ['24.318,65', 'for-you', SALARY],
  [/^(1\.978\.369,79|1,98 mio\.)$/, 'for-you', 'investment/core'],
  ['686.876', 'investment/core', 'my-finances'],
  ['539.276', 'investment/core', 'my-finances'],
  ['679.014', 'investment/core', 'pension-savings', 'my-finances'],
  ['612.480', 'investment/core', 'pension-savings', 'my-finances'],
  ['402.900', 'pension-savings', 'my-finances'],
  ['3.197.344', 'pension-savings', 'my-finances'],
  ['2.318.400', 'brolanta-mortgage-overview', 'my-finances'],
  [/Lindeallé 14/, 'brolanta-mortgage-overview', 'my-finances', 'living/site'],
  [/4\.795\.000/, 'my-finances', 'living/site'],
];
/**
 * The set leaves one test per page: `my-finances` stands in nine facts but is opened once.
 */
const addresses = [...new Set(facts.flatMap(([, ...places]) => places))];

/** Opens all groups, because the items are inside them. */
async function openGroups(page) {
  const closed = page.locator('my-finances-layout button[aria-expanded=false]');
  // `count()` doesn't wait. Without this line it could be 0 before the page is drawn, and the loop
  // would end with all groups closed.
  await closed.first().waitFor();
  // A click fails if the group is just opening. The loop then tries the next one.
  while (await closed.count())
    await closed
      .first()
      .click({ timeout: 2000 })
      .catch(() => undefined);
}

for (const address of addresses)
  test(`${address} shows the same facts about the customer as other pages`, async () => {
    const page = await app.openPage();
    // Share prices change every minute.
    await page.clock.setFixedTime('2026-12-24T20:00:00Z');
    // Runs before the page's own scripts, so the app finds the flags when it starts. The function
    // runs in the browser and can't see `KELVORA`, so the number is handed over as an argument.
    await page.addInitScript(
      (bank) => {
        sessionStorage.setItem('dk.tmq.mock', 'true');
        sessionStorage.setItem('dk.tmq.bank-number', bank);
      },
      address.startsWith('living') ? KELVORA : '',
    );
    await page.goto(`${app.url}tmq/${address}`);
    if (address === 'my-finances') await openGroups(page);
    // A string also matches inside a longer text, so `686.876` is found with decimals after it.
    // `attached` is enough, because a fact may be in the page without being visible.
    for (const [fact, ...places] of facts)
      if (places.includes(address)) await page.getByText(fact).first().waitFor({ state: 'attached' });
  });

test('all pages show the new name of an account', async () => {
  const page = await app.openPage();
  await page.addInitScript(() => sessionStorage.setItem('dk.tmq.mock', 'true'));
  await page.goto(`${app.url}tmq/for-you`);
  await page.getByText('Budgetkonto').first().click();
  await page.getByRole('button', { name: 'Mere om kontoen' }).last().click();
  await page.getByText('Omdøb konto', { exact: true }).click();
  await page.getByLabel('Navn').fill('Regninger');
  await page.getByRole('button', { name: 'Gem', exact: true }).click();
  await page.getByLabel('Navn').waitFor({ state: 'detached' });
  for (const name of ['Kort', 'Faste betalinger', 'Budgetberegner', 'Værdier i alt']) {
    // The links keep the same app running, while `goto` would load it anew.
    await page.locator('web-sidebar').getByRole('link', { name, exact: true }).click();
    // Without `:visible`, the name in a page that is hidden but still in the document would count
    // as found.
    await page.locator('.ion-page:visible').getByText('Regninger').first().waitFor({ state: 'attached' });
  }
});
