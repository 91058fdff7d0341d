const IDENTIFIERS = [/^[0-9]+$/, /^[A-Z0-9_]{6,}$/, /^(?=.*\d)[A-Za-z0-9\-.=_]{6,}$/];

/** The address with "{}" in place of everything that looks like an identifier, and without its query. */
export function normalizeUrl(address: string): string {
  const url = cleanUrl(address);
  // A host may have digits, too.
  const [origin] = /^\w+:\/\/[^/]+/.exec(url) ?? [''];
  const parts = url.slice(origin.length).split('/');
  return (
    origin + parts.map((part) => (IDENTIFIERS.some((identifier) => identifier.test(part)) ? '{}' : part)).join('/')
  );
}

/** Queries hold identifiers, and an encoded part can hold a whole address of a feature application. */
export function cleanUrl(address: string): string {
  const path = withoutQuery(address);
  try {
    return withoutQuery(decodeURIComponent(path));
  } catch {
    return path; // not encoded: a "%" may be just that
  }
}

const withoutQuery = (address: string) => address.split(/[?#]/)[0];
