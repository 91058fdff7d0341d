import { mockState } from '../../../mock/contract';

/** The changes that the customer has made to his homes and loans, one state per visit. */
export const livingMockState = mockState(() => ({
  /** Homes that the customer has added. */
  addedHomes: [] as { propertyNo: string; name: string }[],
  /** Types of other lenders whose loans the bank may fetch. */
  consents: new Set<string>(),
  /** The customer's own valuations, by `propertyNo`. */
  valuations: new Map<string, { value: number; date: string }>(),
  /** How often the app has asked for the status of a signature, by `signId`. */
  signStatusReads: new Map<string, number>(),
  /** The `documentId`s of loans that are being changed. */
  loansInProcess: new Set<string>(),
}));
