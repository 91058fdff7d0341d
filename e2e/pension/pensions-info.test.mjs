/*
 * Takes a customer without consents from the settings page to a pension report, with a first visit
 * to the service that fails and a second that succeeds. The dialog is started through getApi, and
 * its promise is kept until the end, where it must yield true.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openedBy } from '../helpers/opened-window.mjs';

let app;
before(async () => (app = await startApp({ testPages: true })));
after(() => app.stop());

test('a customer consents, gets his pension report at the second try, and informs his adviser', async () => {
  const page = await app.openPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(() => {
    sessionStorage.setItem('dk.tmq.mock', 'true');
    sessionStorage.setItem('selectedMockUserId', 'No consents');
  });
  const press = (name) => page.getByRole('button', { name, exact: true }).click();
  const visitService = async (answer) => {
    const service = await openedBy(page, () => press('Fortsæt til PensionsInfo'));
    await service.getByRole('button', { name: answer }).click();
  };

  await page.goto(`${app.url}tmq/settings`);
  await page.getByRole('heading', { name: 'Indstillinger' }).waitFor();
  // Deliberately not awaited: the promise belongs to the whole dialog, and the clicks that
  // complete it follow below.
  const updated = page.evaluate(async () => (await getApi('pensions-info-modal')).openPensionsInfoModal());
  await press('Giv samtykke');
  await visitService('Lad det gå galt');
  await page.getByText('Vi fik ikke dine oplysninger').waitFor();
  await visitService('Hent oplysninger');
  await press('Ja, giv besked');
  await page.getByText('Din rådgiver har fået besked').waitFor();
  assert.equal(await updated, true);
});
