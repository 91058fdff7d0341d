import type { WealthCategory } from '../contract/wealth-items';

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

/** Key of the text, such as "wealth.my-finances.categories.real-estate-title". */
export const getCategoryTitleKey = (category: WealthCategory) =>
  `wealth.my-finances.categories.${category.replace('_', '-').toLowerCase()}-title`;
