/*
 * Holds the mock's category groups in one table and derives two things from it: the groups in the
 * shape of the contract, and a lookup from the category ids of transactions to those of budgets.
 * Both come from the same entries, so a category added to the table appears in both.
 */
import type { CategoryGroup, CategoryType } from '../../contract/budget';

type Entry = readonly [id: number, name: string, sameAs: string];

/**
 * Copies the type of the group to each of its categories, so one group can't mix income and
 * expenses.
 */
const group = (id: number, name: string, categoryType: `${CategoryType}`, ...entries: Entry[]) => ({
  id,
  name,
  entries: entries.map(([categoryId, categoryName, sameAs]) => ({
    id: categoryId,
    name: categoryName,
    categoryType: categoryType as CategoryType,
    sameAs,
  })),
});

/** `sameAs` is the id that the lists of transactions use for the same category. */
const groups = [
  group(405, 'Indtægter', 'Income', [420, 'Løn', '101'], [421, 'Renter', '102'], [422, 'Anden indtægt', '103']),
  group(407, 'Bolig', 'Expenses', [426, 'Husleje', '201'], [478, 'El, vand og varme', '202'], [428, 'Møbler', '203']),
  group(413, 'Mad og dagligvarer', 'Expenses', [466, 'Supermarked', '301'], [467, 'Bager og kiosk', '302']),
  group(408, 'Transport', 'Expenses', [437, 'Brændstof', '401'], [438, 'Tog, bus og taxa', '402'], [439, 'Bil', '403']),
  group(
    409,
    'Fritid',
    'Expenses',
    [445, 'Café', '501'],
    [468, 'Restaurant', '502'],
    [451, 'Sport', '601'],
    [449, 'Bøger og film', '602'],
    [447, 'Rejser', '603'],
  ),
  group(
    412,
    'Personligt',
    'Expenses',
    [464, 'Apotek', '701'],
    [462, 'Læge og tandlæge', '702'],
    [465, 'Tøj og sko', '801'],
    [446, 'Gaver', '802'],
  ),
  group(414, 'Forsikring', 'Expenses', [469, 'Hus og indbo', '1001'], [470, 'Bilforsikring', '1002']),
  group(415, 'Telefon og internet', 'Expenses', [474, 'Mobil', '901'], [476, 'Internet og tv', '902']),
  group(410, 'Opsparing', 'Expenses', [453, 'Overført til opsparing', '1101']),
  group(418, 'Andet', 'Expenses', [485, 'Gebyrer', '1201'], [484, 'Kontanter', '1202']),
];

/**
 * Leaves out `sameAs`, which is needed only for the lookup below and isn't part of the contract.
 */
export const mockCategoryGroups: readonly CategoryGroup[] = groups.map(({ id, name, entries }) => ({
  id,
  name,
  categories: entries.map(({ sameAs, ...category }) => category),
}));

/** The category of transactions that the bank can't sort. Budgets don't include it. */
export const UNCATEGORIZED = 519;

/**
 * The keys must be unique, because a later entry with the same `sameAs` would replace the earlier
 * one.
 */
const ids = new Map(groups.flatMap(({ entries }) => entries.map(({ id, sameAs }) => [sameAs, id] as const)));
/**
 * For example, '201' gives 426, and an id that the table doesn't list gives 519.
 */
export const budgetCategoryOf = (transactionCategory = ''): number => ids.get(transactionCategory) ?? UNCATEGORIZED;
