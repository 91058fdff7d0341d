/*
 * Requests a meeting through a series of questions, and then through the message that the app
 * writes from the answers. The test checks that the answers appear in the subject and text of the
 * message, sends it, and looks for the same details in the receipt.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test('a customer requests a meeting with his adviser', async () => {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/contact`);
  await page.locator('tmq-arrange-meeting-card kit-item').click();

  // The dialog is found by its name, since the message opens in another one before this one has
  // gone.
  const questions = page.getByRole('dialog', { name: 'Aftal møde' });
  const press = (name) => questions.getByRole('button', { name, exact: true }).click();
  const choose = (name) => questions.getByRole('radio', { name }).click();
  await choose('Pension');
  await press('Fortsæt');
  await choose('Aften 18:00 - 21:00');
  // The next question is scrolled into view automatically.
  const places = await questions.getByRole('radio', { name: 'Onlinemøde' }).elementHandle();
  // Waits until the radio button ends more than 80 pixels above the lower edge. In this window of
  // 844 pixels, its bottom must be less than 764.
  await page.waitForFunction((radio) => radio.getBoundingClientRect().bottom < innerHeight - 80, places);
  await choose('Onlinemøde');
  await press('Fortsæt');
  // Nothing clicks the field, so it must have received the focus by itself.
  await questions.locator('input:focus').pressSequentially('12345678');
  await press('OK');

  const subject = page.getByRole('textbox', { name: 'Emne' });
  await subject.waitFor();
  assert.equal(await subject.inputValue(), 'Aftal møde - Pension');
  // Once the questions are gone, the next search for a dialog can't find them.
  await questions.filter({ hasText: 'Hvilket nummer' }).waitFor({ state: 'detached' });
  const message = await page.getByRole('dialog').locator('textarea').inputValue();
  assert.match(message, /Ønsket mødested: Onlinemøde\n\nTelefon: 12345678/);

  await page.getByRole('button', { name: 'Send besked' }).click();
  const receipt = page.getByRole('dialog').filter({ hasText: 'Dit ønske om et møde er sendt' });
  // [^] matches any character, line breaks included, so the parts may be on different lines but
  // must come in this order.
  assert.match(await receipt.innerText(), /sendt til Signe Lindvang[^]*Ønsket mødetid: Aften[^]*Telefon: 12345678/);
  await receipt.getByRole('button', { name: 'Færdig' }).click();
  await receipt.waitFor({ state: 'detached' });
});
