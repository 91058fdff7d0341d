/** Identifies a loan that the mock customer can change. */
const LOAN = 'propertyNo=1000000090&documentId=5c1c9a52-6a0e-4c39-9d0f-0f1f6a7b2d01';

const KELVORA_BANK = 51;

/** Opens a page about homes and loans on a phone, in mock mode. */
export function openLiving(app, path, user = '') {
  return app.openMockPage(`tmq/living/${path}`, user, KELVORA_BANK);
}
export const openOptions = (app, user) => openLiving(app, `loan-list-options?${LOAN}`, user);

/**
 * Returns the first day of a quarter, counted from the current one. The bank sets the interest rates of loans on these
 * days.
 */
export function startOfQuarter(offset, yearsLater = 0) {
  const today = new Date();
  const day = new Date(
    Date.UTC(today.getUTCFullYear() + yearsLater, (Math.floor(today.getUTCMonth() / 3) + offset) * 3),
  );
  return day.toISOString().slice(0, 10).split('-').reverse().join('.');
}

export const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
