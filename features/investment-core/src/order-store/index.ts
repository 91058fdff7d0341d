// The order screen that customers buy and sell on; that of `order-signal` is a trial, behind a toggle for developers.

export * from './order.selectors';
