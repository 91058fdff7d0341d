/*
 * Follows a customer through the risk insurance page on a phone-sized screen: reading the cover,
 * entering an income, ordering the pension report and recovering from a failure. openAnalysis
 * opens the page for one mock user, and tab and press do the clicking. Two steps leave the page
 * itself: the consent for the tax data is given in an iframe, and the pension data is fetched in a
 * second window.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { becomes } from '../helpers/becomes.mjs';
import { openedBy } from '../helpers/opened-window.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openAnalysis(user = '') {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    // Sets the user only if none is stored. The script runs on every load, so a user that a test
    // chooses later outlives a reload.
    if (!sessionStorage.getItem('selectedMockUserId')) sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(`${app.url}tmq/risk-insurance`);
  return page;
}
const tab = (page, name) => page.getByRole('tab', { name, exact: true }).click();
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();

test('shows the cover of all insurances, with their details', async () => {
  const page = await openAnalysis();
  const group = page.locator('accordion-list', { hasText: 'Om måneden' });
  await group.getByText('24.000').waitFor();
  await group.locator('kit-item').first().click();
  await page.getByText('Skattepligtig').waitFor();
  await group.getByText('Quillmar').click();
  await page.getByText('Quillsafe ved sygdom').waitFor();
  await press(page, 'Tilbage');
  await tab(page, 'Kritisk sygdom');
  // The amounts are looked for in the graph's elements, where they needn't be visible, so it is
  // enough that they are attached.
  await page.locator('critical-illness-graph').getByText('250.000').first().waitFor({ state: 'attached' });
  await tab(page, 'Død');
  await page.locator('yearly-income-graph').getByText('2.310.000').first().waitFor({ state: 'attached' });
  await tab(page, 'Dækning af gæld');
  await page.locator('debt-coverage-graph').getByText('8.364.000').first().waitFor({ state: 'attached' });
});

test('a customer without insurances enters his income, and orders his pension report', async () => {
  const page = await openAnalysis('Risk insurance - no cover');
  const shown = page.locator('loss-of-wage-earning-capacity-graph');
  await shown.getByRole('textbox').fill('30000');
  await press(page, 'Vis min dækning');
  await shown.getByText('30.000').first().waitFor({ state: 'attached' });

  // The button's name goes on after "Indstillinger: ", so only its start is matched.
  await page.getByRole('button', { name: /^Indstillinger: / }).click();
  await press(page, 'Hent indkomst');
  // The consent button is inside the frame, which a search on the page itself wouldn't enter.
  await page.frameLocator('iframe[name=tax-authority]').getByRole('button', { name: 'Giv samtykke' }).click();
  // Overwrites the income in the field, so the later 25.000 can't be mistaken for the 30.000
  // entered at the start.
  await page.locator('#income-input').fill('25000');
  await press(page, 'OK');
  await page.getByText('25.000 kr.').waitFor();

  await press(page, 'Opdater');
  const service = await openedBy(page, () => press(page, 'Fortsæt til PensionsInfo'));
  await service.getByRole('button', { name: 'Hent oplysninger' }).click();
  // The data is requested in the other window, but this page has to notice it without a reload.
  await page.getByText('Ikke hentet endnu').waitFor({ state: 'detached' });
  await press(page, 'Luk');
  await shown.getByText('25.000').first().waitFor({ state: 'attached' });
  // Must come after the waits above, as count() doesn't wait. With the report fetched, the page no
  // longer asks about cover elsewhere.
  assert.equal(await page.getByText('Har du dækninger andre steder?').count(), 0);
});

test('after a failed analysis, the customer can try again or write to his adviser', async () => {
  const page = await openAnalysis('Risk insurance - unavailable');
  await page.getByText('Vi kan ikke vise forsikringerne').waitFor();
  // "Prøv igen" reads a new user from the storage, so the second attempt can succeed.
  await page.evaluate(() => sessionStorage.setItem('selectedMockUserId', 'none'));
  await press(page, 'Prøv igen');
  await page.getByText('Mine dækninger').waitFor();
  await press(page, 'Skriv til din rådgiver');
  const message = page.getByRole('textbox', { name: 'Besked' });
  // The message may be filled in after the field appears, so becomes gets a function that reads it
  // anew. The pattern wants the greeting on the first line and the monthly income before any
  // question mark.
  await becomes(async () => /^Hej Signe Lindvang\n[^?]* 38\.500 kr\./.test(await message.inputValue()), true);
});
