/*
 * Builds a two-level category tree in which the main categories are headings and the subcategories
 * can be selected. A helper turns each compact row of ids and names into the nested shape, and the
 * exported list is built once when the module loads. Other mock files refer to these ids as plain
 * strings, such as '301' or '1203', so an id that changes here must change there too.
 */
import type { Category, TransactionCategoryType } from '../contract';

function category(id: string, name: string, ...subCategories: [id: string, name: string][]): Category {
  // Depends on the main id alone, and the subcategories inherit it: '460' under '1' is Income,
  // '1101' under '11' is Expenses.
  const categoryType = (id === '1' ? 'Income' : 'Expenses') as TransactionCategoryType;
  return {
    id,
    name,
    selectable: false,
    categoryType,
    subCategories: subCategories.map(([subId, subName]) => ({
      id: subId,
      name: subName,
      selectable: true,
      categoryType,
    })),
  };
}

/** The categories of the mock bank. */
export const mockMainCategories: readonly Category[] = [
  category('3', 'Mad og dagligvarer', ['301', 'Supermarked'], ['302', 'Bager og kiosk']),
  category('2', 'Bolig', ['201', 'Husleje'], ['202', 'El, vand og varme'], ['203', 'Møbler og have']),
  category('1', 'Indtægter', ['101', 'Løn'], ['102', 'Renter'], ['103', 'Anden indtægt'], ['460', 'Overskydende skat']),
  category('4', 'Transport', ['401', 'Brændstof'], ['402', 'Tog, bus og taxa'], ['403', 'Værksted']),
  category('5', 'Café og restaurant', ['501', 'Café'], ['502', 'Restaurant']),
  category('6', 'Fritid', ['601', 'Sport'], ['602', 'Bøger og film'], ['603', 'Rejser'], ['4234', 'Kosttilskud']),
  category('7', 'Sundhed', ['701', 'Apotek'], ['702', 'Læge og tandlæge']),
  category('8', 'Tøj og gaver', ['801', 'Tøj og sko'], ['802', 'Gaver']),
  category('9', 'Telefon og internet', ['901', 'Mobil'], ['902', 'Internet og tv']),
  category('10', 'Forsikring', ['1001', 'Hus og indbo'], ['1002', 'Bil']),
  category('11', 'Opsparing', ['1101', 'Overført til opsparing']),
  category('12', 'Andet', ['1201', 'Gebyrer'], ['1202', 'Kontanter'], ['1203', 'Uden kategori']),
];
