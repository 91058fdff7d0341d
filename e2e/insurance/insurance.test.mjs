/*
 * Runs the bancassurance page in a browser against mock data. One app is started for the whole run
 * and stopped at the end, and the tests share it. Each test opens its own page through
 * openInsurance, where the text given as user picks the customer or the failure to play. The tests
 * then wait for texts and buttons that the page shows, so most steps also serve as the wait for
 * the step after them.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * The init script runs before the page's own scripts, on every load, so the mock settings are
 * there from the first request. An empty user leaves selectedMockUserId unset. window.open is
 * replaced by a recorder: no new window appears, and a test reads the addresses from
 * window.opened. A full page load starts that list again from empty.
 */
async function openInsurance(user = '', viewport = { width: 390, height: 844 }) {
  const page = await app.openPage({ viewport });
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    if (user) sessionStorage.setItem('selectedMockUserId', user);
    window.opened = [];
    window.open = (address) => void window.opened.push(address);
  }, user);
  await page.goto(`${app.url}tmq/bancassurance`);
  return page;
}
/**
 * Without exact, a name also matches as a part of a longer one, so "Vis" could hit several
 * buttons.
 */
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
/**
 * A text may occur more than once, and waitFor fails on several matches, hence first().
 */
const shows = (page, text) => page.getByText(text, { exact: true }).first().waitFor();

test('lists all insurances with links to their pages, and a claim leads to the partner', async () => {
  const page = await openInsurance('', { width: 320, height: 700 });
  await shows(page, 'Rejseforsikring, Mastercard Guld'); // checked before the slower partner has answered
  // The loading text is there only while a partner is still to answer, so this check has to come
  // before the one for "Bilforsikring".
  await shows(page, 'Henter forsikringer');
  await shows(page, 'Bilforsikring');
  await shows(page, 'I alt');

  // Doubles the text size on a screen 320 pixels wide. Elements whose right edge lies beyond the
  // window are collected as HTML, so a failing comparison prints the ones that stick out.
  await page.addStyleTag({ content: 'html { font-size: 200% !important; }' });
  const tooWide = await page
    .locator('ban-insurance-policies *')
    .evaluateAll((all) =>
      all.filter((one) => one.getBoundingClientRect().right > innerWidth).map((one) => one.outerHTML),
    );
  assert.deepEqual(tooWide, []);

  await press(page, 'Anmeld skade');
  // The click can return before the address is recorded, so wait for it before reading it.
  await page.waitForFunction(() => window.opened.length === 1);
  assert.match(await page.evaluate(() => window.opened[0]), /sorvana\.example\/anmeld-skade$/);

  await page.locator('ban-insurance-item', { hasText: 'Bilforsikring' }).click();
  await page.waitForURL(/\/overview\/444444444$/);
  await page.goBack();
  await page.locator('ban-insurance-item', { hasText: 'Rejseforsikring' }).click();
  await page.waitForURL(/\/overview\/mastercard\/888888888$/);
});

test('shows the insurances after the consent', async () => {
  const page = await openInsurance('User has not given consent to fetch insurance data');
  await press(page, 'Vis');
  await page.getByRole('dialog').getByText('Har du forsikringer hos Sorvana').waitFor();
  await press(page, 'Giv samtykke');
  await shows(page, 'Bilforsikring');
});

test("if a partner fails, shows an error with its name, the other partner's insurances, and the help", async () => {
  const page = await openInsurance('User gets an error from all insurance providers');
  await shows(page, 'Vi kan ikke hente dine forsikringer hos Sorvana');
  await shows(page, 'Vi kan ikke hente dine forsikringer hos Mastercard');
  await page.getByRole('button', { name: 'Anmeld skade' }).waitFor();
  await page.close();

  const other = await openInsurance('User gets an error from mastercard provider');
  await shows(other, 'Bilforsikring');
  await shows(other, 'Vi kan ikke hente dine forsikringer hos Mastercard');
});

test('shows a single insurance without group headings', async () => {
  const page = await openInsurance('User has one primary insurance policy');
  await shows(page, 'Indboforsikring');
  assert.equal(await page.locator('ban-primary-insurance-policies ban-insurance-item').count(), 1);
  // count() doesn't wait. The wait for "Indboforsikring" above makes sure that the list is there,
  // as zero headings would also be found on an empty page.
  assert.equal(await page.locator('ban-insurance-list kit-section-header').count(), 0);
});

test('a customer without insurances sees the possible reasons, and can ask for advice', async () => {
  const page = await openInsurance('User has no primary insurance policies');
  await page.getByText('Mangler du en forsikring her?').click();
  await page.getByRole('dialog').getByText('den står i en andens navn').waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Book et møde' }).waitFor();
  await page.getByRole('button', { name: 'Bliv kontaktet' }).waitFor();
  await page.close();

  // The partner doesn't call all customers.
  const other = await openInsurance('User segment is blocked from sending leads and has no primary insurance policies');
  // Waiting for this button first shows that the contact options are there, so that the zero count
  // on the next line means something.
  await other.getByRole('button', { name: 'Kontakt din rådgiver' }).waitFor();
  assert.equal(await other.getByRole('button', { name: 'Bliv kontaktet' }).count(), 0);
});
