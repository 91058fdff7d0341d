const IDENTIFIERS = [/^[0-9]+$/, /^[A-Z0-9_]{6,}$/, /^(?=.*\d)[A-Za-z0-9\-.=_]{6,}$/];

/** Returns the address without its query, with "{}" instead of everything that looks like an id. */
export function normalizeUrl(address: string): string {
  const url = cleanUrl(address);
  // A host may contain digits, too.
  const [origin] = /^\w+:\/\/[^/]+/.exec(url) ?? [''];
  const parts = url.slice(origin.length).split('/');
  return (
    origin + parts.map((part) => (IDENTIFIERS.some((identifier) => identifier.test(part)) ? '{}' : part)).join('/')
  );
}

/**
 * Removes queries, which contain ids. An encoded part of the path can contain a whole address of a feature application.
 */
export function cleanUrl(address: string): string {
  const path = withoutQuery(address);
  try {
    return withoutQuery(decodeURIComponent(path));
  } catch {
    return path; // not encoded: the "%" is an ordinary character
  }
}

const withoutQuery = (address: string) => address.split(/[?#]/)[0];
