import type { Ownership, OwnerShare, WealthState } from '../../contract';

/** One of several choices for the owner of an item that can belong to only one person. */
export interface OwnershipOption {
  id: string;
  label: string;
  ownership: Ownership;
}

/** The owners to choose from. By default these are the customers of the view, and "somebody else". */
export interface OwnershipConfig {
  hasOwnRadioItems: boolean;
  radioItems: readonly OwnershipOption[];
}

/** The customers whose wealth the current view shows. The customer himself comes first. */
export function customersOf({ customerId, customerName = '', currentView }: WealthState) {
  if (!customerId) return [];
  const others = (currentView?.sharedWith ?? []).map(({ customerId: id, identifier }) => ({ id, name: identifier }));
  return [{ id: customerId, name: customerName }, ...others];
}

/** Gives each owner the same share. If the owners are the same as before, they keep their shares. */
export function divide(owners: OwnerShare[], before: Ownership): Ownership {
  const isAsBefore = owners.length === before.shares.length && owners.every((owner) => before.shares.includes(owner));
  return isAsBefore ? before : { shares: owners.map((owner) => ({ ...owner, share: 1 / owners.length })) };
}
