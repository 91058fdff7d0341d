/**
 * Whether one of the names contains the text. Ignores case and accents: "curacao" finds "Curaçao", and "ostrig" finds
 * "Østrig".
 */
export function matches(text: string, ...names: readonly string[]): boolean {
  const sought = plain(text);
  return names.some((name) => plain(name).includes(sought));
}

const plain = (text: string) =>
  text.trim().toLowerCase().normalize('NFD').replace(/\p{M}/gu, '').replaceAll('ø', 'o').replaceAll('æ', 'ae');
