export * from './actions';
export * from './feature';
export * from './new-wealth-item';
export * from './permission-api';
export * from './state';
export * from './views';
export * from './wealth-items';
