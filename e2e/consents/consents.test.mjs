/*
 * Checks the terms that a customer meets before the app opens, and the consents he can manage in
 * the settings. openAs selects a mock user in the session storage and loads an address, by default
 * the settings, which a customer can't reach while the terms are unread or not accepted.
 */
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openAs(user, address = 'tmq/settings') {
  const page = await app.openPage();
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    // The script runs at every load, so it sets the user only if none is chosen. Otherwise a
    // reload would undo the switch to another user during a test.
    if (!sessionStorage.getItem('selectedMockUserId')) sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(app.url + address);
  return page;
}

test('loads the terms again after a failure, and then opens the app', async () => {
  const page = await openAs('Terms can not be read');
  const retry = page.getByRole('button', { name: 'Prøv igen' });
  await retry.click();
  await retry.waitFor();
  // Switches the user under the open page, so that the next attempt gets terms that can be read.
  await page.evaluate(() => sessionStorage.setItem('selectedMockUserId', 'Default mock user'));
  await retry.click();
  await page.getByRole('heading', { name: 'Indstillinger' }).waitFor();
});

test('a customer must accept the terms before the app opens', async () => {
  const page = await openAs('Terms not accepted');
  await page.waitForURL('**/login/terms-and-conditions');
  await page.getByRole('button', { name: 'Giv samtykke' }).click();
  await page.waitForURL('**/tmq/for-you');
});

test('withdraws a consent and gives it again', async () => {
  const page = await openAs('Default mock user', 'tmq/settings/profile/permissions');
  await page.getByRole('button', { name: 'Mit Hjem' }).click();
  await page.getByRole('button', { name: 'Slet samtykke' }).click();
  // Both the page and the dialog have a button with this name, so the search is limited to the
  // dialog.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet samtykke' }).click();
  await page.getByRole('button', { name: 'Giv samtykke' }).click();
  await page.getByText('Dit samtykke er gemt').waitFor();
  // Opens the consent once more, to see that the page shows the new state and not just the message
  // about saving.
  await page.getByRole('button', { name: 'Mit Hjem' }).click();
  await page.getByText('Du har givet samtykke').waitFor();
});

test('the page about the consent to pension data has its own address', async () => {
  // Loads the address directly, without passing through the list of consents.
  const page = await openAs('Default mock user', 'tmq/settings/profile/permissions/pensionsinfo-consent');
  await page.getByRole('heading', { name: 'Du har givet samtykke' }).waitFor();
});
