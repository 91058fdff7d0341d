/*
 * Covers the pages where a customer gives, changes or withdraws consents, both during login and in
 * the settings, and the page for his e-mail address. Each test chooses a mock user whose saved
 * consents, or whose failing requests, create the situation it needs. openAs stores that user
 * before the app loads and opens the given path. The tests then answer the pages and dialogs in
 * order and check which address or text the app ends on.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openAs(user, path) {
  const page = await app.openPage();
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    // The user is written again at every load, so a reload can't leave the test with another one.
    sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(app.url + path);
  return page;
}
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();

test('after the terms, asks about marketing, and then opens the app', async () => {
  const page = await openAs('No consents', 'tmq/settings');
  await page.getByRole('heading', { name: 'Indstillinger' }).waitFor();
  // Navigates without a reload, because a new load of the login pages would end the mock session.
  await page.evaluate(() => {
    // pushState changes the address without any event, so popstate is dispatched by hand to make
    // the app's router read the new address.
    history.pushState({}, '', '/login/terms-and-conditions');
    dispatchEvent(new PopStateEvent('popstate'));
  });
  await press(page, 'Giv samtykke');
  await page.waitForURL('**/login/marketing');
  await press(page, 'Giv samtykke');
  await page.getByRole('alertdialog').getByText('Hvordan må vi kontakte dig?').waitFor();
  // No channel has been chosen yet, so the app asks how it may make contact instead of moving on.
  // After a channel is ticked, the same button is pressed again.
  await press(page, 'OK');
  await page.getByRole('checkbox', { name: 'Telefon' }).click();
  await press(page, 'Giv samtykke');
  await page.getByRole('alertdialog').getByText('Vil du aktivere elektroniske beskeder?').waitFor();
  // Declining electronic messages doesn't stop the flow; the app opens with the phone as the
  // chosen channel.
  await press(page, 'Nej tak');
  await page.waitForURL('**/tmq/for-you');
});

test('asks about cookies only once', async () => {
  const page = await openAs('Cookies not chosen', 'tmq/settings');
  await page.waitForURL('**/login/cookie');
  await page.getByRole('checkbox', { name: 'Statistik' }).click();
  await press(page, 'Accepter valgte');
  await page.waitForURL('**/tmq/for-you');
  // This is a full load with the same mock user, and yet the page in the settings opens instead of
  // the question at login.
  await page.goto(`${app.url}tmq/settings/profile/permissions/cookie`);
  await page.getByRole('heading', { name: 'Sådan bruger vi cookies' }).waitFor();
});

test('asks before unsaved choices are discarded', async () => {
  const page = await openAs('Default mock user', 'tmq/settings/profile/permissions');
  await page.getByText('Markedsføring fra banken').click();
  const letters = page.getByRole('checkbox', { name: 'Brev' });
  await letters.click();
  await page.getByRole('button', { name: 'Opdatér samtykke' }).waitFor();
  // Two rounds are needed because cancelling must also leave the history in order: the second
  // "back" has to ask again, with the address and the ticked box unchanged.
  for (let attempt = 1; attempt <= 2; attempt++) {
    await page.goBack();
    await press(page, 'Annuller');
    await page.getByRole('alertdialog').waitFor({ state: 'hidden' });
    assert.match(page.url(), /permissions\/marketing$/);
    assert.equal(await letters.isChecked(), true);
  }
  // Leaving by a link raises the same question as "back", and this time the changes are given up.
  await page.getByRole('link', { name: 'Indstillinger' }).click();
  await press(page, 'Slet ændringer');
  await page.waitForURL('**/tmq/settings');
});

test('shows what the bank has saved if it is unknown whether it has got the new choices', async () => {
  const page = await openAs('Consents can not be saved', 'tmq/settings/profile/permissions/marketing');
  const letters = page.getByRole('checkbox', { name: 'Brev' });
  await letters.click();
  await press(page, 'Opdatér samtykke');
  await page.getByRole('alertdialog').getByText('Vi ved ikke, om dit svar er gemt').waitFor();
  await press(page, 'OK');
  await page.getByRole('heading', { name: 'Du har givet samtykke' }).waitFor();
  // The box was clicked before the failed save. That it is now unticked shows that the page has
  // dropped the local choice and displays the saved one.
  assert.equal(await letters.isChecked(), false);
});

test('returns to the transfer after the customer has given the consent', async () => {
  const page = await openAs(
    'Default mock user',
    'tmq/settings/profile/permissions/transfer?redirectUrl=%2Ftmq%2Fsettings%3Ffrom%3Dtransfer',
  );
  // This user has already given the consent, so it must be deleted before it can be given. The
  // redirectUrl in the address decodes to /tmq/settings?from=transfer, which is where the test has
  // to end.
  await press(page, 'Slet samtykke');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Slet samtykke' }).click();
  await press(page, 'Acceptér');
  await page.waitForURL('**/tmq/settings?from=transfer');
});

test('the customer changes his e-mail address', async () => {
  const page = await openAs('Default mock user', 'tmq/settings/profile');
  await page.getByText('karla.vestermark@mail.example').click();
  const field = page.getByRole('textbox', { name: 'E-mail' });
  const save = page.getByRole('button', { name: 'Gem' });
  // "karla" is no e-mail address, so after the field has lost the focus there is a hint about the
  // form, and saving stays disabled.
  await field.fill('karla');
  await field.blur();
  await page.getByText('E-mailadressen skal se ud som').waitFor();
  assert.equal(await save.isDisabled(), true);
  await field.fill('karla@mail.example');
  // Enter must save in the same way as the button, and the field closes when that is done.
  await field.press('Enter');
  await field.waitFor({ state: 'hidden' });
});
