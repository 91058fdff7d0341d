/*
 * Tests the messages in the inbox: reading and answering one, keeping an unsent one, and scrolling
 * through 2000 of them. Each test gets a page of its own from `openInbox`, which selects the mock
 * user before the app starts and then switches to the messages tab. The scrolling test also
 * records long tasks in the page, from before the first scroll until the last row has been
 * reached, and reads them at the end.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openInbox(mockUser = '') {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript((user) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    if (user) sessionStorage['selectedMockUserId'] = user;
  }, mockUser);
  await page.goto(`${app.url}tmq/inbox`);
  await page.getByRole('tab', { name: 'Beskeder' }).click();
  return page;
}

/**
 * Builds a small file in memory, so that the tests need no files on disk.
 */
const pdf = (name) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });

test('a customer reads a message, and answers with a file', async () => {
  const page = await openInbox();
  const rows = page.locator('contact-correspondence-list-item');
  const unread = rows.getByRole('img', { name: 'Ulæst' });
  await rows.first().waitFor();
  assert.equal(await unread.count(), 2);
  await page.getByRole('link', { name: 'Lån til sommerhus' }).click();

  const thread = page.locator('contact-correspondence');
  await thread.getByText('Låneaftale, sommerhus.pdf').waitFor();
  await thread.getByRole('button', { name: 'Svar på besked' }).click();
  await thread.getByRole('textbox', { name: 'Besked' }).fill('Tak. Her er <vores> lønsedler.');
  // The second file has 3,000,000 bytes, which is more than 2 MB whether a MB is counted as
  // 1,000,000 or 1,048,576 bytes. Only that one is refused; the small one stays in the form.
  await thread.getByTestId('files').setInputFiles([pdf('løn.pdf'), { ...pdf('stor.pdf'), buffer: Buffer.alloc(3e6) }]);
  const refusal = page.getByRole('alertdialog');
  await refusal.getByText('større end 2 MB').waitFor();
  await refusal.getByRole('button', { name: 'OK' }).click();
  await thread.getByTestId('files').setInputFiles(pdf('løn.pdf'));
  // The small file is already there from the first choice, so the second one with the same name
  // gets a number. After the original is removed, only `løn-1.pdf` may arrive with the answer.
  await thread.getByRole('button', { name: 'Fjern løn-1.pdf' }).waitFor();
  await thread.getByRole('button', { name: 'Fjern løn.pdf' }).click();
  await thread.getByRole('button', { name: 'Send besked' }).click();

  // `last` is looked up again at each try, so the next line waits until the new answer is the last
  // card. The angle brackets must appear as typed and not be taken for an element.
  const answer = thread.locator('kit-card').last();
  await answer.getByText('Tak. Her er <vores> lønsedler.').waitFor();
  assert.deepEqual(await answer.getByTestId('attachment').allInnerTexts(), ['løn-1.pdf']);
  await thread.getByRole('button', { name: 'Svar på besked' }).waitFor();

  await thread.getByRole('button', { name: 'Tilbage' }).click();
  // The list shows the answer in its first row, and the thread that was opened no longer counts as
  // unread: 2 - 1 = 1.
  await rows.first().getByText('Dig: Tak. Her er').waitFor();
  assert.equal(await unread.count(), 1);
});

test('keeps a message with its files if it could not be sent', async () => {
  const page = await openInbox('Inbox - nothing sent');
  await page.getByTestId('new-message').click();
  const form = page.getByRole('dialog');
  await form.getByRole('textbox', { name: 'Emne' }).fill('Løn');
  await form.getByRole('textbox', { name: 'Besked' }).fill('Her er den.');
  await form.getByTestId('files').setInputFiles(pdf('løn.pdf'));
  await form.getByRole('button', { name: 'Send besked' }).click();
  // The text and the file are checked only after the failure is shown. Before that, they would be
  // in the form anyway.
  await page.getByText('Vi ved ikke, om beskeden er sendt.').waitFor();
  await form.getByRole('button', { name: 'Fjern løn.pdf' }).waitFor();
  assert.equal(await form.getByRole('textbox', { name: 'Besked' }).inputValue(), 'Her er den.');
});

test('scrolls to the last of thousands of messages without delays, also by keyboard', async () => {
  const page = await openInbox('Inbox - thousands of messages');
  const rows = page.locator('contact-correspondence-list-item');
  await rows.first().waitFor();
  await page.evaluate(() => {
    window.longTasks = [];
    new PerformanceObserver((list) =>
      window.longTasks.push(...list.getEntries().map(({ duration }) => duration)),
    ).observe({
      type: 'longtask',
    });
  });
  // Wheel events go to whatever is under the mouse, so it must be above the list. The 30 steps ask
  // for 18,000 pixels in all.
  await page.mouse.move(200, 500);
  for (let step = 0; step < 30; step++) await page.mouse.wheel(0, 600);
  // Finds a row by its number, but only if the focus is inside it.
  const place = (number) => page.locator(`[aria-posinset="${number}"]`, { has: page.locator(':focus') });
  // Rows that are scrolled far away are removed from the page, even the first.
  await page.locator('[aria-posinset="1"]').waitFor({ state: 'detached' });
  const end = page.locator('[aria-posinset="2000"]').getByRole('link');
  // While the list is still scrolling, the focused row may be removed, and the focus with it.
  for (let tries = 0; tries < 20 && !(await end.count()); tries++) {
    // `End` needs the focus in the list, so each try sets it again on the last drawn row. Twenty
    // tries with half a second between them give the list about ten seconds.
    await rows.getByRole('link').last().focus();
    await page.keyboard.press('End');
    // This `setTimeout` comes from `node:timers/promises`: it takes no callback and returns a
    // promise.
    await setTimeout(500);
  }
  await end.focus();
  // Going backwards from row 2000, each step must find the row before it already drawn, or the
  // focus would leave the list.
  for (const number of [1999, 1998, 1997]) {
    await page.keyboard.press('Shift+Tab');
    await place(number).waitFor();
  }
  assert.ok((await rows.count()) < 30);
  const longest = await page.evaluate(() => Math.max(0, ...window.longTasks));
  // Drawing all rows at once would take seconds. On a busy machine, even a few rows are slow.
  assert.ok(longest < 1000, `a task of ${longest} ms`);
});
