/*
 * Follows investment profiles from the first answers to activation, renewal and later changes,
 * including a refused customer and a profile left unfinished. A chapter of questions is opened by
 * a click on its heading, and its steps are passed with "Næste". Later steps rely on what earlier
 * ones saved, so the order within a test matters. `heading` only returns a locator, to be clicked
 * or awaited, while `press`, `see`, `radio`, `select` and `finish` act or wait themselves.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

function openPage(address = 'tmq/investment-profiles', user = '') {
  return app.openMockPage(address, user);
}
const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
/**
 * A text may occur several times, and waiting on several matches fails, so the first one in the
 * document counts.
 */
const see = (page, text) => page.getByText(text, { exact: true }).first().waitFor();
const heading = (page, name) => page.getByRole('heading', { name, exact: true });
const radio = (page, name) => page.getByRole('radio', { name, exact: true }).click();
/** Answers a question with a dropdown list. */
async function select(page, field, answer) {
  await field.click();
  await page.locator('ion-popover').getByText(answer, { exact: true }).first().click();
  // The old popover must be gone before another dropdown list is opened, or its options could be
  // matched instead.
  await page.locator('ion-popover').waitFor({ state: 'detached' });
}

/** Closes the receipt and the question about feedback. */
async function finish(page) {
  await press(page, 'Se dine profiler');
  // This dialog follows the receipt and has to be closed before the page behind it can be used.
  const rating = page.getByRole('dialog', { name: 'Hvordan var det at svare?' });
  await rating.getByRole('button', { name: 'Luk' }).click();
  await rating.waitFor({ state: 'detached' });
}

test('creates and activates a first profile', async () => {
  // This user starts without profiles, so the one found later is the one created here.
  const page = await openPage('tmq/investment-profiles', 'No investment profiles');
  await press(page, 'Opret profil');
  await press(page, 'Kom i gang');
  await page.getByRole('textbox', { name: 'Navn' }).fill('Sommerhus');
  await press(page, 'Næste');

  await heading(page, 'Din plan').click();
  await radio(page, 'Bolig');
  await press(page, 'Næste');
  await see(page, 'Hvor længe kan du undvære pengene?');
  await press(page, 'Næste');
  await page.getByRole('textbox', { name: 'Nu' }).fill('50000');
  await page.getByRole('textbox', { name: 'Hver måned' }).fill('1000');
  await press(page, 'Næste');

  await heading(page, 'Din økonomi').click();
  await press(page, 'Næste');
  await press(page, 'Hent den');
  await radio(page, 'Nej');
  await press(page, 'Næste');

  await heading(page, 'Din risiko').click();
  // One key press moves the slider a step, without coordinates for dragging.
  await page.getByRole('slider').press('ArrowRight');
  await press(page, 'Næste');
  // The option's name contains more than these words, so an exact string wouldn't match. The
  // expression is case-sensitive, so it would not match "Meget høj risiko".
  await page.getByRole('radio', { name: /Høj risiko/ }).click();
  await press(page, 'Næste');
  await see(page, 'Det passer til dig');
  await press(page, 'Næste');

  await heading(page, 'Bæredygtighed').click();
  await see(page, 'Tre slags hensyn');
  await press(page, 'Næste');
  await radio(page, 'Nej, det er ikke vigtigt for mig');
  await press(page, 'Næste');

  await heading(page, 'Din skat').click();
  await select(page, page.getByRole('dialog').locator('ion-select'), 'Kun i Danmark');
  await press(page, 'Næste');
  await heading(page, 'Banken').click();
  await press(page, 'Gem svarene');
  // Saving the answers of the last chapter doesn't save the profile; that takes this separate
  // step.
  await heading(page, 'Gem profilen').click();
  await finish(page);

  // The overview has been loaded again.
  await page.getByRole('link', { name: 'Sommerhus' }).click();
  // A saved profile isn't in force until the customer activates it.
  await see(page, 'Ikke aktiveret');
  await press(page, 'Aktiver');
  const dialog = page.getByRole('dialog', { name: 'Aktiver profilen' });
  // The first attempt is made without a choice in the dropdown list, and must be refused.
  await dialog.getByRole('button', { name: 'Aktiver' }).click();
  // Accepts either the message or a field marked as wrong. `first()` is needed because both may be
  // present.
  await dialog.getByText('Udfyld').or(dialog.locator('.is-error')).first().waitFor();
  // The exact match in `select` matters here: as part of a text, this letter would match many
  // options.
  await select(page, dialog.locator('ion-select'), 'B');
  await dialog.getByRole('button', { name: 'Aktiver' }).click();
  // The choice from the dialog has become part of the profile's name.
  await heading(page, 'Sommerhus (B)').waitFor();
  await see(page, 'Aktiv');
});

test('renews a profile with other answers', async () => {
  const page = await openPage('tmq/investment-profiles/details/124');
  await see(page, 'Skal fornyes');
  await see(page, 'Lav risiko, 20 % aktier');
  await press(page, 'Ret svarene');
  // Only the risk chapter is answered again. The other chapters keep their earlier answers, so the
  // profile can be saved right after it.
  await heading(page, 'Din risiko').click();
  await press(page, 'Næste');
  await page.getByRole('radio', { name: /Meget lav risiko/ }).click();
  await press(page, 'Næste');
  await see(page, 'Det passer til dig');
  await press(page, 'Næste');
  await heading(page, 'Gem profilen').click();
  await finish(page);
  // The renewed profile is shown first, and it too has to be activated before it applies.
  await see(page, 'Ikke aktiveret');
  await see(page, 'Kontant');
  // The previous profile is still valid.
  await press(page, 'Den profil, der gælder nu');
  await see(page, 'Lav risiko, 20 % aktier');
});

test('changes the sustainability wishes and the products of a profile', async () => {
  const page = await openPage('tmq/investment-profiles', 'Products to bind');
  await page.getByRole('link', { name: 'Frie midler' }).click();
  await press(page, 'Ret dine ønsker');
  const save = page.getByRole('button', { name: 'Gem ændringer' });
  // `force` skips Playwright's own checks, which would otherwise wait for a button that is marked
  // as disabled.
  await save.click({ force: true }); // shows which answers are missing
  await select(page, page.locator('#si-answer'), '30 %');
  await select(page, page.locator('#taxonomy-answer'), '100 %');
  await select(page, page.locator('#pai-1-answer'), 'Ingen holdning');
  await save.click();
  // Combines two of the answers: 100 % from `#taxonomy-answer`, and 30 % from `#si-answer` in
  // brackets.
  await see(page, '100 % (30 %)');
  await press(page, 'Ret dine ønsker');
  await radio(page, 'Nej');
  await save.click();
  // Answering "Nej" withdraws the percentages, so the combined text must disappear.
  await page.getByText('100 % (30 %)').waitFor({ state: 'detached' });

  await press(page, 'Vælg produkter');
  await page.getByRole('checkbox', { name: 'Opsparingskonto' }).click();
  await press(page, 'Gem');
  await press(page, 'Det kan du gøre');
  await page.getByRole('dialog').getByRole('button', { name: 'Se rådgivning' }).click();
  await see(page, 'Astrid Holmgaard');
  await page.getByRole('dialog').getByText('Luk', { exact: true }).click();
  await page.goBack();
  // The product ticked above is now listed with the other two, also after a visit to another page.
  await see(page, 'Frie midler, Opsparingskonto, Lønkonto');
});

test('the overview lists an unfinished profile, which can be continued', async () => {
  const page = await openPage('tmq/investment-profiles', 'No investment profiles');
  await press(page, 'Opret profil');
  await press(page, 'Kom i gang');
  await page.getByRole('textbox', { name: 'Navn' }).fill('Sommerhus');
  await press(page, 'Næste');
  await heading(page, 'Din vej til en profil').waitFor();
  // Leaving has to be confirmed with "Stop her". The name entered so far is kept, which is how the
  // overview can list the profile.
  await press(page, 'Luk');
  await press(page, 'Stop her');
  await page.getByRole('link', { name: 'Sommerhus' }).getByText('Ikke færdig').waitFor();
  await press(page, 'Svar færdig');
  // Continuing leads back to the list of chapters, without asking for the name again.
  await heading(page, 'Din vej til en profil').waitFor();
});

test('shows an error if the customer is not allowed to answer the questions', async () => {
  const page = await openPage('tmq/investment-profiles', 'Profiling refused');
  await press(page, 'Opret profil');
  await see(page, 'Det lykkedes ikke. Prøv igen.');
  // Checked after the error is visible. Earlier, the absence of a dialog would prove nothing.
  assert.equal(await page.getByRole('dialog').count(), 0);
});

test('the page of a custody account links to its profile', async () => {
  const page = await openPage('tmq/investment/core/investment-accounts/custody-accounts/custody-2');
  await page.locator('inp-mf-investment-profiling-info-card').getByRole('button', { name: 'Ratepension' }).click();
  await see(page, 'Skal fornyes');
  // Ionic can keep the previous page in the document, so the name may occur more than once; the
  // last one is taken.
  await heading(page, 'Ratepension').last().waitFor();
});
