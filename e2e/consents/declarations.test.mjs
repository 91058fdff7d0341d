/*
 * Takes customers through the declaration of citizenship and tax liability: an introduction, the
 * two questions, the agreement, and a signature if one is required. The mock user decides whether
 * the declaration can wait, whether it needs signing and which request fails. becomeUser switches
 * that user while a page is open, so a test can let one step fail and the next attempt succeed.
 * The tests also check what "back" and a reload do, since a finished declaration must not open
 * again.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * The change lasts until the next load, when the init script of openAs writes the first user back.
 * It therefore suits tests that move on without a reload.
 */
const becomeUser = (page, user) => page.evaluate((user) => sessionStorage.setItem('selectedMockUserId', user), user);

/** Opens a page as a mock user. The default is the page with the declaration. */
async function openAs(user, path = 'enrollment/nationalityandtax') {
  const page = await app.openPage();
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(app.url + path);
  return page;
}
/**
 * Waits until a single page is left in the outlet. Neighbouring steps have buttons with the same
 * name, such as "Fortsæt", so an early press could hit the page that is leaving.
 */
async function press(page, name) {
  // During the transition, two pages are visible.
  const inSight = 'ion-app > ion-router-outlet > .ion-page:not(.ion-page-hidden)';
  await page.waitForFunction((inSight) => document.querySelectorAll(inSight).length === 1, inSight);
  await page.getByRole('button', { name, exact: true }).click();
}
const heading = (page, name) => page.getByRole('heading', { name }).waitFor();

/**
 * Must start on the introduction. It returns right after the last press without waiting for the
 * agreement, so a caller can expect either the agreement or an error there.
 */
async function goToAgreement(page) {
  await press(page, 'Kom i gang');
  await heading(page, 'Vælg statsborgerskab');
  await press(page, 'Fortsæt');
  await heading(page, 'Oplys skattepligt');
  await press(page, 'Fortsæt');
}

test('a customer who must declare gets into the app after the receipt', async () => {
  // The empty path opens the app at its root, where the declaration has to come up by itself.
  const page = await openAs('Nationality & Tax - must answer', '');
  await heading(page, 'Kundeaftale');
  assert.equal(await page.getByRole('button', { name: 'Senere' }).count(), 0);
  await press(page, 'Kom i gang');
  // One citizenship is already filled in, so adding Albania makes two and blocks a third. Removing
  // it opens the choice again.
  await press(page, 'Tilføj Albanien');
  const add = page.getByRole('button', { name: 'Tilføj Algeriet' });
  assert.equal(await add.isDisabled(), true); // two is the maximum
  await press(page, 'Fjern Albanien');
  assert.equal(await add.isDisabled(), false);
  await press(page, 'Fortsæt');

  await heading(page, 'Oplys skattepligt');
  await press(page, 'Tilføj Albanien');
  await page.getByRole('textbox', { name: 'TIN-nummer' }).fill('J91402501L');
  await press(page, 'Tilføj');
  await page.getByText('TIN: J91402501L').waitFor();
  await press(page, 'Ret TIN-nummer for Albanien');
  // Stating that there is no number must also drop the one entered before.
  await page.getByText('Jeg har ikke et TIN-nummer').click();
  await press(page, 'Gem');
  await page.getByText('TIN: J91402501L').waitFor({ state: 'detached' });
  await press(page, 'Fortsæt');

  await press(page, 'Gå til godkendelse');
  await press(page, 'Sign (mock)');
  await heading(page, 'Tak for oplysningerne');
  await press(page, 'OK');
  await heading(page, 'Overblik');
});

test("needs no signature if the agreement doesn't require one", async () => {
  const page = await openAs('Nationality & Tax - Complete flow sign not required');
  await goToAgreement(page);
  await press(page, 'Gå til godkendelse');
  await page.getByText('Kundeaftale godkendt').waitFor();
  await page.waitForURL('**/tmq/for-you');
  // The browser's "back" must not open the completed declaration again.
  for (const way of [() => page.goBack(), () => page.reload(), () => page.goBack(), () => page.goBack()]) {
    // Some of these ways move within the history and one reloads, so both the address and the
    // content are checked after each.
    await way();
    await page.waitForURL('**/tmq/for-you');
    await heading(page, 'Overblik');
  }
});

test('a failed request or signature can be repeated from the previous page', async () => {
  const page = await openAs('Nationality & Tax - Get countries ERROR 500');
  await press(page, 'Kom i gang');
  await page.getByText('Lande kan ikke hentes').waitFor();
  // With this user the countries can be fetched, but the agreement can't, so the failure moves one
  // step further on.
  await becomeUser(page, 'Nationality & Tax - Post agreement text ERROR 500');
  await press(page, 'Tilbage');
  await goToAgreement(page);

  await page.getByText('Kundeaftale kan ikke hentes').waitFor();
  await becomeUser(page, 'Default mock user');
  // Returns to the tax question, where "Fortsæt" requests the agreement anew, now as a user
  // without errors.
  await press(page, 'Tilbage');
  await press(page, 'Fortsæt');

  await press(page, 'Gå til godkendelse');
  await press(page, 'Sign error (mock)');
  await page.getByText('Kundeaftalen kunne ikke underskrives').waitFor();
  // A failed signature is repeated in the same way, through the previous page.
  await press(page, 'Tilbage');
  await press(page, 'Fortsæt');
  await page.getByRole('button', { name: 'Gå til godkendelse' }).waitFor();
});

test('a customer who can declare later gets into the app at once', async () => {
  const page = await openAs('Nationality & Tax - may wait', '');
  // Taken while the question is open, for comparison once the app has replaced it.
  const visited = await page.evaluate(() => history.length);
  await press(page, 'Senere');
  await heading(page, 'Overblik');
  // there is no extra entry, so "back" doesn't open the question again
  assert.equal(await page.evaluate(() => history.length), visited);
});

test('a reload restarts the declaration', async () => {
  const page = await openAs('Default mock user');
  await press(page, 'Kom i gang');
  await heading(page, 'Vælg statsborgerskab');
  // The customer is at the second step here, so the address has to go back to the introduction.
  await page.reload();
  await page.waitForURL('**/enrollment/nationalityandtax');
});
