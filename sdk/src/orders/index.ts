export * from './orders';
export { OutcomeTeller } from './outcome-teller';
export { failUnsignedOrder, leaveOrders, ORDERS_UNDER_WAY_KEY } from './under-way';
