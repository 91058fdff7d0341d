import { tabStorage } from '@tx-q7700/corvelle-sdk';

/**
 * Lets a new load of the page know of an order whose outcome the customer hasn't seen; else he might order again. Removed
 * with the session, too.
 */
export function keepOrder(key: string, order: object | undefined): void {
  if (order) tabStorage.setItem(key, JSON.stringify(order, toPlainError));
  else tabStorage.removeItem(key);
}

export function findKeptOrder<Order>(key: string): Order | undefined {
  try {
    return (JSON.parse(tabStorage.getItem(key) ?? 'null') as Order | null) ?? undefined;
  } catch {
    return undefined;
  }
}

/** What a failure means for an order is told by its status. */
const toPlainError = (name: string, value: unknown) =>
  name === 'error' && value ? { status: (value as { status?: number }).status } : value;
