import type { WealthCategory } from '../contract/wealth-items';

/** In the order in which all screens show them. */
export const CATEGORIES: readonly WealthCategory[] = [
  'REAL_ESTATE',
  'PENSION',
  'INVESTMENT',
  'ACCOUNT',
  'VEHICLE',
  'BUSINESS',
  'OTHER',
];

/** For `kit-icon`: one of the kit's by `name`, or one of our own by `customName`; the other one is empty. */
export interface CategoryIcon {
  name: string;
  customName: string;
}

const kitIcon = (name: string): CategoryIcon => ({ name, customName: '' });
const ownIcon = (customName: string): CategoryIcon => ({ name: '', customName });

const icons: Readonly<Record<WealthCategory, CategoryIcon>> = {
  ACCOUNT: kitIcon('accounts-outline'),
  INVESTMENT: kitIcon('investment'),
  REAL_ESTATE: kitIcon('home'),
  PENSION: kitIcon('pension'),
  VEHICLE: ownIcon('vehicle'),
  OTHER: ownIcon('other-belongings'),
  BUSINESS: kitIcon('business'),
};

export const getCategoryIcon = (category: WealthCategory) => icons[category];

/** As the keys of texts name it, such as "real-estate". */
export const slugOf = (category: WealthCategory) => category.toLowerCase().replace('_', '-');

/** Key of the text. */
export const getCategoryTitleKey = (category: WealthCategory) =>
  `wealth.my-finances.categories.${slugOf(category)}-title`;
