/*
 * Checks the pages for a policy and for benefits against mock data, including what happens when
 * the customer can't request a call or loading fails. Each test opens its own page through `open`,
 * which selects the mock customer and records the addresses that the app would open in new
 * windows.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/**
 * An empty `user` leaves the app's default customer in place. The name is passed as an argument,
 * because the script runs in the browser and can't see this function's variables.
 */
async function open(path, user = '') {
  const page = await app.openPage({ viewport: { width: 320, height: 700 } });
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    if (user) sessionStorage.setItem('selectedMockUserId', user);
    window.opened = [];
    window.open = (address) => void window.opened.push(address);
  }, user);
  await page.goto(`${app.url}tmq/bancassurance/${path}`);
  return page;
}
/**
 * `scope` is the page or a part of it, such as a dialog. The name must match exactly, since
 * "Kontakt" would otherwise also find "Kontakt os" and "Kontakt mig".
 */
const press = (scope, name) => scope.getByRole('button', { name, exact: true }).click();
const heading = (page, name) => page.getByRole('heading', { name, exact: true }).waitFor();

test('shows everything that a policy covers, on a small screen and with large text', async () => {
  const page = await open('overview/444444444');
  await heading(page, 'Bilforsikring');
  await press(page, 'Udvidet førerulykke');
  await page.getByText('1.000.000 kr.').first().waitFor();
  await press(page, 'Kasko');
  await page.getByText('Police', { exact: true }).click();
  await press(page, 'Anmeld skade');
  // Waits for both addresses, from "Police" and then "Anmeld skade". The comparison below also
  // fixes their order.
  await page.waitForFunction(() => window.opened.length === 2);
  assert.deepEqual(await page.evaluate(() => window.opened), [
    'https://www.sorvana.example/login',
    'https://skade.sorvana.example/anmeld',
  ]);

  // The text is enlarged only now, so that the groups opened above are measured as well.
  await page.addStyleTag({ content: 'html { font-size: 200% !important; }' });
  const tooWide = await page
    .locator('ban-insurance-details-page .kit-stack *')
    .evaluateAll((all) =>
      all.filter((one) => one.getBoundingClientRect().right > innerWidth).map((one) => one.outerHTML),
    );
  assert.deepEqual(tooWide, []);
});

test('requests a call from the partner only after a consent', async () => {
  const page = await open('overview/444444444');
  await press(page, 'Kasko');
  await press(page, 'Kontakt os');
  await press(page.getByRole('dialog'), 'Kontakt mig');
  await press(page, 'Annuller');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // `count` doesn't wait, so it is read only after the dialog has gone. Refusing the consent must
  // not lead to the form.
  assert.equal(await page.locator('ban-contact-me-modal').count(), 0);

  await press(page, 'Kontakt');
  await press(page.getByRole('dialog'), 'Kontakt mig');
  await press(page, 'Giv samtykke');
  // The form has to suggest the customer's number, since the test sends it without typing one.
  assert.equal(await page.getByLabel('Telefonnummer').inputValue(), '20304050');
  await press(page, 'Send');
  await page.getByRole('heading', { name: 'Tak for din besked' }).waitFor();
  await press(page.locator('ban-contact-me-modal'), 'Luk');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

test("shows a phone number if the customer can't request a call", async () => {
  const page = await open('overview/444444444', 'User segment is blocked from sending leads');
  await press(page, 'Kontakt');
  await page.getByRole('dialog').getByRole('link', { name: '85 12 40 10' }).waitFor();
  // The link above has appeared by now, so the dialog is open and a count of 0 doesn't just mean
  // that it was read too early.
  assert.equal(await page.getByRole('button', { name: 'Kontakt mig' }).count(), 0);
});

test('lists benefits with links to more information', async () => {
  const page = await open('benefits');
  await heading(page, 'Rabatter og fordele');
  await press(page, 'Ekstra hjælp');
  await page.getByText('Psykologhjælp efter en ulykke').waitFor();
  await page.getByText('Forsikringer til Landbrug').click();
  await page.waitForFunction(() => window.opened.length === 1);
});

test("shows an error if the benefits can't be loaded", async () => {
  // This customer differs from the default one only in the mock data, where fetching the texts
  // fails.
  const page = await open('benefits', 'User gets an error fetching benefits texts');
  await page.getByText('Det er ikke muligt at se rabatter og fordele lige nu.').waitFor();
});
