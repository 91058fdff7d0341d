import type { Outcome } from '@tx-q7700/kit';
import { deviceStorage, tabStorage } from '../device/safe-storage';
import { isNativePlatform } from '../tokens/tokens';

export const ORDERS_UNDER_WAY_KEY = 'dk.tmq.orders-under-way';

export interface UnderWay {
  readonly name: string;
  /** The signature that the order needs. */
  signId?: string;
  /** Set if the order ended after its session. */
  outcome?: Outcome | 'cancelled';
}

/** Running orders of all applications on the page. */
const underWay = new Set<UnderWay>();
/** Orders that were still running when the session ended. */
const left = new Set<UnderWay>();
/** A phone may stop the app at any time and delete the storage of its tab. In a browser each tab has its own orders. */
const storage = () => (isNativePlatform() ? deviceStorage : tabStorage);
let session = {};
const ask = (event: Event) => event.preventDefault();

/**
 * Stores an order that the bank is carrying out, so that the next page can show its outcome. Until it ends, the browser
 * asks before it leaves the page. Returns a function to call with the outcome.
 */
export function noteOrder(order: UnderWay): (outcome: UnderWay['outcome']) => void {
  underWay.add(order);
  keep();
  window.addEventListener('beforeunload', ask);
  return (outcome) => {
    if (!underWay.delete(order)) order.outcome = outcome;
    if (!underWay.size) window.removeEventListener('beforeunload', ask);
    // Requests also fail because the browser is leaving the page. Timers don't run any more then, so the order stays
    // stored.
    setTimeout(keep);
  };
}

function keep(): void {
  const orders = [...left, ...underWay];
  if (!orders.length) storage().removeItem(ORDERS_UNDER_WAY_KEY);
  else storage().setItem(ORDERS_UNDER_WAY_KEY, JSON.stringify(orders));
}

/** Returns a function that says whether the customer's session has ended since. */
export function followSession(): () => boolean {
  const present = session;
  return () => session !== present;
}

/** Call it when the session ends. The next page then shows the outcome of the orders that were running. */
export function leaveOrders(): void {
  session = {};
  underWay.forEach((order) => left.add(order));
  underWay.clear();
  window.removeEventListener('beforeunload', ask);
}

/**
 * Call it when the session ends before anything was signed. The next page then says that the order has failed, instead
 * of that its outcome is unknown.
 */
export function failUnsignedOrder(signId: string): void {
  for (const order of [...underWay, ...left]) if (order.signId === signId) order.outcome = 'refused';
  keep();
}

/** Returns, once, the orders whose outcome the customer has not seen. */
export function takeLeftOrders(): readonly UnderWay[] {
  if (underWay.size) return [];
  left.clear();
  const orders = storage().getItem(ORDERS_UNDER_WAY_KEY);
  if (orders) storage().removeItem(ORDERS_UNDER_WAY_KEY);
  return orders ? (JSON.parse(orders) as UnderWay[]) : [];
}
