/** Returns everything that an error contains as text. Repeated objects are written as "...". */
export function stringifyError(error: unknown): string {
  const seen = new Set<object>();
  const text = JSON.stringify(error, (_key, value: unknown) => {
    if (typeof value === 'bigint') return String(value);
    if (typeof value !== 'object' || value === null) return value;
    if (seen.has(value)) return '...';
    seen.add(value);
    return value instanceof Error ? ownProperties(value) : value;
  });
  return text ?? String(error);
}

/** Message and stack are not enumerable. */
const ownProperties = (error: Error) =>
  Object.fromEntries(Object.getOwnPropertyNames(error).map((name) => [name, error[name as keyof Error]]));
