/*
 * Books a meeting about insurance, once with a time that is refused at the end and once by asking
 * to be contacted instead. Both tests start with `openMeeting`, which enters the booking from the
 * insurance page and returns the page, the dialog and a way to press its buttons.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Opens the booking from the insurance page, as a customer without insurances. */
async function openMeeting(user = '') {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(() => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    sessionStorage.setItem('selectedMockUserId', 'User has no primary insurance policies');
  });
  await page.goto(`${app.url}tmq/bancassurance`);
  const book = page.getByRole('button', { name: 'Book et møde' });
  await book.waitFor();
  // The insurance page needs a customer without policies, but the booking may need another. The
  // change must come after the page has loaded, because the init script sets the first customer
  // again at each navigation, and before the click.
  if (user) await page.evaluate((user) => sessionStorage.setItem('selectedMockUserId', user), user);
  await book.click();
  // Selects the dialog by its content, so that other dialogs are not mistaken for the booking.
  const meeting = page.locator('[role=dialog]', { has: page.locator('boo-book-meeting') });
  const press = (name) => meeting.getByRole('button', { name, exact: true }).click();
  await press('Find en tid');
  return { page, meeting, press };
}

test('chooses another time if the first one has been taken', async () => {
  const { meeting, press } = await openMeeting('Insurance meeting - time taken');
  // Used for both attempts. It takes the first free time and checks that the phone number is
  // filled in each time.
  const chooseTime = async () => {
    await meeting.locator('boo-time-slots button').first().click();
    await press('Fortsæt');
    assert.equal(await meeting.getByLabel('Telefonnummer').inputValue(), '20304050');
    await press('Fortsæt');
  };
  await meeting.getByRole('tab', { name: 'Telefon' }).click();
  await chooseTime();
  await meeting.getByRole('checkbox', { name: 'Ja, det må I gerne' }).click();
  await press('Fortsæt');
  await press('Book møde');

  await meeting.getByText('Tiden er ikke længere ledig. Vælg en anden.').waitFor();
  await chooseTime();
  // The checkbox isn't clicked again, so the step must accept the answer from the first attempt.
  await press('Fortsæt');
  await press('Book møde');
  await meeting.getByRole('heading', { name: 'Mødet er booket' }).waitFor();
  // The `s` flag lets the pattern continue across line breaks between the time and the phone
  // number.
  await meeting.locator('boo-receipt', { hasText: /Tid.*20304050/s }).waitFor();
  await meeting.locator('boo-receipt button').click();
  await meeting.waitFor({ state: 'detached' });
});

test('a customer who finds no suitable time can ask to be contacted', async () => {
  const { page, meeting, press } = await openMeeting();
  await press('Bliv kontaktet');
  await meeting.waitFor({ state: 'detached' });
  // The booking has closed, so the consent and the form are searched for in the whole page and not
  // in `meeting`.
  await page.getByRole('button', { name: 'Giv samtykke', exact: true }).click();
  await page.getByRole('button', { name: 'Send', exact: true }).click();
  await page.getByRole('heading', { name: 'Tak for din besked' }).waitFor();
});
