/** Storage of the phone that survives a reload. The app can reach it only through a plugin. */
export function openStorage(name: string) {
  const key = (entry: string) => `phone.${name}.${entry}`;
  return {
    get: (entry: string) => localStorage.getItem(key(entry)) ?? undefined,
    set: (entry: string, value: string) => localStorage.setItem(key(entry), value),
    delete: (entry: string) => localStorage.removeItem(key(entry)),
  };
}
