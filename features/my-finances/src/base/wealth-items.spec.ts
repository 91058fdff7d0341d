/*
 * Checks the helpers for wealth items without Angular's test bed: sums, the age of pension
 * reports, names of sharing customers, authors of changes, detection of edits, and display texts.
 * Small factories build items from defaults that each case overrides, so a case shows just the
 * properties that matter to it. Most expectations are tables of input and result.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import type { UnsavedWealthItem, ViewInfo, WealthItem, WealthMessage } from '../contract';
import { formatAccountNumber } from './account-number.pipe';
import { isChangedByCustomer } from './changed-by';
import { PensionUtil } from './pension.util';
import { SharedWithUtil } from './shared-with.util';
import { WealthItemCompareUtil as Compare } from './wealth-item-compare.util';
import { WealthItemDisplayUtil } from './wealth-item-display.util';
import { WealthSumUtil } from './wealth-sum.util';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });

/**
 * An external account with a known value, unless `more` says otherwise. `more` is spread last, so
 * even an explicit undefined in it replaces a default.
 */
const item = (amount: number, more: Partial<WealthItem> = {}): WealthItem => ({
  id: 'item',
  classType: 'AccountWealthItem',
  category: 'ACCOUNT',
  externalSource: true,
  ownership: { shares: [] },
  value: dkk(amount),
  ...more,
});
/**
 * The value is set to undefined on purpose: `getValue` then falls through to the first appraisal,
 * which holds the amount.
 */
const car = (amount: number, more: Partial<WealthItem> = {}) =>
  item(0, { classType: 'VehicleWealthItem', value: undefined, appraisals: [{ value: dkk(amount) }], ...more });
const pension = (id: string, amount: number, calculatedAsSavings = true) =>
  item(amount, { id, classType: 'PensionWealthItem', category: 'PENSION', calculatedAsSavings });
/**
 * The reference is matched with the id of a pension.
 */
const partial = (reference: string): WealthMessage => ({
  message: '',
  category: 'PENSION',
  type: 'WARNING',
  messageCode: 'PENSION_PARTIAL_CONTENT',
  reference,
});

// The report test fakes the clock. Without this reset the fake date would leak into the tests
// after it.
afterEach(() => void vi.useRealTimers());

describe('sums', () => {
  test('adds up values and debts separately, without excluded items, partly known pensions, and pensions that are not savings', () => {
    // Values: 100 + 0 + 50 + 7 + 5 = 162. Debts: -30 - 20 = -50. The item hidden from the shared
    // view still counts with its 7, while the 1000 and both pensions of 500 are left out.
    const items = [
      item(100, { id: 'account' }),
      item(0),
      item(-30),
      car(50),
      car(-20),
      item(1000, { excludeValueFromTotal: true }),
      item(7, { excludeFromSharedView: true }),
      pension('whole', 5),
      pension('partial', 500),
      pension('no savings', 500, false),
    ];
    // The second message refers to an account. It must not remove the 100, because partial content
    // matters for pensions only.
    const messages = [partial('partial'), partial('account')];
    expect(WealthSumUtil.sumValueDebt(items, messages)).toEqual({ value: dkk(162), debt: dkk(-50) });
    expect(WealthSumUtil.sumWealthItems(items, messages)).toEqual(dkk(112));
    expect(PensionUtil.hasPartialPension(items, messages)).toBe(true);
    expect(PensionUtil.hasPartialPension(items, [partial('account')])).toBe(false);
  });

  test('the sum of no items is 0, and items without a value are ignored', () => {
    expect(WealthSumUtil.sumWealthItems(undefined)).toEqual(dkk(0));
    expect(WealthSumUtil.sumValueDebt([])).toEqual({ value: dkk(0), debt: dkk(0) });
    // The second car has no appraisal, so its amount is `NaN`. It has to be filtered out before
    // adding, or the sum would be `NaN` instead of 3.
    expect(WealthSumUtil.sumWealthItems([car(3), car(0, { appraisals: [] })])).toEqual(dkk(3));
  });
});

// From 3 June to 1 September is exactly 90 days, which is not yet too old; 2 June makes 91. The
// rows with a time show that calendar days are counted: 3 June at 00:00:01 is 90 days and almost 8
// hours back, yet still not older. The last date ends in a space, which must be tolerated.
test.each([
  ['2026-06-03', false],
  ['2026-06-02', true],
  ['2026-06-02T23:59:59', true],
  ['2026-06-03T00:00:01', false],
  ['2026-12-24', false],
  ['2021-12-05 ', true],
])('a pension report of %s is older than 90 days on 1 September: %s', (reportDate, isOld) => {
  // A date and time without a zone is read as local time, so the calendar day is the same wherever
  // the test runs.
  vi.useFakeTimers({ now: new Date('2026-09-01T08:00') });
  expect(PensionUtil.olderThan90Days(reportDate)).toBe(isOld);
});

test('returns the name of the other customer of a view, and shortens long names', () => {
  // The first entry counts as the other customer. The second is there to show that it is ignored.
  const view = { sharedWith: [{ customerId: 'b', identifier: 'Bo' }, { customerId: 'c' }] } as ViewInfo;
  expect(SharedWithUtil.getCustomerIdentifier(view)).toBe('Bo');
  expect(SharedWithUtil.getSharedWithCustomerId({ currentView: view })).toBe('b');
  expect(SharedWithUtil.getCustomerIdentifier({})).toBe('');
  expect(SharedWithUtil.getSharedWithCustomerId({})).toBeUndefined();
  // This name has 15 characters and stays whole. One more, and the first 15 are kept and followed
  // by three dots.
  expect(SharedWithUtil.truncateName('Anne-Marie Bang')).toBe('Anne-Marie Bang');
  expect(SharedWithUtil.truncateName('Anne-Marie Bangs')).toBe('Anne-Marie Bang...');
});

// An id is recognised by a date, a time and the six digits after the seconds. The separators may
// differ and other text may come before it, but without the six digits it is not an id.
test.each([
  ['2112-10-13-02.00.20.140126', true],
  ['2112-10-13T02:00:20.140126', true],
  ['customer 2112-10-13 02:00:20.140126', true],
  ['2112-10-13-02.00.20', false],
  ['BANKEN', false],
])('"%s" contains the id of a customer: %s', (changedBy, isCustomer) =>
  expect(isChangedByCustomer(changedBy)).toBe(isCustomer),
);

describe('changes in an editor', () => {
  const manual = { value: dkk(-5000), appraisalType: 'MANUAL' };

  // Amounts are entered without a sign and the flag tells whether they are a debt, so 5000 with
  // the flag equals a stored -5000. An empty field differs from a stored 0, but a debt of 0 does
  // not, although negating 0 in JavaScript gives -0.
  test.each([
    ['the same debt', Compare.getValueCompareObject(5000, true, item(-5000)), false],
    ['a value in place of a debt', Compare.getValueCompareObject(5000, false, item(-5000)), true],
    ['nothing entered', Compare.getValueCompareObject(undefined, false, item(0)), true],
    ['no debt left', Compare.getValueCompareObject(0, true, item(0)), false],
    [
      'another currency',
      Compare.getValueCompareObject(5, false, item(0, { value: { amount: 5, currencyCode: 'EUR' } })),
      true,
    ],
    ['the same appraisal', Compare.getAppraisalsCompareObject(7, false, car(7)), false],
    [
      'the same appraisal of a car',
      Compare.getVehicleAppraisalsCompareObject(5000, true, car(0, { appraisals: [manual] })),
      false,
    ],
    [
      'an appraisal with its date',
      Compare.getVehicleAppraisalsCompareObject(
        5000,
        true,
        car(0, { appraisals: [{ ...manual, appraisalDate: '2026-01-01' }] }),
      ),
      true,
    ],
    ['an exclusion that is still off', Compare.getExcludeValueFromTotalCompareObject(false, item(0)), false],
    ['an exclusion that was turned on', Compare.getExcludeFromSharedViewCompareObject(true, item(0)), true],
    ['an empty address of a new item', Compare.getAddressCompareObject('', undefined), false],
    [
      'an address that is stored as the name',
      Compare.getAddressCompareObject('Vej 1', item(0, { address: '', name: 'Vej 1' })),
      false,
    ],
    ['an emptied text', Compare.getDescriptionCompareObject('', item(0)), true],
  ])('%s', (_, change, isChanged) => {
    // With a single change the result is either its property name or an empty list.
    expect(Compare.compareProperties([change])).toEqual(isChanged ? [change.propertyName] : []);
  });

  // The name is unchanged and drops out. The other three differ from the loaded item and keep the
  // order in which they were passed in.
  test('lists the changed properties in the order of the editor', () => {
    const loaded = item(1, { name: 'Firma', ownership: { shares: [{ customerId: 'a', share: 1 }] } });
    const changes = [
      Compare.getExcludeValueFromTotalCompareObject(true, loaded),
      Compare.getNameCompareObject('Firma', loaded),
      Compare.getOwnershipCompareObject({ shares: [{ customerId: 'a', share: 0.5 }] }, loaded),
      Compare.getCategoryCompareObject('OTHER', loaded),
    ];
    expect(Compare.compareProperties(changes)).toEqual(['exclude_value_from_total', 'ownership', 'category']);
  });
});

describe('description, title and subtitle of an item', () => {
  // Returns description, title and subtitle in that order. The cast lets a case pass a class name
  // that the type does not allow.
  const words = (classType: string, more: Partial<UnsavedWealthItem>) => {
    const shown = item(1, { classType: classType as WealthItem['classType'], ...more });
    return [
      WealthItemDisplayUtil.getDescription(shown),
      WealthItemDisplayUtil.getTitle(shown),
      WealthItemDisplayUtil.getSubtitle(shown),
    ];
  };
  const golf = { registrationNumber: 'ab 12 345', description: 'familiebil', makeAndModel: 'Golf' };
  const account = { description: 'Løn', accountNumber: '12340001234567' };

  // Items are external by default, which is why the first pension shows its provider and the
  // accounts show a number. The car's description has the registration number in capitals without
  // spaces, while its subtitle keeps the number as entered. The empty description of a business is
  // dropped from the joined text but returned as the subtitle.
  test.each([
    ['RealEstateWealthItem', { address: 'Vej 1' }, ['Vej 1', 'Vej 1', undefined]],
    ['AccountWealthItem', account, ['Løn', 'Løn', '1234 0001234567']],
    ['AccountWealthItem', { ...account, externalSource: false }, ['Løn', 'Løn', undefined]],
    ['InvestmentWealthItem', { description: 'Depot', custodyAccountNumber: '98760' }, ['Depot', 'Depot', '9876 0']],
    ['OtherWealthItem', { description: 'Maleri' }, ['Maleri', 'Maleri', undefined]],
    ['MortgageWealthItem', { name: 'Lån', creditor: 'Realbo', mortgageType: 'XX' }, ['Lån', 'Lån', 'Realbo']],
    ['MortgageWealthItem', { name: 'Lån', creditor: 'Brolanta', mortgageType: 'BQ' }, ['Lån', 'Lån', undefined]],
    ['PensionWealthItem', { provider: 'Velia', description: 'Rate' }, ['Velia', 'Velia', 'Rate']],
    ['PensionWealthItem', { description: 'Rate', externalSource: false }, ['Rate', 'Rate', undefined]],
    ['BusinessWealthItem', { name: 'Firma', description: '' }, ['Firma', 'Firma', '']],
    ['BusinessWealthItem', { name: 'Firma', description: 'Andel' }, ['Firma, Andel', 'Firma', 'Andel']],
    ['VehicleWealthItem', golf, ['AB12345, familiebil', 'familiebil', 'ab 12 345']],
    ['VehicleWealthItem', { ...golf, includeExternalAppraisals: true }, ['AB12345, familiebil', 'Golf', 'ab 12 345']],
  ])('%s %o', (classType, more, expected) => expect(words(classType, more)).toEqual(expected));

  test('an unknown class has no texts', () => {
    expect(() => words('BoatWealthItem', {})).toThrow('Unsupported classType: BoatWealthItem');
    // Every object inherits `toString`, so a plain lookup in the rules would find something. Only
    // the rules' own keys may count.
    expect(() => words('toString', {})).toThrow('Unsupported classType: toString');
    // The subtitle is optional, so an unknown class gives undefined here instead of an error.
    expect(WealthItemDisplayUtil.getSubtitle(item(1, { classType: 'BoatWealthItem' as never }))).toBeUndefined();
    expect(formatAccountNumber(item(1))).toBeUndefined();
  });
});
