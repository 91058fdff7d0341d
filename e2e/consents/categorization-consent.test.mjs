/*
 * Withdraws the consent to categories on its page in the settings, after cancelling once, and
 * gives it again with the keyboard.
 */
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test('deletes the consent to categories, and gives it again', async () => {
  const page = await app.openPage();
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/settings/profile/permissions/categorization-consent`);
  const revoke = page.getByRole('button', { name: 'Slet samtykke' });
  await revoke.click();
  // The search is limited to the dialog, since the page behind it has a button named "Slet
  // samtykke" too.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Annuller' }).click();
  await revoke.click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet samtykke' }).click();
  await page.getByText('Samtykket til kategorier er slettet').waitFor();
  // Enter goes to whatever has the focus, so the key must wait until the focus has moved to the
  // new button and that button is no longer busy.
  await page.locator(':focus:not([aria-busy=true])', { hasText: 'Giv samtykke' }).waitFor();
  await page.keyboard.press('Enter');
  await page.getByText('Du har givet samtykke').waitFor();
});
