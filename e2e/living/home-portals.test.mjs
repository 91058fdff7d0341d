/*
 * Walks through the home portal, the mortgage loans and the Vantor loans in a wide window, with
 * one app shared by the tests and a new page for each `open`. `open` puts the mock user and the
 * feature toggle into storage before it goes to the address, so a test chooses its answers by the
 * user's name alone. Requests to the portal are answered by the test itself, which is why a new
 * window can be awaited without a real portal.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { becomes } from '../helpers/becomes.mjs';
import { startOfQuarter } from '../helpers/living.mjs';
import { openedBy } from '../helpers/opened-window.mjs';

const portal = 'https://mithjem.brolanta.example/';
let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Opens the start page, or the page at `address`. */
async function open(mockUser = '', address = 'for-you') {
  const page = await app.openPage({ viewport: { width: 1280, height: 900 } });
  // The script runs in each new document before the page's own scripts, so the app finds the mock
  // settings at its very first read. It also runs again after a reload, which would bring back a
  // user that a test has removed.
  await page.addInitScript((user) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    sessionStorage['selectedMockUserId'] = user;
    localStorage['dk.tmq.feature-toggles'] = '{"vantor.active-loans":true}';
  }, mockUser);
  // The route belongs to the context and not to the page, because the portal opens in another
  // window, which a route on this page wouldn't cover.
  await page.context().route(`${portal}**`, (route) => route.fulfill({ body: 'Mit Hjem' }));
  await page.goto(`${app.url}tmq/${address}`);
  return page;
}
const button = (place, name) => place.getByRole('button', { name, exact: true });
/** Presses something, and waits until the portal opens in a new window. */
const opensPortal = async (page, press) => (await openedBy(page, press)).waitForURL(`${portal}**`);
const choose = (page, name) => page.getByRole('navigation').getByRole('link', { name, exact: true }).click();

test('opens the home portal after the consent, and the customer can end the access', async () => {
  const page = await open('No consents');
  await choose(page, 'Mit Hjem');
  await button(page, 'Åbn Mit Hjem').click();
  // The same press gives the consent and opens the portal, so it is handed over as a function and
  // doesn't happen before `openedBy` is called.
  await opensPortal(page, () => button(page.getByRole('dialog'), 'Giv samtykke').click());

  await button(page, 'Stop adgangen').click();
  // Both steps have a button with the same name. The roles tell them apart: 'dialog' doesn't match
  // an 'alertdialog'.
  await button(page.getByRole('dialog'), 'Slet samtykke').click();
  await button(page.getByRole('alertdialog'), 'Slet samtykke').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // Waiting for 'detached' also succeeds if the button was never there, but the press on it above
  // has proved that it was.
  await button(page, 'Stop adgangen').waitFor({ state: 'detached' });
});

test("shows an error if the portal can't be opened, and the customer can try again", async () => {
  const page = await open('Mit Hjem - unavailable', 'mit-hjem');
  await button(page, 'Åbn Mit Hjem').click();
  await page.getByText('Vi kan ikke åbne Mit Hjem').waitFor();
  // Without the failing user, the next request gets other answers. The page must not be reloaded
  // before the retry, or the script in `open` would set that user again.
  await page.evaluate(() => sessionStorage.removeItem('selectedMockUserId'));
  await opensPortal(page, () => button(page, 'Prøv igen').click());
  await button(page, 'Åbn Mit Hjem').waitFor();
});

test('opens a loan from the menu, and calculates, compares and shares an alternative', async () => {
  const page = await open();
  await choose(page, 'Realkreditlån');
  await page.locator('app-mortgage-property').getByText('F3 2,68 % uden afdrag').first().click();
  await page.getByRole('tab', { name: 'Forslag' }).click();
  await button(page, 'Beregn lånet').nth(1).click();
  await page.locator('app-calculation').getByRole('heading', { name: 'Tilpasningslån F5 med afdragsfrihed' }).waitFor();
  await page.locator('app-loan-details').getByText('Rentetilpasning').waitFor();

  await button(page, 'Sammenlign med dine lån').click();
  // A locator is looked up at each use, so this one serves both the comparison and, after that is
  // closed, the dialog for sharing.
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('heading', { name: 'Dine lån i dag' }).first().waitFor();
  await button(dialog, 'Luk').click();
  await button(page, 'Del med din rådgiver').click();
  await button(dialog, 'Del beregningen').click();
  await page.getByText('Din rådgiver har fået beregningen.').waitFor();
});

test('lists the Vantor loans by property, and shows the details of one', async () => {
  const page = await open('Vantor loans - seven loans');
  await choose(page, 'Ejendomme');
  const cards = page.locator('app-ejendom-med-laan-card');
  await cards.first().waitFor();
  // `allInnerTexts` doesn't wait, hence the wait for the first card. Line breaks and hard spaces
  // become plain spaces, so only the words and the order of the cards are compared.
  const names = (await cards.locator('h2').allInnerTexts()).map((name) => name.replace(/\s+/g, ' '));
  assert.deepEqual(names, [
    'Bredgade 118, 1. tv., 7500 Holstebro',
    'Engdraget 41, 7830 Vinderup',
    'Åmarken 2, 7800 Skive',
    'Lån, som ikke relaterer til en ejendom',
  ]);
  // The rows are counted after every card has been pressed, over all four cards together, so seven
  // is the total and not the number for one home.
  for (const card of await cards.all()) await card.getByRole('button').click();
  await becomes(() => cards.locator('tbody tr').count(), 7);

  assert.equal(await cards.nth(1).locator('th').count(), 4);
  await page.setViewportSize({ width: 390, height: 844 });
  // The third header can only be missing if at most two of the four are left, so this waits until
  // the narrow window has dropped columns.
  await cards.nth(1).locator('th').nth(2).waitFor({ state: 'detached' });

  const loan = cards.nth(1).locator('tbody tr', { hasText: 'Obligationslån 4 %' });
  // Enter instead of a click shows that the row can be used from the keyboard.
  await loan.press('Enter');
  const dialog = page.getByRole('dialog');
  await dialog.getByText('Obl.restgæld').waitFor();
  await dialog.getByText(startOfQuarter(19)).waitFor();
});

test("shows different messages for no Vantor loans and for loans that can't be loaded", async () => {
  const none = await open('Vantor loans - no loans', 'vantor-loans');
  await none.getByText('Der er ingen Vantor-lån at vise').waitFor();

  const failed = await open('Vantor loans - unavailable', 'vantor-loans');
  await button(failed.getByRole('alertdialog'), 'Tilbage').click();
  await failed.locator('kit-empty-state', { hasText: 'Vi kan ikke hente Vantor-lån i øjeblikket.' }).waitFor();
  // `count` doesn't wait. Before the error is visible, it could be 0 just because the page was
  // still loading.
  assert.equal(await failed.getByText('Der er ingen Vantor-lån at vise').count(), 0);
});
