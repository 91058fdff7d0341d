export * from './actions';
export * from './pension-savings-bff.service';
export * from './records';
export * from './state';
