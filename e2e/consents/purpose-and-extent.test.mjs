/*
 * Tests the questionnaire about how a customer uses the bank, and the reminder that leads to it.
 * The reminder can be postponed by some mock users, while for others it returns until the answers
 * are sent. Most tests share one app and enter through openAs, which finishes when the reminder is
 * visible. The last one starts an app of its own, with a bank and a phone, to try the phone's back
 * button. Dialogs can lie on top of each other, which is why press takes the last button that
 * matches.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { startAppWithBank } from '../helpers/bank.mjs';
import { enrollPhone } from '../helpers/phone.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Logs in as a mock user. If he still has to answer, a reminder opens before the app. */
async function openAs(user) {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript((user) => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    sessionStorage.setItem('selectedMockUserId', user);
  }, user);
  await page.goto(app.url);
  // REMINDER and heading are constants declared further down. That works because this function is
  // first called when a test runs, after the whole module has been evaluated.
  await heading(page, REMINDER);
  return page;
}
const REMINDER = 'Du skal opdatere dine oplysninger';
const heading = (page, name) => page.getByRole('heading', { name }).waitFor();
/** Presses a button in the topmost dialog. */
const press = (page, name) => page.getByRole('button', { name, exact: true }).last().click();
const choose = (page, text) => page.getByText(text, { exact: true }).click();
const next = (page) => press(page, 'Næste');

test('reminds a customer until he has answered, in two parts, and then opens the app', async () => {
  const page = await openAs('Purpose & extent - must answer');
  await press(page, 'Senere');
  // The old dialog must be gone before the heading is awaited, or the reminder that is closing
  // would pass for the new one.
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await heading(page, REMINDER);
  await press(page, 'Kom i gang');
  await choose(page, 'Opsparing');
  await next(page);
  await choose(page, 'Noget andet');
  // "Noget andet" requires an explanation, so the customer can't continue while the field is
  // empty.
  assert.equal(await page.getByRole('button', { name: 'Næste' }).isDisabled(), true);
  await page.getByRole('textbox', { name: 'Hvad er det?' }).fill('Arv');
  await press(page, 'Luk');

  // After closing, the questionnaire resumes at the question he had reached, with the text he had
  // typed.
  await press(page, 'Kom i gang');
  assert.equal(await page.getByRole('textbox', { name: 'Hvad er det?' }).inputValue(), 'Arv');
  await next(page);
  await choose(page, 'Under 25.000 kr.');
  await next(page);
  await choose(page, 'Ja');
  await next(page);
  await press(page, 'Tilføj Albanien');
  // The search ignores case, so "SVER" finds Sverige. Albanien stays in view because it is chosen,
  // while Algeriet is filtered out. Adding Sverige clears the search, and Algeriet returns.
  await page.getByRole('searchbox').pressSequentially('SVER');
  await page.getByText('Albanien').waitFor();
  await page.getByText('Algeriet').waitFor({ state: 'detached' });
  await press(page, 'Tilføj Sverige');
  await page.getByText('Algeriet').waitFor();
  await press(page, 'Fjern Albanien');
  await next(page);
  await choose(page, 'Nej');
  await press(page, 'Send svar');
  await page.getByRole('heading', { name: 'Vi har fået dine svar' }).waitFor();
  await page.keyboard.press('Escape');
  await heading(page, 'Overblik');
  // The answers are sent, so closing the receipt must not bring the reminder back.
  assert.equal(await page.getByRole('dialog').count(), 0);
});

test('the customer can postpone the answers', async () => {
  const page = await openAs('Purpose & extent - may wait');
  await press(page, 'Senere');
  await heading(page, 'Overblik');
  assert.equal(await page.getByRole('dialog').count(), 0);
});

test('the questionnaire starts with its introduction', async () => {
  const page = await openAs('Purpose & extent - may wait');
  // Opens the questionnaire in the way the start page's card does.
  await page.evaluate(() =>
    document.querySelector('ion-app').append(document.createElement('cx1-mf-purpose-and-extent')),
  );
  await heading(page, 'Hvordan bruger du banken?');
  // The reminder underneath has a button with this name too; press takes the last one, which
  // belongs to the questionnaire.
  await press(page, 'Kom i gang');
  await heading(page, 'Hvad bruger du os til?');
});

test("a phone's back button closes the questionnaire, then the reminder", async () => {
  const phone = await startAppWithBank({ phone: true });
  try {
    const page = await phone.openPage();
    // Replaces the bank's reply so that the customer is asked to answer. The route must be in
    // place before the enrolment leads into the app. The headers let a page from another origin
    // read the reply: a request with credentials doesn't accept a wildcard, so the origin is named
    // and the requested headers are repeated.
    await page.route('**/cvx/general/navigation', (route) =>
      route.fulfill({
        json: { navigationType: 'PUREXESCAL', status: 'INPROGRESS' },
        headers: {
          'access-control-allow-origin': new URL(phone.url).origin,
          'access-control-allow-credentials': 'true',
          'access-control-allow-headers': route.request().headers()['access-control-request-headers'] ?? '',
        },
      }),
    );
    await enrollPhone(page, phone.url);

    await heading(page, REMINDER);
    await press(page, 'Kom i gang');
    await heading(page, 'Hvad bruger du os til?');
    // One press may close only the topmost dialog, so the reminder must still be there afterwards.
    await page.evaluate(() => window.phone.pressBack());
    await page.getByRole('heading', { name: 'Hvad bruger du os til?' }).waitFor({ state: 'detached' });
    await heading(page, REMINDER);
    await page.evaluate(() => window.phone.pressBack());
    await heading(page, 'Overblik');
  } finally {
    // Runs after a failed step as well, so this app doesn't keep running.
    await phone.stop();
  }
});
