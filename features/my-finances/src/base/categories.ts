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

/** The name that ids have for the category, such as "real-estate". */
export const slugOf = (category: WealthCategory) => category.toLowerCase().replace('_', '-');

const titles: Readonly<Record<WealthCategory, string>> = {
  REAL_ESTATE: 'wealth.my-finances.categories.real-estate-title',
  PENSION: 'wealth.my-finances.categories.pension-title',
  INVESTMENT: 'wealth.my-finances.categories.investment-title',
  ACCOUNT: 'wealth.my-finances.categories.account-title',
  VEHICLE: 'wealth.my-finances.categories.vehicle-title',
  BUSINESS: 'wealth.my-finances.categories.business-title',
  OTHER: 'wealth.my-finances.categories.other-title',
};

/** Key of the text. */
export const getCategoryTitleKey = (category: WealthCategory) => titles[category];
