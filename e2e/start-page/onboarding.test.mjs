/*
 * Checks how new customers are introduced to the bank, on the web, on a phone and in a tour that
 * opens as a dialog. `openAs` chooses the mock customer, the window size and the platform before
 * the app loads, and the tests then go through the screens by mouse or keyboard. The small helpers
 * find buttons and wait for headings by their visible names.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openAs(user, { path = '', phone = false, width = 1280 } = {}) {
  const page = await app.openPage({ viewport: { width, height: 800 } });
  // This function runs in the browser and can't see the variables of the test, so the values are
  // passed as one array. The platform has to be in place before the scripts of the app run.
  await page.addInitScript(
    ([user, phone]) => {
      sessionStorage.setItem('dk.tmq.mock', 'true');
      sessionStorage.setItem('selectedMockUserId', user);
      if (phone) window.CapacitorCustomPlatform = { name: 'android', plugins: {} };
    },
    [user, phone],
  );
  await page.goto(app.url + path);
  return page;
}
/**
 * `page` can also be a locator: the tour test passes its dialog to search for buttons inside it.
 */
const button = (page, name) => page.getByRole('button', { name });
const heading = (page, name) => page.getByRole('heading', { name, exact: true }).waitFor();

test('welcomes a new customer on the web, once', async () => {
  const page = await openAs('Onboarding - new customer, web');
  await heading(page, 'Velkommen til din nye bank');
  await button(page, 'Overfør og betal').focus();
  await page.keyboard.press('Enter');
  await page.locator('[aria-current]', { hasText: 'Overfør og betal' }).waitFor();
  const picture = page.locator('img.is-active[src$="intro/02.svg"]');
  await picture.waitFor();
  // An image that failed to load is still an element in the page, but its natural width is 0.
  assert.ok(await picture.evaluate((image) => image.naturalWidth > 0));

  await page.setViewportSize({ width: 390, height: 800 });
  // The narrow window removes the picture from the document, not just from view.
  await picture.waitFor({ state: 'detached' });
  await button(page, 'Gå til overblikket').click();
  await page.waitForURL('**/tmq/for-you');
  await heading(page, 'Overblik');
  // After the reload the init script sets the same customer again, and still the overview appears
  // instead of the welcome.
  await page.reload();
  await heading(page, 'Overblik');
});

test('shows a new customer around on a phone, once', async () => {
  const page = await openAs('Onboarding - tablet', { phone: true, width: 390 });
  await heading(page, 'Sådan finder du rundt');
  await button(page, 'Gå til din bank').click();
  await page.waitForURL('**/tmq/for-you');
  await heading(page, 'Overblik');
});

test('the tour can be used by keyboard, and closes at its end', async () => {
  const page = await openAs('', { path: 'tmq/for-you(modal:onboarding-tour)' });
  const tour = page.getByRole('dialog', { name: 'Lær netbanken at kende' });
  await button(tour, 'Investering').click();
  await tour.getByRole('heading', { name: 'Investering' }).waitFor();
  await button(tour, 'Næste').focus();
  // Focus is set once before the loop, so each further Enter works only if the focus stays on the
  // button. Waiting for the heading keeps two key presses from hitting the same slide.
  for (const slide of ['Din rådgiver', 'Indstillinger']) {
    await page.keyboard.press('Enter');
    await tour.getByRole('heading', { name: slide }).waitFor();
  }
  await page.keyboard.press('Enter');
  await tour.waitFor({ state: 'detached' });
  // The pattern has to match the whole address, so the part with `modal:` must be gone from its
  // end.
  await page.waitForURL('**/tmq/for-you');
});
