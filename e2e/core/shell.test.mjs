/*
 * Tests the frame around the pages, with mock data: the menu, addresses without a page, the
 * language, the start page, the way back on a phone and the logout. `open` passes its options on
 * to the browser page and can make the app believe that it runs on a phone. Most tests observe the
 * menu through its last button, which is visible only while the menu is.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open(path, { phone = false, ...options } = {}) {
  const page = await app.openPage(options);
  await page.addInitScript((isPhone) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    // Capacitor takes the platform from this object when it is loaded, so it must exist before the
    // app starts. No native plugins are offered.
    if (isPhone) window.CapacitorCustomPlatform = { name: 'android', plugins: {} };
  }, phone);
  await page.goto(app.url + path);
  return page;
}

test('in a narrow window the menu opens on request, and closes by keyboard, by a press next to it and by its rows', async () => {
  const page = await open('tmq/settings', { viewport: { width: 390, height: 800 } });
  const button = page.getByRole('button', { name: 'Menu', exact: true });
  const row = page.getByRole('link', { name: 'Indstillinger' });
  const logOut = page.getByRole('button', { name: 'Log af' });
  await button.waitFor();
  // `isVisible` answers at once. The page has been drawn by now, since the menu button is there,
  // so this really means a closed menu.
  assert.equal(await logOut.isVisible(), false);

  await button.press('Enter');
  await logOut.waitFor();
  const first = page.getByRole('link', { name: 'Overblik' });
  // Opening by keyboard moves the focus to the first link, and Escape gives it back to the button.
  // Otherwise the keyboard user would lose his place.
  assert.equal(await first.evaluate((link) => link === document.activeElement), true);
  await page.keyboard.press('Escape');
  await logOut.waitFor({ state: 'hidden' });
  assert.equal(await button.evaluate((element) => element === document.activeElement), true);

  await button.click();
  await logOut.waitFor();
  // After a click with the mouse, no link or button may show a focus ring.
  assert.equal(await page.locator('a:focus-visible, button:focus-visible').count(), 0);
  await button.click();
  await logOut.waitFor({ state: 'hidden' });

  await button.click();
  await logOut.waitFor();
  // The window is 390 pixels wide, so this point is near its right edge, next to the open menu.
  await page.mouse.click(380, 400);
  await logOut.waitFor({ state: 'hidden' });

  await button.click();
  // This is the last element of the menu. Tab leads out of it, which must close it, or the focus
  // would move on behind the open menu.
  await logOut.focus();
  await page.keyboard.press('Tab');
  await logOut.waitFor({ state: 'hidden' });

  await button.click();
  await row.click();
  await logOut.waitFor({ state: 'hidden' });
});

test('an address without a page of its own opens the first page below it', async () => {
  for (const [address, heading] of [
    ['budget', 'Budget'],
    ['book-meeting', 'Kontakt'],
  ]) {
    // For example, `tmq/book-meeting` leads to the heading "Kontakt".
    const page = await open(`tmq/${address}`);
    await page.getByRole('heading', { name: heading }).first().waitFor();
    // Each address gets a new page, so nothing is left from the one before.
    await page.close();
  }
});

test('the customer changes the language and the start page', async () => {
  const page = await open('tmq/settings');
  await page.getByRole('button', { name: 'Sprog Dansk' }).click();
  await page.getByRole('button', { name: 'English' }).click();
  const startPage = page.getByRole('button', { name: 'Start page' });
  await startPage.click();
  await page.getByRole('button', { name: 'Investment' }).click();
  await startPage.getByText('Investment').waitFor();
  // The menu is translated too, and still marks the settings as the current page.
  assert.equal(
    await page.locator('web-sidebar').getByRole('link', { name: 'Settings' }).getAttribute('aria-current'),
    'page',
  );

  // The language and the start page are kept after a reload.
  await page.goto(app.url);
  // The address that was opened names no page, so this one comes from the stored choice.
  await page.waitForURL('**/tmq/investment/core');
  await page.getByRole('heading', { name: 'Investment', exact: true }).first().waitFor();
});

test('on a phone, "back" leads from the settings to the menu', async () => {
  const page = await open('tmq/menu', { phone: true, userAgent: 'Android', viewport: { width: 390, height: 800 } });
  await page.getByRole('button', { name: 'Indstillinger' }).click();
  await page.getByRole('heading', { name: 'Indstillinger' }).waitFor();
  // On a phone the settings lie below the menu, at `/tmq/menu/settings` instead of
  // `/tmq/settings`. That is why "back" ends at the menu.
  assert.equal(new URL(page.url()).pathname, '/tmq/menu/settings');
  await page.getByRole('button', { name: 'Tilbage' }).click();
  await page.getByRole('button', { name: 'Log af' }).waitFor();
  assert.equal(new URL(page.url()).pathname, '/tmq/menu');
});

test('after the customer has logged out, the login asks who he is', async () => {
  const page = await open('tmq/settings');
  await page.getByRole('button', { name: 'Log af' }).click();
  await page.waitForURL('**/login/logout');
});
