/** The issuer's reason for refusing a token, as far as it is known. */
export interface TokenErrorRecord {
  readonly id: string;
  readonly localizedDescription: string;
  /** Whether the description is meant for the customer. */
  readonly displayed: boolean;
  readonly code: string;
}

const MARK = 'base64UrlEnc-';

export const TokenError = {
  parse({ error, error_description }: { error: string; error_description?: string }): TokenErrorRecord {
    const nothing = { id: error, localizedDescription: '', displayed: false, code: '' };
    if (!error_description) return nothing;
    const plain = { ...nothing, localizedDescription: error_description, code: 'INTERNAL_CURITY_ERROR' };
    if (!error_description.startsWith(MARK)) return plain;
    try {
      const { Description = '', Displayed = false, Code = '' } = decode(error_description.slice(MARK.length));
      return { id: error, localizedDescription: Description, displayed: JSON.parse(String(Displayed)), code: Code };
    } catch {
      return plain;
    }
  },
};

/**
 * Decodes the issuer's description. It can be written in either alphabet of Base64, and the part after a "%" doesn't
 * belong to it.
 */
function decode(text: string): { Description?: string; Displayed?: boolean | string; Code?: string } {
  const base64 = text.split('%')[0].replaceAll('-', '+').replaceAll('_', '/');
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  return JSON.parse(new TextDecoder().decode(bytes));
}
