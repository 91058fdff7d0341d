import { ClassTypeEnum, type UnsavedWealthItem } from '../contract/wealth-items';
import { formatAccountNumber } from './account-number.pipe';

/** The `mortgageType` of loans from the bank's mortgage partner. */
const PARTNER_MORTGAGE = 'BQ';

interface DisplayRules {
  description(item: UnsavedWealthItem): string | undefined;
  /** The item's title. If there is no such rule, `description` is used. */
  title?(item: UnsavedWealthItem): string | undefined;
  subtitle?(item: UnsavedWealthItem): string | undefined;
}

const rules: Readonly<Record<ClassTypeEnum, DisplayRules>> = {
  RealEstateWealthItem: { description: ({ address }) => address },
  InvestmentWealthItem: { description: ({ description }) => description, subtitle: formatAccountNumber },
  AccountWealthItem: { description: ({ description }) => description, subtitle: formatAccountNumber },
  OtherWealthItem: { description: ({ description }) => description },
  MortgageWealthItem: {
    description: ({ name }) => name,
    subtitle: (item) => (WealthItemDisplayUtil.isPartnerMortgage(item) ? undefined : item.creditor),
  },
  PensionWealthItem: {
    description: ({ externalSource, provider, description }) => (externalSource ? provider : description),
    subtitle: ({ externalSource, description }) => (externalSource ? description : undefined),
  },
  BusinessWealthItem: {
    description: ({ name, description }) => joined(name, description),
    title: ({ name }) => name,
    subtitle: ({ description }) => description,
  },
  VehicleWealthItem: {
    description: ({ registrationNumber, description }) =>
      joined(registrationNumber?.replace(/\s/g, '').toUpperCase(), description),
    title: ({ includeExternalAppraisals, makeAndModel, description }) =>
      (includeExternalAppraisals && makeAndModel) || description,
    subtitle: ({ registrationNumber }) => registrationNumber,
  },
};

/** Returns the texts that describe a wealth item. */
export const WealthItemDisplayUtil = {
  /** Describes the item in one line. Lists are sorted by this text. */
  getDescription(item: UnsavedWealthItem): string {
    return rulesOf(item).description(item) ?? '';
  },

  getTitle(item: UnsavedWealthItem): string {
    const { title, description } = rulesOf(item);
    return (title ?? description)(item) ?? '';
  },

  getSubtitle(item: UnsavedWealthItem): string | undefined {
    return isKnown(item.classType) ? rules[item.classType].subtitle?.(item) : undefined;
  },

  /** Whether the item is a loan from the mortgage partner. Such a loan is shown with the partner's logo. */
  isPartnerMortgage({ classType, mortgageType }: UnsavedWealthItem): boolean {
    return classType === ClassTypeEnum.MORTGAGE_WEALTH_ITEM && mortgageType === PARTNER_MORTGAGE;
  },
};

const joined = (...texts: (string | undefined)[]) => texts.filter(Boolean).join(', ');
const isKnown = (classType: string) => Object.hasOwn(rules, classType);

function rulesOf({ classType }: UnsavedWealthItem): DisplayRules {
  if (!isKnown(classType)) throw new Error(`Unsupported classType: ${classType}`);
  return rules[classType];
}
