/** These functions return a changed copy. An index outside the list changes nothing. */
export const removeAt = <T>(list: readonly T[], index: number): readonly T[] =>
  list.filter((_, position) => position !== index);

export function move<T>(list: readonly T[], from: number, to: number): readonly T[] {
  if (!(from in list)) return list;
  const others = removeAt(list, from);
  return [...others.slice(0, to), list[from], ...others.slice(to)];
}

export const append = <T>(list: readonly T[], item: T): readonly T[] => [...list, item];
