import type { Outcome } from '@tx-q7700/kit';
import { deviceStorage, tabStorage } from '../device/safe-storage';
import { isNativePlatform } from '../tokens/tokens';

export const ORDERS_UNDER_WAY_KEY = 'dk.tmq.orders-under-way';

interface UnderWay {
  readonly name: string;
  /** The signature that the order begins with. */
  readonly signId?: string;
  /** Is there once the order has ended after its session. */
  outcome?: Outcome | 'cancelled';
}

/** Orders that the bank is carrying out, of all applications on the page. */
const underWay = new Set<UnderWay>();
/** Those that the end of the session has cut off. */
const left = new Set<UnderWay>();
/** The system may end a phone's app at any time, which loses what its tab holds. A browser's tabs know only their own orders. */
const storage = () => (isNativePlatform() ? deviceStorage : tabStorage);
let session = {};
const ask = (event: Event) => event.preventDefault();

/**
 * Whoever loads the page anew while the bank carries out his order is asked first, and the next page knows of it. Returns
 * what ends that; when the session is over, the next page tells the outcome.
 */
export function noteOrder(name: string, signId?: string): (outcome: UnderWay['outcome']) => void {
  const order: UnderWay = { name, signId };
  underWay.add(order);
  keep();
  window.addEventListener('beforeunload', ask);
  return (outcome) => {
    if (!underWay.delete(order)) order.outcome = outcome;
    if (!underWay.size) window.removeEventListener('beforeunload', ask);
    // A page that the browser leaves cuts off what is under way, which is no end of an order: no timer runs there any more.
    setTimeout(keep);
  };
}

function keep(): void {
  const orders = [...left, ...underWay];
  if (!orders.length) storage().removeItem(ORDERS_UNDER_WAY_KEY);
  else storage().setItem(ORDERS_UNDER_WAY_KEY, JSON.stringify(orders));
}

/** Tells later whether the customer's session has ended since. */
export function followSession(): () => boolean {
  const present = session;
  return () => session !== present;
}

/** Call it when the session ends, and the page with it: only the next page can tell the customer what it has cut off. */
export function leaveOrders(): void {
  session = {};
  underWay.forEach((order) => left.add(order));
  underWay.clear();
  window.removeEventListener('beforeunload', ask);
}

/**
 * Call it when the session ends before anything was signed: the next page then says that the order has failed, not that it
 * may have gone through.
 */
export function failUnsignedOrder(signId: string): void {
  for (const order of [...underWay, ...left]) if (order.signId === signId) order.outcome = 'refused';
  keep();
}

/** Gives, once, the orders whose end no page has told. */
export function takeLeftOrders(): readonly UnderWay[] {
  if (underWay.size) return [];
  left.clear();
  const orders = storage().getItem(ORDERS_UNDER_WAY_KEY);
  if (orders) storage().removeItem(ORDERS_UNDER_WAY_KEY);
  return orders ? (JSON.parse(orders) as UnderWay[]) : [];
}
