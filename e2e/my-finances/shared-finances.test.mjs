/*
 * Follows two customers at the same bank, each logged in on a page of their own, from an
 * invitation through consent to the end of the sharing. What one does is checked on the other's
 * page, so the steps depend on their order. Some changes are looked for after comeBack, others on
 * a page left as it stands.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startAppWithBank } from '../helpers/bank.mjs';

let app;
before(async () => (app = await startAppWithBank()));
after(() => app.stop());

/**
 * The login has to reach its landing page before the next goto, which would otherwise cut it
 * short. The share button shows that the finances page has been drawn.
 */
async function openFinances(name) {
  const page = await app.openPage();
  await page.goto(app.url);
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.getByText(name).click();
  await page.waitForURL('**/tmq/for-you');
  await page.goto(`${app.url}tmq/my-finances`);
  await page.locator('#shareWithCustomerButton').waitFor();
  return page;
}
/** Returns to the page by the browser's "back", after which it must show the current data. */
async function comeBack(page) {
  await page.getByRole('link', { name: 'Overblik', exact: true }).click();
  // Without this wait, goBack could start before the link has led anywhere, and would then leave
  // from the wrong page.
  await page.waitForURL('**/tmq/for-you');
  await page.goBack();
}
/**
 * An amount that only the inviting customer has at first, so seeing it on the other page means
 * that the finances are shared.
 */
const HOME_LOANS = '8.280.000';
const item = (page, text) => page.locator('my-finances-layout').getByText(text).first();

test('two customers share their finances, see each other’s changes at once, and end the sharing', async () => {
  const [karla, jonas] = await Promise.all([openFinances('Karla Vestermark'), openFinances('Jonas Vestermark')]);
  assert.equal(await item(jonas, HOME_LOANS).count(), 0);

  await karla.locator('#shareWithCustomerButton').click();
  await karla.getByPlaceholder('000000-0000').fill('3009790001');
  await karla.getByRole('button', { name: 'Send invitation' }).click();
  await karla.getByText('Invitation til Jonas Vestermark').waitFor();

  await comeBack(jonas);
  await jonas.getByText('Karla Vestermark har inviteret dig').waitFor();
  assert.equal(await item(jonas, HOME_LOANS).count(), 0, 'nothing shows before he has accepted');
  await jonas.locator('#notification-primary-button').click();
  await jonas.getByRole('button', { name: 'Giv samtykke' }).click();
  await jonas.getByText('I har nu et fælles overblik').waitFor();
  await item(jonas, HOME_LOANS).waitFor();
  await jonas.getByRole('tab', { name: 'Udvikling' }).click();
  await jonas.locator('my-finances-historical-development-chart').waitFor();

  await comeBack(karla);
  await karla.locator('#add-button').click();
  await karla.locator('#other-value-item').click();
  await karla.locator('#description-input').fill('Jolle');
  await karla.locator('#value-input').fill('45000');
  await karla.locator('#add-item-button').click();
  await item(karla, 'Jolle').waitFor();
  // No comeBack here: the new item has to reach the other customer's open page by itself.
  await item(jonas, 'Jolle').waitFor();

  await karla.locator('#shareWithCustomerButton').click();
  await karla.getByRole('alertdialog').getByRole('button', { name: 'Stop deling' }).click();
  await karla.getByText('En anden person').waitFor();
  await comeBack(jonas);
  await jonas.getByText('har stoppet delingen').waitFor();
  // count() does not wait, so the notice above has to come first. Afterwards both the loans and
  // the item added during the sharing are gone here, while the item stays with the customer who
  // added it.
  for (const text of [HOME_LOANS, 'Jolle']) assert.equal(await item(jonas, text).count(), 0);
  await item(karla, 'Jolle').waitFor();
});
