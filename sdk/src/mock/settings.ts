/* eslint-disable no-restricted-properties -- `tabStorage` and `deviceStorage` would bring Angular along */
const tab = () => (globalThis as { sessionStorage?: Storage }).sessionStorage;
const device = () => (globalThis as { localStorage?: Storage }).localStorage;
/* eslint-enable no-restricted-properties */

/** Reads a setting of the browser tab. The simulated bank has no tab, and gets null. */
export const readMockSetting = (name: string): string | null => tab()?.getItem(name) ?? null;

/** Stores a setting in the browser tab, so that it is still there after a reload. */
export const keepMockSetting = (name: string, value: string): void => tab()?.setItem(name, value);

/** The name of the chosen mock user, as shown at `/mock`. */
export const currentMockUser = (): string => readMockSetting('selectedMockUserId') ?? '';

interface Asked {
  readonly req?: { readonly headers?: { get(name: string): string | null } };
}
/**
 * Whether the customer reads English. A request has a header for that. In mock mode it has none, so the language chosen
 * on this device counts.
 */
export const isInEnglish = ({ req }: Asked): boolean =>
  (req?.headers?.get('Accept-Language') ?? device()?.getItem('language')) === 'en';
