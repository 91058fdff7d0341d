/*
 * Builds wealth items for mock data and tests. The function for each class fills in its defaults,
 * turns the amount into kroner and passes its own fields to `build`, together with the remaining
 * details. `build` then settles the id, the ownership and the flags that all classes share. Apart
 * from `addPartialPension`, which appends to lists of the caller, the functions only return a new
 * item.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { Ownership, OwnerShare, WealthCategory, WealthItem, WealthMessage } from '../contract/wealth-items';

interface CommonDetails {
  id?: string;
  /** By default each item gets a random id. If false, it gets `id`, or the fixed id of its class. */
  hasFreshId?: boolean;
  /** In kroner; negative for a debt. */
  amount?: number;
  /**
   * If left out, the item has an empty list of shares and so belongs to nobody, except for a
   * pension, which has a default owner.
   */
  ownership?: Ownership;
  externalSource?: boolean;
  changedBy?: string;
  excludeValueFromTotal?: boolean;
  excludeFromSharedView?: boolean;
  /**
   * Given as a Date, but stored in the item as an ISO string.
   */
  updatedAt?: Date;
}
type Details<Key extends keyof WealthItem> = CommonDetails & Pick<Partial<WealthItem>, Key>;

/** All owners get equal shares. Pass undefined for an owner outside the view. */
export const ownedBy = (...customerIds: (string | undefined)[]): Ownership => ({
  shares: customerIds.map((customerId): OwnerShare => {
    // Owners outside the view count too: for 'a', 'b' and undefined each share is 1 / 3. Without
    // arguments nothing is mapped, so the division by zero does not occur.
    const share = 1 / customerIds.length;
    // An empty id is treated like undefined: the share stays, but has no `customerId`.
    return customerId ? { customerId, share } : { share };
  }),
});

/** `own` has the fields of the item's class, and its default id. */
function build(own: Omit<WealthItem, 'ownership'>, details: CommonDetails): WealthItem {
  // These defaults apply only to undefined, so an explicit `externalSource: false` replaces the
  // value of the class.
  const { hasFreshId = true, id = own.id, externalSource = own.externalSource, ownership = ownedBy() } = details;
  // Only the fields read in these two statements reach the item. A new field of `CommonDetails`
  // has no effect until it is also read here and returned below.
  const { changedBy, excludeValueFromTotal, excludeFromSharedView, updatedAt } = details;
  return {
    ...own,
    id: hasFreshId ? crypto.randomUUID() : id,
    externalSource,
    ownership,
    updatedAt: updatedAt?.toISOString(),
    changedBy: changedBy || undefined,
    excludeValueFromTotal,
    excludeFromSharedView,
  };
}

/**
 * For classes whose category the caller cannot choose. Accounts and vehicles take both fields
 * separately instead.
 */
const ofCategory = (category: WealthCategory) => ({ category, defaultCategory: category });

/**
 * The two categories have independent defaults: with only `category: 'OTHER'`, `defaultCategory`
 * stays 'ACCOUNT'. `originalCurrencyValue` does not follow the amount either. An amount of 500
 * alone gives a value of 500 kroner but an original value of 1 krone, so pass both if they must
 * agree.
 */
export function account({
  amount = 1,
  description = 'Some description',
  originalCurrencyValue = kroner(1),
  accountNumber,
  publicId,
  category = 'ACCOUNT',
  defaultCategory = 'ACCOUNT',
  ...details
}: Details<
  'description' | 'originalCurrencyValue' | 'accountNumber' | 'publicId' | 'category' | 'defaultCategory'
> = {}): WealthItem {
  return build(
    {
      id: 'accountId1',
      classType: 'AccountWealthItem',
      category,
      defaultCategory,
      externalSource: true,
      value: kroner(amount),
      originalCurrencyValue,
      description,
      accountNumber,
      publicId,
    },
    details,
  );
}

export function investment({
  amount = 1,
  description = 'Some description',
  publicId,
  custodyAccountNumber,
  ...details
}: Details<'description' | 'publicId' | 'custodyAccountNumber'> = {}): WealthItem {
  return build(
    {
      id: 'investmentId1',
      classType: 'InvestmentWealthItem',
      ...ofCategory('INVESTMENT'),
      externalSource: true,
      value: kroner(amount),
      description,
      publicId,
      custodyAccountNumber,
    },
    details,
  );
}

export function other({
  amount = 1,
  description = 'Some description',
  name,
  ...details
}: Details<'description' | 'name'> = {}): WealthItem {
  return build(
    {
      id: 'otherId1',
      classType: 'OtherWealthItem',
      ...ofCategory('OTHER'),
      externalSource: false,
      value: kroner(amount),
      description,
      name,
    },
    details,
  );
}

/**
 * The argument has no default as a whole, because the name is required.
 */
export function business({
  amount = 1,
  name,
  description = '',
  ...details
}: Details<'description'> & { name: string }): WealthItem {
  return build(
    {
      id: 'businessId1',
      classType: 'BusinessWealthItem',
      ...ofCategory('BUSINESS'),
      externalSource: false,
      value: kroner(amount),
      name,
      description,
    },
    details,
  );
}

/**
 * `ownership` is taken out of the details to give it a default owner, so it must be put back in
 * the call of `build`. Otherwise the pension would have no shares.
 */
export function pension({
  amount = 1,
  description = 'Some description',
  provider = 'Some provider',
  calculatedAsSavings = true,
  ownership = ownedBy('some-customer-id'),
  ...details
}: Details<'description' | 'provider' | 'calculatedAsSavings'> = {}): WealthItem {
  return build(
    {
      id: 'pensionId1',
      classType: 'PensionWealthItem',
      ...ofCategory('PENSION'),
      externalSource: true,
      value: kroner(amount),
      description,
      provider,
      calculatedAsSavings,
    },
    { ...details, ownership },
  );
}

/**
 * `reference` ties the message to its item, so it needs the final id of the item.
 */
const pensionMessage = (itemId: string, messageCode: string): WealthMessage => ({
  category: 'PENSION',
  type: 'WARNING',
  messageCode,
  reference: itemId,
  message: '',
});

const partialPensionMessage = (itemId: string) => pensionMessage(itemId, 'PENSION_PARTIAL_CONTENT');

/** Adds a pension of which the bank knows only a part, and the message about it. */
export function addPartialPension(
  { wealthItems, messages }: { wealthItems: WealthItem[]; messages: WealthMessage[] },
  details: Parameters<typeof pension>[0] & { id: string; amount: number },
): WealthItem {
  // Placed after the spread, `hasFreshId: false` wins over a value from the caller. The item
  // therefore keeps the given id, and callers can refer to it in advance.
  const item = pension({ ...details, hasFreshId: false });
  wealthItems.push(item);
  messages.push(partialPensionMessage(item.id));
  return item;
}

/**
 * The amount is stored in a single appraisal, and `value` is not set. Vehicles do the same.
 */
export function realEstate({
  amount = 1,
  address = 'Real estate road',
  ...details
}: Details<'address'> = {}): WealthItem {
  return build(
    {
      id: 'realEstateId1',
      classType: 'RealEstateWealthItem',
      ...ofCategory('REAL_ESTATE'),
      externalSource: false,
      appraisals: [{ value: kroner(amount) }],
      address,
    },
    details,
  );
}

/**
 * A mortgage falls under REAL_ESTATE, the category of the property itself. The sign of the amount
 * is not changed here, so the caller must pass a negative one for a debt.
 */
export function mortgage({
  amount = -1,
  name = 'some name',
  creditor = 'some creditor',
  mortgageType = 'BQ',
  nonShareableMortgage = false,
  loanId,
  nextInstallmentDate,
  showNextInstallmentDateInfo,
  ...details
}: Details<'name' | 'creditor' | 'mortgageType' | 'nonShareableMortgage' | 'loanId' | 'showNextInstallmentDateInfo'> & {
  /**
   * Replaces the string of the item with a Date for callers. It is converted to an ISO string, and
   * stays undefined if left out.
   */
  nextInstallmentDate?: Date;
} = {}): WealthItem {
  return build(
    {
      id: 'mortgageId1',
      classType: 'MortgageWealthItem',
      ...ofCategory('REAL_ESTATE'),
      externalSource: true,
      value: kroner(amount),
      name,
      creditor,
      mortgageType,
      nonShareableMortgage,
      loanId,
      nextInstallmentDate: nextInstallmentDate?.toISOString(),
      showNextInstallmentDateInfo,
    },
    details,
  );
}

/**
 * A negative amount makes this a debt, such as a car loan. `appraisalDate` is a string that is
 * passed on unchanged, unlike the dates given as a Date.
 */
export function vehicle({
  amount = 1,
  appraisalType = 'MANUAL',
  appraisalDate,
  description = 'Default description',
  registrationNumber = 'A1',
  year,
  makeAndModel,
  includeExternalAppraisals = false,
  category = 'VEHICLE',
  defaultCategory = 'VEHICLE',
  ...details
}: Details<
  | 'description'
  | 'registrationNumber'
  | 'year'
  | 'makeAndModel'
  | 'includeExternalAppraisals'
  | 'category'
  | 'defaultCategory'
> & { appraisalType?: string; appraisalDate?: string } = {}): WealthItem {
  return build(
    {
      id: 'vehicleId1',
      classType: 'VehicleWealthItem',
      category,
      defaultCategory,
      externalSource: false,
      appraisals: [{ value: kroner(amount), appraisalType, appraisalDate }],
      description,
      registrationNumber,
      year,
      makeAndModel,
      includeExternalAppraisals,
    },
    details,
  );
}

/** For tests that need an item of every category. */
export const MockWealthItemFactory = {
  categories: ['ACCOUNT', 'BUSINESS', 'INVESTMENT', 'OTHER', 'PENSION', 'REAL_ESTATE', 'VEHICLE'] as const,

  /** Returns an item of the category. Each category has another amount. */
  sample(category: WealthCategory): WealthItem {
    switch (category) {
      case 'VEHICLE':
        return vehicle({ amount: 1 });
      case 'REAL_ESTATE':
        return realEstate({ amount: 2 });
      case 'BUSINESS':
        return business({ name: 'Some business', amount: 3 });
      case 'PENSION':
        return pension({ amount: 4 });
      case 'ACCOUNT':
        return account({ amount: 5 });
      case 'INVESTMENT':
        return investment({ amount: 6 });
      // A category without a case of its own, such as OTHER, gets an OTHER item with the amount 7.
      default:
        return other({ amount: 7 });
    }
  },
};
