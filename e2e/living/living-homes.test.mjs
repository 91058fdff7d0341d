/*
 * Adds a home through the drawer and changes valuations, with mock users that decide whether the
 * bank accepts. Both tests finish on the card of the home, since that is where a saved or a kept
 * value shows.
 */
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openLiving, press } from '../helpers/living.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test('adds a home only if the customer owns it, and saves his own valuation', async () => {
  const page = await openLiving(app, 'site', 'Living site - overblik - offentlige boligværdier - tom liste');
  await press(page, 'Tilføj bolig');
  const drawer = page.getByRole('dialog');
  // The drawer stays open after a refusal, so the second call goes on in the same one, and `fill`
  // replaces the earlier search text.
  const addHome = async (text, address) => {
    await drawer.getByLabel('Hvor bor du?').fill(text);
    await press(drawer, address);
    await press(drawer, 'Tilføj bolig');
  };
  await addHome('slots', 'Slotspladsen 1, 1218 København K');
  await drawer.getByText('Du er ikke registreret som ejer').waitFor();
  await addHome('solb', 'Solbakken 3, 4300 Holbæk');
  // The drawer closes only for the accepted home, so this must come before the search for its
  // card.
  await drawer.waitFor({ state: 'detached' });

  const home = page.getByTestId('home-valuation').filter({ hasText: 'Solbakken 3' });
  await press(home, 'Angiv værdi');
  await page.getByLabel('Boligens værdi i kroner').fill('3200000');
  await press(page, 'Gem værdien');
  // The digits typed as 3200000 come back with Danish separators as 3.200.000.
  await home.getByText('3.200.000').first().waitFor();
  await home.getByText('Din egen vurdering').waitFor();
});

test('shows an error if the bank refuses a new valuation, and keeps the old one', async () => {
  const page = await openLiving(app, '', 'Living - save valuation - refused');
  await page.getByTestId('home-valuation').first().click();
  const slider = page.getByRole('slider');
  // Moves the slider off the saved value, so that the old amount at the end means the change was
  // dropped.
  await slider.press('ArrowRight');
  await press(page, 'Gem værdien');
  await page.getByRole('alert').getByText('Værdien er ikke gemt').waitFor();
  await press(page, 'Luk');
  await page.getByTestId('home-valuation').first().getByText('4.795.000').waitFor();
});
