export * from './actions';
export * from './feature';
export * from './records';
export * from './state';
