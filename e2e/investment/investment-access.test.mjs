/*
 * Tests what stands between "Køb" and an order: a quiz for special securities, and a trading
 * agreement. buy opens a security and already presses "Køb", so each test starts at the barrier
 * for its mock user. The field for the custody account is the sign that the order has opened. Its
 * absence is checked after a refusal or a failed quiz, its presence after access is given.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Starts to buy a security. Shares in Halden need a special access. */
async function buy(security, user = '') {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript((user) => {
    sessionStorage['dk.tmq.mock'] = 'true';
    // Keeps a user that is already stored, and an empty user leaves the key unset.
    if (user) sessionStorage['selectedMockUserId'] ??= user;
  }, user);
  await page.goto(`${app.url}tmq/investment/core/securities/security/${security}`);
  await press(page, 'Køb');
  return page;
}
/**
 * Takes a page or a part of it: the quiz test passes the dialog, so that only buttons in there are
 * found.
 */
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
const custodyAccount = (page) => page.getByTestId('custody-account');

test('the customer gets access by a quiz at the second try, and can then buy', async () => {
  const page = await buy('halden');
  await press(page, 'Tag quizzen');
  const quiz = page.getByRole('dialog').filter({ has: page.locator('cx3-trading-access-quiz-modal') });
  // Chooses every given text in the current question and then presses the button. Choices made
  // earlier in the same question stay.
  const answer = async (button, ...texts) => {
    for (const text of texts) await quiz.getByText(text, { exact: true }).click();
    await press(quiz, button);
  };
  await press(quiz, 'Start quizzen');
  // Going on without an answer must keep the customer at the question, with a message.
  await press(quiz, 'Næste');
  await quiz.getByText('Vælg ét svar.').waitFor();
  await answer('Næste', 'Nej');
  await answer('Næste', 'Aldrig');
  await answer('Næste', 'En del af selskabet');
  // This question needs two answers. With one, the quiz asks for 2. The first stays chosen, so
  // only the second is added afterwards.
  const falls = ['At selskabet tjener mindre end ventet', 'At renten stiger'];
  await answer('Næste', falls[0]);
  await quiz.getByText('Vælg 2 svar.').waitFor();
  await answer('Næste', falls[1]);
  const risks = ['At den sjældent bliver handlet', 'At den handles i en fremmed valuta'];
  await answer('Næste', ...risks, 'At selskabet fortæller lidt om sig selv');
  // Wrong on purpose. The right answer to this question is given at the second try.
  await answer('Send svar', 'Ingenting');

  await quiz.getByText('Du svarede forkert på 1 spørgsmål.').waitFor();
  assert.equal(await custodyAccount(page).count(), 0);
  await press(quiz, 'Prøv igen');
  // The second try has 4 questions, and the first three were answered correctly before, so they
  // only need "Næste". Waiting for "1 / 4", then "2 / 4" and "3 / 4" makes sure that the next
  // question is shown, since the text below is the same for each.
  for (let right = 0; right < 3; right++) {
    await quiz.getByText(`${right + 1} / 4`).waitFor();
    await quiz.getByText('Det har du svaret rigtigt på.').waitFor();
    await press(quiz, 'Næste');
  }
  await answer('Send svar', 'Alt, hvad du har betalt');
  await quiz.getByText('Du har fået adgang', { exact: true }).waitFor();
  await press(quiz, 'Fortsæt');
  await custodyAccount(page).waitFor();
});

test('a customer without attempts left sees a phone number', async () => {
  const page = await buy('halden', 'No quiz attempts left');
  await page.getByText('Du har brugt alle dine forsøg.').waitFor();
  await page.getByRole('button', { name: 'Ring til 70000000' }).waitFor();
  await press(page, 'Ikke nu');
  assert.equal(await custodyAccount(page).count(), 0);
});

test('the first order opens only after the trading agreement is accepted', async () => {
  const page = await buy('klintholm', 'No trading agreement');
  await press(page, 'Nej tak');
  // Wait until the agreement is gone before checking that no order has opened, because count()
  // doesn't wait.
  await page.locator('cx3-agreement-modal').waitFor({ state: 'detached' });
  assert.equal(await custodyAccount(page).count(), 0);
  // A refusal isn't final: "Køb" asks for the agreement again.
  await press(page, 'Køb');
  await press(page, 'Accepter');
  await custodyAccount(page).waitFor();
});
