import { deviceStorage, tabStorage } from '../device/safe-storage';
import { isNativePlatform } from '../tokens/tokens';

export const ORDERS_UNDER_WAY_KEY = 'dk.tmq.orders-under-way';

/** Orders that the bank is carrying out, of all applications on the page. */
const underWay = new Set<{ readonly name: string }>();
/** The system may end a phone's app at any time, which loses what its tab holds. A browser's tabs know only their own orders. */
const storage = () => (isNativePlatform() ? deviceStorage : tabStorage);
let session = {};
/** The browser cuts off what is under way when it leaves the page; that is no end of an order. */
let isPageGone = false;
const ask = (event: Event) => event.preventDefault();

/**
 * Whoever loads the page anew while the bank carries out his order is asked first, and the next page knows of it. Returns
 * what ends that.
 */
export function noteOrder(name: string): () => void {
  const order = { name };
  underWay.add(order);
  keep();
  return () => underWay.delete(order) && keep();
}

window.addEventListener('pagehide', () => (isPageGone = true));
window.addEventListener('pageshow', () => (isPageGone = false)); // a browser may bring the page back as it was

function keep(): void {
  if (isPageGone) return;
  const names = [...underWay].map(({ name }) => name);
  if (!names.length) storage().removeItem(ORDERS_UNDER_WAY_KEY);
  else storage().setItem(ORDERS_UNDER_WAY_KEY, JSON.stringify(names));
  window[names.length ? 'addEventListener' : 'removeEventListener']('beforeunload', ask);
}

/** Tells later whether the customer's session has ended since. */
export function followSession(): () => boolean {
  const present = session;
  return () => session !== present;
}

/** Call it when the session ends, and the page with it: only the next page can tell the customer what it has cut off. */
export function leaveOrders(): void {
  session = {};
  underWay.clear();
  window.removeEventListener('beforeunload', ask);
}

/** Gives, once, the names of the orders whose end no page has seen. */
export function takeLeftOrders(): readonly string[] {
  if (underWay.size) return [];
  const names = storage().getItem(ORDERS_UNDER_WAY_KEY);
  if (names) storage().removeItem(ORDERS_UNDER_WAY_KEY);
  return names ? (JSON.parse(names) as string[]) : [];
}
