import type { WealthCategory } from '../contract/wealth-items';

/** All categories, in the order in which the screens show them. */
export const CATEGORIES: readonly WealthCategory[] = [
  'REAL_ESTATE',
  'PENSION',
  'INVESTMENT',
  'ACCOUNT',
  'VEHICLE',
  'BUSINESS',
  'OTHER',
];

/**
 * Inputs of `kit-icon`: `name` for an icon of the kit, `customName` for one of the application's own. The other one is
 * empty.
 */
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

/** The category as it is written in element ids, such as "real-estate". */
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

export const getCategoryTitleKey = (category: WealthCategory) => titles[category];
