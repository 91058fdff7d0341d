/*
 * Drives the favourites lists and the market pages in a browser with mock data. One app serves
 * both tests, and each test opens its own page through `openInvestments`, which sets the clock and
 * the mock flag before it navigates. The first test is one chain: the list it creates is filled,
 * shown and deleted, and the default list is sorted last, so its steps can't be reordered. The
 * second needs the wide viewport it passes in.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { becomes } from '../helpers/becomes.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openInvestments(path, width = 390) {
  const page = await app.openPage({ viewport: { width, height: 844 }, timezoneId: 'Europe/Copenhagen' });
  // This has to come before `goto`, so that the page's scripts see this time from the start. In
  // Copenhagen it is 14:00.
  await page.clock.install({ time: new Date('2026-10-14T12:00:00Z') }); // the list of winners changes every minute
  // An init script runs before the page's own scripts, so the flag is already stored when the app
  // starts.
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/investment/core/${path}`);
  return page;
}
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();

test('creates a list of favourites, adds a security, sorts the list and deletes it', async () => {
  const page = await openInvestments('favorites/list-1');
  await press(page, 'Ny liste');
  await page.getByLabel('Navn på listen').fill('Ferie');
  await press(page, 'Opret liste');
  // Ionic keeps earlier pages in the document and hides them with this class. The locator is
  // evaluated again at each use, so it follows whichever favourites page is visible.
  const list = page.locator('cx3-favorites-page:not(.ion-page-hidden)');
  await list.getByText('Listen er tom').waitFor();

  // During the transition, the new page covers the previous one.
  await page.goBack();
  const rows = list.locator('cx3-favorites-list-item h3');
  await rows.filter({ hasText: 'Halden Orbit Systems' }).click();
  await page.getByTestId('favorite').click();
  await page.locator('kit-option').filter({ hasText: 'Ferie' }).click();
  // `nth` counts from 0, so this waits for a second element with the text.
  await page.getByText('1 på listen').nth(1).waitFor();
  await press(page, 'Luk');
  await page.locator('cx3-favorites-add-to-list').waitFor({ state: 'detached' });
  await page.goBack();

  await list.getByTestId('favorite-lists').click();
  await page.locator('ion-popover').getByText('Ferie').click();
  await rows.filter({ hasText: 'Nordvind Energi' }).waitFor({ state: 'detached' });
  await becomes(() => rows.allTextContents(), ['Halden Orbit Systems']);
  await list.getByTestId('delete-list').click();
  await press(page, 'Slet listen');

  // This row was absent from the deleted list, so its return shows that another list is open.
  await rows.filter({ hasText: 'Nordvind Energi' }).waitFor();
  await list.getByTestId('edit-list').click();
  await page.locator('.kit-reorder-handle').first().press('ArrowDown');
  await press(page, 'Gem ændringer');
  // `first()` comes before `filter`, so the top row itself must have this name. In the opposite
  // order, a match in any position would do.
  await rows.first().filter({ hasText: 'Halden Orbit Systems' }).waitFor();
});

test('a wide screen shows the map, the winners of another index, and the themes', async () => {
  const page = await openInvestments('', 1280);
  await page.getByRole('tab', { name: 'Marked' }).click();
  await page.getByTestId('market-index').click();
  await page.locator('ion-popover').getByText('Stockholm 30').click();
  await page.locator('cx3-winner-loser-section').getByText('Granholm Skog').waitFor();
  // A click lands in the middle of the bounding box by default, which can miss the outline of an
  // irregular shape. The position is measured from the top left corner of that box.
  await page.locator('path#dk').click({ position: { x: 10, y: 40 } });
  await page.locator('cx3-index-details-page').getByRole('heading', { name: 'København 25' }).waitFor();
  await page.goBack();
  await page.getByRole('tab', { name: 'Inspiration' }).click();
  await page.getByText('Grøn omstilling').click();
  await page.waitForURL(/themes/);
});
