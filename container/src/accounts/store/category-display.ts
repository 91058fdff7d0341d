/** Icons by the id of the category. A sub-category that isn't listed has the icon of its main category. */
const icons: Readonly<Record<string, string>> = {
  1: 'income',
  101: 'salary',
  102: 'savings',
  460: 'tax',
  2: 'home',
  202: 'energy',
  3: 'groceries',
  4: 'car',
  402: 'transport',
  5: 'dining',
  6: 'leisure',
  603: 'travel',
  4234: 'health',
  7: 'health',
  8: 'clothes',
  802: 'gift',
  9: 'phone',
  10: 'insurance',
  1002: 'car',
  11: 'savings',
  12: 'other',
  1201: 'fees',
  1202: 'card',
};
export const categoryIcon = (id: string, parentId = ''): string => icons[id] ?? icons[parentId] ?? 'other';

/** The order in which the main categories are shown; unknown ones come last. */
const positions: Readonly<Record<string, number>> = {
  2: 1,
  3: 2,
  4: 3,
  5: 4,
  6: 5,
  7: 6,
  8: 7,
  9: 8,
  10: 9,
  11: 10,
  1: 11,
  12: 12,
};
export const categoryPosition = (id: string): number => positions[Number(id)] ?? Infinity;
