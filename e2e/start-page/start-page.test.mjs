/*
 * Tests the cards on the start page: a campaign, the welcome of a new customer, the choice of
 * cards and the list of accounts. Each test opens its own page through `open` with a mock customer
 * that brings the cards it needs, and closes the page at its end. The checks for a missing card
 * count elements without waiting, so they come after a wait for something else that shows the page
 * is ready.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

/** Only this bank has a card about homes. */
const KELVORA_BANK = 51;

/** Opens the start page in mock mode. */
async function open(mockUser = '', bank = '') {
  const page = await app.openPage({ viewport: { width: 1280, height: 900 } });
  await page.addInitScript(
    ([user, bank]) => {
      // Storage keeps strings, so the bank number 51 is stored as "51".
      sessionStorage['dk.tmq.mock'] = 'true';
      sessionStorage['dk.tmq.bank-number'] = bank;
      sessionStorage['selectedMockUserId'] = user;
    },
    [mockUser, bank],
  );
  await page.goto(`${app.url}tmq/for-you`);
  // The accounts must be visible before a test goes on, so that it doesn't work with a page that
  // is still loading.
  await page.getByText('Lønkonto').first().waitFor();
  return page;
}

test("a campaign shows more information, has a link, and doesn't come back after it was closed", async () => {
  const page = await open('Start page - every card');
  const campaign = page.locator('tmq-customer-communication-overview-card');
  await page.getByRole('button', { name: 'Læs mere' }).click();
  await page.getByRole('button', { name: 'Se dine konti' }).click();
  await page.waitForURL('**/for-you/accounts');
  await page.getByRole('link', { name: 'Overblik' }).click();

  await campaign.getByRole('button', { name: 'Skjul' }).click();
  await campaign.waitFor({ state: 'detached' });
  // Goes to another page and back, so that the start page has to decide again whether to show the
  // campaign.
  await page.getByRole('link', { name: 'Indstillinger' }).click();
  await page.getByRole('heading', { name: 'Indstillinger' }).waitFor();
  await page.getByRole('link', { name: 'Overblik' }).click();
  // `count` doesn't wait and would also be 0 on an empty page. This other card proves that the
  // cards have been loaded.
  await page.getByText('Opdater dine oplysninger').first().waitFor();
  assert.equal(await campaign.count(), 0);
  await page.close();
});

test('welcomes a new customer, and shows him around', async () => {
  const page = await open('Start page - new customer');
  await page.getByRole('button', { name: 'Kom i gang' }).click();
  await page.getByTestId('close-button').click();
  await page.locator('tmq-welcome-overview-card').waitFor({ state: 'detached' });

  await page.getByRole('button', { name: 'Se rundvisningen' }).click();
  await page.getByRole('dialog', { name: 'Lær netbanken at kende' }).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.getByText('Hej, Karla').waitFor();
  await page.close();
});

test('the customer chooses which cards are shown next to his accounts', async () => {
  const page = await open('Start page - every card', KELVORA_BANK);
  const edit = page.getByRole('button', { name: 'Tilpas' });
  // Waits until the dialog is gone, because it would otherwise still be open when the next step
  // uses the page behind it.
  const save = async () => {
    await page.getByRole('button', { name: 'Gem' }).click();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  };
  await edit.click();
  await page.getByRole('button', { name: 'Fjern Bolig' }).click();
  await page.getByRole('button', { name: 'Fjern Investeringer' }).click();
  await save();
  // The wait fails if several elements match, so it also shows that one card content is left after
  // the two removals.
  await page.getByTestId('card-content').waitFor();

  await edit.click();
  await page.getByRole('button', { name: 'Tilføj Bolig' }).click();
  await save();
  await page.locator('qzl-overview-card').waitFor();
  // Just the home card was added again. The investment card was removed in the first round and
  // must stay away after the second save.
  assert.equal(await page.locator('tmq-my-investment-overview-card').count(), 0);
  await page.close();
});

test('"show all accounts" moves the keyboard focus to the first new account', async () => {
  const page = await open();
  await page.getByRole('button', { name: 'Vis alle' }).press('Enter');
  // The selector requires the focus to be on the account itself. That matters to keyboard users,
  // who continue from there rather than from the button they pressed.
  await page.locator('.kit-item:focus', { hasText: 'Gaver' }).waitFor();
  await page.close();
});
