export const isDefined = <T>(value: T | null | undefined): value is T => value !== null && value !== undefined;

/** Encodes a text in UTF-8 and then in Base64. */
export const textToBase64 = (text: string): string => bytesToBase64(new TextEncoder().encode(text));

/** Makes Base64 safe for addresses. With `lettersOnly` it has only letters and digits. */
export function toBase64Url(base64: string, lettersOnly = false): string {
  const [plus, slash] = lettersOnly ? ['a', 'b'] : ['-', '_'];
  return base64.replaceAll('=', '').replaceAll('+', plus).replaceAll('/', slash);
}

export function randomUrlSafeString(length: number, lettersOnly = false): string {
  const bytes = crypto.getRandomValues(new Uint8Array(Math.ceil((length * 6) / 8)));
  return toBase64Url(bytesToBase64(bytes), lettersOnly).slice(0, length);
}

export async function sha256Base64(text: string): Promise<string> {
  return bytesToBase64(new Uint8Array(await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text))));
}

const bytesToBase64 = (bytes: Uint8Array): string =>
  btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
