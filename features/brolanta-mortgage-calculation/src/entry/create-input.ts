import type { CreateCalculationScenarioInput } from '@tx-q7700/corvelle-sdk/host-apis';

/** Encodes the input of a new calculation for its address, as JSON in Base64. */
export function encodeCreateInput(input: CreateCalculationScenarioInput): string {
  const bytes = new TextEncoder().encode(JSON.stringify(input));
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
}

/** Returns undefined if the address is damaged. */
export function decodeCreateInput(encoded: string): CreateCalculationScenarioInput | undefined {
  try {
    // The router converts "+" in an address to a space.
    const bytes = Uint8Array.from(atob(encoded.replaceAll(' ', '+')), (character) => character.charCodeAt(0));
    const input: unknown = JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(bytes));
    return typeof input === 'object' && input !== null ? input : undefined;
  } catch {
    return undefined;
  }
}
