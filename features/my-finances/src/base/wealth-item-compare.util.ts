/*
 * Pairs each value in an editor with its stored counterpart and reports which ones differ. The
 * `get...CompareObject` methods build the pairs, and `compareProperties` reduces a list of them to
 * the names whose JSON is not equal. Because of that comparison, a builder must give the new value
 * the same shape, field order and sign as the stored one, or an untouched property counts as
 * changed.
 */
import type { Ownership, UnsavedWealthItem, WealthCategory } from '../contract/wealth-items';
import { AmountSignUtil } from './amount-sign.util';

/** The value of a property in the editor, and its stored value. */
export interface PropertyChange {
  propertyName: string;
  newValue: unknown;
  oldValue: unknown;
}

/** Null or undefined while a new item is added. */
type LoadedItem = UnsavedWealthItem | null | undefined;
type Entry = number | null | undefined;

/**
 * The sign comes from `isDebt` alone, whatever was typed: 500 becomes -500 for a debt and -500
 * becomes 500 otherwise. An empty entry gives null, not 0.
 */
const signed = (value: Entry, isDebt: boolean) =>
  isDebt ? AmountSignUtil.toNegativeOrNull(value) : AmountSignUtil.toPositiveOrNull(value);

/** Finds the properties that the customer has changed in an editor. */
export const WealthItemCompareUtil = {
  /** Compares the values as JSON, so the order of their fields matters. */
  compareValues: (a: unknown, b: unknown): boolean => JSON.stringify(a) !== JSON.stringify(b),

  /** Names of the changed properties: the `delta` of an update. */
  compareProperties: (changes: readonly PropertyChange[]): string[] =>
    changes
      .filter(({ newValue, oldValue }) => WealthItemCompareUtil.compareValues(newValue, oldValue))
      .map(({ propertyName }) => propertyName),

  getNameCompareObject: (name: string | undefined, item: LoadedItem): PropertyChange => ({
    propertyName: 'name',
    newValue: name,
    oldValue: item?.name,
  }),

  getDescriptionCompareObject: (description: string | undefined, item: LoadedItem): PropertyChange => ({
    propertyName: 'description',
    newValue: description,
    oldValue: item?.description,
  }),

  // An item without an address is compared by its name. For a new item the old value is an empty
  // string, so an empty field counts as unchanged.
  getAddressCompareObject: (address: string | undefined, item: LoadedItem): PropertyChange => ({
    propertyName: 'address',
    newValue: address,
    oldValue: item ? item.address || item.name : '',
  }),

  getOwnershipCompareObject: (ownership: Ownership | undefined, item: LoadedItem): PropertyChange => ({
    propertyName: 'ownership',
    newValue: ownership,
    oldValue: item?.ownership,
  }),

  getCategoryCompareObject: (category: WealthCategory | undefined, item: LoadedItem): PropertyChange => ({
    propertyName: 'category',
    newValue: category,
    oldValue: item?.category,
  }),

  // A debt typed as 500 equals a stored amount of -500 in DKK, so it is not reported. The amount
  // must stay before the currency, as in the stored value. Without an item the old value is
  // undefined and the property always counts as changed.
  getValueCompareObject: (value: Entry, isDebt = false, item?: LoadedItem): PropertyChange => ({
    propertyName: 'value',
    newValue: { amount: signed(value, isDebt), currencyCode: 'DKK' },
    oldValue: item?.value,
  }),

  // Wrapped in a list because the stored appraisals are one; a stored list with more than one
  // entry therefore always differs.
  getAppraisalsCompareObject: (value: Entry, isDebt = false, item?: LoadedItem): PropertyChange => ({
    propertyName: 'appraisals',
    newValue: [appraisal(value, isDebt, item)],
    oldValue: item?.appraisals,
  }),

  // Keeps the type of the first stored appraisal, so that only a new amount makes a difference,
  // and uses `MANUAL` if there is none.
  getVehicleAppraisalsCompareObject: (value: Entry, isDebt = false, item?: LoadedItem): PropertyChange => ({
    propertyName: 'appraisals',
    newValue: [{ ...appraisal(value, isDebt, item), appraisalType: item?.appraisals?.[0]?.appraisalType ?? 'MANUAL' }],
    oldValue: item?.appraisals,
  }),

  // Both sides become booleans, since undefined and false would differ as JSON although both mean
  // not excluded. The same holds for the shared view below.
  getExcludeValueFromTotalCompareObject: (isExcluded: boolean | undefined, item: LoadedItem): PropertyChange => ({
    propertyName: 'exclude_value_from_total',
    newValue: !!isExcluded,
    oldValue: !!item?.excludeValueFromTotal,
  }),

  getExcludeFromSharedViewCompareObject: (isExcluded: boolean | undefined, item: LoadedItem): PropertyChange => ({
    propertyName: 'exclude_from_shared_view',
    newValue: !!isExcluded,
    oldValue: !!item?.excludeFromSharedView,
  }),
};

/**
 * Takes the currency from the first stored appraisal. For a new item it is undefined, and JSON
 * leaves the field out.
 */
function appraisal(value: Entry, isDebt: boolean, item: LoadedItem) {
  return { value: { amount: signed(value, isDebt), currencyCode: item?.appraisals?.[0]?.value.currencyCode } };
}
