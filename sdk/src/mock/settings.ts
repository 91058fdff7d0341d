/* eslint-disable no-restricted-properties -- `tabStorage` and `deviceStorage` would bring Angular along */
const tab = () => (globalThis as { sessionStorage?: Storage }).sessionStorage;
const device = () => (globalThis as { localStorage?: Storage }).localStorage;
/* eslint-enable no-restricted-properties */

/** What the tab remembers under that name; the simulated bank has no tab. */
export const readMockSetting = (name: string): string | null => tab()?.getItem(name) ?? null;

/** Keeps a setting for the tab, where it outlives the page. */
export const keepMockSetting = (name: string, value: string): void => tab()?.setItem(name, value);

/** The name of whom the app is tried as, as the picker shows it. */
export const currentMockUser = (): string => readMockSetting('selectedMockUserId') ?? '';

interface Asked {
  readonly req?: { readonly headers?: { get(name: string): string | null } };
}
/**
 * Whether the customer reads English. The request says so; mock mode sends no language along, but its customer has chosen on
 * this device.
 */
export const isInEnglish = ({ req }: Asked): boolean =>
  (req?.headers?.get('Accept-Language') ?? device()?.getItem('language')) === 'en';
