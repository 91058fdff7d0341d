/**
 * Converts a pattern for requests, such as "GET …/accounts": the method, a space and the end of the path. "…" stands
 * for any text.
 */
export const toRegExp = (pattern: string) =>
  new RegExp(`${pattern.replace(/[.*+?^${}()|[\]\\]/g, '\\$&').replaceAll('…', '.*')}$`);
