const SECRET = 'pin|pin_?code|password|passcode|token|secret|authorization';
const SECRET_KEY = new RegExp(`(${SECRET})$`, 'i');
const SECRET_TEXTS = [
  // "access_token=…" in an address, "pinCode":"…" in JSON, "Authorization: Bearer …"
  new RegExp(`((?:${SECRET})"?\\s*[=:]\\s*"?(?:Bearer )?)[^\\s"&,}]+`, 'gi'),
  // The one-time code and the state of a login, in the address that returns to the app.
  /([?&#](?:code|state)=)[^\s"&]+/gi,
  // A signed or encrypted token, anywhere in the text.
  /()\beyJ[\w-]+(?:\.[\w-]*)+/g,
];
const MASK = '***';
const MAX_DEPTH = 5;

/**
 * Returns a copy with "***" instead of PINs, codes, passwords and tokens, and "..." instead of deeply nested values.
 */
export function withoutSecrets<T>(value: T, depth?: number): T;
export function withoutSecrets(value: unknown, depth = 0): unknown {
  if (typeof value === 'string') return SECRET_TEXTS.reduce((text, secret) => text.replace(secret, `$1${MASK}`), value);
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  if (value instanceof Error) return errorWithoutSecrets(value);
  if (depth > MAX_DEPTH) return '...';
  if (Array.isArray(value)) return value.map((item) => withoutSecrets(item, depth + 1));
  return Object.fromEntries(
    Object.entries(value).map(([key, member]) => [
      key,
      SECRET_KEY.test(key) ? MASK : withoutSecrets(member, depth + 1),
    ]),
  );
}

function errorWithoutSecrets({ name, message, stack }: Error): Error {
  return Object.assign(new Error(withoutSecrets(message)), { name, stack: withoutSecrets(stack) });
}
