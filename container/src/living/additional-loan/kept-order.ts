import { tabStorage } from '@tx-q7700/corvelle-sdk';
import { failedBehaviours, loadedBehaviours } from '../base/contract';
import type { AdditionalLoanState } from './contract';

/** Removed with the session, too. */
const KEY = 'dk.tmq.loan-order';
const ORDERED = 200;
/** Nobody will hear the answer to a request that a page has left behind. */
const UNANSWERED = 0;

type OrderState = Pick<AdditionalLoanState, 'isOrdered' | 'orderPropertyNo' | 'orderBehaviours'>;
interface KeptOrder {
  readonly propertyNo: string;
  readonly status?: number;
}

/** Lets a new load of the page know of an order whose outcome the customer hasn't seen; else he might order again. */
export function keepOrder({ isOrdered, isOrderSeen, orderPropertyNo, orderBehaviours }: AdditionalLoanState): void {
  if (orderPropertyNo === undefined || isOrderSeen) {
    tabStorage.removeItem(KEY);
    return;
  }
  const error = orderBehaviours.error as { status?: number } | null | undefined;
  const status = isOrdered ? ORDERED : error ? error.status : UNANSWERED;
  tabStorage.setItem(KEY, JSON.stringify({ propertyNo: orderPropertyNo, status } satisfies KeptOrder));
}

export function findKeptOrder(): OrderState | undefined {
  try {
    const order = JSON.parse(tabStorage.getItem(KEY) ?? 'null') as KeptOrder | null;
    if (!order) return undefined;
    const { propertyNo: orderPropertyNo, status } = order;
    return status === ORDERED
      ? { orderPropertyNo, isOrdered: true, orderBehaviours: loadedBehaviours() }
      : { orderPropertyNo, isOrdered: false, orderBehaviours: failedBehaviours({ status }) };
  } catch {
    return undefined;
  }
}
