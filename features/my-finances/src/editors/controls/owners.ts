import type { Ownership, OwnerShare, WealthState } from '../../contract';

/** One choice among several, for items that belong to one person only. */
export interface OwnershipOption {
  id: string;
  label: string;
  ownership: Ownership;
}

/** What the customer can choose from; by default any of the view's customers, and somebody else. */
export interface OwnershipConfig {
  hasOwnRadioItems: boolean;
  radioItems: readonly OwnershipOption[];
}

/** Those whose wealth the open view shows, the customer first. */
export function customersOf({ customerId, customerName = '', currentView }: WealthState) {
  if (!customerId) return [];
  const others = (currentView?.sharedWith ?? []).map(({ customerId: id, identifier }) => ({ id, name: identifier }));
  return [{ id: customerId, name: customerName }, ...others];
}

/** Gives each the same share, unless they are the owners of before. */
export function divide(owners: OwnerShare[], before: Ownership): Ownership {
  const isAsBefore = owners.length === before.shares.length && owners.every((owner) => before.shares.includes(owner));
  return isAsBefore ? before : { shares: owners.map((owner) => ({ ...owner, share: 1 / owners.length })) };
}
