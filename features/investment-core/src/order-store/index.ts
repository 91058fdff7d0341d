export * from './order-terms';
export * from './order.selectors';
