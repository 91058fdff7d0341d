/** Joins parts of an address with one "/" between each two. */
export function joinUrl(first: string, ...rest: readonly string[]): string {
  const start = first.length > 1 ? first.replace(/\/$/, '') : first;
  return [start, ...rest.map((part) => part.replace(/^\//, '').replace(/\/$/, ''))].join('/');
}
