export interface Section<T, K = string> {
  key: K;
  items: T[];
}

/** Groups items by their key, in the order in which the keys first appear. */
export function sections<T, K>(items: readonly T[], keyOf: (item: T) => K): Section<T, K>[] {
  const byKey = new Map<K, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    const section = byKey.get(key);
    if (section) section.push(item);
    else byKey.set(key, [item]);
  }
  return [...byKey].map(([key, items]) => ({ key, items }));
}
