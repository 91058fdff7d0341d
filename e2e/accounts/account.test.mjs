/*
 * Tests in a browser how a customer sorts, hides and renames accounts, and how he picks the
 * account for public payments, with the app in mock mode. The tests share one running app, but
 * each opens its own page through `openStartPage`. That also records the app's account change
 * events in the page, so a test can check when a change is announced as well as what the screen
 * shows.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());

/** Opens the start page in mock mode, and collects the types of the accounts' change events in `changes`. */
async function openStartPage() {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  // Has to be registered before `goto`, so that the flag is there when the app's own scripts
  // start.
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(app.url);
  await page.getByText('Lønkonto').first().waitFor();
  // The list lives in the page's window, so a reload would lose both the subscription and what it
  // has collected.
  await page.evaluate(async () => {
    window.changes = [];
    (await window.getApi('accounts')).getAccountsChangedEvent().subscribe(({ type }) => window.changes.push(type));
  });
  return page;
}
/**
 * Several buttons can share a name, so the last one in the document is pressed.
 */
const press = (page, name) => page.getByRole('button', { name, exact: true }).last().click();
/**
 * Looks through everything collected so far: once the event has come, further calls return at
 * once.
 */
const waitForChange = (page) => page.waitForFunction(() => window.changes.includes('ACCOUNT_INFO'));

test('sorts and hides accounts, and updates the start page after the settings are closed', async () => {
  const page = await openStartPage();
  await press(page, 'Flere muligheder for konti');
  await page.getByText('Rediger konti', { exact: true }).click();
  const rows = page.locator('app-reorder-list kit-item');
  const isOn = (name) => page.getByRole('switch', { name, checked: true }).waitFor();
  const isOff = (name) => page.getByRole('switch', { name, checked: false }).waitFor();
  await isOn('Vis Budgetkonto');
  // Switching off an account switches off its parts as well, here Ferie and Bil.
  await rows.filter({ hasText: 'Budgetkonto' }).click();
  for (const name of ['Vis Budgetkonto', 'Vis Ferie', 'Vis Bil']) await isOff(name);
  // The pattern matches the whole name, as a plain text would also find longer names containing
  // "bil". Switching on one part brings back Budgetkonto, but leaves its other part Faste udgifter
  // off.
  await rows.filter({ hasText: /^\s*Bil\s*$/ }).click();
  await isOn('Vis Budgetkonto');
  await isOff('Vis Faste udgifter');

  await page.getByRole('button', { name: 'Flyt Opsparingskonto', exact: true }).press('ArrowUp');
  await page.waitForFunction(() => {
    const names = [...document.querySelectorAll('app-reorder-list kit-item h3')].map((name) => name.textContent.trim());
    return names.indexOf('Opsparingskonto') < names.indexOf('Madkonto');
  });
  // Nothing may be announced while the settings are open; the event is due only after they are
  // closed.
  assert.deepEqual(await page.evaluate(() => window.changes), []);
  await press(page, 'Luk');
  await waitForChange(page);
  await page.getByText('Faste udgifter').waitFor({ state: 'detached' });
  const names = await page.locator('tmq-account-list-card-item h3').allInnerTexts();
  assert.ok(names.indexOf('Opsparingskonto') < names.indexOf('Madkonto'));
});

test('renames an account on its page and in its details', async () => {
  const page = await openStartPage();
  await page.getByText('Lønkonto').first().click();
  const openMenu = async (item) => {
    await press(page, 'Mere om kontoen');
    await page.getByText(item, { exact: true }).click();
  };
  await openMenu('Omdøb konto');
  // The `<` makes this name invalid, so the message must appear before a valid name is tried.
  await page.getByLabel('Navn').fill('Løn <3');
  await page.getByText('Navnet indeholder ugyldige tegn.').waitFor();
  await page.getByLabel('Navn').fill('Husholdning');
  await page.getByLabel('Navn').press('Enter');
  await page.getByText('Kontoen har fået nyt navn').waitFor();
  await waitForChange(page);

  await openMenu('Kontodetaljer');
  // The details have a name field of their own, so renaming is tried there a second time, now
  // saved with the button instead of Enter.
  await page.locator('app-details-tab').getByText('Husholdning').click();
  await page.getByLabel('Navn').fill('Hverdag');
  await press(page, 'Gem');
  await page.locator('app-details-tab').getByText('Hverdag').waitFor();
  await page.getByRole('tab', { name: 'Delsaldi' }).click();
  await press(page, 'Opret delsaldo');
  await page.getByLabel('Navn').fill('Gaver');
  await press(page, 'Gem');
  await page.getByText('Delsaldoen er oprettet').waitFor();
});

test('chooses another account for payments from public authorities', async () => {
  const page = await openStartPage();
  await press(page, 'Flere muligheder for konti');
  await page.getByText('Skift Nemkonto', { exact: true }).click();
  const change = page.getByRole('button', { name: 'Skift NemKonto', exact: true });
  await change.waitFor();
  // The button stays disabled until another account than the current one is chosen.
  assert.ok(await change.isDisabled());
  await page.getByRole('radio', { name: /^Secondary account/ }).click();
  await change.click();
  await page.getByText('Secondary account valgt som NemKonto').waitFor();
  await change.waitFor({ state: 'detached' });
});
