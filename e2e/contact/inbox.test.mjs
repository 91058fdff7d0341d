/*
 * Tests the documents in the inbox and the feedback form of the contact page, with mock data.
 * `open` prepares the session storage before the app runs and can choose a mock user, whose
 * failures the feedback test relies on. The first test follows one number through the list and the
 * menu as documents are read; the second makes sending fail, repairs it without a reload and sends
 * again.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openedBy } from '../helpers/opened-window.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function open(path, { user = '', width = 390 } = {}) {
  const page = await app.openPage({ viewport: { width, height: 844 } });
  // The script runs before the app's own code on every load of the page, so a reload would store
  // the user again.
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    if (user) sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(app.url + path);
  return page;
}

test('marks an opened document as read, then all documents, and updates the menu', async () => {
  // The count is read from the menu link, which has to be visible without opening the menu first,
  // hence the wide window.
  const page = await open('tmq/inbox', { width: 1280 });
  const unread = page.locator('contact-document-list-item').getByRole('img', { name: 'Ulæst' });
  const letter = page.locator('contact-document-list-item').first();
  await letter.waitFor();
  assert.equal(await unread.count(), 6);
  // Blocks the first window, as a browser does if the answer took too long.
  await page.evaluate(() => {
    // The first call puts the real `window.open` back and returns null, like a blocked window. The
    // click in the notice therefore opens a real one.
    const { open } = window;
    window.open = () => (window.open = open) && null;
  });
  await letter.click();
  await page.getByRole('alertdialog', { name: 'Vinduet er klar' }).waitFor();
  const viewer = await openedBy(page, () => page.getByRole('button', { name: 'Vis vinduet' }).click());
  await viewer.close();
  // `count` doesn't wait, so the icon must be gone before the unread documents are counted: 6 - 1
  // = 5.
  await letter.getByRole('img', { name: 'Ulæst' }).waitFor({ state: 'detached' });
  assert.equal(await unread.count(), 5);

  // The menu adds both kinds: 5 documents and 2 messages give 7. Once all documents are read, the
  // 2 messages remain.
  const inMenu = page.getByRole('link', { name: 'Indbakke' });
  await inMenu.filter({ hasText: '7' }).waitFor(); // the number includes two messages
  await page.getByTestId('more').click();
  await page.getByText('Markér alle dokumenter som læst').click();
  await unread.first().waitFor({ state: 'detached' });
  await inMenu.filter({ hasText: '2' }).waitFor();

  // The list draws its rows as it is scrolled. Moving the last drawn row into view brings further
  // ones, until row 48 of 48 exists.
  const last = page.locator('[aria-posinset="48"][aria-setsize="48"]');
  while (!(await last.count())) await page.locator('contact-document-list-item').last().scrollIntoViewIfNeeded();
});

test('keeps feedback that could not be sent, so that the customer can send it again', async () => {
  const page = await open('tmq/contact', { user: 'Inbox - nothing sent' });
  await page.getByRole('button', { name: 'Giv feedback' }).click();
  const form = page.getByRole('dialog');
  await form.locator('ion-select').click();
  await page.getByRole('radio', { name: 'Bolig' }).click();
  await form.getByRole('textbox', { name: 'Beskrivelse' }).fill('Let at finde rundt');
  await form.getByText('Nej', { exact: true }).click();
  await form.getByRole('button', { name: 'Send' }).click();
  await form.getByRole('heading', { name: 'Din feedback blev ikke sendt' }).waitFor();

  // From now on sending succeeds. The page must not be reloaded here, because the init script
  // would choose the failing user again and the form would be lost.
  await page.evaluate(() => sessionStorage.removeItem('selectedMockUserId'));
  await form.getByRole('button', { name: 'Prøv igen' }).click();
  assert.equal(await form.getByRole('textbox', { name: 'Beskrivelse' }).inputValue(), 'Let at finde rundt');
  const sent = page.waitForRequest('**/inbox/contact/feedback');
  await form.getByRole('button', { name: 'Send' }).click();
  assert.equal((await sent).postDataJSON().contactFormMap.topic, 'Bolig');
  await form.getByRole('heading', { name: 'Tak for din feedback!' }).waitFor();
  await form.getByRole('button', { name: 'Luk' }).last().click();
  await form.waitFor({ state: 'detached' });
});
