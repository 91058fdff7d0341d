export * from './actions';
export * from './records';
export * from './state';
