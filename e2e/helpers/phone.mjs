export const PIN = '135790';

export async function typeCode(page, heading, code = PIN) {
  await page.getByRole('heading', { name: heading }).waitFor();
  // Uses the last page with this heading, because the previous one is visible for a moment longer.
  const shown = page.locator('.ion-page', { has: page.getByRole('heading', { name: heading }) }).last();
  await shown.locator('.is-filled').first().waitFor({ state: 'detached' });
  for (const digit of code) await shown.getByRole('button', { name: digit, exact: true }).click();
}

/** Enrols the phone for the customer Karla. The app opens afterwards. */
export async function enrollPhone(page, url) {
  await page.goto(url);
  await page.getByRole('button', { name: 'Log på' }).click();
  await page.frameLocator('iframe').getByText('Karla Vestermark').click();
  await typeCode(page, 'Vælg din kode');
  await typeCode(page, 'Bekræft din kode');
}
