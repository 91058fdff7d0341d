/** Joins parts of an address with exactly one "/" between them. */
export function joinUrl(first: string, ...rest: readonly string[]): string {
  const start = first.length > 1 ? first.replace(/\/$/, '') : first;
  return [start, ...rest.map((part) => part.replace(/^\//, '').replace(/\/$/, ''))].join('/');
}
