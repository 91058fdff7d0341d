// The order screen that customers use. The one in `order-signal` is experimental, and only developers can open it.

export * from './order.selectors';
