export * from './order.selectors';
