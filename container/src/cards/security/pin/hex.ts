/**
 * Converts bytes to hexadecimal text and back, with two digits for each byte: 5 becomes 05, which
 * keeps the pairs aligned.
 */
export const toHex = (bytes: Iterable<number>): string =>
  [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('');

/** Refuses what is not whole bytes. */
export function fromHex(hex: string): Uint8Array {
  if (!/^([\da-f]{2})*$/i.test(hex)) throw new Error('Not hexadecimal');
  return Uint8Array.from(hex.match(/../g) ?? [], (byte) => parseInt(byte, 16));
}
