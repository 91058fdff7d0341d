import type { WealthItemResponse } from '../contract/views';
import type { CarValuation } from '../contract/wealth-items';

export const canShareResponse = { canShare: true };
export const cannotShareResponse = { canShare: false };

/** The customer's own car. */
export const carValuationResponse = {
  licensePlateNumber: 'EK41207',
  valuation: { amount: 356_000, currencyCode: 'DKK' },
  valuationDate: '2021-04-14T10:15:30',
  year: 2006,
  makeAndModel: 'Norvik Fjeld 2,0',
} satisfies CarValuation;

/** A car that is known, but has no valuation. */
export const carWithoutValuationResponse: CarValuation = {
  licensePlateNumber: 'ZZ10000',
  description: 'Norvik Fjeld, veteranbil',
};

const emptyResponse: WealthItemResponse = { data: [], messages: [], pensionInfoReportDateList: [] };

/** An answer without any items or pension reports. */
export const emptyWealthItemResponse = (...customerIds: string[]): WealthItemResponse => ({
  ...emptyResponse,
  pensionInfoReportDateList: customerIds.map((customerId) => ({ customerId })),
});
