import { mockState } from '../../../mock/contract';

/** What the bank remembers of a customer's homes and loans; made for each visit. */
export const livingMockState = mockState(() => ({
  /** Homes that the customer has added, by the id of their address. */
  addedHomes: [] as { propertyNo: string; name: string }[],
  /** Kinds of other lenders whose loans the bank may fetch. */
  consents: new Set<string>(),
  /** His own valuations, by `propertyNo`. */
  valuations: new Map<string, { value: number; date: string }>(),
  /** How often the bank was asked about a signature, by its `signId`. */
  signStatusReads: new Map<string, number>(),
  /** Loans, by `documentId`, whose change is under way. */
  loansInProcess: new Set<string>(),
}));
