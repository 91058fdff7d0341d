/*
 * Changes an existing loan in the ways the option cards offer: signing a new loan, sending a
 * request to an adviser, or ordering an interest reset. Each of these tests waits for the first
 * card, moves on with `goTo`, and presses within the card it returns. The last steps check the
 * loan after the change, because a loan with a change on its way must not offer another one.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openOptions, press, startOfQuarter } from '../helpers/living.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Goes through the cards up to `position`, and returns the one with this name. */
async function goTo(page, name, position) {
  // `isVisible` answers at once, so callers wait for '1 / 6' first, or the loop would press before
  // the cards are there. It only goes forward, one card per press: position 6 takes five presses.
  // The total of six is fixed here, so a user with another number of options would never end the
  // loop.
  while (!(await page.getByText(`${position} / 6`).isVisible())) await press(page, 'Næste');
  // The exact heading keeps 'F3' from matching a card whose longer name only begins with it.
  return page.getByTestId('loan-option').filter({ has: page.getByRole('heading', { name, exact: true }) });
}

test('chooses and signs a loan, which is then shown as being changed', async () => {
  const page = await openOptions(app, 'Living - refinance - recalculated');
  await page.getByText('1 / 6').waitFor();
  const card = await goTo(page, 'F5 10 års afdragsfrihed', 6);
  await card.getByText('Vælg lånet').click();

  // For this user the figures change after the choice, and the agreement appears only when the new
  // ones are accepted.
  await press(page, 'Fortsæt med de nye tal');
  await page.getByRole('dialog').getByText('2.359.000 kr.').waitFor();
  // The button looks disabled. A press shows which answers are missing.
  await page.getByRole('button', { name: 'Skriv under' }).click({ force: true });
  await page.locator('[data-kit-missing]').waitFor();
  // `all` takes the boxes that exist right now and doesn't wait, so the dialog must be complete by
  // then. A click toggles, so this relies on every box being empty at the start.
  for (const box of await page.getByRole('dialog').getByRole('checkbox').all()) await box.click();
  await press(page, 'Skriv under');
  await press(page, 'Sign (mock)');
  await page.getByRole('heading', { name: 'Din aftale er godkendt' }).waitFor();
  await page.getByText('lånet F5 10 års afdragsfrihed på 2.359.000 kr.').last().waitFor();

  await press(page, 'Tilbage');
  await page.getByRole('tab', { name: 'Boliglån' }).click();
  // The entry carries the name of the loan being replaced, not that of the new F5 with ten years
  // without instalments.
  await page.getByTestId('loan-being-processed').getByText('F5 2,41 % med afdrag').waitFor();
});

test("sends a request to an adviser if the bank can't prepare the loan, and allows another try after a failure", async () => {
  const page = await openOptions(app, 'Living - refinance - order - refused');
  await page.getByText('1 / 6').waitFor();
  const card = await goTo(page, 'Fast rente 4 % med afdrag', 3);
  await card.getByText('Vælg lånet').click();
  await press(page, 'Send til en rådgiver');
  await page.getByText('Aftalen er ikke sendt').waitFor();
  await press(page, 'Luk');
  // The same card can be chosen again after the failure, without a reload.
  await card.getByText('Vælg lånet').waitFor();
});

test('orders an interest reset, but not the one that happens automatically', async () => {
  const page = await openOptions(app);
  await page.getByText('1 / 6').waitFor();
  // The first reset is the automatic one, so it can be seen but not chosen.
  assert.equal(await page.getByTestId('choose-interest-reset').first().isDisabled(), true);
  const card = await goTo(page, 'F3', 2);
  await card.getByText('Vælg lånet').click();
  await page.getByRole('dialog').getByText(startOfQuarter(2, 3)).waitFor();
  await press(page, 'Indgå aftale');
  await page.getByRole('heading', { name: 'Aftale om ændring af lån er indgået' }).waitFor();
  await page
    .getByText(`gælder fra den ${startOfQuarter(2)}`)
    .last()
    .waitFor();

  // If the customer returns to the options by the browser's "back", he can't start another change.
  await press(page, 'Tilbage');
  await page.getByRole('tab', { name: 'Boliglån' }).waitFor();
  await page.goBack();
  await page.locator('qzl-loan-list-options-page').getByText('En ændring af lånet er på vej').waitFor();
  // The message above shows that the page is ready. An earlier count could be 0 for want of any
  // cards.
  assert.equal(await page.getByText('Vælg lånet').count(), 0);
});

test("a loan that is being changed can't be changed again, neither by its address nor by a notification", async () => {
  const page = await openOptions(app, 'Living site - loans being processed');
  await page.locator('qzl-loan-list-options-page').getByText('En ændring af lånet er på vej').waitFor();
  await press(page, 'Tilbage');
  // The second way to the same loan: the notification opens a message instead of the options.
  await page.locator('qzl-loan-notifications').getByText('F5 2,41 % med afdrag').click();
  await page.getByRole('alertdialog').getByText('En ændring af lånet er på vej').waitFor();
});
