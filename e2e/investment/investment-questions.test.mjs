/*
 * Opens the investment questions through `getApi`, as another application would, and checks both
 * the dialogs and the results that the caller receives. `call` starts a flow without waiting for
 * its end, so the test can use the dialog while the promise is still open. The results gather in
 * `window.outcomes` in the order they arrive, and `outcomes` waits until there are as many as
 * expected.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());

async function openApp(user = '') {
  const page = await app.openMockPage('tmq/for-you', user);
  // `getApi` is added while the app starts, and `call` would fail before that.
  await page.waitForFunction(() => 'getApi' in window);
  return page;
}
/** Opens questions in the way other applications do, and stores the results in `outcomes`. */
const call = (page, method, id) =>
  page.evaluate(
    async ([method, id]) => {
      // Created by the first call and shared by later ones. It belongs to the page, so a
      // navigation would empty it.
      const outcomes = (window.outcomes ??= []);
      const api = await getApi('inp-profiling');
      // The promise is deliberately not awaited: `evaluate` would then last until the dialog
      // closes, and the test could never press a button in it. A result without a `reason` is
      // stored as "closed", and a rejection as "refused".
      api[method](id).then(
        (result) => outcomes.push(result?.reason ?? 'closed'),
        () => outcomes.push('refused'),
      );
    },
    [method, id],
  );
const outcomes = async (page, count) => {
  // The count covers the whole test, not just the last call. It must match exactly, so an
  // unexpected extra result makes the wait time out.
  await page.waitForFunction((count) => window.outcomes?.length === count, count);
  return page.evaluate(() => window.outcomes);
};
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
const see = (page, text) => page.getByRole('dialog').getByText(text, { exact: true }).first().waitFor();

test('asks for confirmation before the questions are closed, and refuses to open two flows at once', async () => {
  const page = await openApp();
  await call(page, 'openFlowInModalV2', '123');
  await page.getByRole('dialog', { name: 'Investeringsprofil' }).waitFor();
  // The first flow is still open, so this one is rejected at once, and the first continues
  // undisturbed.
  await call(page, 'showModuleInModal', 'tax');
  assert.deepEqual(await outcomes(page, 1), ['refused']);
  await press(page, 'Luk');
  // Staying keeps the flow open and adds no result. Only "Stop her" below ends it, which gives the
  // second entry.
  await press(page, 'Bliv på siden');
  await press(page, 'Luk');
  await press(page, 'Stop her');
  assert.deepEqual(await outcomes(page, 2), ['refused', 'closed']);

  // A new flow may open now, because the previous one has ended.
  await call(page, 'showModuleInModal', 'wealth');
  await see(page, 'Hvad ejer du?');
  await press(page, 'Næste');
  await press(page, 'Hent den');
  await see(page, 'Hvad har du at leve for?');
  await press(page, 'Tilbage');
  await see(page, 'Hvad ejer du?');
});

test('the customer changes answers by chapter, and saves them at the end', async () => {
  const page = await openApp();
  await call(page, 'openFlowInModalV2', '123');
  await page.getByRole('dialog').getByRole('heading', { name: 'Din plan' }).click();
  await see(page, 'Hvad vil du bruge pengene til?');
  await page.getByRole('radio', { name: 'Penge, jeg måske snart skal bruge' }).click();
  // The first choice brings up a notice, and this button leads back to the options.
  await press(page, 'Vælg noget andet');
  await page.getByRole('radio', { name: 'Alderdom' }).click();
  await press(page, 'Næste');
  await see(page, 'Hvor længe kan du undvære pengene?');
  await press(page, 'Næste');
  await see(page, 'Hvor meget vil du investere?');
  const amount = page.getByRole('textbox', { name: 'Nu' });
  // Below the minimum, so the question stays open with a message. The next amount, 75000, is
  // accepted and appears as "75.000 kr." at the end.
  await amount.fill('5');
  await press(page, 'Næste');
  await see(page, 'Skriv mindst 1.000 kr.');
  await amount.fill('75000');
  await press(page, 'Næste');

  await page.getByRole('dialog').getByRole('heading', { name: 'Gem profilen' }).click();
  await see(page, 'Din profil er gemt');
  await see(page, '75.000 kr.');
  await press(page, 'Se dine profiler');
  // A completed flow reports its own reason, unlike one that is stopped, which is stored as
  // "closed".
  assert.deepEqual(await outcomes(page, 1), ['COMPLETED']);
});

test('shows no questions to a customer who is not allowed to answer them', async () => {
  const page = await openApp('Profiling refused');
  await call(page, 'openFlowInModalV2', '123');
  assert.deepEqual(await outcomes(page, 1), ['refused']);
  // The refusal has already arrived, so a dialog would have had its chance to open.
  assert.equal(await page.getByRole('dialog').count(), 0);
});
