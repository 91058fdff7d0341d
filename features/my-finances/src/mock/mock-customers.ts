/*
 * Holds the fixed customers of mock mode, lookups by customer id or CPR number, and the categories
 * that views allow by default.
 */
import type { SharedWith } from '../contract/views';
import type { WealthCategory } from '../contract/wealth-items';

export interface MockCustomer {
  customerId: string;
  customerName: string;
  refNumber: number;
  cprNumber: string;
}

const customer = (customerId: string, customerName: string, refNumber: number, cprNumber: string): MockCustomer => ({
  customerId,
  customerName,
  refNumber,
  cprNumber,
});

/**
 * The order matters: the empty views use the first two customers, the everyday view uses index 3,
 * and findMockCustomer falls back to the first.
 */
export const mockCustomers: readonly MockCustomer[] = [
  customer('2008-03-17-10.21.45.204817', 'Agnete Holmgaard', 11, '1403620004'),
  customer('2010-11-02-08.55.09.771302', 'Viggo Holmgaard', 12, '2209600001'),
  customer('2014-06-25-13.40.31.096540', 'Ronja Elkjær', 13, '0502890008'),
  customer('2009-01-19-15.12.58.430029', 'Karla Vestermark', 7777, '1204810002'),
  customer('2012-08-30-09.33.27.618451', 'Jonas Vestermark', 777, '3009790001'),
];

/**
 * An unknown id gives the first customer, whereas the lookup by CPR number gives undefined, which
 * its callers must handle.
 */
export const findMockCustomer = (customerId: string): MockCustomer =>
  mockCustomers.find((one) => one.customerId === customerId) ?? mockCustomers[0];

export const findMockCustomerByCpr = (cprNumber: string): MockCustomer | undefined =>
  mockCustomers.find((one) => one.cprNumber === cprNumber);

/**
 * Passes on only id and name, so the CPR number and reference number stay out of the sharing data.
 */
export const toSharedWith = ({ customerId, customerName }: MockCustomer): SharedWith => ({
  customerId,
  identifier: customerName,
});

export const defaultValueCategories: WealthCategory[] = [
  'ACCOUNT',
  'BUSINESS',
  'INVESTMENT',
  'OTHER',
  'PENSION',
  'REAL_ESTATE',
  'VEHICLE',
];
/**
 * Unlike the value categories, these leave out INVESTMENT, OTHER and PENSION.
 */
export const defaultDebtCategories: WealthCategory[] = ['VEHICLE', 'BUSINESS', 'ACCOUNT', 'REAL_ESTATE'];
