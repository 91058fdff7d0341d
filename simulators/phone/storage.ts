/** A part of the phone's memory that outlives the page; the app sees it through its plugin alone. */
export function openStorage(name: string) {
  const key = (entry: string) => `phone.${name}.${entry}`;
  return {
    get: (entry: string) => localStorage.getItem(key(entry)) ?? undefined,
    set: (entry: string, value: string) => localStorage.setItem(key(entry), value),
    delete: (entry: string) => localStorage.removeItem(key(entry)),
  };
}
