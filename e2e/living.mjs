/** A loan that the mock customer can change. */
const LOAN = 'propertyNo=1000000090&documentId=5c1c9a52-6a0e-4c39-9d0f-0f1f6a7b2d01';

/** A page about homes and loans on a phone, with the answers that the mock user gets. */
export function openLiving(app, path, user = '') {
  return app.openMockPage(`tmq/living/${path}`, user);
}
export const openOptions = (app, user) => openLiving(app, `loan-list-options?${LOAN}`, user);

export const press = (page, name) => page.getByRole('button', { name, exact: true }).click();
