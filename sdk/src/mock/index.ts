// What the mock answers of all folders share. Free of Angular: the simulated bank gives these answers too.

/** What the tab remembers under that name; the simulated bank has no tab. */
export const readMockSetting = (name: string): string | null =>
  // eslint-disable-next-line no-restricted-properties -- `tabStorage` would bring Angular along
  (globalThis as { sessionStorage?: Storage }).sessionStorage?.getItem(name) ?? null;

/** The name of whom the app is tried as, as the picker shows it. */
export const currentMockUser = (): string => readMockSetting('selectedMockUserId') ?? '';

export const kroner = (amount: number) => ({ amount, currencyCode: 'DKK' });
